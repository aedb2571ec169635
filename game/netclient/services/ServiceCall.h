#pragma once
// One question to a service of the back end, and what becomes of the answer. When it fails, the log says so and names
// the service's operation:
//
//     ServiceCall("events", CVNetLogSettings::Events()).Ask<Events>(request, "Error obtaining events: ", ...);

#include <optional>
#include <source_location>
#include <string>

#include "engine/data/JsonText.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/transport/CVNetLog.h"
#include "game/netclient/transport/SuccessFailDelegate.h"

namespace game {

class ServiceCall {
public:
    using Place = std::source_location;

    ServiceCall(std::string endpoint, LoggingMode mode, const Place& place = Place::current())
        : endpoint(std::move(endpoint)), mode(mode), place(place) {}

    // Hands on the answer as it came. `failed` stands in the log before the text of an error.
    int Send(const CVNetMessage& message, const std::string& failed, CVNet::RequestCompleteDelegate onAnswer) const;

    // Hears whether there was an answer, whatever it says.
    void Tell(const CVNetMessage& message, const std::string& failed, SuccessFailDelegate onComplete) const;

    // Hears whether the answer was "true", in any letter case.
    void AskYesNo(const CVNetMessage& message, const std::string& failed, SuccessFailDelegate onComplete) const;

    // Hears the answer as an object; none after an error, and for an answer that makes no sense. That is logged behind
    // `unreadable`, if there is such a text.
    template <class T>
    int Ask(const CVNetMessage& message, const std::string& failed, engine::Action<const std::optional<T>&> onComplete,
            const std::string& unreadable = {}) const {
        return Send(message, failed, [*this, unreadable, onComplete](const CVNet::Response& response) {
            if (response.IsError()) return onComplete(std::nullopt);
            const std::optional<T> answer = engine::TryReadJson<T>(response.json);
            if (!answer && !unreadable.empty()) Log(unreadable + response.json);
            onComplete(answer);
        });
    }

    // Writes an error into the log as this call's own.
    void Log(const std::string& message) const { CVNetLog::Error(message, mode, place); }

private:
    std::string endpoint;
    LoggingMode mode;
    Place place;
};

}  // namespace game
