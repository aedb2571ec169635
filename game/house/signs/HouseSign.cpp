/*
 * Keeps a list of the signs that are on, and does the geometry of a single sign. Face measures
 * from the place that the template gave it, and stores the scale and the size of a pixel there.
 * MoveAside then uses these to glide towards its goal, a step per call, so Face has to run again
 * whenever the view changes.
 */
#include "game/house/signs/HouseSign.h"

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/interface/Canvas.h"
#include "engine/staging/ScreenPoints.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/NotedTap.h"

namespace game {

using namespace engine;

namespace {
std::vector<HouseSign*> signsThatAreOn;
PerRun<NotedTap> wayOut;
constexpr float unitsOnScreen = 720;  // from its lower to its upper edge
constexpr float speed = 9;            // which part of the way aside it makes in a second, if it went on like that
constexpr float nearMiddle = 0.25f;   // of the screen's height
}  // namespace

const std::vector<HouseSign*>& HouseSign::All() {
    return signsThatAreOn;
}

void HouseSign::OnEnabled() {
    signsThatAreOn.push_back(this);
    canvas = Object().Get<Canvas>();
    // With no earlier shift to glide from, the next MoveAside goes the whole way at once.
    aside.reset();
}

void HouseSign::OnDisabled() {
    std::erase(signsThatAreOn, this);
}

RoomManager* HouseSign::Room() const {
    return Object().GetInParents<RoomManager>(true);
}

Vector2 HouseSign::Size() const {
    return canvas->Live() ? canvas->OwnBox().Size() : Vector2(0);
}

bool HouseSign::Covers(Vector2 point) const {
    return Size() != Vector2(0) && canvas->OwnBox().Covers(point);
}

void HouseSign::RememberTemplate() {
    // Taken once, before this class first moves or scales the sign. Later the local position
    // contains the shift, and the sign would drift.
    if (home) return;
    home = Object().LocalPosition();
    leastScale = Object().LocalScale().x;
}

HouseSign::Space HouseSign::Face(const Camera& camera) {
    RememberTemplate();
    const Vector3 seen = PointOnScreen(camera, InWorld(*home));
    const Vector2 screen = Engine::Current().screen.Size();
    // World units per pixel at the depth of the sign. With a depth of 20, a height of 1 and 1000
    // pixels it is 0.02.
    pixel = seen.z * camera.SeenFrom().Height() / screen.y;
    // On a narrow screen it is as wide as it may be there.
    const float height = std::min(screen.y, screen.x / camera.narrowest);
    // With a pixel of 0.02 and a height of 1440, a canvas unit becomes 0.02 * 1440 / 720 = 0.04,
    // which is two pixels. It never falls below the template's scale.
    unit = isRead ? std::max(leastScale, pixel * height / unitsOnScreen) : leastScale;
    wantedGrowth = glm::distance(Vector2(seen), screen / 2.f) > nearMiddle * screen.y ? 1 : inMiddle;
    if (Object().Rotation() != camera.Object().Rotation()) Object().SetRotation(camera.Object().Rotation());

    // Reckoned with the growth it will reach, not the present one, so that places don't change
    // while it glides.
    return {Vector2(seen), Size() * unit * wantedGrowth / pixel};
}

Vector3 HouseSign::InWorld(const Vector3& placeInRoom) const {
    return Vector3(Object().Parent()->ToWorld() * Vector4(placeInRoom, 1));
}

bool HouseSign::MoveAside(const Camera& camera, Vector2 by) {
    if (!home) Face(camera);
    // A frame of 0.02 seconds covers 0.18 of what is left; one longer than a ninth of a second
    // covers all of it.
    const float part = aside ? std::min(Time::Delta() * speed, 1.f) : 1;
    aside = glm::mix(aside.value_or(by), by, part);
    // Each step covers just a part of the rest, so without this jump over the last half pixel it
    // would hardly ever report that it is there.
    if (glm::distance(*aside, by) < 0.5f) aside = by;
    growth = glm::mix(growth, wantedGrowth, part);
    if (std::abs(growth - wantedGrowth) < 0.01f) growth = wantedGrowth;
    if (Object().LocalScale().x != unit * growth) Object().SetLocalScale(Vector3(unit * growth));
    const Vector3 place = InWorld(*home) + camera.Object().Rotation() * Vector3(*aside * pixel, 0);
    if (Object().Position() != place) Object().SetPosition(place);
    return *aside == by && growth == wantedGrowth;
}

void HouseSign::Shrink() {
    RememberTemplate();
    const Vector3 small(leastScale / 10);
    if (Object().LocalScale() != small) Object().SetLocalScale(small);
}

// --- Fingers

void HouseSign::NoteWayOut(Vector2 finger) {
    wayOut->Note(finger);
}

bool HouseSign::OnPointerCatch(const Pointer& pointer) {
    // The noted tap is shared by all signs, so whichever lies below the finger catches the second
    // one.
    return wayOut->IsRepeatedBy(pointer.position);
}

REGISTER_COMPONENT(HouseSign)

}  // namespace game
