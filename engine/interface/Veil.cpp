/*
 * Covers its whole box with one theme colour, which Draw looks up only while found is empty.
 */
#include "engine/interface/Veil.h"

namespace engine {

REGISTER_COMPONENT(Veil)

void Veil::Draw(Brush& brush) {
    if (!found) found = brush.theme.Colors().Get(color);
    brush.Draw(Picture(), {0, 0, brush.Size().x, brush.Size().y}, *found);
}

}  // namespace engine
