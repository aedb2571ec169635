/*
 * Ties a widget to the Box of its object. OwnBox adds one where it is missing, so even a const
 * call may change the object.
 */
#include "engine/interface/Widget.h"

namespace engine {

Box& Widget::OwnBox() const {
    Box* box = Object().Get<Box>();
    return box ? *box : Object().Add<Box>();
}

bool Widget::IsInBox(Vector2 point) const {
    const Vector2 size = OwnBox().Size();
    return Rect{0, 0, size.x, size.y}.Contains(point);
}

void Widget::ContentChanged() {
    if (Live()) OwnBox().ContentChanged();
}

}  // namespace engine
