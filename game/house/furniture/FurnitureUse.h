#pragma once

#include <optional>
#include <string>

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"

namespace game {

// How cats use a piece of furniture, as content/furniture/uses.json says it.
struct FurnitureUse {
    static constexpr auto required = {"way"};

    std::string way;                    // a template of content/furniture, which says where cats are meanwhile
    std::string first, then;            // what they do there, and at the next visit; without, as the way says
    std::string thing;                  // a model that they get into their paws there
    std::string ride;                   // how the piece moves with the cat on it: a controller of content/animations
    bool seatMoves = false;             // only its seat does: content/looks has "ID seat", and "ID rest" for the others
    std::optional<engine::Vector3> at;  // where the cat is meanwhile; without, it stands before the piece
    std::optional<float> before;        // how far, where the way's own distance doesn't suit the piece
    // Before which side, if there is room: 0 is the front, 1 the one to the left of who sees that. Without, cats come
    // to where their faces are seen.
    std::optional<int> side;
    std::string sound;  // a group of the bank "FurnitureSounds"
};
BOOST_DESCRIBE_STRUCT(FurnitureUse, (), (way, first, then, thing, ride, seatMoves, at, before, side, sound))

}  // namespace game
