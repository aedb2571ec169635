#pragma once
// Another user, to whom an account belongs that the player has logged into. He doesn't play here yet, and may never do;
// but whoever has logged in may look at his house, and take the account from him.

#include "engine/core/Action.h"
#include "game/netclient/identity/CVUser.h"
#include "game/netclient/transport/SuccessFailDelegate.h"
#include "game/netclient/userdata/CVUserDataResponse.h"

namespace game {

class AccountOwner {
public:
    AccountOwner(CVOwnUser user, std::string account, std::string accessToken)
        : user(std::move(user)), account(std::move(account)), accessToken(std::move(accessToken)) {}

    const CVOwnUser& User() const { return user; }

    // His house as it is now, with version 0 when he has none. Nothing without an answer, and when the account is
    // somebody else's by now.
    using HouseDelegate = engine::Action<const std::optional<CVUserDataResponse>&>;
    void LoadHouse(HouseDelegate onComplete) const;

    // The account leads to nobody any more. His house stays as it is.
    void GiveAccountUp(SuccessFailDelegate onComplete) const;

private:
    CVOwnUser user;
    std::string account, accessToken;
};

}  // namespace game
