#pragma once
// Opens the store and the inventory for the parts of the game that stand below them, and keeps both up to date.

#include "engine/content/ComponentTypes.h"

namespace game {

class ShopPanels : public engine::Component {
public:
    void OnCreated() override;
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(ShopPanels, (), (), (), ())
};

}  // namespace game
