/*
 * Gives all boxes the same centred frame.
 */
#include "game/ui/widgets/ScreenArea.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ScreenArea)

void ScreenArea::Place(const std::vector<Box*>& boxes, Vector2 size) const {
    // A size of 1920 x 1080 gives 1440 x 880, placed at (240, 100).
    const Vector2 frame(std::min(size.x - 2 * edge, widest), std::min(size.y - 2 * edge, highest));
    for (Box* box : boxes) box->Stand((size - frame) / 2.f, frame);
}

}  // namespace game
