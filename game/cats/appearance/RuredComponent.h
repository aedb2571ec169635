#pragma once
// What the look of a common cat is put together from. Records keep the ids.

#include <string>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/math/Color.h"

namespace game {

// Colours that were saved differ by a hair.
bool IsSameColour(const engine::Color& one, const engine::Color& other);

// Colours that go well together: a cat gets three of them, in any order.
struct RuredComponentColorPalette {
    std::string componentId;
    std::vector<engine::Color> colors;
    engine::Color outlineColor;
    std::vector<engine::Color> eyeColors;

    static constexpr auto required = {"componentId", "colors", "outlineColor", "eyeColors"};

    bool ContainsMainColour(const engine::Color& colour) const;
};
BOOST_DESCRIBE_STRUCT(RuredComponentColorPalette, (), (componentId, colors, outlineColor, eyeColors))

struct RuredComponents {
    std::vector<std::string> ruredHeads, ruredBodies;  // ids are names of models
    std::vector<std::string> ruredFurs;                // ids are names of coats
    std::vector<RuredComponentColorPalette> colorPalettes;

    static constexpr auto required = {"ruredHeads", "ruredBodies", "ruredFurs", "colorPalettes"};
};
BOOST_DESCRIBE_STRUCT(RuredComponents, (), (ruredHeads, ruredBodies, ruredFurs, colorPalettes))

}  // namespace game
