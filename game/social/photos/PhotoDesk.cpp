/*
 * Settles the photo's width first, and gives the stickers what is left.
 */
#include "game/social/photos/PhotoDesk.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PhotoDesk)

void PhotoDesk::Place(const std::vector<Box*>& boxes, Vector2 size) const {
    // On 1280 by 720 the limits are 720, 828 and 960, so the photo becomes 720 by 540.
    const float width = std::min({widestPhoto, size.x - gap - leastSide, size.y * 4 / 3}), height = width * 3 / 4;
    boxes.front()->Stand({width + gap, 0}, {size.x - width - gap, size.y});
    boxes.back()->Stand({0, (size.y - height) / 2}, {width, height});
}

}  // namespace game
