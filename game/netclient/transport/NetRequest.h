#pragma once

#include <memory>
#include <source_location>

#include "engine/net/HttpClient.h"
#include "game/netclient/transport/CVNet.h"

namespace game {

// A request on its way to the back end. It is sent again, at once, as long as no answer comes and attempts remain.
class NetRequest : public std::enable_shared_from_this<NetRequest> {
public:
    // `onEnded` hears of the end before the sender does.
    NetRequest(int id, bool silent, CVNet::RequestCompleteDelegate onComplete, std::function<void(int id)> onEnded)
        : id(id), silent(silent), onComplete(std::move(onComplete)), onEnded(std::move(onEnded)) {}

    void Post(std::string url, const CVNetMessage& message, CVNet::Headers extraHeaders);
    void Kill();
    int Id() const { return id; }
    float UploadProgress() const;
    float DownloadProgress() const;

private:
    void TrySend();
    void OnRequestComplete(const engine::HttpReply& reply);
    CVNet::Response ReadRefusal(const engine::HttpReply& reply) const;
    CVNet::Response ReadAnswer(const engine::HttpReply& reply) const;
    void LogError(const std::string& error, const std::source_location& caller = std::source_location::current()) const;

    const int id;
    const bool silent;
    const CVNet::RequestCompleteDelegate onComplete;
    const std::function<void(int id)> onEnded;

    std::string url, body;
    CVNet::Headers extraHeaders;
    int attempts = 0;    // still allowed
    int64_t sentAt = 0;  // the last attempt, by the device's clock
    int transfer = 0;    // its number in the engine's client
};

}  // namespace game
