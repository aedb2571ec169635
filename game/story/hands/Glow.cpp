#include "game/story/hands/Glow.h"

#include <functional>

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
    for (size_t i = 1; i < count; ++i)
        if (distance < steps[i].distance) {
            const Step &from = steps[i - 1], &to = steps[i];
            return glm::mix(from.strength, to.strength, (distance - from.distance) / (to.distance - from.distance));
        }
    return steps[count - 1].strength;
}

// A line round the thing, so far away and so wide.
float Ring(float distance, float away, float width, float strength) {
    return strength * std::clamp(width / 2 + 0.5f - std::abs(distance - away), 0.f, 1.f);
}

Color Over(const Color& above, const Color& below) {
    const float strength = above.a + below.a * (1 - above.a);
    if (strength <= 0) return {0, 0, 0, 0};
    const float part = above.a / strength;
    return {glm::mix(below.r, above.r, part), glm::mix(below.g, above.g, part), glm::mix(below.b, above.b, part),
            strength};
}

// One pixel for so many units. The colour follows from the distance to the thing's edge.
Painted PaintAround(const HandSpot& spot, Vector2 half, float unitsPerPixel,
                    const std::function<Color(float distance)>& color) {
    const glm::ivec2 pixels(glm::ceil(half * 2.f / unitsPerPixel));
    Bitmap bitmap(pixels.x, pixels.y);
    const Vector2 middle = Vector2(pixels) / 2.f;
    for (int y = 0; y < pixels.y; ++y)
        for (int x = 0; x < pixels.x; ++x) {
            const Vector2 point = (Vector2(x, y) + 0.5f - middle) * unitsPerPixel;
            const Color here = color(spot.DistanceTo(point));
            uint8_t* pixel = bitmap.At(x, y);
            const float parts[] = {here.r * here.a, here.g * here.a, here.b * here.a, here.a};
            for (int part = 0; part < 4; ++part) pixel[part] = static_cast<uint8_t>(std::lround(parts[part] * 255));
        }
    return {std::make_shared<const Sprite>("light", std::move(bitmap)), Vector2(pixels) * unitsPerPixel};
}

}  // namespace

Painted Dark(const HandSpot& spot) {
    // From one end of a long screen to the other, wherever the thing lies.
    constexpr Vector2 reach(1800, 1000);
    constexpr Step steps[] = {{85, 0}, {125, 0.11f}, {185, 0.32f}, {290, 0.49f}};
    return PaintAround(spot, reach + spot.half, 16,
                       [&](float distance) { return darkness.WithAlpha(StrengthAt(steps, distance)); });
}

Painted Halo(const HandSpot& spot, bool liesAbove, bool amongWords) {
    constexpr float reach = 180, underEdge = 24;  // what lies further in, such as a name, isn't drowned
    constexpr Step warm[] = {{0, 0.2f}, {60, 0.17f}, {reach, 0}};
    constexpr Step bright[] = {{0, 0.95f}, {15, 0.8f}, {37, 0.3f}, {57, 0}};
    // A thing in the house stands on a floor that should still be seen.
    const float strength = spot.inWorld || amongWords ? 0.3f : 1;
    const float outerRing = amongWords ? 0 : 0.5f;
    const float unitsPerPixel = spot.half.x + spot.half.y > 500 ? 2 : 1;
    return PaintAround(spot, spot.half + reach, unitsPerPixel, [&](float distance) {
        const float outside = std::clamp(liesAbove ? 1 + distance / underEdge : distance + 0.5f, 0.f, 1.f);
        const Color light = Over(ivory.WithAlpha(strength * StrengthAt(bright, distance)),
                                 warmth.WithAlpha(StrengthAt(warm, distance)));
        const float lines = std::max(Ring(distance, 16, 6, 0.95f), Ring(distance, 36, 3.5f, outerRing));
        const Color all = Over(ivory.WithAlpha(lines), light);
        return all.WithAlpha(all.a * outside);
    });
}

Painted Ripple(const HandSpot& spot) {
    constexpr float away = 16, width = 6;
    return PaintAround(spot, spot.half + away + width, 1,
                       [&](float distance) { return ivory.WithAlpha(Ring(distance, away, width, 1)); });
}

}  // namespace game::Glow
