#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/draw/model/Light.h"

namespace game {

// How the house and its garden look during an event: another light, other colours, and what hangs on the walls. What
// stands in the garden is listed in content/house.
struct SeasonLook {
    // Of the light only what is different.
    std::optional<engine::Color> sun, skyAbove, skyBelow, behindAll;
    std::optional<float> sunStrength, skyAboveStrength;

    // Colours by the names that models have for them, or by what they are otherwise.
    std::map<std::string, engine::Color> grounds, walls;
    // Models for rooms that are three and four metres wide: their names go on with " 3" and " 4".
    std::string backWall, sideWall;
    std::string hanging;  // the template for both, which lets them move
    // What makes room in the garden, by how the names begin.
    std::vector<std::string> hidden;

    engine::Light LightFrom(engine::Light usual) const;
};
BOOST_DESCRIBE_STRUCT(SeasonLook, (),
                      (sun, skyAbove, skyBelow, behindAll, sunStrength, skyAboveStrength, grounds, walls, backWall,
                       sideWall, hanging, hidden))

}  // namespace game
