#pragma once
// Tells the player, once, when the device has no room for what happens in the house. The game keeps all of it in memory
// and writes it as soon as it can.

#include "engine/core/Component.h"

namespace game {

class DiskWatch : public engine::Component {
public:
    void OnFrame() override;
    BOOST_DESCRIBE_CLASS(DiskWatch, (), (), (), ())

private:
    double nextLook = 0;  // in real time
    bool told = false;
};

}  // namespace game
