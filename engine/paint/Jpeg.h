#pragma once
// Pictures from outside, such as those of other players, come as JPEG. The game itself writes PNG.

#include <optional>
#include <span>

#include "engine/paint/Bitmap.h"

namespace engine {

// Nothing for bytes that are no whole JPEG.
std::optional<Bitmap> DecodeJpeg(std::span<const uint8_t> bytes);

}  // namespace engine
