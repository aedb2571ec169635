#pragma once
// Shows which part of a long list is seen: its first child is the thumb.

#include "engine/interface/Arrangement.h"

namespace engine {

class ScrollBar : public Arrangement {
public:
    // What is seen of the whole, which goes from 0 to 1.
    void Show(float from, float to);
    // How far its thumb can go, in its units.
    float Way();

    Vector2 WantedSize(const std::vector<Box*>&, float) const override { return {0, 0}; }
    void Place(const std::vector<Box*>& boxes, Vector2 size) const override;

    BOOST_DESCRIBE_CLASS(ScrollBar, (), (), (), (from, to))

private:
    float from = 0, to = 1;
};

}  // namespace engine
