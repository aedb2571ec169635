#pragma once
// What the player places at the moment: its picture, how many there are, its price, and the button that pays for it.
// It stands on the HUD.

#include "engine/core/Action.h"
#include "engine/interface/Label.h"
#include "game/ui/pictures/ManagedImage.h"
#include "game/ui/widgets/RuredTextButton.h"

namespace game {

class ShopItem;

class FurniturePurchasePopup : public engine::Component {
public:
    static constexpr auto needs = {"itemImage", "itemName", "itemCost", "inventoryText",
                                   "buyButton", "remove",   "copies"};

    // `fromStore`: the store opens again when the player is done, and not the inventory.
    void Configure(game::ShopItem* item, bool fromStore);
    // Forgets it.
    void Clear() { shopItem = nullptr; }

    // Shows price and copies anew.
    void CalculateFurnitureCost();
    // Whether the player can have it where it stands now, and take the offer back. Asked in each frame, since coins
    // come in at any time.
    void UpdateButtons();

    // Copies in storage, which cost nothing.
    int GetInventoryCount() const;
    // What the next one costs; 0 for one in storage.
    int Price() const;
    bool NeedToPurchaseItem() const { return GetInventoryCount() == 0; }

    // Pays, leaves the piece where it stands, and offers the next one as long as there may be one.
    void OnConfirmPurchase();
    // The player doesn't want it.
    void OnRemove();

    RuredTextButton* BuyButton() const { return buyButton.Get(); }
    game::ShopItem* ShopItem() const { return shopItem; }
    bool PurchaseMode() const { return purchaseMode; }

    // Each runs once, when a piece was placed: one of which there can be no other now, or any other.
    engine::Action<> placeSingleItemDelegate, placeItemDelegate;

protected:
    engine::Ref<ManagedImage> itemImage;
    engine::Ref<engine::Label> itemName, itemCost, inventoryText;
    engine::Ref<RuredTextButton> buyButton;
    engine::Ref<RuredButton> remove;
    engine::Ref<engine::SceneObject> copies;  // a paw for each that the player may own
    BOOST_DESCRIBE_CLASS(FurniturePurchasePopup, (), (OnConfirmPurchase, OnRemove),
                         (itemImage, itemName, itemCost, inventoryText, buyButton, remove, copies), (purchaseMode))

private:
    bool MayOwnAnother() const;
    // False when the coins are short: the player may get some.
    bool Pay();
    void ShowCopies();

    game::ShopItem* shopItem = nullptr;
    bool purchaseMode = false;
    double lastPlaced = -1;  // in real time
};

}  // namespace game
