#pragma once
// Takes stickers off the photo again: the newest one, or whichever is dropped into the bin.

#include "game/social/photos/StickerDraggableItem.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class UndoManager : public engine::Component {
public:
    void Undo();
    void DeleteSticker(StickerDraggableItem& sticker);
    // Shows how many stickers there are to take off.
    void UpdateCount();

    // --- The bin. It is there while a sticker is held, and a moment longer; the shelf steps back meanwhile.

    void ShowStickerBin();
    void HideStickerBin();
    // A sticker hangs over it, or no longer does.
    void OpenStickerBin(bool open);

protected:
    engine::Ref<RuredButton> undoButton;

    BOOST_DESCRIBE_CLASS(UndoManager, (), (Undo), (undoButton), ())

private:
    EditPhotoPanel& Editor() const;
    engine::Task HideBinLater();

    engine::TaskHandle hidingBin;
};

}  // namespace game
