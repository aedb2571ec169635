/*
 * Draws the same view twice, before black and before white, and works out from the difference how
 * opaque each pixel is. Whatever is solid looks the same in both pictures, while the empty
 * background changes fully. Capture does the work: it draws both pictures, cuts out the wanted
 * part and passes each pair of pixels through GetColor and Set. The other functions ask it for the
 * whole screen.
 */
#include "game/app/util/CVTransparentScreenShot.h"

#include <stdexcept>

#include "engine/Engine.h"
#include "engine/paint/Png.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/Theatre.h"

namespace game {

using namespace engine;

namespace {

// The stage is the one the game itself shows, so its background is only swapped for this draw and
// then put back.
Bitmap CaptureView(const Camera& camera, const Color& background) {
    Theatre& theatre = *Engine::Current().theatre;
    const Target screen = Engine::Current().display->Screen();
    const TextureTarget view(screen.width, screen.height);
    const Color before = std::exchange(theatre.stage.background, background);
    theatre.renderer.Draw(theatre.stage, camera.SeenFrom(), view);
    theatre.stage.background = before;
    return view.ReadPixels();
}

Color ColorOf(const uint8_t* pixel) {
    return {pixel[0] / 255.f, pixel[1] / 255.f, pixel[2] / 255.f, pixel[3] / 255.f};
}

// Bitmaps hold colours multiplied by their alpha.
void Set(uint8_t* pixel, const Color& color) {
    // GetColor has divided by alpha, so the product is formed again here.
    const float parts[] = {color.r * color.a, color.g * color.a, color.b * color.a, color.a};
    for (int i = 0; i < 4; ++i) pixel[i] = static_cast<uint8_t>(std::lround(std::clamp(parts[i], 0.f, 1.f) * 255));
}

}  // namespace

Color CVTransparentScreenShot::GetColor(const Color& onBlack, const Color& onWhite) {
    // Red alone decides the alpha. Half transparent red gives 0.5 on black and 1 on white: alpha
    // is 0.5 + 1 - 1 = 0.5, and red 0.5 / 0.5 = 1.
    const float alpha = GetAlpha(onBlack.r, onWhite.r);
    // Nothing was drawn here, and dividing by this alpha would give no usable colour.
    if (alpha <= 0) return {0, 0, 0, 0};
    return {onBlack.r / alpha, onBlack.g / alpha, onBlack.b / alpha, alpha};
}

Bitmap CVTransparentScreenShot::Capture(const Rect& part, const Camera* camera) {
    if (!camera) camera = Camera::Main();
    if (!camera || !Engine::Current().display) throw std::runtime_error("There is nothing to take a picture of");
    ModelView::PlaceAll();
    const Bitmap onBlack = CaptureView(*camera, {0, 0, 0, 1}), onWhite = CaptureView(*camera, {1, 1, 1, 1});

    // Keeps the reads below inside both pictures. A part that sticks out over the screen's edge
    // gives a smaller picture than asked for.
    const Rect seen = Overlap(part, {0, 0, static_cast<float>(onBlack.width), static_cast<float>(onBlack.height)});
    const int left = static_cast<int>(seen.x), top = static_cast<int>(seen.y);
    Bitmap picture(static_cast<int>(seen.width), static_cast<int>(seen.height));
    for (int y = 0; y < picture.height; ++y)
        for (int x = 0; x < picture.width; ++x)
            Set(picture.At(x, y),
                GetColor(ColorOf(onBlack.At(left + x, top + y)), ColorOf(onWhite.At(left + x, top + y))));
    return picture;
}

Bitmap CVTransparentScreenShot::CaptureScreenshot(const Camera* camera) {
    const Target screen = Engine::Current().display->Screen();
    return Capture({0, 0, static_cast<float>(screen.width), static_cast<float>(screen.height)}, camera);
}

void CVTransparentScreenShot::CaptureScreenshot(const std::filesystem::path& file) {
    WritePng(CaptureScreenshot(), file);
}

}  // namespace game
