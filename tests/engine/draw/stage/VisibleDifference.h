#pragma once
// Compares a kept picture of a stage with one that is drawn wholly, as a player would.

#include <algorithm>
#include <cstdlib>
#include <string>
#include <vector>

#include "engine/paint/Bitmap.h"

namespace engine {

// Where two pictures look different; empty if they don't. A shadow that passes over a backdrop may end a pixel sooner
// or later, so only spots of three pixels to each side count.
inline std::string VisibleDifference(const Bitmap& a, const Bitmap& b) {
    constexpr int visible = 10;
    const auto differs = [&](int x, int y) {
        return !std::equal(a.At(x, y), a.At(x, y) + 4, b.At(x, y),
                           [](int one, int other) { return std::abs(one - other) <= visible; });
    };
    std::vector<int> wide(static_cast<size_t>(a.width));  // in how many rows in a row there are three that differ
    int count = 0, left = a.width, right = 0, top = a.height, bottom = 0;
    for (int y = 0; y < a.height; ++y) {
        int beside = 0;
        for (int x = 0; x < a.width; ++x) {
            beside = differs(x, y) ? beside + 1 : 0;
            int& rows = wide[static_cast<size_t>(x)];
            rows = beside >= 3 ? rows + 1 : 0;
            if (rows < 3) continue;
            ++count;
            left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), bottom = std::max(bottom, y);
        }
    }
    if (count == 0) return "";
    return std::to_string(count) + " spots between (" + std::to_string(left) + ", " + std::to_string(top) + ") and (" +
           std::to_string(right) + ", " + std::to_string(bottom) + ")";
}

}  // namespace engine
