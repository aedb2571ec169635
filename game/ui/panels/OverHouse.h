#pragma once
// On a panel that only lies over the house, which is seen all the time: a question for a room, or nothing at all. The
// screen before it goes in front of it, and none stays until it has come.
//
//     "ThingPanel": {}, "OverHouse": {}

#include "engine/content/ComponentTypes.h"

namespace game {

class OverHouse : public engine::Component {
    BOOST_DESCRIBE_CLASS(OverHouse, (), (), (), ())
};

}  // namespace game
