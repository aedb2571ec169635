/*
 * Sets four story locks whenever the introduction is begun or continued, and opens them when it is
 * complete.
 */
#include "game/story/StoryMomentGroupIntro.h"

#include "game/app/util/StoryQuestions.h"
#include "game/house/DefaultFurniture.h"

namespace game {

static const bool introductionKnown = (engine::Subclasses<StoryMomentGroupBase>::Add<StoryMomentGroupIntro>(), true);

void StoryMomentGroupIntro::PrepareGroup() {
    LoadDefaultData();
    // ContinueGroup comes here each time it goes on, so the locks are set again after a restart,
    // too.
    ToggleLockdown(true);
}

void StoryMomentGroupIntro::GroupComplete() {
    StoryMomentGroup::GroupComplete();
    ToggleLockdown(false);
}

void StoryMomentGroupIntro::ToggleLockdown(bool locked) {
    storyLocks->lockCatSleeping = storyLocks->lockPassiveRewards = storyLocks->lockXP = storyLocks->lockYardRewards =
        locked;
}

}  // namespace game
