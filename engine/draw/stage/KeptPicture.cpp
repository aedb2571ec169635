#include "engine/draw/stage/KeptPicture.h"

namespace engine {

bool KeptPicture::HasSize(int width, int height) const {
    const Target target = canvas;
    return target.width == width && target.height == height;
}

}  // namespace engine
