#pragma once
// On a panel that only lies over the house, which is seen all the time: a question for a room, or nothing at all. The
// screen before it goes in front of it, and none stays until it has come.
//
//     "ThingPanel": {}, "OverHouse": {"isEmpty": true}

#include "engine/content/ComponentTypes.h"

namespace game {

class OverHouse : public engine::Component {
public:
    // It only keeps others away.
    bool IsEmpty() const { return isEmpty; }

protected:
    bool isEmpty = false;
    BOOST_DESCRIBE_CLASS(OverHouse, (), (), (isEmpty), ())
};

}  // namespace game
