/*
 * Settles step by step what a login means for the house on this device. Begin asks whether the
 * account has an owner, and Connect then links it unless a question comes first. If Connect meets
 * another owner, his house is loaded and OnHouse decides between taking the account, moving to his
 * house and asking. A question waits in its member until Ask can put it, and its answer leads to
 * TakeAccount, MoveToAccount or logOut.
 */
#include "game/social/friends/AccountLink.h"

#include "engine/paint/RichText.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/save/RemoteDataReplace.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/Receipts.h"
#include "game/social/friends/FacebookConnectButton.h"
#include "game/social/friends/FacebookManager.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/save/ConflictResolverPanel.h"
#include "game/ui/settings/SettingsPanel.h"

namespace game {

namespace {

constexpr const char* levelKey = "PlayerManager_Level";
constexpr int levelOfNewcomers = 1;

bool IsLivedIn(const CVUserDataCollection& house) {
    // Without a stored level a house counts as level 1, so it is lived in from level 2 on.
    return house.GetInt(levelKey, levelOfNewcomers) > levelOfNewcomers;
}

}  // namespace

AccountLink::AccountLink(const SocialNetwork::AccessToken& loggedIn, Ends whatFollows)
    : account(loggedIn), ends(std::move(whatFollows)) {}

void AccountLink::Begin() {
    CVUserID::FindOwner(account.userId, {this, &AccountLink::OnOwnerKnown});
}

bool AccountLink::LivesHere() {
    return CVUserData::GetInt(levelKey, levelOfNewcomers) > levelOfNewcomers;
}

void AccountLink::OnOwnerKnown(bool success, bool hasOwner) {
    if (!success) return ends.onLinked(false);
    // Asks only where a free account would join a lived-in house that has an account already. An
    // account with an owner goes on to Connect, which reports somebody else through OnOtherOwner.
    if (!hasOwner && LivesHere() && CVUserID::HasAccount()) return AskLater(&AccountLink::AskWhetherItIsHis);
    Connect();
}

void AccountLink::Connect() {
    CVUserID::ConnectFacebook(account.userId, account.tokenString, {this, &AccountLink::OnEnd},
                              {this, &AccountLink::OnOtherOwner});
}

void AccountLink::OnOtherOwner(const CVOwnUser& user) {
    // In a run without the back end's values, nobody can settle it. The next one does.
    if (AutoConflictResolver::CurrentSessionIsOfflineOnly()) return;
    // Filled before the house is loaded: by this TakeAccount knows that somebody has to give the
    // account up first.
    owner.emplace(user, account.userId, account.tokenString);
    owner->LoadHouse({this, &AccountLink::OnHouse});
}

void AccountLink::OnHouse(const std::optional<CVUserDataResponse>& house) {
    if (!house) return OnEnd(false);
    ofAccount = *house->serverData;
    const bool exists = house->serverVersion > 0;
    // Nothing would be missed here, so nobody is asked. A server version above 0 means there is a
    // house to move to; at 0 the account is taken for this one.
    if (!LivesHere()) return exists ? MoveToAccount() : TakeAccount();
    // His house is hardly begun and this one has no account yet, so the choice is plain.
    if (!IsLivedIn(ofAccount) && !CVUserID::HasAccount()) return TakeAccount();
    AskLater(exists ? &AccountLink::AskWhichHouse : &AccountLink::AskWhetherItIsHis);
}

// --- The questions

void AccountLink::AskLater(Question what) {
    // Set before the announcement, since Ask does nothing without it. Whichever comes first, the
    // arrival or a frame with the settings on top, puts the question.
    question = what;
    Arrivals::Announce(Arrival::Answer, {this, [this] { Ask(); }});
}

void AccountLink::OnFrame() {
    const PanelManager* panels = question ? PanelManager::Instance() : nullptr;
    const Panel* top = panels ? panels->GetActivePanel() : nullptr;
    if (top && top->Object().Get<SettingsPanel>()) Ask();
}

void AccountLink::Ask() {
    // Both ways of asking end here. An open message keeps the same question from being put twice.
    if (question && !message) (this->*question)();
}

void AccountLink::AskWhichHouse() {
    auto* panel = PanelManager::Find<ConflictResolverPanel>();
    if (!panel) return;
    panel->AskForHouse(CVUserData::HarvestLocalData(), ofAccount,
                       {.local = {this, &AccountLink::TakeAccount},
                        .remote = {this, &AccountLink::MoveToAccount},
                        .both = ends.logOut,
                        .localStays = CVUserID::HasAccount()});
}

void AccountLink::AskWhetherItIsHis() {
    const std::string name = FacebookManager::Instance()->FirstName();
    const std::string text =
        Translation::Get(name.empty() ? "CVNet/UserData/Whose/Question" : "CVNet/UserData/Whose/QuestionByName");
    message =
        MessagePanel::ShowMessage(MessagePanel::MessageType::AreYouSure, {engine::Format(text, engine::AsTyped(name))});
    // The question stays set if no message came up, so that a later Ask can try again.
    if (!message) return;
    message->SetTitle(Translation::Get("CVNet/UserData/Whose/Title"));
    message->SetMessageDelegate({this, &AccountLink::TakeAccount}, ends.logOut);
}

// --- The answers

void AccountLink::TakeAccount() {
    // Clears the question and notes whether there was one. Called straight from OnHouse there is
    // none, and a failure then goes to onLinked alone.
    isAwaited = std::exchange(question, nullptr);
    if (!owner) return Connect();
    // Connect waits until the account has been given up; if that fails, the link ends there and no
    // receipts are taken over.
    owner->GiveAccountUp({this, [this](bool success) {
                              if (!success) return OnEnd(false);
                              // Nobody goes back to a house that was hardly begun, and its device may be lost.
                              if (!IsLivedIn(ofAccount)) purchaseReceipts.TakeOver(ofAccount);
                              Connect();
                          }});
}

void AccountLink::MoveToAccount() {
    question = nullptr;
    isAwaited = true;
    // The owner is there on both ways to this, since OnHouse and the question it asks come after
    // OnOtherOwner has filled it.
    RemoteDataReplace::MoveToHouseOf(*owner, {this, &AccountLink::OnEnd});
}

void AccountLink::OnEnd(bool success) {
    if (!success && isAwaited) Arrivals::Announce(Arrival::Answer, &FacebookConnectButton::SayThatNobodyAnswers);
    ends.onLinked(success);
}

}  // namespace game
