#pragma once

#include "game/ui/panels/Panel.h"

namespace game {

// Explains what treats are good for.
class TreatsInfoPanel : public Panel {
    BOOST_DESCRIBE_CLASS(TreatsInfoPanel, (Panel), (), (), ())
};

}  // namespace game
