/*
 * Turns a drag that starts on a shelf cell into a new sticker, and passes that finger's further
 * movements on to it until the finger lifts.
 */
#include "game/social/photos/StickerShelf.h"

#include "engine/content/ComponentTypes.h"
#include "game/social/photos/EditPhotoPanel.h"
#include "game/social/photos/StickerCell.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StickerShelf)

bool StickerShelf::OnBeginDrag(const Pointer& pointer) {
    StickerCell* cell = pointer.target ? pointer.target->GetInParents<StickerCell>() : nullptr;
    // While one sticker is out, a drag from another cell answers true but adds none.
    if (!cell || taken) return cell != nullptr;
    taken = &cell->AddSticker({0, 0});
    finger = pointer.finger;
    taken->SetNewPosition(pointer.position);
    return taken->OnBeginDrag(pointer);
}

bool StickerShelf::OnDrag(const Pointer& pointer) {
    return taken && pointer.finger == finger && taken->OnDrag(pointer);
}

bool StickerShelf::OnEndDrag(const Pointer& pointer) {
    if (!taken || pointer.finger != finger) return false;
    StickerDraggableItem& sticker = *std::exchange(taken, nullptr);
    // Asked before the sticker's own drag ends, while deletion waits until after it, since
    // OnEndDrag still needs the object.
    const bool isOnPhoto = sticker.Object().Parent()->Get<Box>()->Covers(pointer.position);
    sticker.OnEndDrag(pointer);
    if (!isOnPhoto) PanelManager::Instance()->GetPanel<EditPhotoPanel>()->UndoManager().DeleteSticker(sticker);
    return true;
}

}  // namespace game
