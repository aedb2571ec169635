#pragma once
// The little stage outside the house on which the player meets a new cat, or sees one reach its next level. It has a
// camera of its own, which looks at the cat.

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/cats/CustomRuredAttributes.h"

namespace engine {
class Camera;
}

namespace game {

class CameraNode;
class RoomManager;
class RuredController;

class NewCatRoom : public engine::Component {
public:
    // None outside the house.
    static NewCatRoom* Instance() { return instance->Get(); }

    // Shows this cat, which belongs to the player from now on. If that is wanted, the player sees it from the front row
    // at once. Its record keeps the home that it has: who is on the stage is only seen there.
    void ConfigureRoom(const CatRecord& kitty, bool focusCamera);
    // The cat goes. Its record stays in the collection.
    void ClearRoom();
    // Puts the cat into the middle again, facing the camera.
    void ResetRuredPosition();
    void ShowConfetti(bool show);
    // The cat shows itself to the player, in one of several ways.
    void ShowAdoptionIntroAnim();
    // Lets the room's camera look at the cat to which this viewpoint belongs.
    void SetCamNode(CameraNode* to);

    // The cat that is shown; none when there is none.
    RuredController* GetCat() const { return ruredController.Get(); }
    RoomManager* Room() const { return newCatRoomManager.Get(); }
    engine::Camera* RoomCamera() const { return newCatCamera.Get(); }

    void OnCreated() override;
    void OnFrame() override;
    void OnAfterFrame() override;

protected:
    engine::Ref<RoomManager> newCatRoomManager;
    engine::Ref<engine::Camera> newCatCamera;
    engine::Ref<engine::SceneObject> confetti;
    engine::Vector3 offset{0, 0.5f, 1.5f};  // of the camera, from what it looks at
    float viewOfEntrance = 30;              // in degrees: wider, since cats jump for joy
    BOOST_DESCRIBE_CLASS(NewCatRoom, (), (), (newCatRoomManager, newCatCamera, confetti, offset, viewOfEntrance), ())

private:
    // In the middle of the floor, or on the nearest place where cats can walk.
    void PutIntoTheMiddle();
    void FaceTheCamera();
    // Sees all of a cat that makes its entrance, and then comes closer.
    void FrameCat();
    // From the front, a tail that stands upright looks like a knob on the cat's head.
    void HoldTailAside() const;

    engine::Ref<RuredController> ruredController;
    engine::Ref<CameraNode> node;
    float usualView = 0;
    static inline engine::PerRun<engine::Ref<NewCatRoom>> instance;
};

}  // namespace game
