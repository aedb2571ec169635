#pragma once
// Darkens the edges of the screen, so that the eye goes to its middle.

#include "game/ui/panels/Panel.h"

namespace game {

class VignettePanel : public Panel {
public:
    void OnBackPressed() override {}

    BOOST_DESCRIBE_CLASS(VignettePanel, (Panel), (), (), ())
};

}  // namespace game
