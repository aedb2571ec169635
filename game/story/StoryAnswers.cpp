// What the rest of the game asks the story.

#include "game/app/util/AnytimeStory.h"
#include "game/app/util/StoryQuestions.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/house/HouseController.h"
#include "game/house/hud/HudFeatures.h"
#include "game/story/StoryMomentManager.h"
#include "game/story/chain/FtuState.h"

namespace game {

// The player opens the map, and the island in the mist is due.
static bool IntroduceIsland() {
    const StateMachine* chain = HouseController::Instance()->ftuStateMachine.get();
    auto* island = chain ? dynamic_cast<FTUMysteryIslandState*>(chain->GetCurrentState()) : nullptr;
    const StoryMomentManager& story = *StoryMomentManager::Instance();
    const std::string garden(HouseController::TerracedGardenFY02Identifier);
    return island && !story.HasCompletedMysteryIsland() && HouseController::Instance()->IsRoomRenovated(garden) &&
           !story.IsGroupStillActive("MysteryIsland") && island->TryIntroducingMysteryIsland();
}

void StoryMomentManager::AnswerQuestions() {
    StoryQuestions& questions = *storyQuestions;
    questions.allTutorialGroupsCompleted = [this] { return AllTutorialGroupsCompleted(); };
    questions.isFreePlayMomentOrCompletedFTU = [this] { return IsFreePlayMomentOrCompletedFTU(); };
    questions.hasCompletedIntroFTU = [this] { return HasCompletedIntroFTU(); };
    questions.hasCompletedHatsFtu = [this] { return HasCompletedHatsFtu(); };
    questions.hasCompletedMysteryIsland = [this] { return HasCompletedMysteryIsland(); };
    questions.hasCompletedLuckySpin = [this] { return HasCompletedLuckySpin(); };
    questions.hasCompletedRuredAdventures = [this] { return HasCompletedRuredAdventures(); };
    // The island's story lets Dive reach a level for a few points.
    questions.hasCompletedCatLevels = [this] {
        return !AreValidMomentIdentifiers({"MI5_AssignCards"}, StoryChannel::AnyTime);
    };
    questions.mayOpenTerracedGarden = [this] {
        return HasCompletedRoomRenovation() ||
               AreValidMomentIdentifiers({"RR2_TryUnlockRoom", "RR7_Renovation", "RR8_ZoomToRoom"},
                                         StoryChannel::AnyTime);
    };

    *anytimeStoryRests = [this] {
        // Asking for the current step could end the group.
        const StoryMomentGroup* group = CurrentGroup(StoryChannel::AnyTime);
        return group && std::ranges::any_of(group->StoryMoments(),
                                            [](const auto& step) { return step->IsFreePlay() && step->GoesOn(); });
    };
    hudFeatures->introduceIsland = IntroduceIsland;
    // The chests of the island know more about it.
    if (!hudFeatures->islandCompleted)
        hudFeatures->islandCompleted = [] { return storyQuestions->hasCompletedMysteryIsland(); };
    *SpecialEventManager::storyIntroducesEvents = HasMoment(AnytimeMomentTriggers::Halloween) &&
                                                  HasMoment(AnytimeMomentTriggers::IntroduceChristmasEvent) &&
                                                  HasMoment(AnytimeMomentTriggers::IntroduceEaster);
    // Two cats of the introduction bring home somebody who moves in at once.
    explorationFeatures->mapGivesWay = [] {
        const StoryMomentManager* story = Instance();
        return story && !story->AllTutorialGroupsCompleted() &&
               story->AreValidMomentIdentifiers({"FTURushExplorationTwo"}, StoryChannel::Main);
    };
}

void StoryMomentManager::TakeBackAnswers() {
    *storyQuestions = {};
    *anytimeStoryRests = nullptr;
    hudFeatures->introduceIsland = nullptr;
    *SpecialEventManager::storyIntroducesEvents = false;
    explorationFeatures->mapGivesWay = nullptr;
}

}  // namespace game
