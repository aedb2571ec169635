#pragma once
// What the steps about furniture share: the piece that the player is to get, its place in the store, and what becomes
// of one that he had placed before the game ended.

#include "game/story/StoryMoment.h"

namespace game {

class InventoryShopPanelCell;
class RoomManager;
class ShopFurnitureItem;
class StorePanel;

class FurnitureLesson : public StoryMoment {
public:
    bool IsUIMoment() const override { return false; }

protected:
    // None without a name.
    ShopFurnitureItem* Item() const;
    // Whether the player owns as many as he may, and each stands somewhere. The lesson would never end.
    bool IsSoldOut() const;
    static StorePanel* Store();
    // Runs once; at once if the player is there already.
    static void WhenStoreShown(engine::Action<> deed);
    // Its cell in the store; none while another shelf is open.
    InventoryShopPanelCell* CellOfItem() const;
    // Opens the store at it. Nothing else there can be touched. False when it isn't on offer.
    bool OfferOnlyItem();
    // Gives the coins that are missing for it, since nobody gets out of the lesson without it.
    void LetAfford() const;
    // Puts a piece into the inventory that stands in this room already, so that it can be placed again.
    void TakeBackItem(RoomManager* room) const;

    // The player can only buy what he places, until that ends again. A paw shows him the button.
    static void ForcePlacement(FurnishingButton paw);
    static void EndForcedPlacement();
    // Runs when a piece was bought, whether there may be another one or not.
    static void WhenItemPlaced(engine::Action<> deed);

    std::string forceSelectedShopItem;  // its id
    BOOST_DESCRIBE_CLASS(FurnitureLesson, (StoryMoment), (), (forceSelectedShopItem), ())

private:
    engine::Task ChooseItem();
};

}  // namespace game
