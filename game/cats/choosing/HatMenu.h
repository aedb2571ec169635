#pragma once

#include "game/cats/choosing/CatChoice.h"

namespace game {

// Floats over a cat that could wear the hat which the player is giving away.
class HatMenu : public CatChoice {
public:
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(HatMenu, (CatChoice), (), (), ())
};

}  // namespace game
