#pragma once
// Keeps the frame of a full screen away from the edges, and in the middle of a screen that is wider or higher than it
// should be.

#include "engine/interface/Arrangement.h"

namespace game {

class ScreenArea : public engine::Arrangement {
public:
    engine::Vector2 WantedSize(const std::vector<engine::Box*>&, float) const override { return {0, 0}; }
    void Place(const std::vector<engine::Box*>& boxes, engine::Vector2 size) const override;

protected:
    float edge = 16;
    float widest = 1440, highest = 880;

    BOOST_DESCRIBE_CLASS(ScreenArea, (), (), (edge, widest, highest), ())
};

}  // namespace game
