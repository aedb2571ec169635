// How a finger takes hold of furniture and moves it over the floor.

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/physics/Physics.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/widgets/InputHelper.h"

namespace game {

using namespace engine;

namespace {

constexpr std::string_view moveFurnitureClipName = "shifting furniture";
constexpr float fingersReach = 60;

// Beyond this part of the screen, counted from its middle, the view goes on with the finger.
constexpr float edge = 0.25f;

Ray RayOf(const Vector2& finger) {
    return RayThrough(*MasterCamera::Instance()->MainCam(), finger);
}

}  // namespace

// Follows the first touch alone. A hold begins only with a touch that starts off the buttons, and
// the finger's last position is still applied before the hold ends. Having no touch at all ends it
// too, so a finger that vanishes without an Ended phase doesn't leave the piece lifted.
void ItemPlacement::FollowFinger() {
    const std::vector<Touch>& touches = InputHelper::touches();
    if (touches.empty()) return EndDrag();
    const Touch& finger = touches.front();
    if (finger.phase == Touch::Phase::Began && !InputHelper::IsPointerOverUIObject()) BeginDrag(finger.position);
    if (dragging) Drag(finger.position);
    if (finger.phase == Touch::Phase::Ended) EndDrag();
}

// Cuts the finger's ray with a level plane at the ground height of the current room. Empty when
// the ray doesn't meet that plane.
std::optional<Vector3> ItemPlacement::OnFloor(const Vector2& finger) const {
    const Ray ray = RayOf(finger);
    const float height = HouseController::Instance()->CurrentRoom()->GroundHeight(true);
    const std::optional<float> way = ray.MeetsPlane({0, height, 0}, {0, 1, 0});
    return way ? std::optional(ray.At(*way)) : std::nullopt;
}

void ItemPlacement::BeginDrag(const Vector2& finger) {
    ItemPlacementGuide* held = nullptr;
    for (const RayHit& hit : Physics::RayCastAll(RayOf(finger), fingersReach, Utils::LayerMasks::PlacementGuide)) {
        auto* guide = hit.collider->Object().Get<ItemPlacementGuide>();
        // The chosen one goes before those that stand in front of it.
        if (!held || currentlySelectedFurniture == guide) held = guide;
    }
    const std::optional<Vector3> floor = OnFloor(finger);
    if (!held || !held->Item() || !floor) return;
    // Drag and EndDrag work on the chosen piece, so the held one must be chosen first.
    Select(held);
    held->Lift();
    // Keeps the piece from jumping to the finger: touched at x 3.2 while it stands at 3.0, it
    // stays 0.2 behind, as Drag subtracts this again.
    dragFingerOffset = *floor - held->Item()->Object().Position();
    dragging = true;
}

void ItemPlacement::Drag(const Vector2& finger) {
    if (!currentlySelectedFurniture || !currentlySelectedFurniture->Item()) return EndDrag();
    const Vector2 screen = Engine::Current().screen.Size(), fromMiddle = finger - screen / 2.f;
    const Vector2 away = glm::abs(fromMiddle) / screen;
    // Each axis runs from 0 in the middle to 0.5 at the border. On a screen 1000 wide, x 800 gives
    // 0.3 and moves the view, x 700 gives 0.2 and doesn't.
    if (std::max(away.x, away.y) > edge)
        MasterCamera::Instance()->MoveRoomPlacementCam(-fromMiddle * Time::RealDelta());
    const std::optional<Vector3> floor = OnFloor(finger);
    // MoveTo is false while the nearest place stays the same, so sound, check and event come only
    // with a real move.
    if (!floor || !currentlySelectedFurniture->MoveTo(*floor - dragFingerOffset)) return;
    CVAudioManager::Play(moveFurnitureClipName, Utils::SoundLibraries::Sounds);
    FurnitureChanged();
    onFurnitureMoved();
}

void ItemPlacement::EndDrag() {
    // Clearing the flag here makes further calls do nothing, which FollowFinger relies on when
    // there is no touch.
    if (!std::exchange(dragging, false) || !currentlySelectedFurniture) return;
    currentlySelectedFurniture->PutDown();
    KeepLessonInOrder();
}

void ItemPlacement::KeepLessonInOrder() {
    if (!LockFurnitureRemoval || AllValidPositionsCheck()) return;
    currentlySelectedFurniture->ResetPosition();
    FurnitureChanged();
    // Another one may have taken that place meanwhile.
    if (AllValidPositionsCheck()) return;
    // This also undoes moves that were in order, since each piece returns to the place its guide
    // has kept.
    for (ItemPlacementGuide* guide : PlacementGuides()) guide->ResetPosition();
    FurnitureChanged();
}

}  // namespace game
