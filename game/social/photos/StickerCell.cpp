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
    sticker = &newSticker;
    parent = &newParent;
    stickerImage->SetSprite(sticker->Sprite());
}

void StickerCell::OnCreateSticker() {
    // From the middle of the photo, in its pixels.
    constexpr float x = 250, y = 250;
    const std::array stickerPos{Vector2(-x, -y), Vector2(-x, y), Vector2(x, -y), Vector2(x, y)};
    auto& added = Templates::Make<StickerDraggableItem>(stickerItemPrefab, parent.Get());
    added.Object().name = std::to_string((*index)++);
    added.SetSticker(*sticker);
    added.OwnBox().SetPosition(Random::Pick(stickerPos));
    if (last) {
        added.Object().SetLocalScale(last->Object().LocalScale());
        added.Object().SetLocalRotation(last->Object().LocalRotation());
    }
    added.Drop();
    last = &added;
    PlaySound("Sounds/sticker add (photo)");
    PanelManager::Instance()->GetPanel<EditPhotoPanel>()->UndoManager().UpdateCount();
}

}  // namespace game
