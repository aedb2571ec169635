#pragma once
// Takes pictures of what a camera sees, without the background.

#include <filesystem>

#include "engine/math/Color.h"
#include "engine/math/Rect.h"
#include "engine/paint/Bitmap.h"
#include "engine/staging/Camera.h"

namespace game {

class CVTransparentScreenShot {
public:
    // A part of the screen, in its pixels; the main camera when none is given. Only with a display.
    static engine::Bitmap Capture(const engine::Rect& part, const engine::Camera* camera = nullptr);
    // The whole screen.
    static engine::Bitmap CaptureScreenshot(const engine::Camera* camera = nullptr);
    // The same as a PNG file. Throws std::runtime_error when it can't be written.
    static void CaptureScreenshot(const std::filesystem::path& file);

    // --- What a colour is by itself, when it was seen in front of black and of white

    static float GetAlpha(float onBlack, float onWhite) { return onBlack + 1 - onWhite; }
    static engine::Color GetColor(const engine::Color& onBlack, const engine::Color& onWhite);
};

}  // namespace game
