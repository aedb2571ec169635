#pragma once
// Halloween begins. Its candy has to be found.

#include "game/story/features/SeasonStep.h"

namespace game {

class StoryMomentHalloween : public SeasonStep {
public:
    static constexpr auto typeName = "StoryMomentHalloween";

    BOOST_DESCRIBE_CLASS(StoryMomentHalloween, (SeasonStep), (), (), ())
};

}  // namespace game
