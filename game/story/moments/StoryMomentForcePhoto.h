#pragma once
// The player takes a photo of a cat: a paw leads him to it, to the HUD's camera, and to the shutter.

#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/CameraNode.h"
#include "game/story/StoryMoment.h"
#include "game/story/hands/TutorialHand.h"

namespace game {

class Panel;

class StoryMomentForcePhoto : public StoryMoment {
public:
    static constexpr auto typeName = "StoryMomentForcePhoto";

    bool IsUIMoment() const override { return false; }
    void TriggerMoment() override { Complete(); }

    BOOST_DESCRIBE_CLASS(StoryMomentForcePhoto, (StoryMoment), (), (), (catId))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    using ViewType = CameraNode::CameraNodeTypes;

    bool LookAtRoomOfCat();
    void ListenToAll(bool on);
    void OnCameraNodeChange(ViewType type);
    void PointAtCamera(RuredController& cat);
    void OnPanelShown(Panel& panel);
    void OnPanelHidden(Panel& panel);

    std::string catId;  // any cat will do without one
    engine::Ref<RuredController> worldTapTarget;
    engine::Ref<TutorialHand> tutorialHand;
    ViewType prevCam = ViewType::Placement;  // for which the paw was shown last
};

}  // namespace game
