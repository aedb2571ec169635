#pragma once
// Where words stand on the screen now, so that a paw keeps off them.

#include <vector>

#include "engine/math/Vector.h"

namespace engine {
class SceneObject;
}

namespace game {

struct WordsOnScreen {
    const engine::SceneObject* object;
    engine::Vector2 low, high;  // its corners in pixels of the screen, with y upwards

    static std::vector<WordsOnScreen> All();
};

}  // namespace game
