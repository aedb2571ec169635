#include "game/events/challenge/RibbonBar.h"

#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(RibbonBar)

void RibbonBar::OpenRibbonStore() {
    InventoryShopBasePanel::Open("StorePanel", StorePanel::ribbonIndex);
}

}  // namespace game
