#pragma once
// Shows one picture that fills the screen for some seconds.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentFullScreenImage : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentFullScreenImage";

    bool IsUIMoment() const override { return true; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentFullScreenImage, (StoryMoment), (), (imageResourceName), ())

protected:
    std::string imageResourceName;
};

}  // namespace game
