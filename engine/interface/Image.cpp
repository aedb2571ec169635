/*
 * Draws a sprite in one of two ways. Painted pictures, and pixels whose colors ask for shapes, go
 * through PaintedWidget and Paint; other pixels are drawn directly with the tint. PlaceIn decides
 * for both ways where pixels lie in the box, and AlphaAt uses it too, so that touches match what
 * is seen.
 */
#include "engine/interface/Image.h"

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "engine/paint/Painter.h"

namespace engine {

REGISTER_COMPONENT(Image)

namespace {

// The same, remembered, since each frame asks.
bool MakesShapes(const Theme& theme, const std::string& colors) {
    // Kept under the name of the colors alone, which takes for granted that the theme stays the
    // same.
    static PerRun<std::unordered_map<std::string, bool>> known;
    const auto [answer, isNew] = known->try_emplace(colors);
    // Qualified, since the plain name would find this function first.
    if (isNew) answer->second = engine::MakesShapes(theme.Colors(colors));
    return answer->second;
}

// The shape of a picture made of pixels, which fills a place of the whole.
Bitmap PaintShape(const Bitmap& pixels, Vector2 size, const Rect& place, const Color& color, float scale) {
    // Rounded up so that no edge is cut off, and at least one pixel for an empty size.
    const glm::ivec2 whole(glm::max(glm::ceil(size * scale), 1.f));
    PaintSurface canvas(whole.x, whole.y, scale);
    const PaintSurface picture(pixels);
    cairo_translate(canvas, place.x, place.y);
    cairo_scale(canvas, place.width / static_cast<float>(pixels.width),
                place.height / static_cast<float>(pixels.height));
    SetColor(canvas, color);
    // After the scaling one unit is one pixel of the picture, so it fills the place exactly. A
    // mask takes only its alpha: the pixels' own colors are lost.
    cairo_mask_surface(canvas, picture.Surface(), 0, 0);
    return canvas.Finish();
}

}  // namespace

void Image::Show(std::shared_ptr<const Sprite> sprite) {
    if (picture == sprite) return;
    picture = std::move(sprite);
    LookChanged();
}

Painting Image::Paint(const Theme& theme, const Wish& wish) const {
    if (picture->IsPainted()) return {PaintPicture(theme, picture->Name(), wish.size, wish.colors, wish.scale), {0, 0}};
    // PlaceIn takes the margins off again, so they are added first; then its corner is moved to
    // count from the painting rather than the box.
    Rect place = PlaceIn(wish.size + margins.Size());
    place.x -= margins.left;
    place.y -= margins.top;
    const Color color = theme.Colors(wish.colors).Get(Tone("shape"));
    return {PaintShape(*picture->Pixels(), wish.size, place, color, wish.scale), {0, 0}};
}

void Image::Draw(Brush& brush) {
    if (!picture || amount <= 0) return;
    const Vector2 box = brush.Size();
    // Comes before the clip below, so that the part seen moves along with the picture.
    if (shift != Vector2(0) || turn != 0 || scale != 1) {
        const Vector2 middle = Vector2(margins.left, margins.top) + (box - margins.Size()) / 2.f;
        brush.Move({shift.x, -shift.y}, turn, scale, middle);
    }
    if (amount < 1) {
        const float part = amount;
        // For a box of 100 by 40, an amount of 0.25 shows the left 25, or upwards the lowest 10,
        // from y = 30 on.
        brush.ClipTo(upwards ? Rect{0, box.y * (1 - part), box.x, box.y * part} : Rect{0, 0, box.x * part, box.y});
    }
    const bool painted =
        picture->IsPainted() || (picture->Pixels() && MakesShapes(brush.theme, ColorsOn(brush.Around().colors)));
    if (painted) return PaintedWidget::Draw(brush);
    brush.Draw(picture->Shown(), PlaceIn(box), tint);
}

Rect Image::PlaceIn(Vector2 box) const {
    const Vector2 room = box - margins.Size();
    if (!keepShape) return {margins.left, margins.top, room.x, room.y};
    const Bitmap* pixels = picture->Pixels();
    const Vector2 size =
        pixels ? Vector2(pixels->width, pixels->height) : Vector2(picture->Shown().Width(), picture->Shown().Height());
    // The tighter side decides: 200 by 100 in a room of 100 by 100 becomes 100 by 50, at y = 25,
    // or 50 if standing.
    const Vector2 shown = size * std::min(room.x / size.x, room.y / size.y);
    const Vector2 corner = Vector2(margins.left, margins.top) + (room - shown) * Vector2(0.5f, standing ? 1 : 0.5f);
    return {corner.x, corner.y, shown.x, shown.y};
}

bool Image::IsHit(Vector2 point) {
    // The alpha comes last, as finding it may mean painting the whole picture.
    return PaintedWidget::IsHit(point) && (touchedAbove <= 0 || AlphaAt(point) >= touchedAbove);
}

float Image::AlphaAt(Vector2 point) const {
    if (!picture) return 0;
    const Vector2 box = OwnBox().Size();
    const Vector2 room = box - margins.Size();
    Rect place{margins.left, margins.top, room.x, room.y};
    Bitmap painted;
    const Bitmap* pixels = &painted;
    if (picture->IsPainted()) {
        painted = PaintPicture(Engine::Current().interface.Look(), picture->Name(), room, colors, 1);
    } else {
        pixels = picture->Pixels();
        place = PlaceIn(box);
    }
    // Without pixels to look at, the whole box counts as opaque.
    if (!pixels) return 1;
    const Vector2 part = (point - Vector2(place.x, place.y)) / Vector2(place.width, place.height);
    // Floor, not a plain cast: -0.3 has to become -1, which is outside, and not 0.
    const glm::ivec2 at(glm::floor(part * Vector2(pixels->width, pixels->height)));
    const bool inside = at.x >= 0 && at.y >= 0 && at.x < pixels->width && at.y < pixels->height;
    return inside ? static_cast<float>(pixels->At(at.x, at.y)[3]) / 255 : 0;
}

}  // namespace engine
