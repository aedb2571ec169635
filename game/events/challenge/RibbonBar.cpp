/*
 * Keeps the ribbon shelf shut while something needs the house: the button is disabled then, and
 * the static way in, which works without the button, checks for itself.
 */
#include "game/events/challenge/RibbonBar.h"

#include "game/app/attention/Occupation.h"
#include "game/ui/store/InventoryShopBasePanel.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

REGISTER_COMPONENT(RibbonBar)

void RibbonBar::OpenRibbonStore() {
    if (!Occupation::NeedsHouse()) InventoryShopBasePanel::Open(StoreShelf::Ribbons);
}

void RibbonBar::OnFrame() {
    Object().Get<RuredButton>()->SetEnabled(!Occupation::NeedsHouse());
}

}  // namespace game
