/*
 * Turns a value into the length of the fill and the place of the knob, and a finger's place back
 * into a value. SetValue clamps, asks the box to place its parts again and then tells the
 * listeners. Place and Follow must use the same measure of the knob's way, or the knob would jump
 * away from the finger.
 */
#include "engine/interface/Slider.h"

namespace engine {

REGISTER_COMPONENT(Slider)

void Slider::SetValue(float next) {
    // A range may run backwards, from 10 to 0, but std::clamp needs its lower bound first.
    next = std::clamp(next, std::min(from, to), std::max(from, to));
    if (Value() == next) return;
    value = next;
    if (Live()) OwnBox().PlacesChanged();
    onChanged(value);
}

void Slider::SetRange(float first, float last) {
    from = first, to = last;
    if (Live()) OwnBox().PlacesChanged();
    SetValue(value);
}

Vector2 Slider::WantedSize(const std::vector<Box*>&, float) const {
    return {0, 0};
}

void Slider::Place(const std::vector<Box*>& boxes, Vector2 size) const {
    const float height = size.y - 2 * inset, room = size.x - 2 * inset;
    for (Box* box : boxes) {
        if (fill == box) {
            // Its round ends need their room. Each new length is painted anew, so it grows by whole steps.
            const float length = Part() > 0 ? std::max(height, std::round(room * Part())) : 0;
            box->Stand({inset, inset}, {length, height});
        } else if (knob == box) {
            const Vector2 own = box->Wanted();
            // The knob stays within the bar: one 20 wide on a bar of 200 has 180 to go, and stands
            // at 90 for half.
            box->Stand({Part() * (size.x - own.x), (size.y - own.y) / 2}, own);
        } else {
            box->StandIn(size);
        }
    }
}

bool Slider::Follow(const Pointer& pointer) {
    if (!knob) return false;
    const float half = knob->Wanted().x / 2, room = OwnBox().Size().x - 2 * half;
    // The finger holds the knob's middle, so half its width comes off: on that bar, 100 gives 90 /
    // 180, half of the range.
    const float at = PointBefore(OwnBox().ToScreen(), pointer.position).x - half;
    if (room > 0) SetValue(glm::mix(from, to, std::clamp(at / room, 0.f, 1.f)));
    return true;
}

}  // namespace engine
