/*
 * Keeps the weekly challenge: which one is on, what was collected for it, and when the back end is
 * asked about it. Initialize loads the stored challenge, and OnFrame then drives a state machine
 * for it. Requests go through ServerQuery, which lets the gate decide before Run starts them;
 * SetNextEvent receives the list of events and picks the next challenge. SetCurrentAdventure puts
 * it in place, saves it, and starts observers, ranking and validation afresh. From then on a
 * change in the item count sends the score.
 */
#include "game/events/challenge/RuredAdventuresManager.h"

#include "engine/core/Build.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/persist/ObservableNames.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/events/challenge/IdleRuredAdventuresState.h"
#include "game/events/challenge/RuredAdventuresInfoPanel.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/pictures/ParameterWrappers.h"
#include "game/ui/pictures/SpriteManager.h"
#include "game/ui/save/ConflictResolverPanel.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredAdventuresManager)
OFFER_OBSERVABLE(RuredAdventuresManager, RibbonAmount)

namespace {
// Players' saved data is found under these names, so changing one would lose the challenge or the
// count.
const std::string currentEventKey = "RuredAdventures_CurrentEvent";
const std::string ruredCountKey = "RuredAdventures_CurrentRuredCount";

// Null if challenges are disabled, no state has been entered, or the state has nothing to tell. It
// is looked up again at each call, because the state may have been replaced in the meantime.
RuredAdventuresState* StateWithNews() {
    if (RuredAdventuresManager::IsRuredAdventuresDisabled()) return nullptr;
    RuredAdventuresState* state = RuredAdventuresManager::Instance()->ChallengeState();
    return state && state->HasNews() ? state : nullptr;
}

// The constant is there so that Join runs while statics are initialised. The manager needn't exist
// by then, as both functions look for it only when called.
const bool challengesCome = Arrivals::Join(Arrival::Challenge, {.duringStories = false,
                                                                .waits = [] { return StateWithNews() != nullptr; },
                                                                .come = [] { StateWithNews()->TellNews(); }});
}  // namespace

void RuredAdventuresManager::Initialize() {
    league.Initialize(bottomLeague, topLeague);
    currentRuredCount = CVPlayerPrefs::GetInt(ruredCountKey, 0);
    FillInFeatures();
    JoinDebugMenu();
    // Comes last, because it may query the server straight away.
    LoadCurrentAdventure();
}

void RuredAdventuresManager::OnFrame() {
    if (IsRuredAdventuresDisabled() || !RuredAdventuresUnlocked()) return;
    // The first state is made here and not in Initialize, so ChallengeState is null until the
    // player's level unlocks challenges.
    if (!challengeStateMachine.GetCurrentState()) ChangeChallengeState(std::make_shared<IdleRuredAdventuresState>());
    challengeStateMachine.Update();
}

RuredAdventuresState* RuredAdventuresManager::ChallengeState() const {
    // The cast relies on states entering the machine through ChangeChallengeState, which accepts
    // no other type.
    return static_cast<RuredAdventuresState*>(challengeStateMachine.GetCurrentState());
}

void RuredAdventuresManager::ChangeChallengeState(std::shared_ptr<RuredAdventuresState> state) {
    if (state) challengeStateMachine.ChangeState(std::move(state));
}

void RuredAdventuresManager::Log(std::string_view line, const std::source_location& place) {
    if (Build::development) CVLog::Log(line, {}, place);
}

// --- Questions

bool RuredAdventuresManager::IsRuredAdventuresDisabled() {
    // No manager counts as disabled, so callers that ask this first may use Instance() afterwards.
    return InstanceIsNull() || Instance()->disableRuredAdventures;
}

RuredAdventuresManager::Challenge RuredAdventuresManager::CurrentChallenge() {
    // The caller shares ownership, so the challenge outlives a replacement for as long as it is
    // held.
    return InstanceIsNull() ? nullptr : Instance()->CurrentAdventureEvent;
}

bool RuredAdventuresManager::CanGiveChallengeRewards() {
    return !IsRuredAdventuresDisabled() && CurrentChallenge();
}

TimeSpan RuredAdventuresManager::CalculateTimeUntilEventStarts(const RuredAdventureEvent* challenge,
                                                               const DateTime& time) {
    // Never negative: 90 minutes before the start it gives 90 minutes, 5 minutes after it zero.
    // Without a challenge it is zero as well, so zero alone doesn't mean that one has begun.
    return challenge ? std::max(challenge->StartDate() - time, TimeSpan()) : TimeSpan();
}

TimeSpan RuredAdventuresManager::CalculateTimeUntilEventEnds(const RuredAdventureEvent* challenge,
                                                             const DateTime& time) {
    return challenge ? std::max(challenge->EndDate() - time, TimeSpan()) : TimeSpan();
}

bool RuredAdventuresManager::IsCVNetAvailable() {
    // Tells whether there is a current user; no connection is tried.
    return CVUserID::CurrentUser();
}

bool RuredAdventuresManager::RuredAdventuresUnlocked() {
    return PlayerLevel::Now() >= PlayerDataManager::Instance().ruredAdventures.ruredAdventuresIntroductionLevel;
}

bool RuredAdventuresManager::CurrentChallengeStarted() const {
    return CurrentAdventureEvent && CurrentAdventureEvent->ChallengeStarted();
}

bool RuredAdventuresManager::CurrentChallengeEnded() const {
    // Without a challenge this is false, and so is CurrentChallengeStarted. "Not ended" therefore
    // doesn't mean that one is running.
    return CurrentAdventureEvent && CurrentAdventureEvent->ChallengeEnded();
}

TimeSpan RuredAdventuresManager::AdventureTimeRemaining() const {
    return CalculateTimeUntilEventEnds(CurrentAdventureEvent.get(), Utils::Date::GetServerTime());
}

TimeSpan RuredAdventuresManager::TimeRemainingUntilAdventureStarts() const {
    return CalculateTimeUntilEventStarts(CurrentAdventureEvent.get(), Utils::Date::GetServerTime());
}

const RuredAdventuresChallengeTheme& RuredAdventuresManager::GetChallengeTheme(const std::string& challengeItem) const {
    const auto found = std::ranges::find(challengeThemes, challengeItem, &RuredAdventuresChallengeTheme::themeId);
    // An unknown item gets the default theme. The result refers to the manager's own data and must
    // not be kept beyond a change of the themes.
    return found == challengeThemes.end() ? defaultChallengeTheme : *found;
}

SpriteWrapper RuredAdventuresManager::GetParameterWrapperForChallengeItem(SpriteRef fallback) const {
    if (!CurrentAdventureEvent) return FallbackWrapper(std::move(fallback));
    // A transparent picture stands in, so the wrapper has something to show if the item's sprite
    // is not there.
    if (!fallback) fallback = SpriteManager::TransparentSprite();
    return {SpriteManager::GetPreloadedSprite(CurrentAdventureEvent->ChallengeItem()), LoadOrigins::Preloaded,
            fallback};
}

// --- The current challenge

void RuredAdventuresManager::LoadCurrentAdventure() {
    // The challenge is stored as a list of one; an empty list means none was saved.
    const auto stored = JsonHelper::FromCVNetJson<AdventureEventData>(currentEventKey);
    try {
        SetCurrentAdventure(stored.empty() ? std::nullopt : std::optional(stored.front()));
    } catch (const std::invalid_argument& error) {
        Log(Format("The stored challenge can't be read: {0}", error.what()));
        // Leaves the player without a challenge, so the next list of events can bring a new one.
        SetCurrentAdventure(std::nullopt);
    }
}

void RuredAdventuresManager::SetCurrentAdventure(std::optional<AdventureEventData> data) {
    CurrentAdventureEvent = data ? std::make_shared<RuredAdventureEvent>(std::move(data)) : nullptr;
    SaveCurrentEventData();
    // Removed in any case and added only for a challenge. Otherwise a second challenge would
    // register the observer twice, and without one it would still run.
    challengeItemCount.RemoveObserver(this, &RuredAdventuresManager::ChallengeItemLeaderboardUpdater);
    if (CurrentAdventureEvent) {
        challengeItemCount.AddObserver(this, &RuredAdventuresManager::ChallengeItemLeaderboardUpdater);
        gate.EndRests();
    }
    ranking.Restart();
    // Whatever was validated belonged to the previous challenge.
    serverValidationOfChallengeCompleted = false;
    RunChallengeServerValidation();
}

void RuredAdventuresManager::SaveCurrentEventData() {
    // Without a challenge the stored one stays. SetNextEvent still reads from it whether its
    // present was claimed.
    if (CurrentAdventureEvent) JsonHelper::SaveCVNetJson(currentEventKey, std::vector{CurrentAdventureEvent->Data()});
}

void RuredAdventuresManager::ClearAdventureEvent(bool clearSave) {
    // With the stored data goes the knowledge that its present was claimed, so the same challenge
    // can be picked again.
    if (clearSave && CVPlayerPrefs::HasKey(currentEventKey)) CVPlayerPrefs::DeleteKey(currentEventKey);
    SetCurrentAdventure(std::nullopt);
}

bool RuredAdventuresManager::RequestCurrentEventsList() {
    // While there is a challenge no list is requested. False makes ServerQuery end the request at
    // once, as no answer will come.
    if (CurrentAdventureEvent) return false;
    CVEvents::GetActiveEvents(LookForwardHours, {this, &RuredAdventuresManager::SetNextEvent});
    return true;
}

void RuredAdventuresManager::SetNextEvent(const Events& events) {
    // Done before anything else, so that none of the returns below leaves the request open.
    EndServerRequest(!events.empty());
    // A challenge whose reward is still to be collected must not be replaced.
    if (IsChallengeActive() && !ChallengeRewardCollected())
        return Log("Cancelling Query for new events as still processing current Rured Adventure");
    // A present is given once, even if the back end's clock is a little behind and still lists that challenge.
    const auto last = JsonHelper::FromCVNetJson<AdventureEventData>(currentEventKey);
    const auto isRewarded = [&](const CVEvent& event) {
        return !last.empty() && last.front().rewardClaimed && last.front().cvNetEventInstanceId == event.leaderboardId;
    };
    // The first event that wasn't rewarded is taken: of a claimed A and a new B it is B. If A is
    // the only one, there is no next challenge.
    const auto next = std::ranges::find_if_not(events, isRewarded);
    if (next == events.end()) {
        Log("No events match the provided index: 0");
        return SetCurrentAdventure(std::nullopt);
    }
    if (!next->HasLeaderboard())
        return Log("Invalid Leaderboard Index. Check CVNet Event is configured as a Leaderboard Event");
    ResetChallengeItems();
    // The dates are kept as text, in the form in which they are saved and loaded. An event that
    // names no item is about socks.
    SetCurrentAdventure(AdventureEventData{.eventId = next->name,
                                           .cvNetEventInstanceId = next->leaderboardId,
                                           .startDate = next->start.Text(),
                                           .endDate = next->end.Text(),
                                           .challengeItem = next->TryGetValue("AdventureItem", std::string("Socks"))});
}

bool RuredAdventuresManager::RunChallengeServerValidation() {
    if (!CurrentAdventureEvent) {
        Log("ChallengeServerValidation: No challenge to validate");
        return false;
    }
    if (!IsCVNetAvailable()) {
        Log("ChallengeServerValidation: Delaying Challenge Server Validation until IsCVNetAvailable");
        return false;
    }
    if (!ServerQuery(ServerQueryCalls::LeaderboardUpdate)) {
        Log("ChallengeServerValidation: Unable to update Leaderboard / No Leaderboard to update");
        return false;
    }
    Log(Format("ChallengeServerValidation: Showing {0} Leaderboard", ranking.Latest() ? "Current" : "No"));
    // True means that the gate let the query pass, not that an answer has arrived. The log line
    // above tells what is known of the ranking by now.
    return serverValidationOfChallengeCompleted = true;
}

// --- What is collected

void RuredAdventuresManager::SetCurrentRuredCount(int count) {
    // Memory and storage change together, so the count survives a restart.
    currentRuredCount = count;
    CVPlayerPrefs::SetInt(ruredCountKey, count);
}

bool RuredAdventuresManager::AddToChallengeItemCount(int amount) {
    if (!CurrentAdventureEvent || !CurrentChallengeStarted() || CurrentChallengeEnded()) return false;
    // The sign is ignored: -3 adds 3 as well. The change calls ChallengeItemLeaderboardUpdater,
    // which sends the score.
    challengeItemCount += std::abs(amount);
    return true;
}

void RuredAdventuresManager::ChallengeItemLeaderboardUpdater() {
    // Goes directly to the update, without the gate of ServerQuery. If it fails, the items stay
    // counted.
    if (!UpdateLeaderboardScore()) Log("Unable to update leaderboard at this time");
}

// --- The gate

bool RuredAdventuresManager::ServerQuery(ServerQueryCalls call) {
    if (!gate.Pass(call, CurrentChallengeEnded())) return false;
    // Nothing was started, so no answer would ever end the request; it is ended here. The result
    // is true all the same, since it only tells whether the gate let the call pass.
    if (!Run(call)) EndServerRequest();
    return true;
}

bool RuredAdventuresManager::Run(ServerQueryCalls call) {
    switch (call) {
        case ServerQueryCalls::RequestEventList:
            return RequestCurrentEventsList();
        case ServerQueryCalls::LeaderboardUpdate:
            return UpdateLeaderboard();
        case ServerQueryCalls::SubmitLeaderboardScore:
            return UpdateLeaderboardScore();
        case ServerQueryCalls::RequestEventsListForNotifications:
            return reminders.AskForEvents();
    }
    return false;
}

int RuredAdventuresManager::GetCurrentLeaderboardRank(bool queryServer) {
    // Even a caller who wants no query causes one while no ranking is known. The result is what
    // ranking holds right after it.
    if (queryServer || !ranking.Latest()) ServerQuery(ServerQueryCalls::LeaderboardUpdate);
    return ranking.PlayersRank();
}

// --- Presenting a challenge

bool RuredAdventuresManager::RuredAdventuresIntroduced() {
    return storyQuestions->hasCompletedRuredAdventures();
}

bool RuredAdventuresManager::CanShowPanels() {
    const PanelManager* panels = PanelManager::Instance();
    // While a save conflict is being resolved, no challenge panel may come on top. IntroduceEvent
    // then returns before it marks the challenge, so it can try again later.
    return panels && !panels->IsPanelActive<ConflictResolverPanel>();
}

void RuredAdventuresManager::IntroduceEvent(bool forceIntroduction) {
    if (!CurrentAdventureEvent || !CanShowPanels()) return;
    // Unforced, a challenge is introduced once, and only to players who have completed the story's
    // introduction. Force skips both conditions.
    if (!forceIntroduction && (ChallengeHasBeenIntroduced() || !RuredAdventuresIntroduced())) return;
    if (auto* panel = PanelManager::Instance()->GetPanel<RuredAdventuresInfoPanel>())
        panel->ShowWithAdventureEvent(CurrentAdventureEvent);
    CurrentAdventureEvent->MarkAsEventIntroduced();
}

bool RuredAdventuresManager::SetPlayerName(const std::string& name) {
    // An empty name is refused and the old one stays.
    if (name.empty()) return false;
    playerName.Set(name);
    UpdateLeaderboard();
    return true;
}

// --- For engineers

void RuredAdventuresManager::JoinDebugMenu() {
    DebugMenu::SetFunction("RuredAdventuresManager_ClearCachedChallenge", "Clear Cached Challenge",
                           {this, [this] { ClearAdventureEvent(true); }});
    DebugMenu::SetFunction("Add100Ribbons", "Add 100 Ribbons", {this, [this] { ribbonAmount += 100; }});
    // Makes two entries, ending in Find3 and Find5. The number is captured by value, as the loop
    // is long over when one is chosen.
    for (const int items : {3, 5})
        DebugMenu::SetFunction(Format("RuredAdventuresManager_Find{0}", items),
                               Format("Find {0} Challenge Items", items),
                               {this, [this, items] { AwardChallengeItems(items); }});
    DebugMenu::SetFunction("RuredAdventuresManager_TestReminders", "Test Challenge Reminders",
                           ChallengeReminders::Test);
}

}  // namespace game
