/*
 * Lists the hats on sale, keeps one of them chosen across openings, and sells it for coins.
 * GetCells() builds the cells; CategorySelected() relies on them to restore the earlier choice, or
 * takes the first cell. A purchase goes from MainButtonPressed() to PurchaseItem(), which pays,
 * counts the hat, puts it on a cat and hides the store.
 */
#include "game/shop/store/StorePanelHatsContainer.h"

#include "engine/core/Log.h"
#include "engine/interface/Grid.h"
#include "engine/interface/ScrollView.h"
#include "game/app/util/Date.h"
#include "game/cats/HatManager.h"
#include "game/economy/CannotAfford.h"
#include "game/economy/PlayerCurrency.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/shop/DressChosenCat.h"
#include "game/shop/store/StoreHatCell.h"
#include "game/shop/store/StorePanel.h"
#include "game/shop/store/StorePreviewCell.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StorePanelHatsContainer)

StorePreviewCell& StorePanelHatsContainer::Preview() const {
    return static_cast<StorePreviewCell&>(*ParentPanel().PanelPreviewCell());
}

const StorePanelHatsContainer::Cells& StorePanelHatsContainer::GetCells(Box&) {
    HatManager& hats = *HatManager::Instance();
    const DateTime now = Utils::Date::GetServerTime();
    const std::string event = Ask(*currentEvent, "");
    // Hats of the current event and quest rewards not yet unlocked are left out silently; one that
    // is merely off sale at the server's time is logged.
    for (ShopHatItem* hat : hats.HatItems()) {
        // The event has a store of its own.
        if ((hat->IsSpecialEventItem() && hat->SpecialEventId() == event) ||
            (hat->QuestReward() && !hats.IsHatUnlocked(hat)))
            continue;
        if (!hat->AvailableInStoreAt(now)) {
            Log::Info(Format("ShopItem: {0}:{1} not available in the store", hat->ItemId(), hat->ItemName()));
            continue;
        }
        auto& cell = NextCell<StoreHatCell>();
        cell.Configure(*hat, {this, [this, hat, &cell] {
                                  selectedItem = hat;
                                  Highlight(&cell);
                                  Preview().ConfigureCellForHatItem(*hat);
                              }});
    }
    // The choice may be older than these cells, so its highlight is set anew.
    Highlight(GetCellForItem(selectedItem));
    return cells;
}

InventoryShopPanelCell* StorePanelHatsContainer::GetCellForItem(const ShopItem* item) const {
    return OfferCell::Find(cells, item);
}

void StorePanelHatsContainer::CategorySelected() {
    static_cast<StorePanel&>(ParentPanel()).ShowHeader(false);
    Preview().Clear();
    // It may have gone off sale meanwhile.
    if (!GetCellForItem(selectedItem)) selectedItem = nullptr;
    if (!selectedItem) return SelectFirstCell();
    Preview().ConfigureCellForHatItem(*selectedItem);
    ScrollToSelected();
}

void StorePanelHatsContainer::ScrollToSelected() const {
    // Dereferenced unchecked: call this only when the chosen hat has a cell, as CategorySelected()
    // makes sure.
    const InventoryShopPanelCell& cell = *GetCellForItem(selectedItem);
    auto& list = *cell.Object().GetInParents<ScrollView>(true);
    Box& content = *list.Content();
    const int columns = std::max(content.Object().Get<Grid>()->Columns(), 1), count = static_cast<int>(cells.size());
    // Rows are rounded up: 10 hats in 3 columns give (10 + 2) / 3 = 4 rows, and the cell with
    // index 7 is in row 2.
    const int row = GetIndexForCell(&cell) / columns, rows = (count + columns - 1) / columns;
    const float height = content.Size().y, seen = content.Object().Parent()->Get<Box>()->Size().y;
    // How far the lower edge of that row lies below the visible part. With a height of 800 and 300
    // of it seen, row 2 of 4 ends at 600, so below is 300 and the position 1 - 300 / 500 = 0.4,
    // where 1 is the top. A positive value also means that height exceeds seen, so the division
    // can't be by zero.
    const float below = height * static_cast<float>(row + 1) / static_cast<float>(rows) - seen;
    if (below > 0) list.SetVerticalPosition(1 - below / (height - seen));
}

// --- Buying

void StorePanelHatsContainer::MainButtonPressed() {
    if (!selectedItem) return;
    if (selectedItem->ExplorationReward()) return Do(rewardFeatures->showMapAt, selectedItem->Location());
    if (!selectedItem->ItemLocked()) PurchaseItem(*selectedItem);
}

void StorePanelHatsContainer::PurchaseItem(ShopHatItem& item) {
    const ShopItemCost& cost = item.ItemCost();
    // The candy of an event isn't taken here, and least of all in coins.
    if (cost.costType != ShopItemCost::CostTypes::Coin) return;
    // Checks and pays in one step; on failure the player gets no hat.
    if (!PlayerCurrency::Instance()->SpendCoins(cost.costAmount, PlayerCurrency::SpendTypes::Hats))
        return OnCannotAfford(cost.costType);
    HatManager& hats = *HatManager::Instance();
    hats.IncreaseHatOwned(&item);
    // GiveHat() is the fallback when no chosen cat was dressed. Both come before Hide(), since
    // closing makes StorePanel forget the cat it was opened for.
    if (!DressChosenCat(item)) hats.GiveHat(&item);
    ParentPanel().Hide();
}

}  // namespace game
