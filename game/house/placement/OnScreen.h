#pragma once
// Where widgets stand that belong to places in the house. They are boxes in the middle of a canvas on the screen, and
// are moved from there.

#include "engine/interface/Box.h"

namespace game {

class ScreenRoom {
public:
    // For a widget on that box's canvas.
    explicit ScreenRoom(const engine::Box& widget);

    // Leaves out what lies to the right of this box's left edge.
    void EndAt(engine::Box& box);
    // Leaves out what this box covers.
    void Avoid(engine::Box& box);

    // Where the main camera sees a place, from the middle of the canvas.
    engine::Vector2 Of(const engine::Vector3& place) const;
    // The nearest place at which something of that size is seen whole, as far as there is one.
    engine::Vector2 Keep(engine::Vector2 middle, engine::Vector2 size) const;

private:
    struct Area {
        engine::Vector2 low, high;
    };
    // Where a box is seen, from the middle of the canvas.
    Area AreaOf(engine::Box& box) const;

    float scale;  // pixels for each unit
    engine::Vector2 low, high;
    std::vector<Area> taken;
};

}  // namespace game
