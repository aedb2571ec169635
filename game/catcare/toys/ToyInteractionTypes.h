#pragma once

#include <boost/describe/enum.hpp>

namespace game {

// What a cat can be taken out to play with. All but the laser pointer wait for somebody to build them.
enum class ToyInteractionTypes {
    Cucumber,
    Ferrari,
    FluffyOnAStick,
    JackInABox,
    LaserPointer,
    Roomba,
    SkateBoard,
};
BOOST_DESCRIBE_ENUM(ToyInteractionTypes, Cucumber, Ferrari, FluffyOnAStick, JackInABox, LaserPointer, Roomba,
                    SkateBoard)

}  // namespace game
