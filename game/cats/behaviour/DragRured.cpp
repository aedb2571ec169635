/*
 * Turns the press, slip and release of a finger into picking up, carrying and dropping a cat.
 * OnBeginDrag and OnDrag wait until the finger has slipped far enough, then Lift takes the cat.
 * From there DragCat and HoverOver set a target place and rotation, and OnFrame glides the cat
 * towards them. DropOn or DropIE ends the carrying. The state dragState ties this together: a lift
 * needs Ready, and OnFrame moves the cat in the other two. Lift pauses the camera's gestures, so
 * every way out has to release them.
 */
#include "game/cats/behaviour/DragRured.h"

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/LookAt.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/DropIndicator.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/EnterForDeed.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(DragRured)

using View = CameraNode::CameraNodeTypes;

namespace {

// Shared by all cats: DragCat enters the one that is carried, and OnEndDrag clears it.
PerRun<Ref<DragRured>> activeDrag;

constexpr float liftHeight = 0.6f, followSpeed = 20;
constexpr float slipOfTap = 0.25f;  // centimetres that a finger may slip which only wants to tap

Ray RayOf(const Vector2& finger) {
    return RayThrough(*MasterCamera::Instance()->MainCam(), finger);
}

Vector3 OnPlane(const Ray& ray, float height) {
    // The number of steps along the ray until it meets the height: from y = 10 with a direction of
    // -0.5, the floor at 0 is 20 steps away. A level ray never meets it, and gives its own start
    // instead of a division by zero.
    const float way = ray.direction.y != 0 ? (height - ray.start.y) / ray.direction.y : 0;
    return ray.start + ray.direction * way;
}

// On which a cat would be dropped.
FurnitureItem* FurnitureUnder(const Vector2& finger) {
    const std::vector<SeenFurniture::Touched>& furniture = MasterCamera::Instance()->FurnitureUnder(finger);
    return furniture.empty() ? nullptr : furniture.front().piece.Get();
}

// The nearest place where all of a cat hangs inside. It looks up to the player, so its head is far behind its feet.
Vector3 InsideWalls(const Bounds& room, const Vector3& place, const Quaternion& turn) {
    constexpr Vector3 ends[] = {{0, 3, 0}, {-1, 1.2f, 0}, {1, 1.2f, 0}};  // its hat and its paws
    Bounds inside = room;
    for (const Vector3& end : ends) {
        const Vector3 reach = turn * end;
        // Each end narrows the room by its own turned reach. Unturned, the paws reach 1 to either
        // side, so in a room from x = 0 to 5 the feet stay between 1 and 4, and the hat keeps them
        // 3 below the top.
        inside.low = glm::max(inside.low, room.low - reach);
        inside.high = glm::min(inside.high, room.high - reach);
    }
    return glm::clamp(place, inside.low, inside.high);
}

}  // namespace

DragRured* DragRured::ActiveDrag() {
    return activeDrag->Get();
}

void DragRured::SetTouchable(const RuredController& cat, bool to) {
    if (DragRured* drag = cat.Object().Get<DragRured>()) drag->SetEnabled(to);
    if (Collider* touched = cat.Object().GetInChildren<Collider>(true)) touched->SetEnabled(to);
}

void DragRured::OnCreated() {
    cat = Object().Get<RuredController>();
    if (const CameraNode* viewpoint = Object().GetInChildren<CameraNode>(true))
        dragCollider = viewpoint->Object().Get<SphereCollider>();
    if (dragCollider) {
        dragCollider->SetRadius(dragRadius);
        dragCollider->SetCenter({0, dragVerticalOffset, 0});
    }
    MasterCamera::onCameraNodeTypeChanged->Add(this, &DragRured::OnViewChanged);
}

void DragRured::OnDisabled() {
    const bool holds = dragState == DragStates::Dragging;
    // Here the component alone was switched off, as SetTouchable does, and the cat is still there
    // to be dropped properly. Below, the whole object is inactive, so the state is reset by hand
    // without a fall.
    if (Object().ActiveInHierarchy()) {
        // Somebody takes the cat out of the player's hand.
        if (holds) StartTask(DropIE(true));
        return;
    }
    if (holds && MasterCamera::Instance()) MasterCamera::Instance()->SetPauseGestures(false);
    LeaveFurniture();
    dragState = DragStates::Ready;
    carrying = {};
}

// --- The finger

bool DragRured::MayBeLifted() const {
    using Action = RuredController::CurrentActions;
    const MasterCamera* camera = MasterCamera::Instance();
    const HouseController* house = HouseController::Instance();
    // Nothing is lifted while no game time passes, since OnDrag and OnFrame couldn't carry the cat
    // then, nor while an earlier drop is still running.
    if (!cat || !camera || !house || dragState != DragStates::Ready || Time::Delta() == 0) return false;
    if (Engine::Current().input.Touches().size() > 1) return false;
    const CustomRuredAttributes* record = cat->Attributes();
    if (!record || record->isVisiting || camera->lockRuredDrag || cat->Visibility().IsSeeThrough()) return false;
    if (!camera->IsClose()) return false;
    // From a close-up, the view would go back to the room, and no tap leads near again while a photo is taken.
    if (camera->ShowsCat() && Occupation::Is(Doing::TakingPhotos)) return false;
    if (cat->CurrentAction() == Action::WalkingToTreat || cat->CurrentAction() == Action::RunningTreatAnim)
        return false;
    // Until all tutorial groups are completed, a cat can be lifted in any room; afterwards the
    // current room has to be the one in its record.
    const bool anyRoom = !storyQuestions->allTutorialGroupsCompleted();
    return anyRoom || (house->CurrentRoom() && house->CurrentRoom()->RoomNumber() == record->roomNumber);
}

bool DragRured::OnBeginDrag(const Pointer& pointer) {
    reaches = MayBeLifted();
    if (reaches) LiftIfMeant(pointer);
    // If the finger has already slipped far enough, LiftIfMeant has cleared reaches, so the state
    // has to be asked too or the drag would be refused just after the lift.
    return reaches || dragState == DragStates::Dragging;
}

void DragRured::LiftIfMeant(const Pointer& pointer) {
    // From centimetres to pixels by way of inches: at a density of 254 the finger may slip 0.25 *
    // 254 / 2.54 = 25 pixels.
    const float slip = slipOfTap * Engine::Current().screen.density / 2.54f;
    if (glm::distance(pointer.position, pointer.start) < slip) return;
    reaches = false;
    // Asked again because the finger may have rested for a while, and a treat, a second finger or
    // a change of view may have come in between. As reaches is already false, a refusal holds
    // until the next press.
    if (MayBeLifted()) Lift(pointer.position);
}

void DragRured::Lift(const Vector2& at) {
    MasterCamera& camera = *MasterCamera::Instance();
    if (camera.ShowsCat()) EnterForDeed(HouseController::Instance()->CurrentRoom(), instantly);
    // DropOn waits for the end of its frame with the state already Ready. If it were still
    // waiting, it would put the cat down out of the hand that has just taken it.
    StopAllTasks();
    dragState = DragStates::Dragging;
    carrying = Occupation(Doing::CarryingCat);
    camera.SetPauseGestures(true);
    cat->PickUp();
    cat->Popups().ShowLevel();
    finger = at;
    const RoomManager* current = HouseController::Instance()->CurrentRoom();
    const Vector3 below = OnPlane(RayOf(finger), current ? current->GroundHeight(true) : 0);
    if (const auto floor = SampleNavigation(below, 100, -1))
        targetPosition = *floor + Vector3(0, liftHeight, 0);
    else
        CVLog::Log("Ray miss");
    // Without this the cat would begin to turn towards the target left from an earlier drag.
    targetRotation = Object().Rotation();
}

bool DragRured::OnDrag(const Pointer& pointer) {
    if (reaches) LiftIfMeant(pointer);
    finger = pointer.position;
    if (dragState == DragStates::Dragging && Time::Delta() > 0 && !cat->Attributes()->isVisiting) DragCat(finger);
    return true;
}

bool DragRured::OnEndDrag(const Pointer& pointer) {
    if (dropIndicator) dropIndicator->Object().Destroy();
    *activeDrag = nullptr;
    reaches = false;
    carrying = {};
    // Either the finger never slipped far enough to lift the cat, or a second finger or a
    // disabling has already begun the drop. Nothing may be dropped twice.
    if (dragState != DragStates::Dragging) return true;
    MasterCamera::Instance()->SetPauseGestures(false);
    FurnitureItem* item = FurnitureUnder(pointer.position);
    if (item && MayDropOn(*item)) {
        // Ready comes before the task, so that OnFrame stops gliding the cat and DropOn can put it
        // exactly on the piece.
        dragState = DragStates::Ready;
        StartTask(DropOn(item));
    } else {
        StartTask(DropIE(false));
    }
    return true;
}

// --- The cat below it

void DragRured::DragCat(const Vector2& position) {
    *activeDrag = this;
    if (FurnitureItem* item = FurnitureUnder(position)) return HoverOver(*item);
    LeaveFurniture();
    const Ray ray = RayOf(position);
    const RoomManager* current = HouseController::Instance()->CurrentRoom();
    const float floor = current ? current->GroundHeight(true) : 0;
    // A wall under the finger comes before the floor, or the cat would follow the ray to floor
    // beyond it. The height of the point is dropped below, so the cat hangs at liftHeight in
    // either case.
    const auto wall = Physics::RayCast(ray, 1000, Utils::LayerMasks::Wall);
    Vector3 point = wall ? wall->point : OnPlane(ray, floor);
    const Vector3 look =
        MasterCamera::Instance()->MainCam()->Object().Position() - Vector3(2, 0, 0) - Object().Position();
    targetRotation = FromEuler(LookAt::DegreesTowards(look));
    // The rotation has to be set by now, for how far hat and paws reach depends on it.
    if (const RoomManager* home = cat->Room()) point = InsideWalls(home->GetBounds(true), point, targetRotation);
    targetPosition = {point.x, floor + liftHeight, point.z};
}

bool DragRured::MayDropOn(FurnitureItem& item) const {
    return item.IsAvailableForDrop() && CatSpace(*cat).MayTake(item.AnimationOffsetAnchor().position);
}

void DragRured::HoverOver(FurnitureItem& item) {
    // DragCat comes here again and again while the finger stays over one piece; its side is opened
    // just once, on arrival.
    if (!(prevProp == &item)) item.OpenFreeSide();
    if (SceneObject* landing = item.DropPosition()) {
        targetPosition = landing->Position();
        targetRotation = landing->Rotation();
    }
    if (!dropIndicator && Templates::Exists(dropIndicatorPrefab)) {
        SceneObject& made = Templates::Make(dropIndicatorPrefab, &Object());
        made.SetPosition(Object().Position() - Vector3(0, 0.25f, 0));
        dropIndicator = made.Get<DropIndicator>();
    }
    if (prevProp && !(prevProp == &item)) prevProp->SetPulsing(false);
    prevProp = &item;
    // Asked on each call and not just on arrival, as another cat may take the place while this one
    // hovers.
    const bool free = MayDropOn(item);
    item.SetPulsing(free);
    if (dropIndicator) free ? dropIndicator->ShowDrop() : dropIndicator->ShowNoDrop();
}

// OnFrame calls this in every frame without a drag, so it has to do nothing when there is neither
// a piece nor an indicator.
void DragRured::LeaveFurniture() {
    if (prevProp) prevProp->SetPulsing(false);
    prevProp = nullptr;
    if (dropIndicator) dropIndicator->Object().Destroy();
    dropIndicator = nullptr;
}

void DragRured::OnFrame() {
    if (dragState != DragStates::Dragging) LeaveFurniture();
    if (dragState == DragStates::Ready) return;
    // The share of the remaining way for this frame: a third at 60 frames a second. At 10 it would
    // be 2 and carry the cat past its target, so it ends at 1.
    const float part = std::min(1.f, followSpeed * Time::Delta());
    const Vector3 before = Object().Position();
    Object().SetPosition(glm::mix(before, targetPosition, part));
    Object().SetRotation(glm::slerp(Object().Rotation(), targetRotation, part));
    if (dragState != DragStates::Dragging) return;
    if (Engine::Current().input.Touches().size() > 1) {
        // A second finger ends the carrying at once. The later OnEndDrag then finds a state other
        // than Dragging and starts no second drop.
        StartTask(DropIE(true));
        return;
    }
    Swing(Object().Position() - before);
    MoveAfterFinger();
}

void DragRured::Swing(const Vector3& way) {
    constexpr float quick = 3, pause = 1;  // units a second, seconds
    Animator* animator = cat->Animator();
    const bool hangs = animator && (animator->State() == "Dangling" || animator->State() == "Swinging" ||
                                    animator->State() == "SwingingLeft");
    // The speed is measured across the floor, without height: at 60 frames a second, 3 units a
    // second are 0.05 in one frame. A swing also needs a hanging animation and a second since the
    // last one.
    if (!hangs || glm::length(Vector2(way.x, way.z)) < quick * Time::Delta() || Time::Game() < lastSwing + pause)
        return;
    lastSwing = Time::Game();
    const Camera& camera = *MasterCamera::Instance()->MainCam();
    const Vector3 here = Object().Position();
    // Left and right are those of the player, so both places are compared on the screen and not in
    // the room.
    const bool right = PointOnScreen(camera, here).x > PointOnScreen(camera, here - way).x;
    animator->SetTrigger(right ? "Swung" : "SwungLeft");
}

// Near the edge of the screen, the view goes on with the cat.
void DragRured::MoveAfterFinger() {
    const Screen& screen = Engine::Current().screen;
    const Vector2 fromMiddle = finger - Vector2(screen.width, screen.height) / 2.f;
    // The view moves once the finger is more than a quarter of the screen's width from the middle:
    // beyond 250 pixels on a screen 1000 wide.
    if (Time::Delta() <= 0 || glm::length(fromMiddle) <= static_cast<float>(screen.width) / 4) return;
    MasterCamera::Instance()->MovePanCam(-fromMiddle * Time::Delta());
    // The finger may be still, but after the view has moved it points to another place, so the
    // target is worked out anew.
    DragCat(finger);
}

// --- Letting go

Task DragRured::DropOn(Ref<FurnitureItem> item) {
    cat->Popups().HideLevel();
    Object().SetPosition(targetPosition);
    Object().SetRotation(targetRotation);
    co_await EndOfFrame();
    // The piece may have been removed during the wait; then the cat is treated as dropped on the
    // floor.
    if (!item) {
        cat->DropGroundComplete();
        co_return;
    }
    // Another cat may have arrived there in this frame.
    MayDropOn(*item) ? cat->DropProp(item.Get()) : void(StartTask(DropIE(false)));
}

Task DragRured::DropIE(bool instant) {
    // OnEndDrag has released the gestures itself before an ordinary drop. An instant one doesn't
    // come from there.
    if (instant) MasterCamera::Instance()->SetPauseGestures(false);
    dragState = DragStates::Dropping;
    // Carried, the cat leans towards the camera. Keeping just the turn about the upright axis sets
    // it on its feet.
    targetRotation = FromEuler({0, ToEuler(targetRotation).y, 0});
    carrying = {};
    cat->DropGroundBegin();
    cat->Popups().HideLevel();
    LeaveFurniture();
    // In this pause the cat still glides to where the finger left it, as OnFrame moves it while
    // Dropping too.
    if (!instant) co_await GameSeconds(0.3f);
    if (cat->Room()) targetPosition.y = cat->Room()->GroundHeight(true);
    // Beside a cat that rests there, not on top of it.
    targetPosition = CatSpace(*cat).FreePlaceNear(targetPosition);
    cat->FallTo(targetPosition);
    co_await GameSeconds(1);
    // The glide covers a part of the remaining way per frame and may stop just short, so the last
    // bit is set outright.
    Object().SetPosition(targetPosition);
    dragState = DragStates::Ready;
    cat->DropGroundComplete();
}

// --- How near a finger must come

void DragRured::OnViewChanged(View view) {
    if (!dragCollider || !cat) return;
    const HouseController* house = HouseController::Instance();
    zoomResponse.Stop();
    dragCollider->SetRadius(dragRadius);
    // The radius follows the zoom while the view shows the room this cat is in. In other views it
    // keeps dragRadius.
    if (view == View::Room && house && cat->Room() && cat->Room() == house->CurrentRoom())
        zoomResponse = StartTask(FollowZoom());
}

Task DragRured::FollowZoom() {
    while (true) {
        const MasterCamera* camera = MasterCamera::Instance();
        if (!camera || !camera->CameraNode() || camera->CameraNode() != cat->Room()->RoomCameraNode()) break;
        const CameraNode& node = *camera->CameraNode();
        // 0 when zoomed in fully, 1 when zoomed out. With a zoom from 20 to 60 and a field of view
        // of 40 it is 0.5, which gives a radius of 0.75 between 0.6 and 0.9. The clamp holds it
        // there if the view goes past its limits.
        const float part = (camera->MainCam()->fieldOfView - node.ZoomMin()) / (node.ZoomMax() - node.ZoomMin());
        dragCollider->SetRadius(glm::mix(dragRadiusRuredCam, dragRadius, std::clamp(part, 0.f, 1.f)));
        co_await NextFrame();
    }
}

}  // namespace game
