#pragma once
// The player's account in the social network: logs in, knows the player's name, picture and friends, and links the
// account with the saved game, so that the cats come along to other devices. The first login brings a present, once
// ever. It stays for as long as the game runs.

#include "game/app/modules/PersistentSingleton.h"
#include "game/app/persist/ObservablePref.h"
#include "game/app/start/FacebookLogin.h"
#include "game/social/friends/AccountLink.h"
#include "game/social/friends/FacebookFriend.h"

namespace game {

class FacebookManager : public PersistentSingleton<FacebookManager>, public FacebookLogin {
public:
    using Friend = FacebookFriend;
    using Friends = std::vector<std::shared_ptr<const Friend>>;
    static constexpr int firstLoginCoins = 7500;

    // --- Whether the player is logged in

    bool IsInitialised() const override;
    bool IsLoggedIn() const override;
    bool HasCollectedFirstLoginReward() const override;
    // These belong to this device: the player wants it to log in, and it may try by itself when the game starts.
    bool DeviceFacebookLoginOptIn() const override;
    static void SetDeviceFacebookLoginOptIn(bool to);
    static bool DeviceFacebookRetryLoginOnInitialize();
    static void SetDeviceFacebookRetryLoginOnInitialize(bool to);
    // So does this: the player has logged in, and it isn't settled yet to which house the account leads.
    static bool MustLink();
    static void SetMustLink(bool to);

    // --- Who it is. Empty without a login.

    std::string FirstName() const { return IsLoggedIn() ? firstName : ""; }
    static bool HasProfilePictureTexture();
    bool ConfigureForProfilePicture(ManagedImage* image, const SpriteRef& fallbackSprite = {}) const {
        return playersFacebookProfilePicture.ConfigureForProfilePicture(image, fallbackSprite);
    }
    const ObservablePrefString& FacebookId() const { return facebookId; }
    // In the network's order.
    const Friends& FriendsList() const { return friendsList; }
    // They have come, however few.
    bool KnowsFriends() const { return friendsKnown; }
    void AskForFriends();
    // A login that the player began is still under way.
    bool IsLoggingIn() const { return userLoginPending > 0; }

    // --- Logging in and out

    // Each call is answered once: when the player has read the greeting, or when it has failed. Another one meanwhile
    // takes its place.
    void UserLogin(UserLoginOrigin origin, SuccessFailDelegate onUserLoginComplete) override;
    void LogInToFacebook(bool fromSettings, SuccessFailDelegate onUserLoginComplete = {}) {
        UserLogin(fromSettings ? UserLoginOrigin::SettingsPanel : UserLoginOrigin::SplashScreen,
                  std::move(onUserLoginComplete));
    }
    // The network itself keeps its login, and the saved game its link.
    void UserLogOut(SuccessFailDelegate whenDone = {}) override;
    void LogOutOfFacebook() { UserLogOut(); }

    // How the last login went, for engineers.
    std::string LastAuthCallbackResponse, Status;

    // --- The present of the first login

    void FirstLoginGift(bool silent) override;
    // Holds back the silent one, because the player will open it.
    void SuppressFirstLoginRewardOnCVNetConnection(bool suppress) { suppressPostLoginUserLoadComplete = suppress; }

    // Dive greets whoever has logged in. The action hears whether that is still so. False where nobody can speak.
    bool ShowFacebookConnectedPanel(SuccessFailDelegate onComplete);
    static void ShowFriendInvite();

    // --- The link with the saved game

    // Once for each login, and at each start: another device may have taken the account. `reset` allows another one.
    // Where the player lives in this house, it waits until he can be asked.
    void ConnectFacebookToCVNet(bool reset, bool ignoreFacebookLogin, SuccessFailDelegate onConnectionResult = {},
                                SuccessFailDelegate onConnectionFailed = {});
    void DisconnectFacebookFromCVNet(bool force, bool ignoreFacebookLogin);
    bool FacebookConnectedToCVNet() const { return facebookConnectedToCVNet; }

    void OnFrame() override;

protected:
    void Initialize() override;
    void Deinitialize() override;
    bool DestroyGameObject() const override { return true; }

    bool friendsEnabled = false;

    BOOST_DESCRIBE_CLASS(FacebookManager, (), (), (friendsEnabled),
                         (IsLoggedIn, FirstName, friendsKnown, facebookConnectedToCVNet))

private:
    using Reply = SocialNetwork::Reply;

    // --- When the game starts

    void OnInitialised();
    void OnTokenRefreshed(const Reply* reply);

    // --- A login, step by step

    void LogInWithPermissions(bool userLogin);
    // Notes what came back. Whether it is a login.
    bool Validate(const Reply* reply);
    void OnLoginReply(const Reply* reply, bool userLogin);
    void AuthenticationComplete(bool success, bool userLogin);
    void EndUserLogin(bool success);
    void GreetAndGive();
    void EndQuietly();
    void AnswerLogin(bool success);
    void SendRequests();
    void OnFriends(const Reply& reply);

    // --- What follows from it

    // Links with the account that is logged in now; again, whatever was under way.
    void Link();
    void LinkAgain();
    void StopLinking();
    void OnLinkFailed(bool);
    bool MayLink(bool ignoreFacebookLogin) const;
    void OnLinked(bool success, const std::string& userBefore);
    void OnServerLoadComplete(bool success);
    void OnSceneLoaded(const std::string& scene);
    void ForgetAccount();

    bool isLoggedIn = false;
    ObservablePrefString facebookId;
    SocialNetwork::AccessToken token;  // of the account that is logged in; never stored
    std::string firstName;
    FacebookProfilePicture playersFacebookProfilePicture;
    Friends friendsList;
    bool friendsKnown = false;

    std::unique_ptr<AccountLink> accountLink;  // while it is under way
    bool tryConnectFacebookToCVNet = false, facebookConnectedToCVNet = false;

    UserLoginOrigin lastUserLoginOrigin = UserLoginOrigin::Other;
    SuccessFailDelegate loginAnswer;
    int userLoginPending = 0;  // how many of his logins are under way: he may tap twice
    int logOuts = 0;           // whoever has logged out since a login began doesn't care for its answer
    bool optInBeforeLogin = false;
    bool facebookConnectDialogueShown = false;
    bool suppressPostLoginUserLoadComplete = false;
};

}  // namespace game
