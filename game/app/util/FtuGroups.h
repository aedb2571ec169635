#pragma once

#include "game/app/util/StoryQuestions.h"

namespace game {

// Whether the player has been through the introduction, and knows the island, hats and the wheel. Seasons and wishes on
// the map wait until then.
inline bool HasCompletedFtuGroups() {
    const StoryQuestions& story = *storyQuestions;
    return story.allTutorialGroupsCompleted() && story.hasCompletedMysteryIsland() && story.hasCompletedHatsFtu() &&
           story.hasCompletedLuckySpin();
}

}  // namespace game
