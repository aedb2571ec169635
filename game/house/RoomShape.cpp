#include "game/house/RoomShape.h"

#include "engine/navigation/NavSurface.h"
#include "engine/physics/BoxCollider.h"
#include "engine/staging/ModelView.h"
#include "game/house/GardenThings.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

namespace {

constexpr float wallHeight = 3.6f, wallDepth = 0.3f;
// A camera that looks at a cat just over a wall would see half of it. So a wall is in the way up to here above its top.
constexpr float marginAboveWall = 0.8f;
// Side walls end within the wall before them, whose paper they would pierce otherwise.
constexpr float sideWallGap = 0.08f;

void ShowWall(SceneObject& wall, const std::string& model, const std::string& coat, float width) {
    wall.Get<ModelView>()->Show(model, coat, {width, 1, 1});
}

}  // namespace

void RoomShape::LayOut() {
    const RoomManager& room = *Object().Get<RoomManager>();
    const Vector3 size(room.RoomSize().x, 0, room.RoomSize().y);
    if (things) things->Get<GardenThings>()->LayOut();
    for (SceneObject* part : Object().Children()) part->SetLocalPosition(part->LocalPosition() - size / 2.f);
    for (BoxCollider* collider : Present(asWideAsFloor)) collider->SetSize({size.x, collider->Size().y, size.z});
    // Whoever touches a wall means its room. From above, a ray comes into that room first.
    for (BoxCollider* collider : Present(asHighAsWalls)) {
        if (room.IsOutsideRoom()) continue;
        collider->SetSize({size.x, wallHeight, size.z});
        collider->SetCenter({0, wallHeight / 2, 0});
    }
    PlaceWall(*backWall, {-size.x / 2, 0, -size.z}, size.x);
    PlaceWall(*sideWall, {-size.x, 0, -(size.z + sideWallGap) / 2}, size.z - sideWallGap);
    PlaceWall(*leftWall, {-wallDepth, 0, -(size.z + sideWallGap) / 2}, size.z - sideWallGap);
    if (NavSurface* ways = Object().Get<NavSurface>()) {
        // Behind the trees of a garden nobody would be seen.
        constexpr float flowerBed = 1;
        ways->from = {-size.x, -size.z + (room.IsOutsideRoom() ? flowerBed : 0)};
        ways->to = {0, 0};
        ways->areaMask = room.NavMeshMask();
    }
    Show(State::Untidy);
}

void RoomShape::PlaceWall(SceneObject& wall, const Vector3& at, float width) {
    if (Object().Get<RoomManager>()->IsOutsideRoom()) return wall.SetActive(false);
    wall.SetLocalPosition(at);
    BoxCollider& collider = *wall.Get<BoxCollider>();
    const float height = wallHeight + marginAboveWall;
    collider.SetCenter({0, height / 2, -wallDepth / 2});
    collider.SetSize({width, height, wallDepth});
}

void RoomShape::Show(State state) {
    const RoomManager& room = *Object().Get<RoomManager>();
    const Vector2 size = room.RoomSize();
    const std::string& number = room.RoomNumber();
    const std::string look = state == State::Renovated ? number : room.IsOutsideRoom() ? "wild" : "untidy";
    // Below the dust, a room's own colours are to be guessed.
    const std::string coat = look == "untidy" ? "faded " + number : look;
    floor->Show(look + " floor", coat, {size.x, 1, size.y});
    if (!room.IsOutsideRoom()) {
        ShowWall(*backWall, look + " back wall", coat, size.x);
        ShowWall(*sideWall, look + " side wall", coat, size.y - sideWallGap);
        if (leftWall->ActiveSelf()) ShowWall(*leftWall, look + " left wall", coat, size.y - sideWallGap);
    }
    if (things) things->SetActive(state == State::Renovated);
    const bool works = state == State::UnderRenovation;
    rubble->Show(works ? "renovation" : number + " rubble", works ? number : coat, {size.x, 1, size.y});
}

REGISTER_COMPONENT(RoomShape)

}  // namespace game
