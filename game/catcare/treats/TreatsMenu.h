#pragma once

#include "game/cats/choosing/CatChoice.h"

namespace game {

// Floats over a cat that would like the treat which the player is giving away.
class TreatsMenu : public CatChoice {
public:
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(TreatsMenu, (CatChoice), (), (), ())
};

}  // namespace game
