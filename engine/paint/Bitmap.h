#pragma once
// A picture in memory: rows from top to bottom, four bytes a pixel, red green blue alpha.

#include <cstdint>
#include <vector>

namespace engine {

struct Bitmap {
    int width = 0, height = 0;
    // Colours are multiplied by their alpha, as painting and drawing want them; files hold them plain.
    std::vector<uint8_t> pixels;

    Bitmap() = default;
    // A transparent picture.
    Bitmap(int width, int height) : width(width), height(height), pixels(size_t(width) * height * 4) {}

    uint8_t* At(int x, int y) { return &pixels[(size_t(y) * width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return &pixels[(size_t(y) * width + x) * 4]; }
};

}  // namespace engine
