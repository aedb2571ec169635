#pragma once
// On a panel that only lies over the house, which is seen all the time: a question for a room, or nothing at all. The
// screen before it goes in front of it, and none stays until it has come.
//
//     "ThingPanel": {}, "OverHouse": {"isEmpty": true}

#include "engine/content/ComponentTypes.h"

namespace game {

class Panel;

class OverHouse : public engine::Component {
public:
    // It only keeps others away.
    bool IsEmpty() const { return isEmpty; }
    // Whether a screen waits below such an empty one, which only lets the player look at the house for a moment. He may
    // ask for that very screen meanwhile: then it has to come at once.
    static bool Delays(const Panel& screen);

protected:
    bool isEmpty = false;
    BOOST_DESCRIBE_CLASS(OverHouse, (), (), (isEmpty), ())
};

}  // namespace game
