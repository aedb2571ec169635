#pragma once
// One large texture of the picture atlas, and which of its places are free. It is filled like a bookcase:
// shelves from top to bottom, on each of them pictures of much the same height from left to right.

#include <map>
#include <optional>
#include <vector>

#include "engine/draw/Texture.h"

namespace engine {

class AtlasPage {
public:
    static constexpr int size = 1024;

    struct Place {
        int x, y, width;
    };

    // Finds room, or nothing when the page is too full.
    std::optional<Place> Take(int width, int height);
    void GiveBack(const Place& place);

    Texture texture{size, size};

private:
    struct Shelf {
        int y, height;
        std::map<int, int> gaps;  // where free room starts, and how wide it is

        bool Empty() const { return gaps.size() == 1 && gaps.begin()->second == size; }
    };

    std::vector<Shelf> shelves;
};

}  // namespace engine
