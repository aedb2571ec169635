#pragma once
// A sticker on the photo. One finger drags it, two turn it and change its size, and over the bin it can be dropped.
// While it is held, it lies on top of all; otherwise it ends where the photo ends.

#include "engine/interface/PointerHandler.h"
#include "engine/interface/Widget.h"
#include "game/social/photos/StickerGestures.h"
#include "game/social/photos/StickerItem.h"
#include "game/ui/pictures/ManagedImage.h"

namespace game {

class EditPhotoPanel;

class StickerDraggableItem : public engine::Widget, public engine::PointerHandler {
public:
    using Pointer = engine::Pointer;

    static constexpr float PINCH_SCALAR = 2.5f;
    static constexpr float smallest = 0.5f, largest = 2;

    const StickerItem* Sticker() const { return sticker; }
    void SetSticker(const StickerItem& newSticker);
    const SpriteRef& Picture() const { return picture->Shown(); }

    // Moves its middle to a point of the screen.
    void SetNewPosition(const engine::Vector2& onScreen);
    // Goes, if it lies over the bin.
    void CheckForTrashDrop();
    // It falls onto the photo.
    void Drop();
    // The photo is done: it rises a little, and sticks for good after so many seconds.
    void PressFlat(float delay);

    void OnCreated() override;
    void OnFrame() override;
    void OnDestroyed() override;
    void Surround(engine::Surroundings& surroundings) override;
    bool IsHit(engine::Vector2 point) override { return IsInBox(point); }
    bool OnPointerDown(const Pointer&) override { return ++fingers > 0; }
    bool OnPointerUp(const Pointer&) override { return --fingers >= 0; }
    bool OnBeginDrag(const Pointer& pointer) override;
    bool OnDrag(const Pointer& pointer) override;
    bool OnEndDrag(const Pointer& pointer) override;

protected:
    engine::Ref<ManagedImage> picture, shadow;

    BOOST_DESCRIBE_CLASS(StickerDraggableItem, (), (), (picture, shadow), ())

private:
    // Whether a gesture of two fingers means this sticker: it does if it began there, and no other lies above.
    enum class Gesture { None, Own, Others };
    Gesture Meaning(const engine::GestureRecognizer& gesture) const;
    void OnPinch();
    void OnRotate();

    EditPhotoPanel& Editor() const;
    bool IsOverBin() const;
    void SetHeld(bool to);
    void ShowOverBin(bool to);

    const StickerItem* sticker = nullptr;
    StickerPinch pinchRecognizer;
    StickerTurn rotationRecognizer;
    Gesture pinch = Gesture::None, rotation = Gesture::None;
    int fingers = 0;  // that came down on it
    bool held = false, overBin = false;
};

}  // namespace game
