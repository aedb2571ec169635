#pragma once
// Finds the cat that a tap means. Cats walk on while a finger comes down, stand before each other, and are small from
// afar. So a cat is also where it was seen a moment ago, and has some room around it. Where fingers touch a cat itself,
// it is that one, and the foremost of several; one that somebody asks for comes before the others there.

#include <functional>
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/physics/Collider.h"
#include "engine/staging/Camera.h"

namespace game {

class CameraNode;
class RuredController;

class SeenCats {
public:
    // Where the cats are now, in each frame in which they can be tapped. From another viewpoint, nothing is where it
    // was.
    void Remember(const engine::Camera& camera, const CameraNode& viewpoint);
    // None where no cat was near.
    RuredController* At(const engine::Vector2& finger) const { return Find(finger, true); }
    // The same for a finger on a cat itself, as it also may be in front of furniture.
    RuredController* Under(const engine::Vector2& finger) const { return Find(finger, false); }

    // From the middle of a finger to its side, in pixels.
    static float FingerOnScreen();

    // Whether something in the game asks for this cat: a lesson, or a wish. Each feature adds its own answer.
    static inline engine::PerRun<std::vector<std::function<bool(const RuredController&)>>> askedFor;

private:
    struct Glimpse {
        engine::Ref<engine::Collider> ball;  // that fingers touch
        double time;                         // real
        engine::Vector2 rump, head;          // the cat itself is around the line between them, so far
        float girth;
        float reach;     // how far from its middle a finger still means it; all in pixels
        float distance;  // from the camera
    };
    RuredController* Find(const engine::Vector2& finger, bool alsoBeside) const;

    std::vector<Glimpse> glimpses;  // the oldest first
    const CameraNode* seenFrom = nullptr;
};

}  // namespace game
