/*
 * Fills one cell with either a picture or the `found` object; ShowItemImage turns one on and the
 * other off. A collectable's picture is set at once, while a photo starts out as `found` and is
 * fetched by a task a frame later. Both ways first stop the task left over from the cell's last
 * use.
 */
#include "game/shop/inventory/InventoryKeepsakeCell.h"

#include "engine/content/ComponentTypes.h"
#include "game/house/finds/CollectableItem.h"
#include "game/social/photos/PhotoUtils.h"

namespace game {

REGISTER_COMPONENT(InventoryKeepsakeCell)

void InventoryKeepsakeCell::Configure(const CollectableItem* collectable, OnCellSelectedDelegate cellSelected) {
    // Cells are filled anew, and a photo still on its way would otherwise land on this
    // collectable.
    loading.Stop();
    cellSelectedDelegate = std::move(cellSelected);
    if (collectable) SetItemImage(SpriteWrapper(collectable->GetSpriteResourcePath(asThumbnail)));
    ShowItemImage(collectable && collectable->Unlocked());
}

void InventoryKeepsakeCell::ConfigurePhoto(int number, OnCellSelectedDelegate cellSelected) {
    loading.Stop();
    cellSelectedDelegate = std::move(cellSelected);
    ShowItemImage(false);
    loading = StartTask(LoadPhoto(number));
}

engine::Task InventoryKeepsakeCell::LoadPhoto(int number) {
    co_await engine::NextFrame();
    SpriteRef picture = PhotoUtils::SmallPicture(number);
    ShowItemImage(picture != nullptr);
    SetItemImage(SpriteWrapper(std::move(picture), LoadOrigins::Texture));
}

void InventoryKeepsakeCell::ShowItemImage(bool show) {
    itemImage->Object().SetActive(show);
    found->SetActive(!show);
}

}  // namespace game
