#pragma once
// Parts of a picture that have to be drawn again: a few upright rectangles of whole pixels, counted from the lower left
// corner as the driver does.

#include <vector>

namespace engine {

struct PixelPart {
    int left = 0, bottom = 0, right = 0, top = 0;

    int Area() const { return IsEmpty() ? 0 : (right - left) * (top - bottom); }
    bool IsEmpty() const { return right <= left || top <= bottom; }
    bool Meets(const PixelPart& other) const {
        return left < other.right && other.left < right && bottom < other.top && other.bottom < top;
    }
    // The smallest that holds both.
    PixelPart With(const PixelPart& other) const;

    bool operator==(const PixelPart&) const = default;
};

class PixelParts {
public:
    // Of a picture of that size.
    PixelParts(int width, int height) : whole{0, 0, width, height} {}

    void Add(PixelPart part);
    void AddAll() { parts = {whole}; }

    // As few as is sensible, none of them in another. Drawing a little too much costs less than beginning another one.
    const std::vector<PixelPart>& Joined();

private:
    PixelPart whole;
    std::vector<PixelPart> parts;
};

}  // namespace engine
