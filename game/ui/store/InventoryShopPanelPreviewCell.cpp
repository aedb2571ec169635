/*
 * Fills the large view of the chosen thing: picture, name, button texts and information.
 * ConfigureCell sets all of it in one go, so nothing of the thing shown before remains. The
 * picture goes through small methods that also work alone and report whether there is an image at
 * all.
 */
#include "game/ui/store/InventoryShopPanelPreviewCell.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/interface/Skin.h"
#include "engine/paint/Theme.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(InventoryShopPanelPreviewCell)

namespace {

// Some of these labels stand on buttons, which stay.
void ShowText(Label* label, const std::string& text) {
    if (!label) return;
    label->SetText(text);
    // Set both ways each time, so a label that was off for one thing comes back for the next that
    // has a text.
    label->SetEnabled(!text.empty());
}

}  // namespace

void InventoryShopPanelPreviewCell::ConfigureCell(SpriteWrapper managedSpriteWrapper,
                                                  const std::string& previewTitleText,
                                                  const std::string& mainButtonText,
                                                  const std::string& secondaryButtonText,
                                                  const std::string& infoTextTitle, bool found) {
    ClearItemImage();
    // The main button is shown even when its text is empty; then just its label goes. The
    // secondary button isn't switched here at all.
    mainButton->Object().SetActive(true);
    ShowText(infoText.Get(), infoTextTitle);
    SetItemImage(std::move(managedSpriteWrapper), true, true);
    ShowText(previewTitle.Get(), previewTitleText);
    ShowText(mainButtonTitle.Get(), mainButtonText);
    ShowText(secondaryButtonTitle.Get(), secondaryButtonText);
    // Set for found things too, or the silhouette of the one before would stay.
    SetItemImageColour(!found);
}

void InventoryShopPanelPreviewCell::SetTile(size_t placeInCatalogue) {
    if (auto* tile = Object().Get<Skin>())
        tile->SetColors(Engine::Current().interface.Look().TileColors(placeInCatalogue));
}

bool InventoryShopPanelPreviewCell::SetItemImage(SpriteWrapper spriteParameterWrapper, bool preserveAspect,
                                                 bool enableImage) {
    // False here means that there is no image, not that it is off: with enableImage false the
    // picture is still set, on a hidden object.
    if (!SetItemImageEnabled(enableImage)) return false;
    itemImage->SetKeepShape(preserveAspect);
    return itemImage->SetSprite(std::move(spriteParameterWrapper));
}

bool InventoryShopPanelPreviewCell::ClearItemImage() {
    if (itemImage) itemImage->SetSpriteAsTransparent();
    return bool(itemImage);
}

bool InventoryShopPanelPreviewCell::SetItemImageEnabled(bool enabled) {
    if (itemImage) itemImage->Object().SetActive(enabled);
    return bool(itemImage);
}

void InventoryShopPanelPreviewCell::SetItemImageColour(bool useSilhouette) {
    if (itemImage) itemImage->SetColors(useSilhouette ? "locked" : "");
}

}  // namespace game
