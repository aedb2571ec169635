/*
 * Turns each widget's box into a matrix and a clip on the target, then adds pictures to the list
 * with them. Begin has to come first for each widget: it sets the surroundings that Style reads
 * and throws away what Move and ClipTo did for the one before. Those two change the state for
 * later Draw calls alone, so their order matters.
 */
#include "engine/interface/Brush.h"

#include "engine/interface/Clip.h"

namespace engine {

namespace {

// The upright rectangle around a box, as the target counts.
Rect RectAround(const FlatMatrix& place, const Rect& part) {
    // Starts inside out, so the first corner sets both ends. All four corners are needed, since a
    // turned box may have its extremes at any of them.
    Vector2 low(std::numeric_limits<float>::max()), high = -low;
    for (const Vector2& corner :
         {Vector2(part.x, part.y), {part.Right(), part.y}, {part.x, part.Bottom()}, {part.Right(), part.Bottom()}}) {
        const Vector2 point = place * Vector3(corner, 1);
        low = glm::min(low, point);
        high = glm::max(high, point);
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace

bool Brush::Begin(Box& box, const Surroundings& newAround, float newScale) {
    const auto onTarget = [&](const Box& any) {
        FlatMatrix matrix = any.ToScreen();
        // The screen counts y upwards, the target downwards: with a height of 720, a point at 700
        // comes to 20.
        for (int i = 0; i < 3; ++i) matrix[i].y = -matrix[i].y;
        matrix[2].y += static_cast<float>(target.height);
        return matrix;
    };
    around = &newAround;
    scale = newScale;
    size = box.Size();
    place = onTarget(box);
    // Sinks along the box's own downward axis, so a turned widget sinks in its own direction.
    place[2] += place[1] * around->sink;
    clip = {0, 0, static_cast<float>(target.width), static_cast<float>(target.height)};
    clipped = around->clip;
    for (const Clip* at = around->clip; at; at = at->Outer()) {
        const Vector2 window = at->OwnBox().Size();
        // A turned clip counts as the upright rectangle around it, so its corners let a little
        // more through.
        clip = Overlap(clip, RectAround(onTarget(at->OwnBox()), {0, 0, window.x, window.y}));
    }

    // Shadows and ears reach beyond the box.
    const float beyond = 64 * scale;
    const Rect own = RectAround(place, {0, 0, size.x, size.y});
    return around->opacity > 0 &&
           !Overlap(clip, {own.x - beyond, own.y - beyond, own.width + 2 * beyond, own.height + 2 * beyond}).Empty();
}

void Brush::Draw(const Painted& painted, Vector2 corner, const Color& tint) {
    const auto isNear = [](float a, float b) { return std::abs(a - b) < 0.001f; };
    const bool upright =
        isNear(place[0].x, scale) && isNear(place[1].y, scale) && isNear(place[0].y, 0) && isNear(place[1].x, 0);
    PictureList::Style style = Style(tint);
    // The painting's corner and size are in pixels, the matrix expects units: hence the division
    // by scale.
    if (!upright) {
        style.place = place;
        const Vector2 start = corner + painted.corner / scale, extent = painted.size / scale;
        return pictures.Add(painted.picture, {start.x, start.y, extent.x, extent.y}, style);
    }
    // Pixel on pixel it stays sharp.
    const Vector2 start = glm::round(place[2] + corner * scale) + painted.corner;
    pictures.Add(painted.picture, {start.x, start.y, painted.size.x, painted.size.y}, style);
}

void Brush::Draw(const Picture& picture, const Rect& where, const Color& tint) {
    PictureList::Style style = Style(tint);
    style.place = place;
    pictures.Add(picture, where, style);
}

void Brush::Move(Vector2 way, float degrees, float growth, Vector2 about) {
    const float angle = glm::radians(degrees), along = growth * std::cos(angle), across = growth * std::sin(angle);
    const Vector2 right(along, -across), down(across, along);
    // Chosen so that the point "about" lands on about + way, whatever the turn and growth.
    const Vector2 corner = about + way - right * about.x - down * about.y;
    place = place * glm::mat3(Vector3(right, 0), Vector3(down, 0), Vector3(corner, 1));
}

void Brush::ClipTo(const Rect& part) {
    // Uses the matrix as it is now: a Move before this call moves the clipped part too, a later
    // one does not.
    clip = Overlap(clip, RectAround(place, part));
    clipped = true;
}

PictureList::Style Brush::Style(const Color& tint) const {
    const float light = 1 - around->darker;
    PictureList::Style style{.tint = {tint.r * light, tint.g * light, tint.b * light, tint.a},
                             .opacity = around->opacity};
    if (clipped) style.clip = clip;
    return style;
}

}  // namespace engine
