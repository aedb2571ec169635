#include "engine/staging/Theatre.h"

#include <array>

#include "engine/staging/LivePicture.h"
#include "engine/staging/ModelView.h"

namespace engine {

namespace {

constexpr int smoothness = 3;  // pixels drawn for each one, to each side

// One pixel from the mean of as many as were drawn for it.
Bitmap Smooth(const Bitmap& drawn) {
    Bitmap smooth(drawn.width / smoothness, drawn.height / smoothness);
    for (int y = 0; y < smooth.height; ++y)
        for (int x = 0; x < smooth.width; ++x) {
            std::array<int, 4> sum{};
            for (int row = 0; row < smoothness; ++row) {
                const uint8_t* pixel = drawn.At(x * smoothness, y * smoothness + row);
                for (int i = 0; i < 4 * smoothness; ++i) sum[static_cast<size_t>(i % 4)] += pixel[i];
            }
            for (size_t part = 0; part < 4; ++part)
                smooth.At(x, y)[part] = static_cast<uint8_t>(sum[part] / (smoothness * smoothness));
        }
    return smooth;
}

}  // namespace

Bitmap Theatre::TakePicture(const Stage& of, const View& view, int width, int height) {
    const TextureTarget target(width * smoothness, height * smoothness);
    renderer.Draw(of, view, target, Renderer::Edges::rough);  // they are made smooth below
    return Smooth(target.ReadPixels());
}

void Theatre::Draw(const Target& target, bool hidden) {
    const std::vector<LivePicture*>& pictures = LivePicture::All();
    hidden |= std::ranges::any_of(pictures, &LivePicture::fillsScreen);
    const Camera* main = hidden ? nullptr : Camera::Main();
    if (!main && pictures.empty()) return;
    ModelView::PlaceAll();
    for (LivePicture* picture : pictures)
        if (const Camera* camera = picture->From()) renderer.Draw(stage, camera->SeenFrom(), picture->Kept());
    if (!main || target.width <= 0 || target.height <= 0) return;  // a window may be shrunk to nothing
    if (!seen || !seen->HasSize(target.width, target.height))
        seen = std::make_unique<KeptPicture>(looks.HouseLight(), target.width, target.height);
    renderer.Draw(stage, main->SeenFrom(), *seen);
    seen->CopyTo(target);
}

}  // namespace engine
