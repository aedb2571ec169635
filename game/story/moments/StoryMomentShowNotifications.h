#pragma once
// Asks whether the cats may call the player back.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentShowNotifications : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentShowNotifications";

    bool IsUIMoment() const override { return false; }
    // The player has answered.
    void TriggerMoment() override { Complete(); }

    BOOST_DESCRIBE_CLASS(StoryMomentShowNotifications, (StoryMoment), (), (), ())

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
};

}  // namespace game
