#pragma once
// Speaks while nothing else can be touched. What the step frees at its end is a matter of its settings.

#include "game/story/moments/StoryMomentDialogue.h"

namespace game {

class StoryMomentDialogueLockUIAndGestures : public StoryMomentDialogue {
public:
    static constexpr auto typeName = "StoryMomentDialogueLockUIAndGestures";
    BOOST_DESCRIBE_CLASS(StoryMomentDialogueLockUIAndGestures, (StoryMomentDialogue), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
};

}  // namespace game
