#pragma once
// From where the player sees the house: its object's place, looking along the object's z axis.

#include "engine/core/SceneObject.h"
#include "engine/draw/stage/View.h"

namespace engine {

class Camera : public Component {
public:
    // The one that fills the screen; none when none is on.
    static Camera* Main();

    View SeenFrom() const;

    float fieldOfView = 30;  // from the lower to the upper edge, in degrees
    // How wide a screen must be for its height. One that is narrower shows as much from side to side, and more above
    // and below.
    float narrowest = 4 / 3.f;
    float nearest = 1, farthest = 1000;
    bool onScreen = true;  // others are seen in pictures; see LivePicture
    BOOST_DESCRIBE_CLASS(Camera, (), (fieldOfView, narrowest, nearest, farthest, onScreen), (), ())
};

}  // namespace engine
