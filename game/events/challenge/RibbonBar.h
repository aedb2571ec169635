#pragma once

#include "engine/content/ComponentTypes.h"

namespace game {

// The player's ribbons. A press leads to the shelf where they buy something.
class RibbonBar : public engine::Component {
public:
    static void OpenRibbonStore();
    void ShowRibbonStorePanel() { OpenRibbonStore(); }

    void OnFrame() override;

    BOOST_DESCRIBE_CLASS(RibbonBar, (), (ShowRibbonStorePanel), (), ())
};

}  // namespace game
