#pragma once
// A tap that a second one may repeat, as in a double click.

#include "engine/math/Vector.h"

namespace game {

class NotedTap {
public:
    void Note(const engine::Vector2& finger);
    // Whether a tap now is the second of two quick ones, in the same place.
    bool IsRepeatedBy(const engine::Vector2& finger) const;

private:
    engine::Vector2 place{0, 0};
    double time = -1;  // none yet
};

}  // namespace game
