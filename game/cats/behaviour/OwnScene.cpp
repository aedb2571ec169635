/*
 * Sends a cat to a thing that stands in the house for it and starts the scene there: GoTo sets
 * off, RuredController calls Run when the cat arrives, and GoBack starts the way again as long as
 * something waits.
 */
#include "game/cats/behaviour/OwnScene.h"

#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

using namespace engine;

OwnScene::OwnScene(RuredController& cat, CurrentActions walk, CurrentActions scene, const char* blocker)
    : cat(cat), walk(walk), scene(scene), blocker(blocker) {}

bool OwnScene::GoBack() {
    const bool isAboutIt = cat.CurrentAction() == walk || cat.CurrentAction() == scene;
    if (!waiting || isAboutIt) return false;
    GoTo(*waiting, false);
    return true;
}

void OwnScene::GoTo(CatScene& place, bool instant) {
    // GoBack passes the very place that waits already; clearing it then would destroy the goal of
    // the walk.
    if (!(waiting == &place)) Clear();
    waiting = &place;
    if (blocker) cat.Blocker().Place(blocker, place.Object().Position());
    if (cat.CurrentAction() == CurrentActions::RunningPropAnim) cat.Play().PropAnimComplete(false);

    const Vector3 entry = place.EntryPoint().Position();
    // Comes before SetRuredDestination, because Begin replaces the state that holds the goal.
    cat.Begin(walk, entry);
    if (instant) {
        constexpr float there = 0.02f;
        cat.Body().DisableNavigation();
        // Who is there may be in the middle of a jump, and ends that first.
        if (glm::distance(cat.Object().Position(), entry) > there) cat.Body().PutAt(entry);
        return Run();
    }
    cat.Body().EnableNavigation();
    cat.SetRuredDestination(entry);
}

void OwnScene::Run() {
    // What waited may have been destroyed on the way.
    if (!waiting) return cat.GiveUp();
    cat.Begin(scene, waiting->Object().Position());
    cat.Body().DisableNavigation();
    Perform();
}

void OwnScene::Shift(const Vector3& way) {
    if (waiting) waiting->Object().SetPosition(waiting->Object().Position() + way);
}

void OwnScene::Clear() {
    if (waiting) waiting->Object().Destroy();
    waiting = nullptr;
}

}  // namespace game
