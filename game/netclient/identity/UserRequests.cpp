/*
 * Posts messages about users to the back end and reduces each reply to what callers tell apart.
 * RequestUser keeps a failed or unreadable reply apart from a readable one that names nobody,
 * while RequestYesNo folds failure, an unreadable reply and a refusal into a plain no.
 */
#include "game/netclient/identity/UserRequests.h"

#include "game/netclient/identity/CVUserID.h"

namespace game {

CVNet::Headers SentBy(const std::string& user, const std::string& secret) {
    return {{CVUserID::idHeader, user}, {CVUserID::secretHeader, secret}};
}

void RequestUser(const CVNetMessage& message, SingleUserDelegate onComplete, const CVNet::Headers& headers) {
    CVNet::SendPostRequest("users", headers, message, [onComplete](const CVNet::Response& response) {
        if (response.IsError()) return onComplete(false, {});
        if (response.json.empty() || response.json == "null") return onComplete(true, {});
        const auto user = engine::TryReadJson<CVOwnUser>(response.json);
        // What can't be read says nothing about whether there is a user.
        if (!user) return onComplete(false, {});
        // A record with an empty id counts as no user, so whoever receives a user here can rely on
        // its id.
        onComplete(true, user->userId.empty() ? std::nullopt : user);
    });
}

void RequestYesNo(const CVNetMessage& message, SuccessFailDelegate onComplete, const CVNet::Headers& headers) {
    CVNet::SendPostRequest("users", headers, message, [onComplete](const CVNet::Response& response) {
        onComplete(!response.IsError() && engine::TryReadJson<bool>(response.json).value_or(false));
    });
}

}  // namespace game
