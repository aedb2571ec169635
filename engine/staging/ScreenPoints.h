#pragma once
// Where points of the screen lie in the world that a camera sees, and the other way round.

#include "engine/physics/Ray.h"
#include "engine/staging/Camera.h"

namespace engine {

// From the camera through a point of the screen, in pixels from its lower left corner.
Ray RayThrough(const Camera& camera, const Vector2& point);

// Which point of the screen shows a place; z tells how far in front of the camera that is.
Vector3 PointOnScreen(const Camera& camera, const Vector3& place);

}  // namespace engine
