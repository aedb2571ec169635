#pragma once
// What becomes of two houses when a login leads to another one than that which is here. Whoever has played in both says
// which one is his, and keeps both if one of them is a friend's. Until then device, user and account stay as they are.
//
// Nobody is asked where one of them is as good as new, or where the house that is here has an account of its own: that
// leads back to it.

#include "engine/core/Action.h"
#include "game/netclient/identity/AccountOwner.h"

namespace game {

class TwoHouses : public engine::Referable {
public:
    struct Ends {
        // The account leads to the house in which the player goes on, or that failed.
        SuccessFailDelegate onLinked;
        // Nobody has the account any more: the house that is here may take it.
        engine::Action<> linkAgain;
        // The login was a friend's.
        engine::Action<> logOut;
    };
    // Begins to find out. Each end comes once, and the player's answer is void once this is gone.
    TwoHouses(AccountOwner owner, Ends ends);

    // Whether the player would miss the house that is here.
    static bool LivesHere();

    // Asks at once while the player looks at the settings, where he has logged in.
    void OnFrame();

private:
    void OnHouse(const std::optional<CVUserDataResponse>& house);
    void Ask();

    // --- The answers

    void TakeAccount();
    void MoveToAccount();
    void BringThisOneAlong();
    void OnEnd(bool success);

    const AccountOwner owner;
    const Ends ends;
    CVUserDataCollection ofAccount;
    bool isAsking = false;
};

}  // namespace game
