#pragma once
// The player learns to look closely at a cat: a tap on it will do.

#include "game/story/moments/CloseUpLesson.h"

namespace game {

class StoryMomentEnterRuredCam : public CloseUpLesson {
public:
    static constexpr auto typeName = "StoryMomentEnterRuredCam";

    BOOST_DESCRIBE_CLASS(StoryMomentEnterRuredCam, (CloseUpLesson), (), (), ())

protected:
    void LookAtCat(RuredController& cat) override;
};

}  // namespace game
