#pragma once
// A jump of a cat, as far as its clip leaves it to code: where the cat is while it flies.

#include "engine/math/Vector.h"

namespace game {

struct CatJump {
    static const CatJump up, down, startle, over;

    const char* trigger;         // of the clip
    float begins, ends, stands;  // seconds of it until the paws leave the ground, are back, and the cat stands firmly
    float arc = 0.35f;           // how high it flies: a little, so that it gets over the edge of a sofa

    bool IsInTheAir(float seconds) const;
    engine::Vector3 PlaceAt(float seconds, const engine::Vector3& from, const engine::Vector3& to) const;

private:
    // Of its flight: below 0 before it, above 1 after it.
    float PartAt(float seconds) const { return (seconds - begins) / (ends - begins); }
};

}  // namespace game
