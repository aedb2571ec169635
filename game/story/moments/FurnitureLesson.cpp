/*
 * Helps the furniture steps to bring one piece, named by forceSelectedShopItem, from the store
 * into a room. OfferOnlyItem and LetAfford make it possible to buy it, ForcePlacement and
 * WhenItemPlaced follow it into the room, and TakeBackItem undoes an earlier placing. What
 * ForcePlacement sets stays until EndForcedPlacement is called.
 */
#include "game/story/moments/FurnitureLesson.h"

#include "game/economy/ItemManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/RoomFurnitureLoader.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/shop/store/StorePanel.h"
#include "game/shop/store/StorePanelFurnitureContainer.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

ShopFurnitureItem* FurnitureLesson::Item() const {
    return RoomFurnitureLoader::GetFurnitureDataItemForId(forceSelectedShopItem);
}

bool FurnitureLesson::IsSoldOut() const {
    const ShopFurnitureItem* item = Item();
    const ItemManager* items = ItemManager::Instance();
    // Both must hold: nothing left in stock, and at least the item's quantity owned. Without an
    // item or a manager the answer is false.
    return item && items && items->GetItemStock(item) <= 0 && items->GetItemOwnedCount(item) >= item->Quantity();
}

StorePanel* FurnitureLesson::Store() {
    return PanelManager::Find<StorePanel>();
}

void FurnitureLesson::WhenStoreShown(Action<> deed) {
    if (PanelManager::Instance()->IsPanelActive<StorePanel>()) return deed();
    // There is room for one deed only: a later call replaces one that is still waiting.
    Store()->onShowDelegate = std::move(deed);
}

InventoryShopPanelCell* FurnitureLesson::CellOfItem() const {
    const StorePanel* store = Store();
    const ShopFurnitureItem* item = Item();
    // The cast fails while the open shelf isn't one of furniture, and then there is no cell.
    auto* shelf = store && item
                      ? dynamic_cast<StorePanelFurnitureContainer*>(store->CurrentInventoryCategoryContainer())
                      : nullptr;
    return shelf ? shelf->GetCellForItem(item) : nullptr;
}

bool FurnitureLesson::OfferOnlyItem() {
    constexpr int firstTab = static_cast<int>(FurnitureSubCategories::CatItems), none = StorePanel::unchanged;
    StorePanel& store = *Store();
    store.LockDown(StoreShelf::Furniture, true, none, none, true, true, false);
    if (const ShopFurnitureItem* item = Item())
        store.ForceSubCategory(static_cast<int>(item->SubCategory()) - firstTab);
    InventoryShopPanelCell* cell = CellOfItem();
    if (!cell) return false;
    cell->OnCellSelected();
    StartTask(ChooseItem());
    return true;
}

// After the store has locked all cells.
Task FurnitureLesson::ChooseItem() {
    co_await EndOfFrame();
    // Looked up again instead of kept from before the wait, since the shelf may have changed by
    // then.
    InventoryShopPanelCell* cell = CellOfItem();
    if (!cell) co_return;
    cell->SetInteractable(true);
    cell->OnCellSelected();
}

void FurnitureLesson::LetAfford() const {
    const ShopFurnitureItem* item = Item();
    const ItemManager* items = ItemManager::Instance();
    // A piece that is owned but not placed costs nothing more: with 2 owned and 1 placed, no coins
    // are given.
    if (!item || !items || items->GetItemOwnedCount(item) > items->GetItemPlacedCount(item)) return;
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    // Only the difference is given: at a cost of 500 and with 320 coins that is 180. Whoever has
    // enough gets nothing.
    const int missing = item->ItemCost().costAmount - purse.Coins();
    if (missing > 0) purse.AddCoins(missing, PlayerCurrency::CurrencyTypes::Soft, "FTU_Furniture");
}

void FurnitureLesson::TakeBackItem(RoomManager* room) const {
    FurnitureItem* piece = room ? room->GetFurnitureWithId(forceSelectedShopItem) : nullptr;
    if (!piece) return;
    // The piece is still needed for its data and for its removal from the room, so its object is
    // destroyed last.
    ItemManager::Instance()->SetItemPlaced(piece->Data(), false);
    room->RoomFurniture()->RemoveItemFromRoom(piece, false);
    piece->Object().Destroy();
}

void FurnitureLesson::ForcePlacement(FurnishingButton paw) {
    if (ItemPlacement* placement = Placement()) placement->ForceBuyNextShow = true;
    PointAtFurnishing(paw);
}

void FurnitureLesson::EndForcedPlacement() {
    if (ItemPlacement* placement = Placement()) placement->ForceBuyNextShow = false;
    PointAtFurnishing(FurnishingButton::None);
}

void FurnitureLesson::WhenItemPlaced(Action<> deed) {
    const HUDPanel* hud = HUDPanelRef();
    FurniturePurchasePopup* popup = hud ? hud->FurniturePurchasePopup() : nullptr;
    // Assigned from right to left: the deed moves into placeItemDelegate and is copied from there,
    // so both delegates run the same one.
    if (popup) popup->placeSingleItemDelegate = popup->placeItemDelegate = std::move(deed);
}

}  // namespace game
