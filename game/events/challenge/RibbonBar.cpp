#include "game/events/challenge/RibbonBar.h"

#include "game/app/util/General.h"
#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(RibbonBar)

void RibbonBar::OpenRibbonStore() {
    // What is bought there can't move in while the player furnishes.
    if (Utils::General::IsPlacingItem()) return;
    InventoryShopBasePanel::Open(StoreShelf::Ribbons);
}

}  // namespace game
