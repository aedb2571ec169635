// The account itself: logging in and out, and what the network knows of the player.
#include "game/social/friends/FacebookManager.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Build.h"
#include "engine/data/JsonText.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/Connectivity.h"
#include "game/house/HouseController.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/social/friends/FacebookRequests.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/settings/SettingsPanel.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FacebookManager)

namespace {

constexpr const char* optInKey = "Device_Facebook_LoginOptIn";
constexpr const char* retryKey = "Device_Facebook_RetryLoginOnInitialize";
constexpr const char* mustLinkKey = "Device_Facebook_MustLink";
constexpr size_t mostFriends = 1000;

SocialNetwork& Network() {
    return SocialNetwork::Current();
}

// Stores 1 or 0, which the getters compare with 1. The flush writes it out at once, so that the
// choice outlasts a game that is closed abruptly.
void SetOnDevice(const char* key, bool to) {
    PreferenceStore& store = Engine::Preferences();
    store.SetInt(key, to);
    store.Flush();
}

// What the network answers about the player, and about the friends.
struct FirstNameReply {
    // Named like the key in the network's answer, because the reader finds members by their
    // described names.
    std::string first_name;
};
BOOST_DESCRIBE_STRUCT(FirstNameReply, (), (first_name))

struct FriendReply {
    std::string name, id;
};
BOOST_DESCRIBE_STRUCT(FriendReply, (), (name, id))

struct FriendsReply {
    std::vector<FriendReply> data;
};
BOOST_DESCRIBE_STRUCT(FriendsReply, (), (data))

}  // namespace

// --- Whether the player is logged in

bool FacebookManager::IsInitialised() const {
    return Network().IsInitialised();
}

bool FacebookManager::IsLoggedIn() const {
    // Both sides must agree: UserLogOut clears only the game's own flag, while the network may
    // still report a login.
    return isLoggedIn && IsInitialised() && Network().IsLoggedIn();
}

bool FacebookManager::DeviceFacebookLoginOptIn() const {
    return Engine::Preferences().GetInt(optInKey) == 1;
}

void FacebookManager::SetDeviceFacebookLoginOptIn(bool to) {
    SetOnDevice(optInKey, to);
}

bool FacebookManager::DeviceFacebookRetryLoginOnInitialize() {
    return Engine::Preferences().GetInt(retryKey) == 1;
}

void FacebookManager::SetDeviceFacebookRetryLoginOnInitialize(bool to) {
    SetOnDevice(retryKey, to);
}

bool FacebookManager::MustLink() {
    return Engine::Preferences().GetInt(mustLinkKey) == 1;
}

void FacebookManager::SetMustLink(bool to) {
    SetOnDevice(mustLinkKey, to);
}

bool FacebookManager::HasProfilePictureTexture() {
    return !InstanceIsNull() && Instance()->playersFacebookProfilePicture.HasTexture();
}

// --- When the game starts

void FacebookManager::Initialize() {
    facebookId.Initialize(ACCOUNT_KEY, "");
    FacebookLogin::Use(this);
    Engine::Current().scenes.onLoaded.Add(this, &FacebookManager::OnSceneLoaded);
    CVUserData::onServerLoadComplete->Add(this, &FacebookManager::OnServerLoadComplete);
    CVLog::Log("Facebook: Initialize Called. Initializing...");
    // Comes last, because its answer can lead to Link, which writes facebookId, and to a load from
    // the server, whose listener must be in place by then.
    Network().Initialise({this, &FacebookManager::OnInitialised});
}

void FacebookManager::Deinitialize() {
    // Another login may have been put in this one's place, and that one must stay.
    if (FacebookLogin::Current() == this) FacebookLogin::Use(nullptr);
}

void FacebookManager::OnInitialised() {
    CVLog::LogFormat("Facebook: Initialize Complete: {0}", IsInitialised() ? "Success" : "Failed");
    if (!IsInitialised()) return;
    Network().ActivateApp();
    CVLog::Log("Facebook App Activation Sent");
    CVLog::Log("Facebook: Token Refresh Called");
    Network().RefreshCurrentAccessToken({this, &FacebookManager::OnTokenRefreshed});
}

// Takes up the login of an earlier run, if the player still wants it. A login that the network
// still holds is used as it is; without one, a silent attempt is made only if the retry flag
// allows it.
void FacebookManager::OnTokenRefreshed(const Reply* reply) {
    CVLog::Log("Refreshed Facebook Access Token Complete");
    if (reply) CVLog::Log("Result: " + WithoutAccessToken(reply->rawResult));
    // The player was faster.
    if (IsLoggingIn() || isLoggedIn) return;
    const bool wanted = DeviceFacebookLoginOptIn();
    if (wanted && Network().IsLoggedIn()) {
        CVLog::Log("Device logged in to facebook. Running API Calls..");
        // This way leaves MustLink as it was. If it is off, a failed link doesn't cost the player
        // the login.
        isLoggedIn = true;
        Link();
        return SendRequests();
    }
    CVLog::Log("FB is not logged in. Log in.");
    if (wanted && DeviceFacebookRetryLoginOnInitialize()) {
        CVLog::Log("Facebook: Silent Login Called");
        LogInWithPermissions(false);
    } else if (!wanted && Network().IsLoggedIn()) {
        CVLog::Log("Facebook: Silent LogOut Called");
    }
}

// --- A login, step by step

void FacebookManager::UserLogin(UserLoginOrigin origin, SuccessFailDelegate onUserLoginComplete) {
    // The earlier caller hears of a failure before the new one takes the place, or it would never
    // get an answer.
    AnswerLogin(false);
    loginAnswer = std::move(onUserLoginComplete);
    lastUserLoginOrigin = origin;
    // Only the first of overlapping logins notes the old wish. A second tap would read the true
    // that is set just below, and a failure without a connection could then not bring back the old
    // value.
    if (!IsLoggingIn()) optInBeforeLogin = DeviceFacebookLoginOptIn();
    SetDeviceFacebookLoginOptIn(true);
    // This origin opens no login: it records the wish and answers at once with the present state.
    if (origin == UserLoginOrigin::Other) return AnswerLogin(IsLoggedIn());
    // After a login from the settings the player unwraps the present himself, so the silent one is
    // held back until then.
    suppressPostLoginUserLoadComplete = origin == UserLoginOrigin::SettingsPanel;
    ++userLoginPending;
    LogInWithPermissions(true);
}

void FacebookManager::LogInWithPermissions(bool userLogin) {
    std::vector<std::string> permissions = {"public_profile", "email"};
    if (friendsEnabled) permissions.push_back("user_friends");
    // The count is taken when the login begins. If it was 2 then and a logout made it 3, the late
    // reply is dropped and can't log the player in again.
    const auto onReply = [this, userLogin, logOutsBefore = logOuts](const Reply* reply) {
        if (logOutsBefore == logOuts) OnLoginReply(reply, userLogin);
    };
    Network().LogInWithReadPermissions(permissions, {this, onReply});
}

// The kinds are told apart in this order: an error counts before a cancellation, and both before
// an empty result. A missing or empty reply leaves Status as it was. The access token is taken out
// before the text is kept or logged.
bool FacebookManager::Validate(const Reply* reply) {
    const auto note = [this](const char* kind, const std::string& text, const char* status) {
        if (status) Status = status;
        LastAuthCallbackResponse = std::string(kind) + "\n" + WithoutAccessToken(text);
        CVLog::Log(LastAuthCallbackResponse);
    };
    if (!reply)
        note("Null Response", "", nullptr);
    else if (!reply->error.empty())
        note("Error Response:", reply->error, "Error - Check log for details");
    else if (reply->cancelled)
        note("Cancelled Response:", reply->rawResult, "Cancelled - Check log for details");
    else if (reply->rawResult.empty())
        note("Empty Response", "", nullptr);
    else
        note("Success Response:", reply->rawResult, "Success - Check log for details");
    return reply && reply->error.empty() && !reply->cancelled && !reply->rawResult.empty();
}

void FacebookManager::OnLoginReply(const Reply* reply, bool userLogin) {
    CVLog::Log("Facebook: Login Results Recieved");
    // Must be read before the counter is cleared below, or no login would count as the player's
    // own.
    const bool isAwaited = userLogin && IsLoggingIn();
    if (Validate(reply)) {
        userLoginPending = 0;
        return AuthenticationComplete(Network().IsLoggedIn(), isAwaited);
    }
    // Whoever has tried again gets two answers. He may still agree to the other one, or has done so.
    if (userLogin && (!isAwaited || --userLoginPending > 0)) return;
    isLoggedIn = false;
    CVLog::Log("Facebook Login Attempt Failed");
    // A silent failure leaves the wish and the retry flag alone, so the next start may try again.
    if (!userLogin) return;
    // With a connection, the failure counts as the player's refusal. Without one it says nothing
    // about his wish, which goes back to what it was before the login.
    if (Utils::Connectivity::HasInternetAccess()) {
        SetDeviceFacebookLoginOptIn(false);
        SetDeviceFacebookRetryLoginOnInitialize(false);
    } else {
        SetDeviceFacebookLoginOptIn(optInBeforeLogin);
    }
    EndUserLogin(false);
}

// A valid reply isn't enough: `success` is what the network says about its login after it.
// Listeners of onAuthenticationComplete hear last, when the flags are set and the link has been
// started.
void FacebookManager::AuthenticationComplete(bool success, bool userLogin) {
    isLoggedIn = success;
    SetDeviceFacebookRetryLoginOnInitialize(success);
    if (success) {
        CVLog::Log("Facebook: Login Results Success");
        SendRequests();
        // Set before the link starts, because OnLinkFailed reads it to decide whether a failure
        // ends the login.
        SetMustLink(true);
        LinkAgain();
    } else {
        CVLog::Log("Facebook: Login Results Failed");
        SetDeviceFacebookLoginOptIn(false);
        CVLog::Log("User cancelled/failed login");
    }
    // A login that nobody waits for gets no greeting, only the silent present. FirstLoginGift
    // checks the login itself, so a failure gives nothing.
    userLogin ? EndUserLogin(success) : FirstLoginGift(true);
    onAuthenticationComplete(success);
}

// Picks the moment for the greeting, and the first case that fits wins: when open settings close,
// by announcement in the house, at once elsewhere if hands are free, or else not at all. A login
// from settings that have closed meanwhile falls through to the later cases.
void FacebookManager::EndUserLogin(bool success) {
    if (!success) {
        suppressPostLoginUserLoadComplete = false;
        return AnswerLogin(false);
    }
    // The greeting waits for the settings to close, if they are still open.
    const PanelManager* panels = PanelManager::Instance();
    if (lastUserLoginOrigin == UserLoginOrigin::SettingsPanel && panels && panels->IsPanelActive<SettingsPanel>())
        return panels->GetPanel<SettingsPanel>()->SetOnHideAction({this, &FacebookManager::GreetAndGive});
    if (HouseController::Instance()) return Arrivals::Announce(Arrival::Answer, {this, &FacebookManager::GreetAndGive});
    // Who plays with a cat or visits a friend hears of it at home.
    Occupation::HandsAreFree() ? GreetAndGive() : EndQuietly();
}

void FacebookManager::GreetAndGive() {
    // Read now, since another login could change the origin before the player closes the greeting.
    const bool unwraps = lastUserLoginOrigin == UserLoginOrigin::SettingsPanel;
    const bool greeted = ShowFacebookConnectedPanel({this, [this, unwraps](bool stillLoggedIn) {
                                                         if (unwraps) FirstLoginGift(false);
                                                         AnswerLogin(stillLoggedIn);
                                                     }});
    if (!greeted) EndQuietly();
}

// Before the house, nobody can speak. There, OnSceneLoaded makes up for it.
void FacebookManager::EndQuietly() {
    // Without a greeting nobody unwraps the present, so the silent way has to be open again.
    suppressPostLoginUserLoadComplete = false;
    AnswerLogin(IsLoggedIn());
}

void FacebookManager::AnswerLogin(bool success) {
    loginAnswer.RunOnce(success);
}

void FacebookManager::UserLogOut(SuccessFailDelegate whenDone) {
    facebookConnectDialogueShown = false;
    SetDeviceFacebookLoginOptIn(false);
    SetDeviceFacebookRetryLoginOnInitialize(false);
    SetMustLink(false);
    // The replies still to come are dropped by the count of logouts and would never lower this, so
    // IsLoggingIn would stay true.
    userLoginPending = 0;
    ++logOuts;
    StopLinking();
    ForgetAccount();
    AnswerLogin(false);
    whenDone(true);
}

void FacebookManager::ForgetAccount() {
    isLoggedIn = friendsKnown = false;
    firstName.clear();
    playersFacebookProfilePicture.ClearTexture();
    // The list shares its friends, so a cell that still shows one keeps it alive.
    friendsList.clear();
}

// --- Who it is

void FacebookManager::SendRequests() {
    CVLog::Log("Facebook: Sending API Calls");
    AskFacebook("/me?fields=first_name", "first_name", {this, [this](const Reply& reply) {
                                                            const auto me =
                                                                TryReadJson<FirstNameReply>(reply.rawResult);
                                                            // An unreadable answer empties the name, so that an
                                                            // older one isn't shown.
                                                            firstName = me ? me->first_name : "";
                                                            if (!me)
                                                                CVLog::Log(
                                                                    "ResultDictionary is null. Unable to get "
                                                                    "'first_name'");
                                                        }});
    playersFacebookProfilePicture.Load("/me/picture?type=square&height=128&width=128");
    AskForFriends();
}

void FacebookManager::AskForFriends() {
    // The same switch adds the permission for friends to the login, so without it there is nothing
    // to ask for.
    if (friendsEnabled) AskFacebook("/me/friends", "friendsList", {this, &FacebookManager::OnFriends});
}

void FacebookManager::OnFriends(const Reply& reply) {
    const auto friends = TryReadJson<FriendsReply>(reply.rawResult);
    // An unreadable answer leaves the old list and friendsKnown untouched. An empty but readable
    // one counts as known.
    if (!friends) return CVLog::Log("RawResult is null. Unable to get 'friendsList'");
    friendsList.clear();
    friendsKnown = true;
    // Entries without an id are skipped and don't count towards the limit. Each friend asks for a
    // picture when it is made, so the limit also bounds those requests to 1000.
    for (const FriendReply& one : friends->data)
        if (!one.id.empty() && friendsList.size() < mostFriends)
            friendsList.push_back(std::make_shared<Friend>(one.name, one.id));
}

void FacebookManager::ShowFriendInvite() {
    Network().InviteFriends("Come play this great game!", [](const Reply* reply) {
        if (reply) CVLog::Log(WithoutAccessToken(reply->rawResult));
    });
}

}  // namespace game
