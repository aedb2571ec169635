/*
 * Lets a sticker be dragged, scaled, turned and thrown away. One finger moves it by the drag
 * events; pinch and rotation come from recognizers of its own, which hear gestures meant for other
 * stickers too, so Meaning has to find out whose they are. The object's own scale and turn are
 * what the player chose and what ends up in the stored picture. Effects such as dropping and
 * pressing therefore scale only the images inside.
 */
#include "game/social/photos/StickerDraggableItem.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/input/gestures/Gestures.h"
#include "game/social/photos/EditPhotoPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/InputHelper.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StickerDraggableItem)

void StickerDraggableItem::SetSticker(const StickerItem& newSticker) {
    // To be called once for each sticker, since words enlarge the present size: 100 becomes 128,
    // and a second call would make it 163.84.
    sticker = &newSticker;
    picture->SetSprite(newSticker.Sprite());
    shadow->SetSprite(newSticker.Sprite());
    // Words are wide and low.
    if (sticker->type == StickerType::Text) OwnBox().SetSize(OwnBox().Size() * 1.28f);
}

void StickerDraggableItem::OnCreated() {
    Gestures::Add(pinchRecognizer);
    Gestures::Add(rotationRecognizer);
    pinchRecognizer.onRecognized.Add(this, &StickerDraggableItem::OnPinch);
    rotationRecognizer.onRecognized.Add(this, &StickerDraggableItem::OnRotate);
    pinchRecognizer.onCompleted.Add(this, [this] { pinch = Gesture::None; });
    rotationRecognizer.onCompleted.Add(this, [this] { rotation = Gesture::None; });
}

// The recognizers are members and go with the sticker, so they have to be taken out first.
void StickerDraggableItem::OnDestroyed() {
    Gestures::Remove(pinchRecognizer);
    Gestures::Remove(rotationRecognizer);
}

EditPhotoPanel& StickerDraggableItem::Editor() const {
    return *PanelManager::Instance()->GetPanel<EditPhotoPanel>();
}

// --- One finger

bool StickerDraggableItem::OnBeginDrag(const Pointer&) {
    // The drag is used up but nothing is held, so OnDrag and OnEndDrag do nothing either.
    if (Gestures::MouseTwists()) return true;
    SetHeld(true);
    Editor().UndoManager().ShowStickerBin();
    return true;
}

bool StickerDraggableItem::OnDrag(const Pointer& pointer) {
    const bool twoFingers = fingers > 1 || pinch == Gesture::Own || rotation == Gesture::Own;
    if (!held || twoFingers) return true;
    SetNewPosition(pointer.position);
    ShowOverBin(IsOverBin());
    return true;
}

bool StickerDraggableItem::OnEndDrag(const Pointer&) {
    if (!held) return true;
    SetHeld(false);
    Editor().UndoManager().HideStickerBin();
    if (IsOverBin()) return true;
    // Dropped anywhere else, it stays within reach.
    const Vector2 reach = Object().Parent()->Get<Box>()->Size() * 0.48f;
    OwnBox().SetPosition(glm::clamp(OwnBox().Position(), -reach, reach));
    return true;
}

void StickerDraggableItem::SetNewPosition(const Vector2& onScreen) {
    Box& photo = *Object().Parent()->Get<Box>();
    const Vector2 place = PointBefore(photo.ToScreen(), onScreen) - photo.Size() / 2.f;
    // The point counts down from a corner, the position up from the middle. On 1920 by 1440,
    // (1200, 420) less (960, 720) is (240, -300), which becomes (240, 300).
    OwnBox().SetPosition({place.x, -place.y});
}

void StickerDraggableItem::SetHeld(bool to) {
    held = to;
    shadow->Object().SetActive(to);
    // Surround reads held, so it has to be set before this.
    SurroundingsChanged();
}

void StickerDraggableItem::Surround(Surroundings& surroundings) {
    if (held) surroundings.clip = nullptr;
}

void StickerDraggableItem::Drop() {
    picture->Object().SetLocalScale(Vector3(1.3f));
    ScaleTo(picture->Object(), 1, 0.2f).Ease(Ease::OutBack).InRealTime();
}

void StickerDraggableItem::PressFlat(float delay) {
    // All stickers rise at once by 4 percent, and each sinks back after its own delay.
    picture->Object().SetLocalScale(Vector3(1.04f));
    ScaleTo(picture->Object(), 1, 0.07f).InRealTime().After(delay);
}

// --- The bin

bool StickerDraggableItem::IsOverBin() const {
    const Box& bin = Editor().TrashArea();
    if (!bin.Object().Shown()) return false;
    // It counts as round. Else the corners of one that was turned would reach the bin from the edge of the photo.
    const auto own = OwnBox().Corners(), there = bin.Corners();
    const Vector2 middle(OwnBox().Middle());
    const Vector2 low = glm::min(Vector2(there[0]), Vector2(there[2])),
                  high = glm::max(Vector2(there[0]), Vector2(there[2]));
    // The clamp finds the bin's nearest point; for a middle inside the bin that is the middle
    // itself, at distance 0. A sticker with a side of 100 touches it from less than 50 away.
    // ShowOverBin shrinks only the images, so this radius stays the same and the answer doesn't
    // flicker.
    return glm::distance(middle, glm::clamp(middle, low, high)) < glm::distance(own[0], own[1]) / 2;
}

void StickerDraggableItem::ShowOverBin(bool to) {
    // OnDrag asks at every move, but only a change may start the tweens and move the bin's lid.
    if (std::exchange(overBin, to) == to) return;
    for (const Ref<ManagedImage>& image : {picture, shadow})
        ScaleTo(image->Object(), to ? 0.5f : 1.f, 0.12f).InRealTime();
    Editor().UndoManager().OpenStickerBin(to);
}

void StickerDraggableItem::CheckForTrashDrop() {
    if (IsOverBin()) Editor().UndoManager().DeleteSticker(*this);
}

void StickerDraggableItem::OnFrame() {
    const auto isLifted = [](const Touch& touch) { return touch.phase == Touch::Phase::Ended; };
    if (std::ranges::any_of(InputHelper::touches(), isLifted)) CheckForTrashDrop();
}

// --- Two fingers, or the wheel

StickerDraggableItem::Gesture StickerDraggableItem::Meaning(const GestureRecognizer& gesture) const {
    // The stickers come from the lowest to the highest, so the last that covers the point is the
    // one seen there. Where none does, the gesture belongs to nobody here.
    const StickerDraggableItem* top = nullptr;
    for (const StickerDraggableItem* each : Editor().UsedStickers())
        if (each->OwnBox().Covers(gesture.Focus())) top = each;
    return top == this ? Gesture::Own : Gesture::Others;
}

// The first event says where the gesture began, and holds what it took to recognize it. Only the wheel means it at
// once, and always what lies below the mouse.

void StickerDraggableItem::OnPinch() {
    const bool byWheel = pinchRecognizer.ByWheel(), isFirst = pinch == Gesture::None;
    // Fingers keep their first answer until the gesture is completed, even if they slide across
    // another sticker. The wheel is asked anew each time.
    if (isFirst || byWheel) pinch = Meaning(pinchRecognizer);
    if (pinch != Gesture::Own || (isFirst && !byWheel)) return;
    if (!byWheel) SetNewPosition(pinchRecognizer.Focus());
    const float scale = Object().LocalScale().x + pinchRecognizer.DeltaPart() * PINCH_SCALAR;
    Object().SetLocalScale(Vector3(Vector2(std::clamp(scale, smallest, largest)), 1));
}

void StickerDraggableItem::OnRotate() {
    const bool isFirst = rotation == Gesture::None;
    // As with the pinch, the first event only settles whose gesture it is, and turns nothing.
    if (isFirst) rotation = Meaning(rotationRecognizer);
    if (rotation != Gesture::Own || isFirst) return;
    Object().SetLocalRotation(Object().LocalRotation() * FromEuler({0, 0, -rotationRecognizer.DeltaRotation()}));
}

}  // namespace game
