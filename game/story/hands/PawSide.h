#pragma once
// From which corner a paw comes to what it points at, and how it lies there.

#include <string>

#include "engine/math/Vector.h"
#include "game/story/hands/HandSpot.h"

namespace engine {
class SceneObject;
}

namespace game {

struct WordsOnScreen;

struct PawSide {
    static constexpr float pawSize = 250;  // of its picture
    static constexpr float before = 15;    // how far its toes lie from the target

    engine::Vector2 corner{1, 1};  // 1 for a paw that comes from the right, or from above
    float lean = 0;                // degrees that its arm is turned towards the level

    // Where it hides the fewest words, and else rather from above, since there are often some below. `spot` is that of
    // the target, on a canvas with so many pixels for each unit; a `tap` may be on any part of it.
    static PawSide Best(const engine::SceneObject* target, const HandSpot& spot, bool tap, float scale);

    // Which part of the spot is tapped.
    HandSpot TappedPart(HandSpot spot) const;
    // As it sees a way that is written for a paw from the upper right, which leans.
    engine::Vector2 Turn(engine::Vector2 way) const;
    // From the toes along the arm, of length 1.
    engine::Vector2 Arm() const;
    // From the middle of its picture to the toes.
    engine::Vector2 Toes() const;
    // How far its picture is turned.
    float Degrees() const { return -lean * corner.x * corner.y; }
    // As its picture is called, such as "TopRight".
    std::string Name() const;

private:
    // The part of the words on which it would lie, in square units.
    float HiddenWords(const std::vector<WordsOnScreen>& words, const engine::SceneObject* target, const HandSpot& spot,
                      float scale) const;
};

}  // namespace game
