#pragma once
// Pictures of single figures, such as a shop shows of what it sells, or of some that belong together.

#include "engine/draw/stage/Figure.h"
#include "engine/paint/Bitmap.h"
#include "engine/paint/Photo.h"

namespace engine {

struct Theatre;

// The part of the world that a portrait shows, for figures that must not all be equally large.
struct PortraitFrame {
    Vector3 middle{};
    float width = 1;  // and height, in metres
    BOOST_DESCRIBE_CLASS(PortraitFrame, (), (middle, width), (), ())
};

// From where a portrait is taken, and how large it is.
struct PortraitView {
    int pixels = 256;             // to each side
    float above = 25, left = 30;  // where the camera stands, in degrees
    float filled = 0.96f;         // how much of the width or height the figure fills, unless there is a frame
    std::optional<PortraitFrame> frame = {};
    // No wider and no higher than the figure, which then fills more of a place that isn't square.
    bool snug = false;
    BOOST_DESCRIBE_CLASS(PortraitView, (), (pixels, above, left, filled, frame, snug), (), ())
};

// The figure fills the picture, or stands in the frame; all around it is transparent. It needs not stand on any stage.
Bitmap TakePortrait(Theatre& theatre, const Figure& figure, const PortraitView& view = {});
// The same for a cat and its hat, which stands where the cat's head bears it.
Bitmap TakePortrait(Theatre& theatre, const std::vector<Figure>& together, const PortraitView& view = {});

// A photo of the theme, with its rim and a shadow of that colour. The theatre's album keeps it.
Bitmap TakePhoto(Theatre& theatre, const Photo& photo, int pixels, const Color& shadow);

}  // namespace engine
