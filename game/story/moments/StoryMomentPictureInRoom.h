#pragma once
// Shows its pictures over the living room.

#include "game/story/moments/StoryMomentPicture.h"

namespace game {

class StoryMomentPictureInRoom : public StoryMomentPicture {
public:
    static constexpr auto typeName = "StoryMomentPictureInRoom";
    BOOST_DESCRIBE_CLASS(StoryMomentPictureInRoom, (StoryMomentPicture), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
};

}  // namespace game
