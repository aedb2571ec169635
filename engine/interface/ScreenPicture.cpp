/*
 * Keeps the finished screen in a canvas and draws again only the rectangles that changed. Show
 * gathers the changes of the house and of the picture list, redraws those parts in the canvas and
 * copies all of it to the screen. ShowAgain redraws everything from the same kept list.
 */
#include "engine/interface/ScreenPicture.h"

#include <utility>

namespace engine {

namespace {

void Blacken(const Target& target, const std::vector<PixelPart>& parts) {
    target.Bind();
    glClearColor(0, 0, 0, 1);
    glEnable(GL_SCISSOR_TEST);
    for (const auto& [left, top, right, bottom] : parts) {
        glScissor(left, top, right - left, bottom - top);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    glDisable(GL_SCISSOR_TEST);
}

}  // namespace

void ScreenPicture::Show(PictureList& pictures, KeptPicture* house, const Target& screen) {
    if (screen.width <= 0 || screen.height <= 0) return;  // a window may be shrunk to nothing
    PixelParts changed = ChangesBehind(house, screen);
    pictures.AddChangesSince(shown, changed);
    // Must come after the comparison with the old list and before DrawParts, which draws what is
    // in shown. The caller gets the former list back in exchange.
    std::swap(shown, pictures);
    DrawParts(changed.Rectangles());
    Target(*canvas).CopyTo(screen);
}

void ScreenPicture::ShowAgain(const Target& screen) {
    DrawParts({{0, 0, screen.width, screen.height}});
    Target(*canvas).CopyTo(screen);
}

// Draws into a target of its own that starts transparent, so neither the canvas nor the kept list
// changes.
Picture ScreenPicture::Alone(const PictureList& pictures, const Target& screen) {
    const TextureTarget alone(screen.width, screen.height, TextureTarget::Kind::keptFlat);
    Target(alone).Bind();
    glClearColor(0, 0, 0, 0);
    glClear(GL_COLOR_BUFFER_BIT);
    batch.Draw(pictures, alone, {{0, 0, screen.width, screen.height}});
    return alone.Shown();
}

void ScreenPicture::DrawParts(const std::vector<PixelPart>& parts) {
    if (parts.empty()) return;
    // The background is restored first; otherwise translucent pictures would be laid over their
    // own older copies.
    shownHouse ? Target(shownHouse->Canvas()).CopyTo(*canvas, parts) : Blacken(*canvas, parts);
    batch.Draw(shown, *canvas, parts);
}

PixelParts ScreenPicture::ChangesBehind(KeptPicture* house, const Target& screen) {
    PixelParts changed = house ? house->TakeChanges() : PixelParts(screen.width, screen.height);
    const bool isNew = !canvas || Target(*canvas).width != screen.width || Target(*canvas).height != screen.height;
    if (isNew) canvas.emplace(screen.width, screen.height, TextureTarget::Kind::keptFlat);
    // Stands in a line of its own because the exchange has to happen even when the canvas is new;
    // within the condition below it could be skipped.
    const bool isOtherHouse = std::exchange(shownHouse, house) != house;
    if (isNew || isOtherHouse) changed.AddAll();
    return changed;
}

}  // namespace engine
