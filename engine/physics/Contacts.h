#pragma once
// Finds out which colliders began or ceased to overlap, and tells their listeners.

#include "engine/physics/Collider.h"

namespace engine {

class Contacts {
public:
    // Tells what changed since the last frame. The engine calls it.
    static void Advance();
    // Ends all contacts of a collider that goes off.
    static void EndAll(Collider& collider);

private:
    static void Update(Collider& watcher);
    static void Begin(Collider& watcher, Collider& other);
    static void End(Collider& watcher, Collider& other);
};

}  // namespace engine
