#pragma once
// Pictures to and from PNG, as files or in memory.

#include <filesystem>
#include <optional>
#include <span>
#include <vector>

#include "engine/paint/Bitmap.h"

namespace engine {

// Throws std::runtime_error when the file cannot be written.
void WritePng(const Bitmap& bitmap, const std::filesystem::path& path);

// Nothing when there is no such file, when it can't be read, or when it holds no whole PNG.
std::optional<Bitmap> ReadPng(const std::filesystem::path& path);

std::vector<uint8_t> EncodePng(const Bitmap& bitmap);
// The same for a picture through which nothing shows, such as a photo: without alpha, and in a third of the time.
std::vector<uint8_t> EncodeOpaquePng(const Bitmap& bitmap);
// Nothing for bytes that are no whole PNG, or one that is larger than any that the game needs.
std::optional<Bitmap> DecodePng(std::span<const uint8_t> bytes);

}  // namespace engine
