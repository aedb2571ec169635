// What follows from a login: the link with the saved game, the greeting, and the present.
#include "engine/Engine.h"
#include "engine/core/Build.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/util/Names.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/PlayerCurrency.h"
#include "game/events/gifts/GiftBoxRevealPanel.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/social/friends/FacebookManager.h"
#include "game/ui/panels/CharacterMessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/save/ConflictResolverPanel.h"

namespace game {

using namespace engine;

namespace {
// Whether there is such a value counts, not which one.
const std::string firstLoginKey = "Player_Facebook_FirstLogin";

// Whoever lives here may have to choose between two houses, and that takes somebody to ask him.
bool CanSettleHouses() {
    return !AccountLink::LivesHere() || PanelManager::Find<ConflictResolverPanel>();
}

}  // namespace

// --- The saved game

void FacebookManager::OnFrame() {
    if (tryConnectFacebookToCVNet) ConnectFacebookToCVNet(false, false, {}, {this, &FacebookManager::OnLinkFailed});
    if (accountLink) accountLink->OnFrame();
}

void FacebookManager::Link() {
    token = SocialNetwork::Current().CurrentAccessToken().value_or(SocialNetwork::AccessToken());
    facebookId = token.userId;
    CVLog::Log("Facebook: Access Token Saved");
    if (Build::development)
        for (const std::string& permission : token.permissions) CVLog::Log(permission);
    ConnectFacebookToCVNet(true, false, {}, {this, &FacebookManager::OnLinkFailed});
}

void FacebookManager::OnLinkFailed(bool) {
    // At most starts it merely looks whether the account still leads here.
    if (!MustLink()) return;
    CVLog::Log("Facebook: CVNET Forcing Facebook Logout on Failed CVConnect Call");
    isLoggedIn = false;
}

void FacebookManager::LinkAgain() {
    StopLinking();
    Link();
}

// What is under way for another login has no say any more.
void FacebookManager::StopLinking() {
    accountLink.reset();
    tryConnectFacebookToCVNet = false;
}

bool FacebookManager::MayLink(bool ignoreFacebookLogin) const {
    return !accountLink && !token.tokenString.empty() && !token.userId.empty() &&
           (ignoreFacebookLogin || SocialNetwork::Current().IsLoggedIn()) && CVUserID::CurrentUser();
}

void FacebookManager::ConnectFacebookToCVNet(bool reset, bool ignoreFacebookLogin,
                                             SuccessFailDelegate onConnectionResult,
                                             SuccessFailDelegate onConnectionFailed) {
    if (reset) tryConnectFacebookToCVNet = true;
    if (!tryConnectFacebookToCVNet) return;
    // Whoever has begun a new game meanwhile has no login any more, and the settings say so.
    if (!DeviceFacebookLoginOptIn()) return LogOutOfFacebook();
    if (!MayLink(ignoreFacebookLogin) || !CanSettleHouses()) return;
    CVLog::Log("Facebook: Attempting CV Connect");
    AutoConflictResolver::TakeCharge();
    const auto onLinked = [this, onConnectionResult, onConnectionFailed,
                           user = CVUserID::CurrentUser()->userId](bool success) {
        onConnectionResult(success);
        OnLinked(success, user);
        if (!success) onConnectionFailed(false);
    };
    accountLink = std::make_unique<AccountLink>(
        token, AccountLink::Ends{.onLinked = {this, onLinked}, .logOut = {this, &FacebookManager::LogOutOfFacebook}});
    accountLink->Begin();
}

void FacebookManager::OnLinked(bool success, const std::string& userBefore) {
    StopLinking();
    facebookConnectedToCVNet = success;
    CVLog::Log(success ? "[CVNet] CVNet FB connection succeeded." : "[CVNet] CVNet FB connection failed.");
    if (!success) return;
    SetMustLink(false);
    const CVUser* user = CVUserID::CurrentUser();
    if (user && user->userId == userBefore) return OnServerLoadComplete(true);
    // The account has a saved game already. Whether its player has had the present is known once that is here.
    CVLog::Log("Facebook: Attempting CV Connect Load From Server due to user change");
    if (!CVNetSettings::Instance().autoLoadUserData) CVUserData::LoadFromServer();
}

void FacebookManager::DisconnectFacebookFromCVNet(bool force, bool ignoreFacebookLogin) {
    tryConnectFacebookToCVNet = false;
    if (!CVUserID::CurrentUser()) return CVLog::Log("Unable to disconnect Facebook without a user");
    if (!MayLink(ignoreFacebookLogin) || (!facebookConnectedToCVNet && !force)) return;
    CVUserID::DisconnectFacebook(token.userId, token.tokenString,
                                 {this, [this](bool success) {
                                      if (success)
                                          facebookConnectedToCVNet = false;
                                      else
                                          CVLog::Log("Failed to Disconnect CVNet and Facebook");
                                  }});
}

void FacebookManager::OnServerLoadComplete(bool success) {
    if (success) FirstLoginGift(true);
}

// --- The greeting and the present

bool FacebookManager::ShowFacebookConnectedPanel(SuccessFailDelegate onComplete) {
    const PanelManager* panels = PanelManager::Instance();
    if (!IsLoggedIn() || !panels || !panels->GetPanel<CharacterMessagePanel>()) return false;
    const bool isSettled = !MustLink() && !AutoConflictResolver::CurrentSessionIsOfflineOnly();
    CharacterMessagePanel::ShowMessage(
        SpriteWrapper(CustomRuredAttributes::GetSpriteResourcePath(PlayerKitties::DiveIdentifier, inFull)),
        Translation::Get("Panels/FacebookConnected/Title"),
        Translation::Get(isSettled ? "Panels/FacebookConnected/Message" : "Panels/FacebookConnected/MessageOfFriends"),
        Translation::Get("Panels/Common/Term/Okay"))
        ->SetMessageDelegate({this, [this, onComplete] {
                                  facebookConnectDialogueShown = true;
                                  onComplete(SocialNetwork::Current().IsLoggedIn());
                              }});
    return true;
}

bool FacebookManager::HasCollectedFirstLoginReward() const {
    return CVPlayerPrefs::HasKey(firstLoginKey);
}

void FacebookManager::FirstLoginGift(bool silent) {
    if (silent && suppressPostLoginUserLoadComplete) return;
    suppressPostLoginUserLoadComplete = false;
    if (!IsLoggedIn() || HasCollectedFirstLoginReward()) return;
    // Before the house there is no purse. The present waits.
    if (PlayerCurrency::InstanceIsNull()) return CVLog::Log("Unable to assign reward as PlayerCurrency unavailable");
    CVLog::Log("Facebook: Awarding First Login Reward");
    if (silent) {
        PlayerCurrency::Instance()->AddCoins(firstLoginCoins, PlayerCurrency::CurrencyTypes::Soft, "fb_login");
        return CVPlayerPrefs::SetBool(firstLoginKey, true);
    }
    GiftBoxRevealPanel* panel = GiftBoxRevealPanel::Find();
    if (!panel) return;
    // While it is wrapped, it must not come in another way, too.
    suppressPostLoginUserLoadComplete = true;
    const RuredAdventuresGiftBox box(0, firstLoginCoins, 0);
    panel->ConfigureWithFacebookFirstLoginGiftbox(&box, GiftBoxRevealPanel::GiftBoxType::Small,
                                                  {this, [this] {
                                                       CVPlayerPrefs::SetBool(firstLoginKey, true);
                                                       suppressPostLoginUserLoadComplete = false;
                                                   }});
}

void FacebookManager::OnSceneLoaded(const std::string& scene) {
    // Whoever would have asked went with the house before.
    if (accountLink && scene != Utils::Scenes::RemoteDataReplace) LinkAgain();
    if (scene == Utils::Scenes::LoaderScene) return;
    // Whatever was open went with the scene before.
    suppressPostLoginUserLoadComplete = false;
    AnswerLogin(IsLoggedIn());
    if (PlayerCurrency::InstanceIsNull()) return;
    const bool isGreeted = facebookConnectDialogueShown || lastUserLoginOrigin == UserLoginOrigin::Other;
    if (isGreeted || !ShowFacebookConnectedPanel({this, [this](bool) { FirstLoginGift(true); }})) FirstLoginGift(true);
}

}  // namespace game
