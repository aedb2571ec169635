#pragma once
// Asks whether to leave the game.

#include "game/ui/panels/Panel.h"

namespace game {

class CloseAppPanel : public Panel {
public:
    void CloseApp();

    BOOST_DESCRIBE_CLASS(CloseAppPanel, (Panel), (CloseApp), (), ())
};

}  // namespace game
