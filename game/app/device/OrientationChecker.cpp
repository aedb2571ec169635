/*
 * Polls the screen size and the orientation every CheckDelay seconds and raises an event when one
 * differs from the last known value. The loop is a task begun on the first frame. What it reads at
 * its start counts as known and raises nothing.
 */
#include "game/app/device/OrientationChecker.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Contains.h"

namespace game {

using namespace engine;

bool OrientationChecker::IsOrientationSupported(Orientation orientation) const {
    return supportedOrientations.empty() || Contains(supportedOrientations, orientation);
}

Task OrientationChecker::CheckForChange() {
    Vector2 resolution = Engine::Current().screen.Size();
    Orientation orientation = Device::Current().orientation;
    while (true) {
        co_await GameSeconds(CheckDelay);
        const Vector2 newResolution = Engine::Current().screen.Size();
        if (newResolution != resolution) {
            resolution = newResolution;
            (*OnResolutionChange)(resolution);
        }
        const Orientation held = Device::Current().orientation;
        const bool flat = held == Orientation::Unknown || held == Orientation::FaceUp || held == Orientation::FaceDown;
        // The last known orientation is kept while the device lies flat: LandscapeLeft, FaceUp,
        // LandscapeLeft tells of nothing, but ending on LandscapeRight tells once.
        if (!flat && held != orientation && IsOrientationSupported(held)) {
            orientation = held;
            (*OnOrientationChange)(orientation);
        }
    }
}

REGISTER_COMPONENT(OrientationChecker)

}  // namespace game
