#include "game/netclient/identity/UserRequests.h"

#include "game/netclient/transport/CVNet.h"

namespace game {

void RequestUser(const CVNetMessage& message, SingleUserDelegate onComplete) {
    CVNet::SendPostRequest("users", {}, message, [onComplete](const CVNet::Response& response) {
        if (response.IsError()) return onComplete(false, {});
        if (response.json.empty() || response.json == "null") return onComplete(true, {});
        const auto user = engine::TryReadJson<CVUser>(response.json);
        // What can't be read says nothing about whether there is a user.
        if (!user) return onComplete(false, {});
        onComplete(true, user->userId.empty() ? std::nullopt : user);
    });
}

void RequestYesNo(const CVNetMessage& message, SuccessFailDelegate onComplete) {
    CVNet::SendPostRequest("users", {}, message, [onComplete](const CVNet::Response& response) {
        onComplete(!response.IsError() && engine::TryReadJson<bool>(response.json).value_or(false));
    });
}

}  // namespace game
