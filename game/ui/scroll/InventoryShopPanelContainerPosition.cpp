/*
 * Measures once, at creation, how much taller the container is than this box; AnchorToCenter later
 * uses that difference as its height.
 */
#include "game/ui/scroll/InventoryShopPanelContainerPosition.h"

#include "engine/content/ComponentTypes.h"

namespace game {

REGISTER_COMPONENT(InventoryShopPanelContainerPosition)

void InventoryShopPanelContainerPosition::OnCreated() {
    rectTransform = Object().Get<engine::Box>();
    heightOffset = container->Size().y - rectTransform->Size().y;
}

}  // namespace game
