#pragma once
// Lets the player pick a cat up, carry it through its room, and drop it on the floor or on furniture.

#include "engine/content/ComponentTypes.h"
#include "engine/interface/PointerHandler.h"
#include "engine/physics/Ray.h"
#include "game/app/attention/Occupation.h"
#include "game/house/camera/CameraNode.h"

namespace engine {
class SphereCollider;
}

namespace game {

class DropIndicator;
class FurnitureItem;
class RuredController;

class DragRured : public engine::Component, public engine::PointerHandler {
public:
    // The drag under way; none when there is none.
    static DragRured* ActiveDrag();
    // Whether fingers can choose this cat and carry it.
    static void SetTouchable(const RuredController& cat, bool to);

    bool OnBeginDrag(const engine::Pointer& pointer) override;
    bool OnDrag(const engine::Pointer& pointer) override;
    bool OnEndDrag(const engine::Pointer& pointer) override;

    void OnCreated() override;
    void OnFrame() override;
    void OnDisabled() override;

protected:
    enum class DragStates { Ready, Dragging, Dropping };
    BOOST_DESCRIBE_NESTED_ENUM(DragStates, Ready, Dragging, Dropping)

    std::string dropIndicatorPrefab = "cat/DropIndicator";
    // How near a finger must come to it, in the view of a room and close up, and how high above its viewpoint.
    float dragRadius = 0.9f, dragRadiusRuredCam = 0.6f, dragVerticalOffset = -0.05f;
    BOOST_DESCRIBE_CLASS(DragRured, (), (), (dropIndicatorPrefab, dragRadius, dragRadiusRuredCam, dragVerticalOffset),
                         (dragState))

private:
    bool MayBeLifted() const;
    // Takes it up once the finger has gone further than one that taps.
    void LiftIfMeant(const engine::Pointer& pointer);
    void Lift(const engine::Vector2& at);
    void DragCat(const engine::Vector2& position);
    void HoverOver(FurnitureItem& item);
    bool MayDropOn(FurnitureItem& item) const;
    void LeaveFurniture();
    void MoveAfterFinger();
    // A hand that is quick swings the cat.
    void Swing(const engine::Vector3& way);
    engine::Task DropOn(engine::Ref<FurnitureItem> item);
    // To the floor; without a pause if that is wanted.
    engine::Task DropIE(bool instant);
    void OnViewChanged(CameraNode::CameraNodeTypes view);
    engine::Task FollowZoom();

    engine::Ref<RuredController> cat;
    engine::Ref<engine::SphereCollider> dragCollider;
    engine::Vector3 targetPosition{0, 0, 0};
    engine::Quaternion targetRotation{1, 0, 0, 0};
    engine::Vector2 finger{0, 0};
    bool reaches = false;  // a finger is on it, and may still mean a tap
    double lastSwing = 0;
    DragStates dragState = DragStates::Ready;
    Occupation carrying;
    engine::Ref<DropIndicator> dropIndicator;
    engine::Ref<FurnitureItem> prevProp;
    engine::TaskHandle zoomResponse;
};

}  // namespace game
