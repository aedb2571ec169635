#include "game/events/candy/CandyStorePanel.h"

#include "game/app/util/Date.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/events/candy/CandyStoreItemsContainer.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SpecialEventTheme.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CandyStorePanel)

void CandyStorePanel::ShowWithSelectedItem(const ShopItem* item) {
    showWithItemItem = item;
    Show();
}

void CandyStorePanel::OnShow() {
    UpdateThemeUI(SpecialEventManager::CurrentSpecialEvent());
    ShowGiftBoxBar();
    InventoryShopBasePanel::OnShow();
    ShownWithItem();
}

void CandyStorePanel::UpdateThemeUI(const SpecialEvent* event) {
    SpecialEventTheme::SetImageMaterial(panelBackground.Get(), event);
    SpecialEventTheme::SetImageMaterial(titleText.Get(), event);
    ThemeUIGroup::UpdateThemeUI(themesUIGroups, event);
    const std::string candy = "<sprite name=\"" + SpecialEventManager::GetCurrencyName(event) + "\">";
    source->SetText(Format(Translation::Get("Panels/CandyStorePanel/Source"), candy));
}

void CandyStorePanel::ShowGiftBoxBar() {
    const bool shows = SpecialEventManager::CanShowGiftBoxProgressBar();
    // It may hide by itself.
    giftBoxProgressBar->Object().SetActive(shows);
}

void CandyStorePanel::ShownWithItem() {
    const auto* furniture = dynamic_cast<const ShopFurnitureItem*>(std::exchange(showWithItemItem, nullptr));
    const auto* container = dynamic_cast<const CandyStoreItemsContainer*>(CurrentInventoryCategoryContainer());
    InventoryShopPanelCell* cell = furniture && container ? container->GetCellForItem(furniture) : nullptr;
    if (!cell) return;
    cell->SetInteractable(true);
    cell->OnCellSelected();
}

void CandyStorePanel::OnFrame() {
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    if (!event) return;
    timeRemaining->SetText(Format("{0} {1}", Translation::Get("Panels/Common/Term/TimeRemainingText"),
                                  Utils::Date::TimeFormat(event->TimeRemaining())));
    candyBar->SetActive(event->IsStarted());
}

void CandyStorePanel::OnHide() {
    if (std::exchange(CanHideMapPanel, false)) PanelManager::Instance()->HidePanel("MapPanel");
    InventoryShopBasePanel::OnHide();
}

}  // namespace game
