#pragma once
// What falls from the sky, rides across it or stands high in the garden: all objects below this one. Who looks from
// nearby sees none of it, since it would be right before his eyes.

#include "engine/content/ComponentTypes.h"
#include "game/house/camera/CameraNode.h"

namespace game {

class Weather : public engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override;

protected:
    bool isLarge = false;  // in the way already where one looks at a room; flakes are only before a cat
    BOOST_DESCRIBE_CLASS(Weather, (), (), (isLarge), ())

private:
    void ShowIn(CameraNode::CameraNodeTypes view);
};

}  // namespace game
