#pragma once
// A picture in memory: rows from top to bottom, four bytes a pixel, red green blue alpha.

#include <cstdint>
#include <vector>

namespace engine {

struct Bitmap {
    int width = 0, height = 0;
    // Colours are multiplied by their alpha, as painting and drawing want them; files hold them plain.
    std::vector<uint8_t> pixels;

    // Files with more are refused before they take memory. No screen has as many, so no picture of the game does.
    static constexpr uint64_t mostPixelsRead = 16 << 20;

    Bitmap() = default;
    // A transparent picture.
    Bitmap(int width, int height) : width(width), height(height), pixels(size_t(width) * height * 4) {}

    uint8_t* At(int x, int y) { return &pixels[(size_t(y) * width + x) * 4]; }
    const uint8_t* At(int x, int y) const { return &pixels[(size_t(y) * width + x) * 4]; }
};

}  // namespace engine
