#include "game/story/chain/FtuState.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StepList.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/house/HouseController.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/states/GameState.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool chainJoined = StepList<GameBegins>::Join(GameBegins::Introduction, [] {
    if (StoryMomentManager::Instance())
        HouseController::Instance()->ftuStateMachine->ChangeState(std::make_shared<FTUWaitingState>());
});

static const PlayerDataFTU& LevelsOfFeatures() {
    return PlayerDataManager::Instance().ftu;
}

// --- What all have in common

void FtuState::Execute() {
    // Nobody is called away from his furniture.
    if (Story().IsFreePlayMomentOrCompletedFTU() && !Occupation::Is(Doing::Furnishing)) Tick();
}

void FtuState::Exit() {
    ChangeTo(std::make_shared<FTUWaitingState>());
}

void FtuState::ChangeTo(std::shared_ptr<IState> next) const {
    if (house && house->ftuStateMachine) house->ftuStateMachine->ChangeState(std::move(next));
}

bool FtuState::LevelUpPanelShown() {
    return PlayerLevel::InstanceIsNull() || PlayerLevel::Instance()->LevelUpPanelShown;
}

void FtuState::Introduce(MomentGroupTriggers group, MomentTriggers firstStep) {
    Story().TriggerGroup(group, StoryChannel::AnyTime);
    Story().TriggerMomentOnCurrentGroup(firstStep, StoryChannel::AnyTime);
}

// --- What comes next

// Nobody needs to hear of one that is over: it gives its present, and the story tells of the next one.
static bool IsChallengeOn() {
    return Ask(explorationFeatures->challengeIsOn, true);
}

static bool IsTelling(const StoryMomentManager& story) {
    const StoryMoment* step = story.CurrentMoment(StoryChannel::AnyTime);
    return step && step->GoesOn();
}

void FTUWaitingState::Tick() {
    constexpr float quietTime = 0.1f;
    if (time >= quietTime && !house->IsProcessing(true)) return Exit();
    time += Time::RealDelta();
}

// Another story in whose middle the player is goes on first: the next challenge may be hours away.
static bool IsInMiddleOfOtherStory(const StoryMomentManager& story) {
    const std::string& told = story.CurrentGroupId(StoryChannel::AnyTime);
    return !told.empty() && told != "RuredAdventures";
}

void FTUWaitingState::Exit() {
    StoryMomentManager& story = Story();
    // Without a back end no challenge ever comes.
    const bool hasChallenge =
        Ask(hudFeatures->challengeEnabled, false) && !AutoConflictResolver::CurrentSessionIsOfflineOnly();
    if (!hasChallenge || (!IsChallengeOn() && !IsTelling(story))) story.SetAside("RuredAdventures");
    if (!story.HasCompletedRuredAdventures() && hasChallenge && !IsInMiddleOfOtherStory(story))
        return ChangeTo(std::make_shared<FTURuredAdventuresState>());
    if (!story.HasCompletedRoomRenovation()) return ChangeTo(std::make_shared<FTURoomRenovationState>());
    if (!story.HasCompletedMysteryIsland()) return ChangeTo(std::make_shared<FTUMysteryIslandState>());
    if (!story.HasCompletedHatsFtu()) return ChangeTo(std::make_shared<FTUIntroduceHatsState>());
    if (!story.HasCompletedLuckySpin()) return ChangeTo(std::make_shared<FTULuckySpinState>());
    ChangeTo(std::make_shared<FTUCompletedState>());
}

// --- The weekly challenge

bool FTURuredAdventuresState::CanIntroduceRuredAdventures() {
    return Ask(hudFeatures->challengeEnabled, false) && Ask(hudFeatures->challengeUnlocked, false) &&
           Ask(hudFeatures->challengeReady, false) && IsChallengeOn();
}

void FTURuredAdventuresState::Tick() {
    // The garden's story begins when somebody taps the garden, also while this one waits.
    if (Story().HasCompletedRuredAdventures() || IsInMiddleOfOtherStory(Story())) return Exit();
    if (!CanIntroduceRuredAdventures() || !LevelUpPanelShown() || house->IsProcessing(true)) return;
    if (!Story().ContinueCurrentGroup(StoryChannel::AnyTime) && Arrivals::IsTimeForNews())
        Introduce(MomentGroupTriggers::RuredAdventures, MomentTriggers::KA1_Introduction);
}

// --- Renovating

void FTURoomRenovationState::Enter() {
    // Who did it alone knows how. The lesson itself ends with a few words and a gift, which nobody shall miss.
    const bool isTold = house->IsRoomRenovated(std::string(HouseController::TerracedGardenFY02Identifier)) &&
                        !Story().IsGroupStillActive("RoomRenovation");
    if (!isTold) return;
    CVPlayerPrefs::SetBool("Completed_Moment_Groups_RoomRenovation", true);
    Exit();
}

void FTURoomRenovationState::Tick() {
    if (Story().HasCompletedRoomRenovation()) return Exit();
    if (LevelUpPanelShown() && PlayerLevel::Now() >= LevelsOfFeatures().levelToShowRoomRenovationStoryMoment &&
        !Story().ContinueCurrentGroup(StoryChannel::AnyTime) && Arrivals::IsTimeForNews())
        Story().StartRoomRenovationGroup();
}

// --- The island

static bool IslandIsTold() {
    return StoryMomentManager::Instance()->IsGroupStillActive("MysteryIsland");
}

void FTUMysteryIslandState::Enter() {
    UnlockAllHudButtons();
}

void FTUMysteryIslandState::Tick() {
    if (Story().HasCompletedMysteryIsland()) return Exit();
    if (IslandIsTold()) TryIntroducingMysteryIsland();
    if (HUDPanel* hud = HUDPanelRef()) hud->MapRegionUnlocked(true);
}

bool FTUMysteryIslandState::TryIntroducingMysteryIsland() {
    const Component* rooms = PanelManager::Find("RoomSelectorPanel");
    const bool isTime = Story().IsFreePlayMomentOrCompletedFTU() && LevelUpPanelShown() &&
                        !(rooms && rooms->Object().ActiveInHierarchy()) &&
                        PlayerLevel::Now() >= LevelsOfFeatures().levelToShowMysteryIslandStoryMoment;
    if (!isTime || Story().ContinueCurrentGroup(StoryChannel::AnyTime)) return false;
    // Somebody must be there to sail.
    if (PlayerKitties::InstanceIsNull() || PlayerKitties::Instance()->CatsAvailableForExploration().empty())
        return false;
    house->StartTask(IntroduceLater());
    return true;
}

Task FTUMysteryIslandState::IntroduceLater() {
    constexpr float pause = 0.5f;
    // A stray that is invited now, or knocks, would wait in the dark.
    Engine::Current().interface.pointers.IgnoreFor(pause);
    const Occupation begins(Doing::FollowingPaw);
    co_await RealSeconds(pause);
    // The map asks for it, too, whenever it opens, and may have done so meanwhile without a finger.
    if (IslandIsTold()) co_return;
    Introduce(MomentGroupTriggers::MysteryIsland, MomentTriggers::MI1_Introduction);
}

// --- Hats, and the wheel

void FTUIntroduceHatsState::Tick() {
    if (Story().HasCompletedHatsFtu()) return Exit();
    // It opens the map, over whatever he looks at.
    if (!Story().HasCompletedMysteryIsland() || house->IsProcessing(true)) return;
    if (!Story().ContinueCurrentGroup(StoryChannel::AnyTime) && Arrivals::IsTimeForNews())
        Introduce(MomentGroupTriggers::IntroduceHats, MomentTriggers::H1_Introduction);
}

void FTULuckySpinState::Tick() {
    if (Story().HasCompletedLuckySpin()) Exit();
}

}  // namespace game
