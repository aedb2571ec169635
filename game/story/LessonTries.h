#pragma once
// How often a player has tried to get on in a lesson. Whoever plays beside what leads on has still to try that: what a
// paw points at, a room that shines, or a button of the screen that lies open.

#include <vector>

#include "engine/core/Ref.h"
#include "engine/math/Vector.h"

namespace game {

class RuredButton;

class LessonTries {
public:
    // A finger came down on this point of the screen.
    void Note(const engine::Vector2& finger);
    int Count() const { return count; }

private:
    bool MightLeadOn(const engine::Vector2& finger) const;
    bool HasPressed(const RuredButton& button) const;

    std::vector<engine::Ref<RuredButton>> pressed;
    int count = 0;
    double last = 0;  // in real time
};

}  // namespace game
