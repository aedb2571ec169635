#include "game/cats/behaviour/CoveredFloor.h"

#include "engine/navigation/NavAgent.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"

namespace game {

using namespace engine;

bool CoveredFloor::IsCovered() const {
    constexpr float nearby = 0.15f, toHead = 0.3f;
    const auto isFloor = [&](const Vector3& place) {
        return SampleNavigation(place, nearby, cat.Room()->NavMeshMask()).has_value();
    };
    const Vector3 place = cat.Body().Floor(), ahead = cat.Object().Rotation() * Vector3(0, 0, toHead);
    const bool rests = cat.CurrentAction() == CurrentActions::Idle;
    return !isFloor(place) || (rests && (!isFloor(place + ahead) || !isFloor(place - ahead)));
}

void CoveredFloor::Leave() {
    using enum CurrentActions;
    if (!cat.Room() || !cat.Visibility().IsShown()) return;
    if (std::exchange(known, NavSurface::Changes()) == NavSurface::Changes()) return;
    const CurrentActions action = cat.CurrentAction();
    if (action == Dragging || !IsCovered()) return;
    constexpr float aStep = 0.3f;
    CatBody& body = cat.Body();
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
