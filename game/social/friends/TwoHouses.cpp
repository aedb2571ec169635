/*
 * Decides which house goes on when a login leads to an account that may already have one. The
 * constructor loads the account's house, and OnHouse chooses by whether that house exists, whether
 * the one here has an account, and whether each has been played. It then reports at once, moves to
 * the account, brings this house along, or has the player asked. The outcome goes back to the
 * owner through ends.
 */
#include "game/social/friends/TwoHouses.h"

#include "game/app/attention/Arrivals.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/app/save/RemoteDataReplace.h"
#include "game/app/save/SaveFirst.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/social/friends/FacebookConnectButton.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/save/ConflictResolverPanel.h"
#include "game/ui/settings/SettingsPanel.h"

namespace game {

namespace {

constexpr const char* levelKey = "PlayerManager_Level";
constexpr int levelOfNewcomers = 1;

}  // namespace

TwoHouses::TwoHouses(AccountOwner accountOwner, Ends whatFollows)
    : owner(std::move(accountOwner)), ends(std::move(whatFollows)) {
    owner.LoadHouse({this, &TwoHouses::OnHouse});
}

bool TwoHouses::LivesHere() {
    // A missing level counts as 1, so a house is lived in from level 2 on.
    return CVUserData::GetInt(levelKey, levelOfNewcomers) > levelOfNewcomers;
}

void TwoHouses::OnHouse(const std::optional<CVUserDataResponse>& house) {
    if (!house) return ends.onLinked(false);
    ofAccount = *house->serverData;
    // Only a version above 0 counts as a stored house.
    const bool exists = house->serverVersion > 0;
    const bool livesThere = ofAccount.GetInt(levelKey, levelOfNewcomers) > levelOfNewcomers;
    const bool hasAccount = !CVUserID::CurrentUser()->facebookId.empty();
    // The house that is here stays with its own account.
    if (hasAccount && !exists) return ends.onLinked(true);
    // The account's house wins unasked if the one here has its own account or was hardly played,
    // as with level 1 here and level 7 there.
    if (exists && (hasAccount || !LivesHere())) return MoveToAccount();
    // From here on, the house here has no account. Level 5 here against level 1 there brings this
    // one along; level 5 against level 7 leads to the question.
    if (!livesThere) return BringThisOneAlong();
    // Set before the announcement, since Ask does nothing without it.
    isAsking = true;
    Arrivals::Announce(Arrival::Answer, {this, &TwoHouses::Ask});
}

void TwoHouses::OnFrame() {
    const PanelManager* panels = isAsking ? PanelManager::Instance() : nullptr;
    const Panel* top = panels ? panels->GetActivePanel() : nullptr;
    if (top && top->Object().Get<SettingsPanel>()) Ask();
}

void TwoHouses::Ask() {
    auto* panel = PanelManager::Find<ConflictResolverPanel>();
    // Both the announcement and OnFrame lead here, so a call that comes after the answer must do
    // nothing. Without a panel the question stays open.
    if (!isAsking || !panel) return;
    panel->AskForHouse(
        CVUserData::HarvestLocalData(), ofAccount,
        {.local = {this, &TwoHouses::TakeAccount}, .remote = {this, &TwoHouses::MoveToAccount}, .both = ends.logOut});
}

// --- The answers

void TwoHouses::TakeAccount() {
    // Keeps OnFrame from asking again while the answer is carried out.
    isAsking = false;
    // Success leads to linkAgain and not to OnEnd, so onLinked isn't called from here in that
    // case.
    owner.GiveAccountUp({this, [this](bool success) { success ? ends.linkAgain() : OnEnd(false); }});
}

void TwoHouses::MoveToAccount() {
    isAsking = false;
    RemoteDataReplace::MoveToHouseOf(owner, {this, &TwoHouses::OnEnd});
}

void TwoHouses::BringThisOneAlong() {
    const auto goOn = [this](bool saved) {
        if (!saved) return OnEnd(false);
        // Else a new game that was begun there before would displace this house.
        CVUserData::SetInt(NEW_GAMES_KEY, ofAccount.GetInt(NEW_GAMES_KEY));
        CVUserID::GoOnAs(owner.User(), {this, &TwoHouses::OnEnd});
    };
    // The steps in goOn wait for the save. If it fails, the login ends as failed before the user
    // is switched.
    CoroutineHelper::Instance().StartTask(SaveFirst({this, goOn}));
}

void TwoHouses::OnEnd(bool success) {
    if (!success) Arrivals::Announce(Arrival::Answer, &FacebookConnectButton::SayThatNobodyAnswers);
    ends.onLinked(success);
}

}  // namespace game
