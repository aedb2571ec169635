#pragma once
// Shows the house from outside, between two moments of darkness, while the camera comes slowly nearer.

#include "game/story/StoryMoment.h"

namespace game {

class StoryMomentZoomCameraOnMansion : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentZoomCameraOnMansion";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentZoomCameraOnMansion, (StoryMoment), (), (), (ZoomCameraNode))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void SetReminder() override {}

private:
    engine::Task ShowMansion();

    std::string ZoomCameraNode = "house/MansionNode";  // a viewpoint
    engine::TaskHandle showing;
};

}  // namespace game
