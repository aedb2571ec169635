#pragma once
// Tells once what something special is good for, and sells it. It leads into the shop, where it can be had from then
// on.

#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class SpecialsInfoPanel : public Panel {
public:
    void ShowWithIAPItem(std::string product);
    void OnPurchase();

    void OnShow() override;
    void OnHide() override;

protected:
    std::string iapItem;                         // a product
    engine::Ref<engine::SceneObject> container;  // of what it tells
    engine::Ref<RuredButton> purchaseButton;
    engine::Ref<engine::Label> price;

    BOOST_DESCRIBE_CLASS(SpecialsInfoPanel, (Panel), (OnPurchase), (iapItem, container, purchaseButton, price), ())

private:
    engine::Ref<engine::SceneObject> panel;
    bool buys = false;  // once it has gone
};

}  // namespace game
