#pragma once
// Waits for something, which the bubble below the quests may say, and is done when it has happened.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentCompleteOnTrigger : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentCompleteOnTrigger";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentCompleteOnTrigger, (StoryMoment), (), (), ())
};

}  // namespace game
