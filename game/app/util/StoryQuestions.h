#pragma once
// What features ask the story. It fills in its answers when it starts:
//
//     storyQuestions->hasCompletedHatsFtu = [] { return IsComplete("IntroduceHats"); };
//
// Features ask `if (storyQuestions->hasCompletedHatsFtu())`. What nobody answers counts as told, and nothing is locked.

#include <functional>
#include <utility>

#include "engine/core/PerRun.h"

namespace game {

class StoryQuestion {
public:
    StoryQuestion& operator=(std::function<bool()> theirs) {
        answer = std::move(theirs);
        return *this;
    }
    bool operator()() const { return !answer || answer(); }

private:
    std::function<bool()> answer;
};

struct StoryQuestions {
    // --- Is the introduction over?

    StoryQuestion allTutorialGroupsCompleted;
    StoryQuestion isFreePlayMomentOrCompletedFTU;  // or does it let the player do as he likes for a while?
    StoryQuestion hasCompletedIntroFTU;            // its first chapter

    // --- Was this introduced?

    StoryQuestion hasCompletedHatsFtu;
    StoryQuestion hasCompletedMysteryIsland;
    StoryQuestion hasCompletedLuckySpin;
    StoryQuestion hasCompletedRuredAdventures;
    StoryQuestion hasCompletedCatLevels;  // until then a hero cat needs little for its first level

    // --- May the player do it now?

    StoryQuestion mayOpenTerracedGarden;
};
inline engine::PerRun<StoryQuestions> storyQuestions;

// What the story holds back in the house for a while. Features may do so, too, and put it back as it was.
struct StoryLocks {
    bool lockXP = false;  // the next level is out of reach
    bool lockCatVisits = false;
    bool lockCatSleeping = false;
    bool lockPassiveRewards = false;
    bool lockYardRewards = false;
};
inline engine::PerRun<StoryLocks> storyLocks;

}  // namespace game
