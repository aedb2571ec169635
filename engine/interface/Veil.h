#pragma once
// A veil of one colour over all behind its box, such as the house behind a popup. Fingers don't get through.

#include "engine/interface/Brush.h"
#include "engine/interface/Widget.h"

namespace engine {

class Veil : public Widget {
public:
    void Draw(Brush& brush) override;
    bool IsHit(Vector2 point) override { return IsInBox(point); }
    bool IsOpaque() const override { return color.strength >= 1; }
    float Strength() const { return color.strength; }

protected:
    Tone color{"dim 62%"};

    BOOST_DESCRIBE_CLASS(Veil, (), (), (color), ())

private:
    std::optional<Color> found;  // what the theme understands by it
};

}  // namespace engine
