#include "engine/draw/model/PatternLook.h"

namespace engine {

Vector3 ToVector(Direction direction) {
    switch (direction) {
        case Direction::right:
            return {1, 0, 0};
        case Direction::left:
            return {-1, 0, 0};
        case Direction::up:
            return {0, 1, 0};
        case Direction::down:
            return {0, -1, 0};
        case Direction::front:
            return {0, 0, 1};
        case Direction::back:
            return {0, 0, -1};
    }
    return {};
}

}  // namespace engine
