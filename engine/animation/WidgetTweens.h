#pragma once
// The tweens of the interface. A widget turns and grows as any other object does; see ObjectTweens.h.

#include "engine/animation/ObjectTweens.h"
#include "engine/interface/Group.h"

namespace engine {

// How far it is moved from the place that its layout gives it.
inline Tween MoveTo(Box& box, Vector2 position, float seconds) {
    return TweenTo(box, &Box::Position, &Box::SetPosition, position, seconds);
}

// All in a group at once.
inline Tween FadeTo(Group& group, float opacity, float seconds) {
    return TweenTo(group, &Group::Opacity, &Group::SetOpacity, opacity, seconds);
}
// A single widget, by its tint.
template <class Painted>
requires requires(Painted& widget) {
    widget.SetTint(widget.Tint());
}
Tween FadeTo(Painted& widget, float opacity, float seconds) {
    auto get = [](Painted& on) { return on.Tint().a; };
    auto set = [](Painted& on, float to) { on.SetTint(on.Tint().WithAlpha(to)); };
    return TweenTo(widget, get, set, opacity, seconds);
}

}  // namespace engine
