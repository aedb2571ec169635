#pragma once
// The player gives a certain cat its first treat. A paw shows each step of the way.

#include "game/house/camera/CameraNode.h"
#include "game/story/moments/TreatLesson.h"

namespace game {

class RoomManager;

class StoryMomentGiveCatTreat : public TreatLesson {
public:
    static constexpr auto typeName = "StoryMomentGiveCatTreat";

    bool IsUIMoment() const override { return false; }

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    std::string catId;  // see CatSelector.h; without one, any cat will do
    BOOST_DESCRIBE_CLASS(StoryMomentGiveCatTreat, (TreatLesson), (), (catId), ())

private:
    void LookAtRoomOfCat();
    engine::Task LeaveOnlyThisCat();
    void Listen(bool on);

    void OnCameraNodeChange(CameraNode::CameraNodeTypes type);
    void OnPanelShown(Panel& panel);
    void OnPanelHidden(Panel& panel);
    static engine::Task PointAtFirstTreat();
    bool IsTarget(const RuredController& cat) const;
    void OnTreatGiven(RuredController& cat);
    void OnTreatEaten(RuredController& cat);

    std::string targetCatId;
    engine::Ref<RoomManager> room;
    engine::Ref<RuredController> worldTapTarget;
};

}  // namespace game
