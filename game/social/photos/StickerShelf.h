#pragma once
// Lets the player drag a sticker from its shelf onto the photo. Until the finger has left the sticker's cell, it may
// still mean a tap.

#include "engine/interface/PointerHandler.h"
#include "game/social/photos/StickerDraggableItem.h"

namespace game {

class StickerShelf : public engine::Component, public engine::PointerHandler {
    using Pointer = engine::Pointer;

public:
    bool OnBeginDrag(const Pointer& pointer) override;
    bool OnDrag(const Pointer& pointer) override;
    // Dropped beside the photo, it goes back.
    bool OnEndDrag(const Pointer& pointer) override;

private:
    engine::Ref<StickerDraggableItem> taken;
    int64_t finger = 0;  // that holds it
    BOOST_DESCRIBE_CLASS(StickerShelf, (), (), (), ())
};

}  // namespace game
