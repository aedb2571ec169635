#pragma once
// The two ways in which the back end answers messages about who is playing.

#include "game/netclient/identity/CVUser.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/transport/SuccessFailDelegate.h"

namespace game {

// The headers that prove who sends, where that isn't the current user.
CVNet::Headers SentBy(const std::string& user, const std::string& secret);

// Hears whether there was an answer, and which user it names; none when there is no such user.
using SingleUserDelegate = std::function<void(bool success, const std::optional<CVOwnUser>& user)>;

void RequestUser(const CVNetMessage& message, SingleUserDelegate onComplete, const CVNet::Headers& headers = {});

// Hears whether the back end did as it was asked.
void RequestYesNo(const CVNetMessage& message, SuccessFailDelegate onComplete, const CVNet::Headers& headers = {});

}  // namespace game
