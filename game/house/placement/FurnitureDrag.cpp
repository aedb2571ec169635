/*
 * Turns the first touch on the screen into a drag of one piece over the floor. FollowFinger runs
 * once a frame: a touch that begins on a piece selects and lifts it, the frames after that move it
 * to where the finger's ray meets the floor, and the end of the touch puts it down. The held piece
 * isn't kept here: Move and End take whatever ItemPlacement has selected at that moment.
 */
#include "game/house/placement/FurnitureDrag.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/interface/LastTap.h"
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

// Further from the middle of the screen than this part of its shorter side, the view goes on with the finger: the
// further, the faster.
constexpr float edge = 0.25f;

Ray RayOf(const Vector2& finger) {
    return RayThrough(*MasterCamera::Instance()->MainCam(), finger);
}

}  // namespace

void FurnitureDrag::FollowFinger() {
    const std::vector<Touch>& touches = InputHelper::touches();
    // A touch can vanish without an Ended phase, and the piece must not stay lifted then.
    if (touches.empty()) return End();
    const Touch& finger = touches.front();
    // Another one than before: that only held the phone, on a piece of furniture.
    if (finger.phase == Touch::Phase::Began) End();
    // Who taps a room twice doesn't mean what flies in below his finger.
    const bool isMeant = !MasterCamera::Instance()->Moving() || !LastTap::Current().IsRepeatedAt(finger.position);
    if (finger.phase == Touch::Phase::Began && isMeant && !InputHelper::IsPointerOverUIObject()) Begin(finger.position);
    if (isOn) Move(finger.position);
    if (finger.phase == Touch::Phase::Ended) End();
}

std::optional<Vector3> FurnitureDrag::OnFloor(const Vector2& finger) {
    const Ray ray = RayOf(finger);
    const float height = HouseController::Instance()->CurrentRoom()->GroundHeight(true);
    // The plane lies level at the height of the room's ground. A ray that doesn't meet it gives no
    // point, and callers then leave the piece alone.
    const std::optional<float> way = ray.MeetsPlane({0, height, 0}, {0, 1, 0});
    return way ? std::optional(ray.At(*way)) : std::nullopt;
}

void FurnitureDrag::Begin(const Vector2& finger) {
    const std::vector<ItemPlacementGuide*> guides = placement.PlacementGuides();
    ItemPlacementGuide* held = nullptr;
    for (const SeenFurniture::Touched& touched : MasterCamera::Instance()->FurnitureUnder(finger)) {
        const auto guide = std::ranges::find(guides, touched.piece.Get(), &ItemPlacementGuide::Item);
        // The chosen one goes before those that stand in front of it.
        if (guide != guides.end() && (!held || placement.CurrentlySelectedFurniture() == *guide)) held = *guide;
    }
    const std::optional<Vector3> floor = OnFloor(finger);
    if (!held || !held->Item() || !floor) return;
    placement.Select(held);
    held->Lift();
    // Keeps the piece from jumping to the finger: held at x 5 while it stands at x 4, the offset
    // is 1, and a finger at x 7 brings it to x 6.
    fingerOffset = *floor - held->Item()->Object().Position();
    isOn = true;
}

void FurnitureDrag::Move(const Vector2& finger) {
    ItemPlacementGuide* held = placement.CurrentlySelectedFurniture();
    if (!held || !held->Item()) return End();
    const Vector2 screen = Engine::Current().screen.Size(), fromMiddle = finger - screen / 2.f;
    // On a screen of 1000 by 2000 the view rests within 250 of the middle. At 400 it is 150
    // beyond, and the factor 150 / 400 turns the finger's vector into one of length 150, applied
    // per second of real time.
    const float away = glm::length(fromMiddle), beyondEdge = away - edge * std::min(screen.x, screen.y);
    if (beyondEdge > 0)
        MasterCamera::Instance()->MoveRoomPlacementCam(-fromMiddle * (beyondEdge / away) * Time::RealDelta());
    const std::optional<Vector3> floor = OnFloor(finger);
    // When MoveTo returns false, there is no sound and nobody hears of a change.
    if (!floor || !held->MoveTo(*floor - fingerOffset)) return;
    CVAudioManager::Play(moveFurnitureClipName, Utils::SoundLibraries::Sounds);
    placement.FurnitureChanged();
    placement.onFurnitureMoved();
}

void FurnitureDrag::End() {
    ItemPlacementGuide* held = placement.CurrentlySelectedFurniture();
    // Also called when nothing is held, as at the start of a touch; the exchange lets one drag end
    // only once.
    if (!std::exchange(isOn, false) || !held) return;
    held->PutDown();
    placement.KeepLessonInOrder();
}

}  // namespace game
