/*
 * Draws a grid from stretched line widgets when enabled: for each height, lines along x and lines
 * along z. They share one parent, so disabling removes them together.
 */
#include "game/ui/debug/LineGrid.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LineGrid)

void LineGrid::OnEnabled() {
    lines = &SceneObject::Create("Lines");
    // A step of zero or less would keep the loops from ending.
    const float apart = step > 0 ? step : 1;
    const auto width = static_cast<float>(gridSizeX), depth = static_cast<float>(gridSizeZ);
    for (float y = 0; y <= static_cast<float>(gridSizeY); y += apart) {
        for (float z = 0; z <= depth; z += apart) Draw(start + Vector3(0, y, z), width, false);
        for (float x = 0; x <= width; x += apart) Draw(start + Vector3(x, y, 0), depth, true);
    }
}

void LineGrid::OnDisabled() {
    if (lines) lines->Destroy();
}

void LineGrid::Draw(const Vector3& from, float length, bool alongZ) {
    SceneObject& line = Templates::Make("widgets/GridLine", lines.Get());
    line.SetPosition(from);
    // The template lies along x; a turn about y lays it along z, and its length stays in the x
    // scale.
    if (alongZ) line.SetLocalRotation(FromEuler({0, -90, 0}));
    line.SetLocalScale({length, 1, 1});
}

}  // namespace game
