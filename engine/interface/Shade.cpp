/*
 * Fills its whole box with one theme colour, which Draw looks up only while found is empty.
 */
#include "engine/interface/Shade.h"

namespace engine {

REGISTER_COMPONENT(Shade)

void Shade::Draw(Brush& brush) {
    if (!found) found = brush.theme.Colors().Get(color);
    brush.Draw(Picture(), {0, 0, brush.Size().x, brush.Size().y}, *found);
}

}  // namespace engine
