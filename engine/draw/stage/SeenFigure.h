#pragma once
// A figure as it is in one picture: all that decides on how it looks there. It is drawn from this alone, so what is
// equal to what the last picture showed needs not be drawn again.

#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "engine/draw/PixelParts.h"
#include "engine/draw/stage/Bounds.h"
#include "engine/draw/stage/Clothes.h"
#include "engine/draw/stage/Figure.h"
#include "engine/draw/stage/ModelBuffers.h"

namespace engine {

inline bool operator==(const Bounds& a, const Bounds& b) {
    return a.low == b.low && a.high == b.high;
}

// A box around all that hangs on one joint.
struct BodyPart {
    size_t joint = 0;
    std::array<Vector3, 8> corners;

    bool operator==(const BodyPart&) const = default;
};

struct SeenFigure {
    std::shared_ptr<const Model> model;
    std::shared_ptr<const PlacedSurface> surface;  // with its soft shade
    std::shared_ptr<const Clothes> clothes;
    std::vector<Matrix> joints;   // in the world; without joints, only its own place
    float size = 1;               // how many units one of its metres takes
    float ground = 0;             // the height of what it stands on
    std::optional<Vector3> spot;  // the middle of the soft dark spot below it
    float opacity = 1, haze = 0;
    Paleness pale;
    Distance distance = Distance::house;
    bool onScreen = false;  // otherwise only its shadow may be
    bool rests = false;     // has done so for a while, so that what moves is drawn on top of it
    Bounds space;           // roughly; the next are exact
    Bounds body;
    std::vector<BodyPart> parts;
    PixelPart part;  // of the picture that it takes up, without its shadow

    bool operator==(const SeenFigure&) const = default;
};

}  // namespace engine
