/*
 * Fills a cell with a material's picture, tile, name and count, read once in Configure, so a new
 * count shows only when that is called again.
 */
#include "game/shop/inventory/InventoryHardwareCell.h"

#include "game/economy/ItemPictures.h"
#include "game/economy/materials/HardwareManager.h"

namespace game {

REGISTER_COMPONENT(InventoryHardwareCell)

void InventoryHardwareCell::Configure(const MaterialItem& material) {
    HardwareManager& hardware = *HardwareManager::Instance();
    SetItemImage(GetParameterWrapper(&material));
    SetTile(hardware.PlaceOf(material));
    titleText->SetText(material.Name());
    countText->SetText(engine::Format("{0}", hardware.GetHardwareCount(&material)));
}

}  // namespace game
