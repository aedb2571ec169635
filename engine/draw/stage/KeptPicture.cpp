/*
 * Hands out the parts of a picture that are to be drawn or that have changed. If the picture is in
 * sight, all of it is asked for at once; if it is covered, a round over strips takes a share, and
 * nextStrip remembers where the next call goes on.
 */
#include "engine/draw/stage/KeptPicture.h"

#include <utility>

namespace engine {

KeptPicture::KeptPicture(const Light& light, int width, int height)
    : sight(light, 1, true),
      drawn(width, height, TextureTarget::Kind::kept),
      canvas(width, height, TextureTarget::Kind::keptFlat),
      oldBackdrop(width, height),
      newAtRest(width, height),
      changes(width, height),
      undrawn(width, height) {}

bool KeptPicture::HasSize(int width, int height) const {
    const Target target = canvas;
    return target.width == width && target.height == height;
}

PixelParts KeptPicture::TakeUndrawn(bool isCovered) {
    const Target target = canvas;
    if (!isCovered) return undrawn.Take({0, 0, target.width, target.height});
    constexpr int strips = 12;
    // While the camera moves, all of it will soon be drawn again.
    const int enough = sight.HasTurned() ? 1 : target.width * target.height / 8;
    PixelParts taken(target.width, target.height);
    // Strips with nothing to draw add no area, so the round passes over them, though it goes
    // around only once.
    for (int count = 0, area = 0; count < strips && area < enough; ++count) {
        const int strip = std::exchange(nextStrip, (nextStrip + 1) % strips);
        // Multiplying before dividing lets neighbouring strips meet without a gap: at a height of
        // 100 the first three end at 8, 16 and 25.
        const PixelParts part =
            undrawn.Take({0, target.height * strip / strips, target.width, target.height * (strip + 1) / strips});
        for (const PixelPart& rectangle : part.Rectangles()) area += rectangle.Area();
        taken.Add(part);
    }
    return taken;
}

PixelParts KeptPicture::TakeChanges() {
    const Target target = canvas;
    return std::exchange(changes, PixelParts(target.width, target.height));
}

}  // namespace engine
