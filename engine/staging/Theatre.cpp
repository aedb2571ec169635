/*
 * Draws the stage for the screen and for live pictures, and takes still pictures of other stages.
 * Draw puts the figures in place, serves the live pictures, then draws the main camera's view into
 * `seen`; `covered` and `ready` tell it from frame to frame whether a hidden scene still needs
 * work. TakePicture draws larger than asked, strip by strip, and AddSmooth shrinks each strip into
 * the result.
 */
#include "engine/staging/Theatre.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/Engine.h"
#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/staging/LivePicture.h"
#include "engine/staging/ModelView.h"

namespace engine {

namespace {

constexpr int smoothness = 3;  // pixels drawn for each one, to each side

// One pixel from the mean of as many as were drawn for it.
void AddSmooth(const Bitmap& drawn, Bitmap& picture, int firstRow) {
    // The last strip may reach past the picture: with 100 rows in strips of 18, the sixth starts
    // at row 90 and only 10 rows count.
    const int rows = std::min(drawn.height / smoothness, picture.height - firstRow);
    for (int y = 0; y < rows; ++y)
        for (int x = 0; x < picture.width; ++x) {
            std::array<int, 4> sum{};
            for (int row = 0; row < smoothness; ++row) {
                const uint8_t* pixel = drawn.At(x * smoothness, y * smoothness + row);
                // Three pixels of four bytes each lie side by side, so i % 4 is the colour part.
                // After three rows a sum is at most 9 * 255 = 2295.
                for (int i = 0; i < 4 * smoothness; ++i) sum[static_cast<size_t>(i % 4)] += pixel[i];
            }
            for (size_t part = 0; part < 4; ++part)
                picture.At(x, firstRow + y)[part] = static_cast<uint8_t>(sum[part] / (smoothness * smoothness));
        }
}

const bool looksKnown = ContentCheck::Add("looks", [] { Theatre::KnownLooks(); });

}  // namespace

const Looks& Theatre::KnownLooks() {
    static PerRun<std::unique_ptr<Looks>> read;
    // A running theatre has read the looks already; without one they are read once, at the first
    // call.
    if (const Theatre* theatre = Engine::Current().theatre.get()) return theatre->looks;
    if (!*read) *read = std::make_unique<Looks>(Templates::ContentFolder() + "/looks");
    return **read;
}

void Theatre::NeedModel(const std::string& model, const std::string& coat, const Json& row, const Place& place) {
    if (KnownLooks().HasModel(model, coat)) return;
    place.Fail(row,
               "content/looks has no model \"" + model + (coat.empty() ? "\"" : "\" with a coat \"" + coat + "\""));
}

Bitmap Theatre::TakePicture(const Stage& of, const View& view, int width, int height) {
    constexpr int pixelsAtOnce = 1 << 16;  // for more, the system would first have to find memory
    // A width of 400 gives 65536 / 3600 = 18 rows at once. Very wide pictures would give 0, hence
    // at least 1. Width and height must not be 0 themselves.
    const int rows = std::clamp(pixelsAtOnce / (width * smoothness * smoothness), 1, height);
    Bitmap picture(width, height);
    int done = 0;
    const auto take = [&](const Bitmap& strip) {
        AddSmooth(strip, picture, done);  // and rough edges with it
        // Counts on strips that come in order from row 0.
        done += rows;
    };
    renderer.DrawStrips(of, view, width * smoothness, height * smoothness, rows * smoothness, take, smoothness);
    return picture;
}

KeptPicture* Theatre::Draw(const Target& screen, bool hidden) {
    const std::vector<LivePicture*>& pictures = LivePicture::All();
    // A live picture that fills the screen leaves nothing of the main camera's view to see.
    Camera* main = std::ranges::any_of(pictures, &LivePicture::fillsScreen) ? nullptr : Camera::Main();
    if (hidden) {
        // The first picture of a cover itself doesn't wait for what lies below.
        const bool isNew = std::exchange(covered, main) != main;
        // Below a cover the scene is drawn only while the renderer hurries, from the second frame
        // with the same camera on, and until it is ready.
        if (!renderer.hurries || isNew || ready == main) main = nullptr;
    }
    if (!main && pictures.empty()) return nullptr;
    // Has to come before any drawing, or figures would show where they stood earlier.
    ModelView::PlaceAll();
    for (LivePicture* picture : pictures)
        if (const Camera* camera = picture->From()) renderer.Draw(stage, camera->SeenFrom(), picture->Kept());
    if (!main || screen.width <= 0 || screen.height <= 0) return nullptr;  // a window may be shrunk to nothing
    // Another size destroys the old picture, so pointers from Draw or LastSeen must not be kept
    // across frames.
    if (!seen || !seen->HasSize(screen.width, screen.height))
        seen = std::make_unique<KeptPicture>(looks.HouseLight(), screen.width, screen.height);
    renderer.isCovered = hidden;
    renderer.Draw(stage, main->SeenFrom(), *seen);
    renderer.isCovered = false;
    // A scene drawn in the open counts as ready at once; a covered one only when the renderer has
    // nothing more to add.
    if (!hidden || !renderer.ShowsMoreNextTime()) ready = main;
    return hidden ? nullptr : seen.get();
}

}  // namespace engine
