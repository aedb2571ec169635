#pragma once
// Parts of a picture that have to be drawn again. They are gathered on a grid of small squares, and drawn as a few
// upright rectangles of whole pixels, counted from the upper left corner.

#include <vector>

namespace engine {

struct PixelPart {
    int left = 0, top = 0, right = 0, bottom = 0;

    int Area() const { return IsEmpty() ? 0 : (right - left) * (bottom - top); }
    bool IsEmpty() const { return right <= left || bottom <= top; }
    bool Meets(const PixelPart& other) const {
        return left < other.right && other.left < right && top < other.bottom && other.top < bottom;
    }
    // What both have in common.
    PixelPart Within(const PixelPart& other) const;
    // The smallest that holds both.
    PixelPart With(const PixelPart& other) const;

    bool operator==(const PixelPart&) const = default;
};

class PixelParts {
public:
    // Of a picture of that size.
    PixelParts(int width, int height);

    void Add(const PixelPart& part);
    void Add(const PixelParts& others);  // of a picture of the same size
    void AddAll() { Add(whole); }
    // Moves what lies there to another that holds nothing else.
    PixelParts Take(const PixelPart& part);
    PixelParts Take(const PixelParts& others);  // of a picture of the same size
    bool IsEmpty() const;

    // As few rectangles as is sensible, none of them in another, that hold all of it. Drawing a little too much costs
    // less than beginning another one.
    std::vector<PixelPart> Rectangles() const;

private:
    // The squares that a part of the picture touches.
    PixelPart SquaresOf(const PixelPart& part) const;
    // The smallest rectangle of squares that holds all wanted ones in this one.
    PixelPart Around(const PixelPart& squares) const;
    void Divide(const PixelPart& squares, std::vector<PixelPart>& into) const;

    PixelPart whole;
    int columns, rows;
    std::vector<char> wanted;  // the squares, row by row
};

}  // namespace engine
