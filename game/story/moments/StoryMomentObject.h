#pragma once
// Shows a thing from all sides. Its model has the name of the step.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentObject : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentObject";

    bool IsUIMoment() const override { return true; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentObject, (StoryMoment), (), (), ())
};

}  // namespace game
