/*
 * Removes stickers and runs the bin that appears while one is held, working on the EditPhotoPanel
 * of the same object. Showing the bin hides the panel's other controls at once, and hiding it
 * brings them back after a short delay.
 */
#include "game/social/photos/UndoManager.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/interface/Skin.h"
#include "game/social/photos/EditPhotoPanel.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(UndoManager)

EditPhotoPanel& UndoManager::Editor() const {
    return *Object().Get<EditPhotoPanel>();
}

void UndoManager::Undo() {
    const std::vector<StickerDraggableItem*> stickers = Editor().UsedStickers();
    if (!stickers.empty()) DeleteSticker(*stickers.back());
}

void UndoManager::DeleteSticker(StickerDraggableItem& sticker) {
    sticker.Object().Destroy();
    HideStickerBin();
    UpdateCount();
}

void UndoManager::UpdateCount() {
    undoButton->Object().SetActive(!Editor().UsedStickers().empty());
    Editor().UpdateNotificationCount();
}

// --- The bin

void UndoManager::ShowStickerBin() {
    // A hiding still under way from the last sticker would otherwise take the bin away during this
    // hold.
    hidingBin.Stop();
    // Hiding leaves the bin's look as it was, so it is closed here.
    OpenStickerBin(false);
    Editor().TrashArea().Object().SetActive(true);
    Editor().ShowUI(false);
}

void UndoManager::HideStickerBin() {
    // A repeated call starts the wait of 0.15 seconds afresh.
    hidingBin.Stop();
    hidingBin = StartTask(HideBinLater());
}

Task UndoManager::HideBinLater() {
    co_await RealSeconds(0.15f);
    Editor().TrashArea().Object().SetActive(false);
    Editor().ShowUI(true);
}

void UndoManager::OpenStickerBin(bool open) {
    SceneObject& bin = Editor().TrashArea().Object();
    bin.Get<Skin>()->SetState(open ? "open" : "");
    ScaleTo(bin, open ? 1.15f : 1.f, 0.12f).InRealTime();
}

}  // namespace game
