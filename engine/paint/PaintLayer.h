#pragma once
// One shape of a drawing: where it lies, what it is, and how it is painted. Designers write drawings as lists of
// layers, the lowest first.

#include <optional>
#include <string>
#include <vector>

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "engine/paint/Path.h"
#include "engine/paint/Photo.h"
#include "engine/paint/Tone.h"

namespace engine {

struct PaintLayer {
    std::string in;     // the states in which it shows, such as "selected typing"; empty: in all
    std::string notIn;  // the states in which it does not

    // Where: distances from the drawing's edges, 0 where none is given. With a width (or height) one side is
    // enough, and with neither side it lies in the middle.
    std::optional<float> left, top, right, bottom, width, height;
    float inset = 0;      // the distance from every edge that is not given
    float turn = 0;       // degrees, clockwise around its middle
    bool mirror = false;  // shows a second time, mirrored at the drawing's middle

    // What: a rounded rectangle, or one of these.
    std::optional<float> radius;  // the drawing's own if not given
    Corners corners = Corners::All;
    std::optional<Vector4> oval;  // its centre and its size
    std::string path;             // see AddPath
    std::string picture;          // one of the theme's pictures
    std::optional<Photo> photo;   // of a model

    // How: filled with one colour, or with one that becomes another on the way down.
    Tone fill, fadeTo;
    std::optional<float> fadeLength;  // the whole height if not given
    Tone line;
    float lineWidth = 0;
    float dash = 0;                  // the length of dashes and of the gaps between them
    std::string shadow;              // one of the theme's shadows, thrown by this shape
    std::string colors;              // for this layer and all within it, over those it is asked for; see Theme::Colors
    bool face = false;               // sinks and darkens when pressed
    std::vector<PaintLayer> inside;  // layers cut to this shape, in the drawing's coordinates

    // The rectangle it fills in a drawing of that size.
    Rect PlaceIn(const Vector2& size) const;

    // Whether it shows in that state.
    bool ShowsIn(std::string_view state) const;
};
BOOST_DESCRIBE_STRUCT(PaintLayer, (),
                      (in, notIn, left, top, right, bottom, width, height, inset, turn, mirror, radius, corners, oval,
                       path, picture, photo, fill, fadeTo, fadeLength, line, lineWidth, dash, shadow, colors, face,
                       inside))

}  // namespace engine
