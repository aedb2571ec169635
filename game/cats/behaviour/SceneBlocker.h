#pragma once
// Makes the furniture before a cat's own scene see-through, so that the player sees the cat (see FurnitureBlocker.h).

#include "engine/core/Ref.h"
#include "engine/math/Vector.h"

namespace engine {
class SceneObject;
}

namespace game {

class RuredController;

class SceneBlocker {
public:
    explicit SceneBlocker(const RuredController& cat) : cat(cat) {}

    // Made from a template, in place of the one before.
    void Place(const char* blockerTemplate, const engine::Vector3& at);
    void Shift(const engine::Vector3& way);
    void Remove();

private:
    const RuredController& cat;
    engine::Ref<engine::SceneObject> blocker;
};

}  // namespace game
