#pragma once
// Something that costs real money: what is in it, and its price. What is the player's for good has a tick instead.

#include "engine/animation/Animator.h"
#include "engine/interface/Label.h"
#include "game/shop/currency/ShopCurrencyType.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class ShopCurrencyButton : public RuredButton {
public:
    const std::string& Item() const { return item; }

    // Fills in all that it shows.
    void Refresh();
    void UpdatePurchaseInfo(bool hasPurchased);
    // "2,200 Gems", and below it "220,000 Coins".
    std::string GetAmount() const;
    // Asks the device's store for it.
    void OnPurchaseItem();
    // Its picture falls into its place.
    void Drop() const { heap->SetTrigger("Drop"); }

protected:
    std::string item;  // a product
    ShopCurrencyType currencyType = ShopCurrencyType::Coins;
    engine::Ref<engine::Label> description, price;
    engine::Ref<engine::SceneObject> priceContainer, purchased;
    engine::Ref<engine::Label> locked;   // the level that opens it; only the XP doubler has one
    engine::Ref<engine::Animator> heap;  // its picture

    BOOST_DESCRIBE_CLASS(ShopCurrencyButton, (RuredButton), (OnPurchaseItem),
                         (item, currencyType, description, price, priceContainer, purchased, locked, heap), ())

private:
    void OnBought() const;
};

}  // namespace game
