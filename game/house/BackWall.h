#pragma once
// Marks the back wall of a room, which stays when the walls in front of the camera get out of the way.

#include "engine/content/ComponentTypes.h"

namespace game {

class RoomManager;

class BackWall : public engine::Component {
public:
    RoomManager* CurrentRoom() const;

    BOOST_DESCRIBE_CLASS(BackWall, (), (), (), ())
};

}  // namespace game
