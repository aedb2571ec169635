#pragma once
// A bar that is filled up to a value. With a knob, the player can move it.

#include "engine/core/Event.h"
#include "engine/interface/Arrangement.h"
#include "engine/interface/PointerHandler.h"

namespace engine {

class Slider : public Arrangement, public PointerHandler {
public:
    // The player, or code, changed the value.
    Event<float> onChanged;

    float Value() const { return std::clamp(value, std::min(from, to), std::max(from, to)); }
    void SetValue(float to);
    void SetRange(float from, float to);

    Vector2 WantedSize(const std::vector<Box*>& boxes, float room) const override;
    void Place(const std::vector<Box*>& boxes, Vector2 size) const override;

    bool OnPointerDown(const Pointer& pointer) override { return Follow(pointer); }
    bool OnBeginDrag(const Pointer& pointer) override { return Follow(pointer); }
    bool OnDrag(const Pointer& pointer) override { return Follow(pointer); }

protected:
    float from = 0, to = 1, value = 0;
    Ref<Box> fill, knob;
    float inset = 3;  // between the bar's edge and its fill

    BOOST_DESCRIBE_CLASS(Slider, (), (), (from, to, value, fill, knob, inset), ())

private:
    bool Follow(const Pointer& pointer);
    float Part() const { return to != from ? (Value() - from) / (to - from) : 0; }
};

}  // namespace engine
