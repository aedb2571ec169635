/*
 * Moves a cat out of the way when the navigation surface has changed and the cat no longer stands
 * on it. Leave compares a count of changes, tests the floor under the cat, and then picks one way
 * out: Fall if its perch is gone, MoveScene if a treat or celebration is under way, else a leap to
 * the nearest free place. A cat that is dragged, or that waits on furniture without a goal, stays.
 */
#include "game/cats/behaviour/CoveredFloor.h"

#include "engine/navigation/NavAgent.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

// Floor up to 0.15 away still counts, so a cat at the very edge isn't moved.
bool CoveredFloor::IsFloor(const Vector3& place) const {
    constexpr float nearby = 0.15f;
    return SampleNavigation(place, nearby, cat.Room()->NavMeshMask()).has_value();
}

bool CoveredFloor::IsCovered() const {
    constexpr float toHead = 0.3f;
    const Vector3 place = cat.Body().Floor(), ahead = cat.Object().Rotation() * Vector3(0, 0, toHead);
    const bool rests = cat.CurrentAction() == CurrentActions::Idle;
    // An idle cat also needs floor 0.3 before and behind its middle; in other actions the middle
    // alone decides.
    return !IsFloor(place) || (rests && (!IsFloor(place + ahead) || !IsFloor(place - ahead)));
}

void CoveredFloor::Leave() {
    using enum CurrentActions;
    // This comes before the count is stored, so a change that happens while the cat is hidden is
    // dealt with once it is shown.
    if (!cat.Room() || !cat.Visibility().IsShown()) return;
    // The exchange stores the new count and gives back the old one. With 4 known and 5 counted the
    // cat looks around once; in the next frame 5 equals 5 and it stops here.
    if (std::exchange(known, NavSurface::Changes()) == NavSurface::Changes()) return;
    const CurrentActions action = cat.CurrentAction();
    CatBody& body = cat.Body();
    if (action == Dragging) return;
    if (body.HasLostPerch()) return Fall();
    const bool waitsAbove = action == Idle && body.HasToGetDown() && !cat.Now().goal;
    if (waitsAbove || !IsCovered()) return;
    constexpr float aStep = 0.3f;
    const Vector3 from = body.Floor(), to = CatSpace(cat).FreePlaceNear(from);
    if (glm::distance(from, to) < aStep) return;
    // Who is up on another piece stays there, and gets down elsewhere.
    if (action == RunningPropAnim && body.HasToGetDown()) return body.GetDownAt(to);
    if (action == RunningTreatAnim || action == Celebrate) return MoveScene(to - from);
    cat.Begin(WalkingToRandom, to);
    body.DisableNavigation();
    body.SetAbout(body.LeapAside(to));
    MeowInHouse(cat);
}

void CoveredFloor::Fall() {
    CatBody& body = cat.Body();
    const Vector3 here = cat.Object().Position(), below(here.x, body.Floor().y, here.z);
    const Vector3 place = IsFloor(below) ? below : CatSpace(cat).FreePlaceNear(body.Floor());
    // Without floor the cat stays put, and as the count is already stored, it tries again at the
    // next change.
    if (!IsFloor(place)) return;
    body.GetDownAt(place);
    body.Drop();
    cat.WalkAhead();
}

// Everything is shifted by the same way, the goal included, so cat, treat and blocker keep their
// places relative to each other.
void CoveredFloor::MoveScene(const Vector3& way) {
    cat.Treat().Shift(way);
    cat.Celebration().Shift(way);
    cat.Blocker().Shift(way);
    cat.Object().SetPosition(cat.Object().Position() + way);
    if (auto& goal = cat.Now().goal) *goal += way;
    // It was only about to begin.
    if (!cat.Body().IsAboutTo()) return;
    cat.CurrentAction() == CurrentActions::Celebrate ? cat.Celebration().Run() : cat.Treat().Run();
}

}  // namespace game
