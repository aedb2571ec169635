/*
 * Fills the open shelf with the furniture on sale and acts on the preview's button. GetCells()
 * takes the sorted pieces from ItemsOnSale(), and a tap on a cell chooses and previews one.
 * MainButtonPressed() then asks for a new offer and opens the map, declines, or starts the task
 * that places the piece and hides the store. Money is only checked here, not spent.
 */
#include "game/shop/store/StorePanelFurnitureContainer.h"

#include "engine/core/Log.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/Date.h"
#include "game/app/util/StoryCue.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/ItemManager.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/shop/store/FurnitureOffer.h"
#include "game/shop/store/StoreFurnitureCell.h"
#include "game/shop/store/StorePanel.h"
#include "game/shop/store/StorePreviewCell.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StorePanelFurnitureContainer)

namespace {

// What waits in storage costs nothing.
bool HasMoneyFor(const ShopFurnitureItem& item) {
    return FurnitureOffer::Of(item).InStorage() > 0 || PlayerCurrency::Instance()->CanAffordItem(item.ItemCost());
}

}  // namespace

StorePreviewCell& StorePanelFurnitureContainer::Preview() const {
    return static_cast<StorePreviewCell&>(*ParentPanel().PanelPreviewCell());
}

void StorePanelFurnitureContainer::ClearPreview() {
    Preview().Clear();
}

std::string StorePanelFurnitureContainer::GetMainButtonTitle() const {
    return Translation::Get("Panels/Common/Term/Place");
}

void StorePanelFurnitureContainer::CategorySelected() {
    static_cast<StorePanel&>(ParentPanel()).ShowHeader(false);
    FurnitureContainer::CategorySelected();
}

// --- The shelf

std::vector<ShopFurnitureItem*> StorePanelFurnitureContainer::ItemsOnSale() const {
    struct Offered {
        ShopFurnitureItem* item;
        FurnitureOffer offer;
    };
    // Each offer is made once and kept beside its item, because sorting compares a piece many
    // times and Of() asks several managers.
    std::vector<Offered> all;
    const DateTime now = Utils::Date::GetServerTime();
    for (ShopItem* item : ItemManager::Instance()->AllItemsForSubCategory(selectedSubCategory, false, false)) {
        if (item->IsSpecialEventItem()) continue;
        // Unchecked, so the subcategories of this shelf must hold nothing but furniture.
        auto& furniture = static_cast<ShopFurnitureItem&>(*item);
        if (item->AvailableInStoreAt(now))
            all.push_back({&furniture, FurnitureOffer::Of(furniture)});
        else
            Log::Info(Format("ShopItem: {0}:{1} not available in the store", item->ItemId(), item->ItemName()));
    }
    // Stable, so pieces of equal rank keep the order in which ItemManager lists them.
    std::ranges::stable_sort(
        all, [](const Offered& one, const Offered& other) { return one.offer.ComesBefore(other.offer); });
    std::vector<ShopFurnitureItem*> items;
    for (const Offered& offered : all) items.push_back(offered.item);
    return items;
}

const StorePanelFurnitureContainer::Cells& StorePanelFurnitureContainer::GetCells(Box&) {
    for (ShopFurnitureItem* item : ItemsOnSale()) {
        auto& cell = NextCell<StoreFurnitureCell>();
        // The item pointer is copied, as the loop variable ends with each turn. The cell is a
        // reference, so capturing it binds the cell itself, which must stay where it is as long as
        // its delegate can be called.
        cell.Configure(*item, {this, [this, item, &cell] {
                                   Choose(*item, cell);
                                   Preview().ConfigureCellForFurnitureItem(*item);
                               }});
    }
    return cells;
}

InventoryShopPanelCell* StorePanelFurnitureContainer::GetCellForItem(const ShopItem* item) const {
    return OfferCell::Find(cells, item);
}

// --- Buying

void StorePanelFurnitureContainer::MainButtonPressed() {
    // While an earlier press still waits to place its piece, another one does nothing.
    if (!selectedItem || purchase.Running()) return;
    const FurnitureOffer offer = FurnitureOffer::Of(*selectedItem);
    if (offer.IsToBeFound()) return Do(rewardFeatures->showMapAt, selectedItem->Location());
    if (!offer.Preview().button.isSeen || offer.IsSoldOut()) return;
    // Comes after the map, so exploring needs no coins. With two copies allowed and one owned, the
    // player pays for the second if the first stands in a room; if it lies in storage, nothing is
    // asked.
    if (!HasMoneyFor(*selectedItem)) return OnCannotAfford(offer.cost.costType);
    purchase = ParentPanel().StartTask(PurchaseItemIE(*selectedItem));
}

Task StorePanelFurnitureContainer::PurchaseItemIE(ShopFurnitureItem& item) {
    // Lives in the coroutine's frame, so it lasts through the wait and until PlaceItem() returns.
    // The item is held by reference only and has to outlive that wait too.
    const Occupation placesSoon(Doing::Furnishing);
    if (item.SubCategory() == SubCategory::Seating) GiveQuestCue("BuySeat");
    co_await RealSeconds(0.5f);
    PlaceItem(item);
}

void StorePanelFurnitureContainer::PlaceItem(ShopFurnitureItem& item) {
    // If this returns true, nothing is placed here and the store isn't hidden from here.
    if (ChooseRoomFor(item)) return;
    // Before the store goes: the buttons of the house would be seen behind it.
    if (ItemPlacement* placement = ItemPlacement::Instance()) placement->PlaceFurnitureItem(&item, true);
    ParentPanel().Hide();
}

}  // namespace game
