/*
 * Opens the store, at a given thing if one was asked for, and switches the counters above for the
 * category that is shown. A wish is stored before Show() and used up in OnShow(), once the base
 * panel has done its part.
 */
#include "game/shop/store/StorePanel.h"

#include "game/app/util/Feature.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/house/hud/HudFeatures.h"
#include "game/shop/FurnitureContainer.h"
#include "game/shop/store/OfferCell.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StorePanel)

void StorePanel::ShowWithSelectedItem(const ShopItem* item) {
    showWithItemItem = item;
    Show();
}

void StorePanel::ShowHatsFor(const CatRecord& cat) {
    catForHat = cat;
    ShowWithCategory(StoreShelf::Hats);
}

void StorePanel::OnShow() {
    InventoryShopBasePanel::OnShow();
    ShownWithItem();
}

void StorePanel::OnHide() {
    // Forgotten at every closing, so the next opening doesn't inherit this cat.
    catForHat = nullptr;
    InventoryShopBasePanel::OnHide();
}

void StorePanel::ShownWithItem() {
    // Taken out at once, so the thing is used for one opening only. Without a wish both casts
    // below give null, and the store stays as the base panel opened it.
    const ShopItem* item = std::exchange(showWithItemItem, nullptr);
    const auto* furniture = dynamic_cast<const ShopFurnitureItem*>(item);
    if (!furniture && !dynamic_cast<const ShopHatItem*>(item)) return;
    CategoryButtonPressed(furniture ? StoreShelf::Furniture : StoreShelf::Hats);
    if (furniture) {
        const size_t tab = FurnitureContainer::TabOf(*furniture);
        // The tab has to open before the search, which looks only through the cells of the open
        // shelf.
        if (tab < subCategoryButtons.size()) SubCategoryButtonPressed(subCategoryButtons[tab].Get());
    }
    InventoryShopPanelCell* cell = OfferCell::Find(cells, item);
    if (!cell) return;
    cell->SetInteractable(true);
    cell->OnCellSelected();
}

void StorePanel::ShowHeader(bool withTreats, const std::string& colors) {
    treats->Object().SetActive(withTreats);
    coins->SetActive(true);
    gems->SetActive(!withTreats);
    ribbons->SetActive(false);
    frameBG->SetColors(colors);
}

void StorePanel::ShowRibbonHeader() {
    // This comes first because it turns coins and gems on; the lines below turn them off again.
    ShowHeader(false, "rose");
    coins->SetActive(false);
    gems->SetActive(false);
    ribbons->SetActive(true);
}

void StorePanel::ShowCoinShop() {
    Do(hudFeatures->showCurrencyShop, 0);
}

void StorePanel::ShowGemShop() {
    Do(hudFeatures->showCurrencyShop, 1);
}

}  // namespace game
