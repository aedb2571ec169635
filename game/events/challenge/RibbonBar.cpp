#include "game/events/challenge/RibbonBar.h"

#include "game/app/util/General.h"
#include "game/shop/store/StorePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(RibbonBar)

void RibbonBar::OpenRibbonStore() {
    // What is bought there can't move in while the player furnishes, or a visitor waits for his answer.
    if (Utils::General::IsPlacingItem() || Occupation::Is(Doing::MeetingCat)) return;
    InventoryShopBasePanel::Open(StoreShelf::Ribbons);
}

}  // namespace game
