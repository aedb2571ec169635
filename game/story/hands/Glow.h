#pragma once
// Paints the light round what a paw points at. All of it follows the shape of that.

#include <memory>

#include "engine/interface/Sprite.h"
#include "game/story/hands/HandSpot.h"

namespace game::Glow {

struct Painted {
    std::shared_ptr<const engine::Sprite> sprite;
    engine::Vector2 size{0, 0};  // in units of the interface
};

// The dark far around it, larger than any screen.
Painted Dark(const HandSpot& spot);
// Warm light, a halo, and two rings. It leaves out the thing itself, and reaches a little way under one that lies
// above. Among words it is faint and close, so that they can be read.
Painted Halo(const HandSpot& spot, bool liesAbove, bool amongWords);
// A ring that can grow.
Painted Ripple(const HandSpot& spot);

}  // namespace game::Glow
