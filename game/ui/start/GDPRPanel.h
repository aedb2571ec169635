#pragma once
// Asks the player once whether others may use what the game knows about them. Either answer lets the game go on.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Action.h"

namespace game {

class GDPRPanel : public engine::Component {
public:
    void Accept() { Answer(true); }
    void Decline() { Answer(false); }

    // What follows the answer.
    engine::Action<> hideDelegate;

    BOOST_DESCRIBE_CLASS(GDPRPanel, (), (Accept, Decline), (), ())

private:
    void Answer(bool accept);
};

}  // namespace game
