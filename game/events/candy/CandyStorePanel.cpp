/*
 * Shows the candy store in the look of the current event and closes it when that event is over.
 * OnShow remembers the event in season, and OnFrame compares it with the current one on each
 * frame. A wish for a certain item is stored before showing and used up once the store is open.
 * Its goods and purchases are handled by CandyStoreItemsContainer, which sets CanHideMapPanel when
 * the map should close as well.
 */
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
    season = SpecialEventManager::CurrentSpecialEvent();
    UpdateThemeUI(season);
    ShowGiftBoxBar();
    InventoryShopBasePanel::OnShow();
    // Last, so that the wished item is chosen after the base class has done its part of the
    // showing.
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
    // Set both ways at each showing, as the bar may have been switched off since the last one.
    const bool shows = SpecialEventManager::CanShowGiftBoxProgressBar();
    // It may hide by itself.
    giftBoxProgressBar->Object().SetActive(shows);
}

void CandyStorePanel::ShownWithItem() {
    // The wish is taken out as it is read, so a later plain Show doesn't choose the item again.
    // Only furniture is looked up; for other items the choice stays as it was.
    const auto* furniture = dynamic_cast<const ShopFurnitureItem*>(std::exchange(showWithItemItem, nullptr));
    const auto* container = dynamic_cast<const CandyStoreItemsContainer*>(CurrentInventoryCategoryContainer());
    InventoryShopPanelCell* cell = furniture && container ? container->GetCellForItem(furniture) : nullptr;
    if (!cell) return;
    cell->SetInteractable(true);
    // Runs the same callback as a tap, so preview and button follow.
    cell->OnCellSelected();
}

// The season may end while the player looks at its goods.
void CandyStorePanel::OnFrame() {
    if (!season || IsGoing()) return;
    // Compares addresses, so the store also closes when another event has taken over directly.
    if (season != SpecialEventManager::CurrentSpecialEvent()) return Hide();
    timeRemaining->SetText(Format("{0} {1}", Translation::Get("Panels/Common/Term/TimeRemainingText"),
                                  Utils::Date::TimeFormat(season->TimeRemaining())));
    candyBar->SetActive(season->IsStarted());
}

void CandyStorePanel::OnHide() {
    // The flag holds for one closing only; the next one leaves the map open unless it is set
    // again.
    if (std::exchange(CanHideMapPanel, false)) PanelManager::Instance()->HidePanel("MapPanel");
    InventoryShopBasePanel::OnHide();
}

}  // namespace game
