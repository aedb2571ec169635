#pragma once

#include "engine/math/Vector.h"

namespace game {

// Something that is given to the player once, and tells what it is.
template <class T>
class IReward {
public:
    virtual ~IReward() = default;

    virtual const T& GetReward() const = 0;
    virtual void ApplyReward() = 0;
    // The same, and shows it flying from a place on the screen, in pixels.
    virtual void ApplyWithParticles(const engine::Vector3& originScreenPos) = 0;
};

}  // namespace game
