#pragma once
// Links the account into which the player has logged in with a house. Mostly that is plain. Else he is asked: which
// house is his, where the account leads to another one than that in which he lives; and whether this one is his at all,
// where another account leads to it. Until he has answered, device, user and accounts stay as they are.

#include "engine/core/Action.h"
#include "game/app/device/SocialNetwork.h"
#include "game/netclient/identity/AccountOwner.h"

namespace game {

class MessagePanel;

class AccountLink : public engine::Referable {
public:
    struct Ends {
        // The account leads to the house in which the player goes on, or that failed.
        SuccessFailDelegate onLinked;
        // The login was a friend's.
        engine::Action<> logOut;
    };
    AccountLink(const SocialNetwork::AccessToken& account, Ends ends);

    // One of the ends comes, once, unless the house goes meanwhile. Once this is gone, nothing that is still under way
    // has a say.
    void Begin();

    // Whether the player would miss the house that is here.
    static bool LivesHere();

    // Asks at once while the player looks at the settings, where he has logged in.
    void OnFrame();

private:
    void OnOwnerKnown(bool success, bool hasOwner);
    void Connect();
    void OnOtherOwner(const CVOwnUser& user);
    void OnHouse(const std::optional<CVUserDataResponse>& house);

    // --- The questions

    using Question = void (AccountLink::*)();
    void AskLater(Question what);
    void Ask();
    void AskWhichHouse();
    void AskWhetherItIsHis();

    // --- The answers

    void TakeAccount();
    void MoveToAccount();
    void OnEnd(bool success);

    const SocialNetwork::AccessToken account;
    const Ends ends;
    std::optional<AccountOwner> owner;  // somebody else, if the account leads to him
    CVUserDataCollection ofAccount;     // his house
    Question question = nullptr;        // waits for its answer
    engine::Ref<MessagePanel> message;
    bool isAwaited = false;  // the player waits for what he has chosen, and hears if it fails
};

}  // namespace game
