/*
 * Gives a tab its picture and hands its clicks to whichever panel is active at that moment. The
 * handler is added once, at creation. The tab passes itself along, so the panel can read its
 * rarity.
 */
#include "game/ui/store/InventoryShopPanelSubCategoryButton.h"

#include "engine/content/ComponentTypes.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

REGISTER_COMPONENT(InventoryShopPanelSubCategoryButton)

void InventoryShopPanelSubCategoryButton::OnCreated() {
    SelectableButton::OnCreated();
    onClickHandler.Add(this, &InventoryShopPanelSubCategoryButton::ButtonPressed);
}

void InventoryShopPanelSubCategoryButton::Configure(const std::string& spriteName, const std::string& containerName,
                                                    bool showSpecialCat) {
    // Without the flag an earlier rarity stays, also when the tab is configured anew.
    if (showSpecialCat) rarity = spriteName;
    if (!image) image = Object().Get<ManagedImage>();
    const std::string path = containerName + spriteName;
    if (image && !path.empty()) image->SetSprite(path);
}

void InventoryShopPanelSubCategoryButton::ButtonPressed() {
    auto* panel = dynamic_cast<InventoryShopBasePanel*>(PanelManager::Instance()->GetActivePanel());
    if (panel) panel->SubCategoryButtonPressed(this);
}

}  // namespace game
