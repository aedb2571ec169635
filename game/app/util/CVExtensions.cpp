/*
 * Works on object trees, angles, pictures and colours; the functions share no state. The tree
 * functions take the children or components of an object and change them in place. ResizeTexture
 * goes the other way round from what one might expect: it visits each pixel of the new picture,
 * finds the matching point in the source and lets ToneAt, Blend or Mean fetch the colour there.
 * Those three count rows from the bottom, so rows are flipped once on reading and once more on
 * writing.
 */
#include "game/app/util/CVExtensions.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/math/Rounding.h"
#include "engine/physics/Collider.h"

namespace game {

using namespace engine;

void CVExtensions::ClearChildren(SceneObject& object) {
    // A copy, so that the loop doesn't depend on what Destroy does to the object's own list. The
    // last child goes first.
    const std::vector<SceneObject*> children = object.Children();
    std::for_each(children.rbegin(), children.rend(), [](SceneObject* child) { child->Destroy(); });
}

void CVExtensions::SortChildrenAlphabetically(SceneObject& object) {
    const auto lower = [](char letter) { return std::tolower(static_cast<unsigned char>(letter)); };
    std::vector<SceneObject*> children = object.Children();
    // Stable, so names that differ only in case, such as "Lamp" and "lamp", keep their present
    // order.
    std::ranges::stable_sort(children, [&](const SceneObject* a, const SceneObject* b) {
        return std::ranges::lexicographical_compare(a->name, b->name, {}, lower, lower);
    });
    // Each child goes behind all others in turn, which leaves the whole row in sorted order.
    for (SceneObject* child : children) child->SetAsLastSibling();
}

void CVExtensions::SetLayer(SceneObject& object, Layer layer, bool includeChildren) {
    for (const auto& component : object.Components())
        if (auto* collider = dynamic_cast<Collider*>(component.get())) collider->SetLayer(layer);
    // The object's own colliders are done by now, whatever the flag says. The recursion passes
    // true and so reaches every depth.
    if (!includeChildren) return;
    for (SceneObject* child : object.Children()) SetLayer(*child, layer, true);
}

void CVExtensions::IgnoringRaycast(Collider& collider, const std::function<void()>& action) {
    // The layer comes back even when the action fails.
    struct Hidden {
        // The old layer is read in the initialiser list, before the body replaces it.
        explicit Hidden(Collider& collider) : collider(collider), before(collider.GetLayer()) {
            collider.SetLayer(Layer::IgnoreRaycast);
        }
        ~Hidden() { collider.SetLayer(before); }
        Collider& collider;
        Layer before;
    };
    // Needs a name: an unnamed temporary would be gone, and the layer back, before the action
    // runs.
    const Hidden hidden(collider);
    action();
}

float CVExtensions::ClampAngle(float currentValue, float minAngle, float maxAngle, float clampAroundAngle) {
    // Brings the angle to -180 up to 180 as seen from clampAroundAngle, so that 350 and -10 are
    // treated alike. With bounds of -30 and 30 around 0, 300 becomes 120 here, then -60, is
    // clamped to -30 and returned as 330. minAngle must not exceed maxAngle, as std::clamp
    // demands.
    float turned = std::fmod(currentValue - (clampAroundAngle + 180), 360.f);
    if (turned < 0) turned += 360;
    return std::clamp(turned - 180, minAngle, maxAngle) + 360 + clampAroundAngle;
}

namespace {

// A pixel while it is mixed with others. Rows are counted from the bottom here.
using Tone = Vector4;

// Coordinates outside the picture give the nearest edge pixel, which the callers rely on when they
// round up past the last column or row. In a picture 4 high, y = 0 reads row 3.
Tone ToneAt(const Bitmap& bitmap, int x, int y) {
    const int row = bitmap.height - 1 - std::clamp(y, 0, bitmap.height - 1);
    const uint8_t* pixel = bitmap.At(std::clamp(x, 0, bitmap.width - 1), row);
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

Tone Blend(const Bitmap& bitmap, Vector2 at) {
    const int left = FloorToInt(at.x), bottom = FloorToInt(at.y), right = CeilToInt(at.x), top = CeilToInt(at.y);
    // The share of the right and top neighbours: at x = 2.25 columns 2 and 3 mix at 75 to 25. At a
    // whole number both neighbours are the same pixel.
    const Vector2 part = at - glm::floor(at);
    return glm::mix(glm::mix(ToneAt(bitmap, left, bottom), ToneAt(bitmap, right, bottom), part.x),
                    glm::mix(ToneAt(bitmap, left, top), ToneAt(bitmap, right, top), part.x), part.y);
}

// The mean of the pixels around a point.
Tone Mean(const Bitmap& bitmap, Vector2 at, Vector2 reach) {
    // Right and top are exclusive, and pixels that are only partly covered count in full. At x = 4
    // with a reach of 1, columns 3 and 4 are taken; at x = 0 only column 0 is left.
    const int left = std::max(FloorToInt(at.x - reach.x), 0), right = std::min(CeilToInt(at.x + reach.x), bitmap.width);
    const int bottom = std::max(FloorToInt(at.y - reach.y), 0),
              top = std::min(CeilToInt(at.y + reach.y), bitmap.height);
    // Photos have millions of pixels.
    int red = 0, green = 0, blue = 0, opacity = 0;
    for (int y = bottom; y < top; ++y) {
        const uint8_t* pixel = bitmap.At(left, bitmap.height - 1 - y);
        for (int x = left; x < right; ++x, pixel += 4)
            red += pixel[0], green += pixel[1], blue += pixel[2], opacity += pixel[3];
    }
    return Tone(red, green, blue, opacity) / static_cast<float>((right - left) * (top - bottom));
}

}  // namespace

Bitmap CVExtensions::ResizeTexture(const Bitmap& source, ImageFilterMode filterMode, float scale) {
    const Vector2 size(source.width, source.height);
    // At least one pixel each way, so a tiny scale still gives a picture and the step below never
    // divides by zero.
    Bitmap resized(std::max(1, RoundToInt(size.x * scale)), std::max(1, RoundToInt(size.y * scale)));
    // Taken from the rounded size, not from the scale: 10 pixels at 0.33 become 3, with a step of
    // 3.33, so the new picture spans the whole source.
    const Vector2 step = size / Vector2(resized.width, resized.height);
    for (int y = 0; y < resized.height; ++y) {
        for (int x = 0; x < resized.width; ++x) {
            const Vector2 at = Vector2(x, y) * step;
            const Tone tone = filterMode == ImageFilterMode::Average ? Mean(source, at, step / 2.f)
                              : filterMode == ImageFilterMode::Biliner
                                  ? Blend(source, at)
                                  : ToneAt(source, RoundToInt(at.x), RoundToInt(at.y));
            uint8_t* pixel = resized.At(x, resized.height - 1 - y);
            for (int channel = 0; channel < 4; ++channel)
                pixel[channel] = static_cast<uint8_t>(std::lround(tone[channel]));
        }
    }
    return resized;
}

std::string CVExtensions::ColorToHTML(const Color& colour) {
    // Clamping keeps each channel within two hex digits. Alpha is left out of the text.
    const auto toByte = [](float part) { return ToInt(std::clamp(part, 0.f, 1.f) * 255); };
    return Format("#{0:X2}{1:X2}{2:X2}", toByte(colour.r), toByte(colour.g), toByte(colour.b));
}

}  // namespace game
