#pragma once
// Lets a finger move as far on every screen before it drags: further on one with finer pixels.

#include "engine/core/Component.h"

namespace game {

class WHEventSystem : public engine::Component {
public:
    void OnFirstFrame() override;

protected:
    int baseTH = 6;     // pixels on a screen of the density below
    int basePPI = 210;  // pixels per inch

    BOOST_DESCRIBE_CLASS(WHEventSystem, (), (baseTH, basePPI), (), (dragTH))

private:
    int dragTH = 0;
};

}  // namespace game
