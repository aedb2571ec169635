/*
 * Makes the pictures of light from one number, the distance to the edge of a HandSpot. Dark, Halo
 * and Ripple each give PaintAround a rule that turns a distance into a colour, built from
 * StrengthAt, Ring and Over. PaintAround puts the rule into a table and gives the sprite a
 * function that fills its bitmap from there.
 */
#include "game/story/hands/Glow.h"

#include <algorithm>
#include <array>
#include <functional>
#include <vector>

#include "engine/math/Color.h"

namespace game::Glow {

using namespace engine;

namespace {

const Color darkness = *Color::FromHex("#2E1E40"), warmth = *Color::FromHex("#FFEFB8"),
            ivory = *Color::FromHex("#FFF6D2");

struct Step {
    float distance, strength;
};

// The strength at a distance, on straight lines between the steps.
template <size_t count>
float StrengthAt(const Step (&steps)[count], float distance) {
    if (distance <= steps[0].distance) return steps[0].strength;
    // The steps must rise in distance. With those of Dark, 155 lies halfway between 125 and 185
    // and gives 0.11 + 0.21 / 2 = 0.215. Beyond either end the value of the last step there holds.
    for (size_t i = 1; i < count; ++i)
        if (distance < steps[i].distance) {
            const Step &from = steps[i - 1], &to = steps[i];
            return glm::mix(from.strength, to.strength, (distance - from.distance) / (to.distance - from.distance));
        }
    return steps[count - 1].strength;
}

// A line round the thing, so far away and so wide.
float Ring(float distance, float away, float width, float strength) {
    // Each side softens over one unit. A ring 16 away and 6 wide is full from 13.5 to 18.5 and
    // gone at 12.5 and 19.5.
    return strength * std::clamp(width / 2 + 0.5f - std::abs(distance - away), 0.f, 1.f);
}

Color Over(const Color& above, const Color& below) {
    const float strength = above.a + below.a * (1 - above.a);
    // Two clear colours would otherwise divide by zero below.
    if (strength <= 0) return {0, 0, 0, 0};
    const float part = above.a / strength;
    return {glm::mix(below.r, above.r, part), glm::mix(below.g, above.g, part), glm::mix(below.b, above.b, part),
            strength};
}

std::array<uint8_t, 4> PixelOf(const Color& color) {
    std::array<uint8_t, 4> pixel{};
    // The bitmap takes colours already multiplied by their alpha, while the rules and Over work
    // with plain ones. Adding 0.5 rounds: white at half strength becomes 128 in all four bytes.
    const float parts[] = {color.r * color.a, color.g * color.a, color.b * color.a, color.a};
    std::ranges::transform(parts, pixel.begin(), [](float part) { return static_cast<uint8_t>(part * 255 + 0.5f); });
    return pixel;
}

// One pixel for so many units. The colour follows from the distance to the thing's edge, so each is mixed only once.
Painted PaintAround(const HandSpot& spot, Vector2 half, float unitsPerPixel,
                    const std::function<Color(float distance)>& color) {
    // Rounded up to whole pixels, and the size returned follows from them, so a pixel keeps its
    // exact scale: 201 units at 2 per pixel make 101 pixels and a size of 202.
    const glm::ivec2 pixels(glm::ceil(half * 2.f / unitsPerPixel));
    // Captures copies, the rule among them, since the sprite may paint after the arguments of this
    // call are gone.
    const auto paint = [=] {
        constexpr float stepsPerUnit = 8;
        const Vector2 middle = Vector2(pixels) / 2.f;
        // The middle is the deepest point and a corner of the picture the farthest, so the table
        // covers every pixel. Its entries lie an eighth of a unit apart, and the extra one leaves
        // room for rounding up.
        const float nearest = spot.DistanceTo({0, 0}), farthest = spot.DistanceTo(middle * unitsPerPixel);
        std::vector<std::array<uint8_t, 4>> colors;
        for (float step = 0; step <= (farthest - nearest) * stepsPerUnit + 1; ++step)
            colors.push_back(PixelOf(color(nearest + step / stepsPerUnit)));

        Bitmap bitmap(pixels.x, pixels.y);
        for (int y = 0; y < pixels.y; ++y)
            for (int x = 0; x < pixels.x; ++x) {
                // Measured at the middle of the pixel. DistanceTo treats both sides alike, so it
                // doesn't matter whether rows run up or down.
                const Vector2 point = (Vector2(x, y) + 0.5f - middle) * unitsPerPixel;
                const float step = (spot.DistanceTo(point) - nearest) * stepsPerUnit;
                std::ranges::copy(colors[static_cast<size_t>(step + 0.5f)], bitmap.At(x, y));
            }
        return bitmap;
    };
    return {std::make_shared<const Sprite>("light", paint), Vector2(pixels) * unitsPerPixel};
}

}  // namespace

Painted Dark(const HandSpot& spot) {
    // From one end of a long screen to the other, wherever the thing lies.
    constexpr Vector2 reach(1800, 1000);
    constexpr Step steps[] = {{85, 0}, {125, 0.11f}, {185, 0.32f}, {290, 0.49f}};
    // So soft a picture can be coarse: at 16 units per pixel, 3600 by 2000 units take only 225 by
    // 125 pixels.
    return PaintAround(spot, reach + spot.half, 16,
                       [=](float distance) { return darkness.WithAlpha(StrengthAt(steps, distance)); });
}

Painted Halo(const HandSpot& spot, bool liesAbove, bool amongWords) {
    constexpr float reach = 180, underEdge = 24;  // what lies further in, such as a name, isn't drowned
    constexpr Step warm[] = {{0, 0.2f}, {60, 0.17f}, {reach, 0}};
    constexpr Step bright[] = {{0, 0.95f}, {15, 0.8f}, {37, 0.3f}, {57, 0}};
    // A thing in the house stands on a floor that should still be seen.
    const float strength = spot.inWorld || amongWords ? 0.3f : 1;
    const float innerRing = amongWords ? 5 : 16, outerRing = amongWords ? 0 : 0.5f;
    const float unitsPerPixel = spot.half.x + spot.half.y > 500 ? 2 : 1;
    return PaintAround(spot, spot.half + reach, unitsPerPixel, [=](float distance) {
        // Under a thing that lies above, the light fades out inwards: full at the edge, half at 12
        // units inside, none at 24. Otherwise it stops at the edge, softened over one unit.
        const float outside = std::clamp(liesAbove ? 1 + distance / underEdge : distance + 0.5f, 0.f, 1.f);
        const Color light = Over(ivory.WithAlpha(strength * StrengthAt(bright, distance)),
                                 warmth.WithAlpha(StrengthAt(warm, distance)));
        const float lines = std::max(Ring(distance, innerRing, 6, 0.95f), Ring(distance, 36, 3.5f, outerRing));
        const Color all = Over(ivory.WithAlpha(lines), light);
        return all.WithAlpha(all.a * outside);
    });
}

Painted Ripple(const HandSpot& spot) {
    constexpr float away = 16, width = 6;
    return PaintAround(spot, spot.half + away + width, 1,
                       [=](float distance) { return ivory.WithAlpha(Ring(distance, away, width, 1)); });
}

}  // namespace game::Glow
