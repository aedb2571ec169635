#pragma once

#include "game/app/util/StoryQuestions.h"

namespace game {

// Whether the player knows the house with all that it introduces by itself, from the first touch to the wheel. Seasons
// and wishes on the map wait until then.
inline bool HasCompletedFtuGroups() {
    const StoryQuestions& story = *storyQuestions;
    return story.allTutorialGroupsCompleted() && story.hasCompletedMysteryIsland() && story.hasCompletedHatsFtu() &&
           story.hasCompletedLuckySpin();
}

}  // namespace game
