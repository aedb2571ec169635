/*
 * Moves a piece of furniture within its room and draws the mat below it. A move sets the real
 * position at once and adds the distance to two offsets, which OnFrame shrinks to zero, so the
 * visible piece glides after and the mat more slowly still. The mat's colour follows from the
 * overlap reported through SetInTheWay and from whether the piece is chosen. Configure has to come
 * first, because moving and drawing use the piece and room it stores.
 */
#include "game/house/placement/ItemPlacementGuide.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/core/Time.h"
#include "engine/staging/ModelView.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

namespace {

constexpr float liftedHeight = 0.12f;

// Which part of the way is made in a second, if it went on like that.
constexpr float itemSpeed = 30, matSpeed = 18, colorSpeed = 25;

// How much less than the cells of the piece lies between the round corners of its mat.
constexpr float cornersOfChosen = 0.24f, cornersOfOthers = 0.48f;

const Color fits = *Color::FromHex("#42B880"), overlaps = *Color::FromHex("#EF6F84"),
            others = *Color::FromHex("#8CC9EE");

float PartOfWay(float speed) {
    return std::min(1.f, Time::RealDelta() * speed);
}

}  // namespace

void ItemPlacementGuide::Configure(FurnitureItem& furniture, PlacementMode placementMode, RoomManager& itsRoom) {
    item = &furniture;
    mode = placementMode;
    room = &itsRoom;
    KeepPosition();
    Follow();
    ShowMat();
    // Sets the colour outright, so that a new mat doesn't fade in from the default one.
    PaintMat(WantedColor());
}

// --- How it looks

Color ItemPlacementGuide::WantedColor() const {
    // An overlap goes before the choice, so a chosen piece shows it as well.
    return !IsValid() ? overlaps : selectedItem ? fits : others;
}

void ItemPlacementGuide::ShowMat() {
    const std::array<int, 2>& size = item->Data()->Size();
    const float corners = selectedItem ? cornersOfChosen : cornersOfOthers;
    // A piece of 2 by 1 cells gets 1.76 by 0.76 when chosen and 1.52 by 0.52 otherwise.
    const Vector3 between(static_cast<float>(size[0]) - corners, 1, static_cast<float>(size[1]) - corners);
    mat->Show(selectedItem ? "chosen mat" : "mat", "", between);
    PaintMat(color);
}

void ItemPlacementGuide::PaintMat(const Color& to) {
    color = to;
    if (Figure* figure = mat->Shown()) figure->colors["mat"] = to;
}

void ItemPlacementGuide::SetInTheWay(FurnitureItem* other) {
    const bool wasValid = IsValid();
    inTheWay = other;
    // Shakes only on the change from free to overlapping, not again when another piece is reported
    // while it still overlaps.
    if (!wasValid || IsValid()) return;
    ShakePosition(mat->Object(), {0.08f, 0, 0}, 0.25f);
}

void ItemPlacementGuide::SelectItem() {
    if (std::exchange(selectedItem, true)) return;
    ShowMat();
}

void ItemPlacementGuide::DeselectItem() {
    if (std::exchange(selectedItem, false)) ShowMat();
}

void ItemPlacementGuide::Follow() {
    Object().SetPosition(item->Object().Position());
    Object().SetRotation(item->Object().Rotation());
}

void ItemPlacementGuide::OnFrame() {
    if (!item) return CleanUpSelf();
    if (const Color wanted = WantedColor(); color != wanted) {
        const float part = PartOfWay(colorSpeed);
        // Takes the wanted colour exactly once it is near, as mixing alone would only creep
        // towards it and repaint the mat each frame.
        PaintMat(part > 0.9f ||
                         glm::distance(Vector3(color.r, color.g, color.b), {wanted.r, wanted.g, wanted.b}) < 0.02f
                     ? wanted
                     : Mix(color, wanted, part));
    }
    const float wantedHeight = lifted ? liftedHeight : 0;
    // Nothing glides any more. The exact comparison works because the steps below snap small
    // remainders to their target.
    if (itemBehind == Vector3(0) && matBehind == Vector3(0) && height == wantedHeight) return;
    const auto glide = [](Vector3& behind, float speed) {
        behind *= 1 - PartOfWay(speed);
        if (glm::length(behind) < 0.005f) behind = Vector3(0);
    };
    // At 60 frames a second, a distance of 1 leaves the piece 0.5 behind after one frame and the
    // mat 0.7.
    glide(itemBehind, itemSpeed);
    glide(matBehind, matSpeed);
    height += (wantedHeight - height) * PartOfWay(itemSpeed);
    if (std::abs(wantedHeight - height) < 0.002f) height = wantedHeight;
    // The offsets are in world directions, but local positions turn with the piece. Without this,
    // a turned piece would glide in the wrong direction. Follow gives the guide the same rotation,
    // so it holds for the mat too.
    const Quaternion fromWorld = glm::inverse(item->Object().Rotation());
    item->PulseAnchor()->SetLocalPosition(fromWorld * (itemBehind + Vector3(0, height, 0)));
    mat->Object().SetLocalPosition(fromWorld * matBehind);
}

// --- Moving the piece

void ItemPlacementGuide::Moved() {
    Follow();
    item->ResetNavMeshObstacle();
    item->PurgeInteractingKitties();
}

bool ItemPlacementGuide::MoveTo(const Vector3& wanted) {
    SceneObject& object = item->Object();
    const Vector3 before = object.Position();
    const Vector3 place = NearestPlaceInRoom(*room, *item->Data(), ToEuler(object.Rotation()).y, wanted);
    if (glm::distance(place, before) < 0.01f) return false;
    object.SetPosition(place);
    // Added, not set, so that a move during a glide starts from what is seen: going from x 1 to 2
    // leaves -1, and if -0.5 remains when it goes on to 3, the sum is -1.5 and it is still seen at
    // 1.5.
    itemBehind += before - place;
    matBehind += before - place;
    Moved();
    return true;
}

void ItemPlacementGuide::Rotate() {
    constexpr float yaw = -90;
    SceneObject& object = item->Object();
    object.SetRotation(FromEuler({0, yaw, 0}) * object.Rotation());
    Moved();
    // A piece of 2 by 1 now covers 1 by 2 and may reach out of the room, so the nearest place for
    // the new direction is looked up.
    MoveTo(object.Position());
    for (SceneObject* seen : {item->PulseAnchor(), &mat->Object()}) {
        // The real piece has turned already; what is seen is turned back by the same quarter and
        // then eased into line.
        seen->SetLocalRotation(FromEuler({0, -yaw, 0}));
        RotateTo(*seen, Vector3(0), 0.2f).Ease(Ease::OutBack).InRealTime();
    }
    PutDown();
}

void ItemPlacementGuide::ResetPosition() {
    SceneObject& object = item->Object();
    // Leaves an unmoved piece alone, so its cats aren't sent away when all guides are reset.
    if (object.Position() == furnitureStartPosition && object.Rotation() == furnitureStartRotation) return;
    object.SetPosition(furnitureStartPosition);
    object.SetRotation(furnitureStartRotation);
    Moved();
    PutDown();
}

void ItemPlacementGuide::KeepPosition() {
    furnitureStartPosition = item->Object().Position();
    furnitureStartRotation = item->Object().Rotation();
}

void ItemPlacementGuide::Lift() {
    lifted = true;
}

void ItemPlacementGuide::PutDown() {
    lifted = false;
}

void ItemPlacementGuide::Drop() {
    // Only the visible height jumps up, to 0.36; with the lift ended, OnFrame brings it down to 0.
    height = 3 * liftedHeight;
    PutDown();
}

void ItemPlacementGuide::CleanUpSelf() {
    if (item) {
        // The anchor belongs to the furniture, which stays, so a glide or turn cut short here
        // would otherwise leave it askew.
        item->PulseAnchor()->SetLocalPosition({0, 0, 0});
        item->PulseAnchor()->SetLocalRotation({1, 0, 0, 0});
    }
    Object().Destroy();
}

REGISTER_COMPONENT(ItemPlacementGuide)

}  // namespace game
