#pragma once
// What a row and a column have in common: boxes one after the other.

#include "engine/interface/Arrangement.h"
#include "engine/interface/Margins.h"

namespace engine {

enum class Align { Start, Center, End, Fill };
BOOST_DESCRIBE_ENUM(Align, Start, Center, End, Fill)

// Where something of that length starts within the room.
float StartOf(Align align, float length, float room);

class Line : public Arrangement {
public:
    float Gap() const { return gap; }
    void SetGap(float to);

    Vector2 WantedSize(const std::vector<Box*>& boxes, float room) const override;
    void Place(const std::vector<Box*>& boxes, Vector2 size) const override;

protected:
    // The axis along which they stand: 0 to the right, 1 down.
    explicit Line(int along) : along(along) {}

    Margins padding;
    float gap = 0;                 // between two of them
    Align align = Align::Start;    // where they stand along the line, if there is room left that none of them takes
    Align across = Align::Center;  // and where each stands across it

    BOOST_DESCRIBE_CLASS(Line, (), (), (padding, gap, align, across), ())

private:
    // The size of each, given the room for all; the first number is its length along the line.
    std::vector<Vector2> Measure(const std::vector<Box*>& boxes, float width) const;

    int along;
};

}  // namespace engine
