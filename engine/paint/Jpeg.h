#pragma once
// Pictures from outside, such as those of other players, come as JPEG. The game itself writes PNG.

#include <optional>
#include <span>

#include "engine/paint/Bitmap.h"

namespace engine {

// Nothing for bytes that are no whole JPEG, or one that is larger, or comes in more passes, than any honest one.
std::optional<Bitmap> DecodeJpeg(std::span<const uint8_t> bytes);

}  // namespace engine
