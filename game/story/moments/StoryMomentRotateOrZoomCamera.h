#pragma once
// The player turns the view of the living room, or zooms. A hint in the middle of the room shows how, with two fingers
// or with the wheel of a mouse. The second reminder is for a mouse.

#include "game/story/StoryMoment.h"
#include "game/story/hands/TutorialFloatingImageSwap.h"

namespace game {

class StoryMomentRotateOrZoomCamera : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentRotateOrZoomCamera";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override;
    std::string ProcessedReminderText() const override;

    BOOST_DESCRIBE_CLASS(StoryMomentRotateOrZoomCamera, (StoryMoment), (), (),
                         (tutorialPopupTemplate, mousePopupTemplate))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;

private:
    engine::Task WatchZoom();
    engine::Task CompleteLater();

    std::string tutorialPopupTemplate = "hands/PinchHint", mousePopupTemplate = "hands/WheelHint";
    engine::Ref<TutorialFloatingImageSwap> popup;
};

}  // namespace game
