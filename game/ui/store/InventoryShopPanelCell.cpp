/*
 * Keeps the look of a grid cell that is used for one thing after another. Reset takes away what
 * the last thing left, and the setters then fill the cell again. Tile and silhouette are
 * remembered apart, and ShowColors puts them together whichever changes.
 */
#include "game/ui/store/InventoryShopPanelCell.h"

#include "engine/Engine.h"
#include "engine/paint/Theme.h"

namespace game {

using namespace engine;

void InventoryShopPanelCell::OnCreated() {
    SelectableButton::OnCreated();
    // Added once for the cell's whole life; Reset leaves this handler alone.
    onClickHandler.Add(this, &InventoryShopPanelCell::OnCellSelected);
}

void InventoryShopPanelCell::Reset() {
    SetInteractable(true);
    SetPulsing(false);
    Select(false);
    SpriteCleanUp();
    // Cleared before the next call, which repaints the background and would otherwise bring the
    // old tint back.
    tile.clear();
    SetItemImageColour(false);
    cellSelectedDelegate = {};
}

bool InventoryShopPanelCell::SetItemImage(SpriteWrapper spriteParameterWrapper) {
    return itemImage && itemImage->SetSprite(std::move(spriteParameterWrapper));
}

void InventoryShopPanelCell::SetItemImageAsTransparent() {
    if (itemImage) itemImage->SetSpriteAsTransparent();
}

void InventoryShopPanelCell::SetItemImageColour(bool useSilhouette) {
    silhouette = useSilhouette;
    ShowColors();
}

void InventoryShopPanelCell::SetTile(size_t placeInCatalogue) {
    tile = Engine::Current().interface.Look().TileColors(placeInCatalogue);
    ShowColors();
}

void InventoryShopPanelCell::ShowColors() {
    Skin* background = Background();
    if (!background) return;
    // Read once, before the first SetColors below; later the background would also hold a tint
    // added here.
    if (!frameColors) frameColors = background->Colors();
    std::string colors = *frameColors;
    const auto add = [&](const std::string& more) { colors += (colors.empty() || more.empty() ? "" : " ") + more; };
    add(tile);
    if (silhouette) add("locked");
    background->SetColors(colors);
}

}  // namespace game
