/*
 * Turns a tap on a shelf into a sticker on the photo. The tap looks for a free place and passes it
 * to AddSticker, which makes the object as a child of the photo, so that the editor finds it
 * there.
 */
#include "game/social/photos/StickerCell.h"

#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "game/social/photos/EditPhotoPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StickerCell)

void StickerCell::Configure(const StickerItem& newSticker, SceneObject& newParent) {
    // Only the address is kept, so the item has to outlive the cell.
    sticker = &newSticker;
    parent = &newParent;
    stickerImage->SetSprite(sticker->Sprite());
}

Vector2 StickerCell::FreePlace() const {
    // From the middle of the photo, in its pixels.
    constexpr float x = 250, y = 250;
    const std::vector stickerPos{Vector2(-x, -y), Vector2(-x, y), Vector2(x, -y), Vector2(x, y)};
    // Exactly on top of another, it would look as if nothing had come.
    std::vector<Vector2> free = stickerPos;
    for (const SceneObject* other : parent->Children())
        if (!other->Going()) std::erase(free, other->Get<Box>()->Position());
    if (free.empty()) free = stickerPos;
    return Random::Pick(free);
}

void StickerCell::OnCreateSticker() {
    AddSticker(FreePlace());
}

StickerDraggableItem& StickerCell::AddSticker(Vector2 place) {
    auto& added = Templates::Make<StickerDraggableItem>(stickerItemPrefab, parent.Get());
    // The counter is shared by all cells, so stickers from different cells get different names.
    added.Object().name = std::to_string((*index)++);
    added.SetSticker(*sticker);
    added.OwnBox().SetPosition(place);
    // It copies what the last one looks like now, with all that the player has done to it since.
    // Drop then moves only the picture inside, and leaves this scale alone.
    if (last) {
        added.Object().SetLocalScale(last->Object().LocalScale());
        added.Object().SetLocalRotation(last->Object().LocalRotation());
    }
    added.Drop();
    last = &added;
    PlaySound("Sounds/sticker add (photo)");
    PanelManager::Instance()->GetPanel<EditPhotoPanel>()->UndoManager().UpdateCount();
    return added;
}

}  // namespace game
