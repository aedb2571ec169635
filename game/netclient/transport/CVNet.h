#pragma once
// The one road to the back end: sends messages, again if the network failed, and brings the answers.

#include <string>
#include <utility>
#include <vector>

#include "engine/core/Action.h"
#include "game/netclient/transport/CVNetMessage.h"

namespace game {

class CVNet {
public:
    struct Response {
        std::string error = {};  // empty when all went well
        std::string json = {};   // the answer as JSON text; empty for none
        bool IsError() const { return !error.empty(); }
    };
    using RequestCompleteDelegate = engine::Action<const Response&>;
    using Headers = std::vector<std::pair<std::string, std::string>>;

    // Begins to watch the connection. Once a run, before the first scene.
    static void Init();

    // Sends a message to an endpoint of the back end, such as "users", with further headers if any, and calls back
    // once, in a later frame. Returns the number of the request; -1, without a call, when a header isn't allowed.
    static int SendPostRequest(const std::string& endpoint, const Headers& headers, const CVNetMessage& message,
                               RequestCompleteDelegate onComplete = {});
    // The same without a word in the log.
    static int SendSilentPost(const std::string& endpoint, const Headers& headers, const CVNetMessage& message,
                              RequestCompleteDelegate onComplete = {});

    // Ends a request under way: who waits for it hears of an error. False when there is none of that number.
    static bool KillRequest(int id);
    static void KillAllRequests();
    // How much is through, from 0 to 1; -1 when there is no such request.
    static float GetUploadProgress(int id);
    static float GetDownloadProgress(int id);

    // Whether the player wants to stay unknown: then nothing links the user with a device or another account.
    static bool RestrictedTracking();
    static void SetRestrictedTracking(bool restricted);

    // What each request says of the game and the device; measured at the first one.
    static const Headers& DefaultHeaders();
    static std::string GetCompleteUrl(const std::string& endpoint);
};

}  // namespace game
