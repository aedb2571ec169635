#include "engine/draw/stage/KeptPicture.h"

#include <utility>

namespace engine {

KeptPicture::KeptPicture(const Light& light, int width, int height)
    : sight(light),
      drawn(width, height, TextureTarget::Kind::kept),
      canvas(width, height, TextureTarget::Kind::keptFlat),
      changes(width, height) {}

bool KeptPicture::HasSize(int width, int height) const {
    const Target target = canvas;
    return target.width == width && target.height == height;
}

PixelParts KeptPicture::TakeChanges() {
    const Target target = canvas;
    return std::exchange(changes, PixelParts(target.width, target.height));
}

}  // namespace engine
