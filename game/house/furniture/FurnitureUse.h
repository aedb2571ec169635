#pragma once

#include <optional>
#include <string>

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"

namespace game {

// How cats use a piece of furniture, as content/furniture/uses.json says it.
struct FurnitureUse {
    static constexpr auto required = {"way"};

    std::string way;                    // a template of content/furniture, which says what cats do there
    std::optional<engine::Vector3> at;  // where the cat is meanwhile; without, it stands before the piece
    std::optional<float> before;        // how far, where the way's own distance doesn't suit the piece
    std::string sound;                  // a group of the bank "FurnitureSounds"
};
BOOST_DESCRIBE_STRUCT(FurnitureUse, (), (way, at, before, sound))

}  // namespace game
