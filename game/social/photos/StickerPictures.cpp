// Makes the pictures of stickers: each with a white rim all around, large enough to be grown on a photo.

#include "engine/Engine.h"
#include "engine/paint/Painter.h"
#include "engine/paint/Rim.h"
#include "engine/paint/TextLayout.h"
#include "engine/staging/Theatre.h"
#include "game/social/photos/StickerItem.h"
#include "game/ui/pictures/PictureFolders.h"

namespace game {

using namespace engine;

namespace {

constexpr int stickerPixels = 512;
constexpr float filledPart = 0.82f;  // the rest is for the rim and its shadow

// Puts a painting into the middle of a sticker.
Bitmap InTheMiddle(const Bitmap& painting) {
    PaintSurface canvas(stickerPixels, stickerPixels);
    const PaintSurface painted(painting);
    cairo_set_source_surface(canvas, painted.Surface(), (stickerPixels - painting.width) / 2.,
                             (stickerPixels - painting.height) / 2.);
    cairo_paint(canvas);
    return canvas.Finish();
}

Bitmap StickerOf(const Photo& photo) {
    Theatre& theatre = *Engine::Current().theatre;
    Figure figure;
    figure.model = theatre.looks.FindModel(photo.model, photo.coat);
    if (!photo.pose.empty()) figure.joints = figure.model->Joints()->Place(theatre.looks.FindPose(photo.pose));
    return TakePortrait(theatre, figure,
                        {.pixels = stickerPixels, .above = photo.above, .left = photo.left, .filled = filledPart});
}

Bitmap StickerOf(const std::string& drawing) {
    const Vector2 size(stickerPixels * filledPart);
    return InTheMiddle(PaintPicture(Engine::Current().interface.Look(), drawing, size, "", 1));
}

// White letters with an outline in the deep colour of a palette, as wide as the sticker.
Bitmap StickerOfWord(const std::string& word, const std::string& colors) {
    const Theme& theme = Engine::Current().interface.Look();
    const TextStyle& style = theme.Text("Sticker");
    const TextLayout text(theme, style, RichText::Plain(word));
    const Vector2 size = text.Size() + style.outlineWidth * 2;
    return InTheMiddle(
        text.Paint(theme.Colors(colors), stickerPixels * filledPart / std::max(size.x, size.y * 2)).bitmap);
}

Bitmap WithStickerRim(const Bitmap& picture) {
    return WithRim(picture, Engine::Current().interface.Look().Colors().Get(Tone("ink")), 0.045f);
}

std::optional<Bitmap> TakeSticker(const std::string& id) {
    const auto sticker = std::ranges::find(StickerItem::All(), id, &StickerItem::stickerId);
    if (sticker == StickerItem::All().end()) return std::nullopt;
    return WithStickerRim(sticker->photo ? StickerOf(*sticker->photo) : StickerOf(sticker->picture));
}

// "sky Purr!"
std::optional<Bitmap> TakeWord(const std::string& name) {
    const size_t space = name.find(' ');
    return WithStickerRim(StickerOfWord(name.substr(space + 1), name.substr(0, space)));
}

[[maybe_unused]] const bool stickersKnown = PictureFolders::AddPhotographer("Stickers/", TakeSticker) &&
                                            PictureFolders::AddPhotographer("Stickers/Words/", TakeWord);

}  // namespace

}  // namespace game
