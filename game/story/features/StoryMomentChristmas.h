#pragma once
// Christmas begins with some candy.

#include "game/story/features/SeasonStep.h"

namespace game {

class StoryMomentChristmas : public SeasonStep {
public:
    static constexpr auto typeName = "StoryMomentChristmas";

    BOOST_DESCRIBE_CLASS(StoryMomentChristmas, (SeasonStep), (), (), ())

protected:
    void TriggerComplete() override;
};

}  // namespace game
