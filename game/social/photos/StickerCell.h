#pragma once
// A sticker on the shelf of the editor. Each tap puts one more onto the photo. It can also be dragged there: see
// StickerShelf.h.

#include "engine/core/PerRun.h"
#include "game/social/photos/StickerDraggableItem.h"

namespace game {

class StickerCell : public engine::Component {
public:
    // What it stands for, and the photo.
    void Configure(const StickerItem& sticker, engine::SceneObject& parent);
    void OnCreateSticker();
    // Puts it there, counted from the middle of the photo.
    StickerDraggableItem& AddSticker(engine::Vector2 place);
    const StickerItem& Sticker() const { return *sticker; }

    // Counts the stickers of this run. Each is named after its number.
    static int Index() { return *index; }

protected:
    engine::Ref<ManagedImage> stickerImage;
    std::string stickerItemPrefab = "widgets/Sticker";

    BOOST_DESCRIBE_CLASS(StickerCell, (), (OnCreateSticker), (stickerImage, stickerItemPrefab), ())

private:
    // One of four places on the photo, if there is one without a sticker.
    engine::Vector2 FreePlace() const;

    static inline engine::PerRun<int> index;

    const StickerItem* sticker = nullptr;
    engine::Ref<engine::SceneObject> parent;
    engine::Ref<StickerDraggableItem> last;  // that it made: the next one is as large, and turned like it
};

}  // namespace game
