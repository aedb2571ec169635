#pragma once

#include "game/ui/panels/Panel.h"

namespace game {

// Covers everything while the device's store is asked. Only its answer closes it.
class LoadingPurchasePanel : public Panel {
public:
    void OnBackPressed() override {}

    BOOST_DESCRIBE_CLASS(LoadingPurchasePanel, (Panel), (), (), ())
};

}  // namespace game
