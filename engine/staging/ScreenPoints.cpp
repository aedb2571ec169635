/*
 * Turns pixels into the view's range of -1 to 1 and back, for the current screen's size.
 */
#include "engine/staging/ScreenPoints.h"

#include "engine/Engine.h"

namespace engine {

Ray RayThrough(const Camera& camera, const Vector2& point) {
    const Vector2 size = Engine::Current().screen.Size();
    const View view = camera.SeenFrom();
    // On 800 by 600 pixels, (400, 300) becomes (0, 0) and (800, 0) becomes (1, -1).
    return Ray(view.place, view.OneUnitBehind(point / size * 2.f - 1.f, size.x / size.y) - view.place);
}

Vector3 PointOnScreen(const Camera& camera, const Vector3& place) {
    const Vector2 size = Engine::Current().screen.Size();
    const Vector4 seen = camera.SeenFrom().ToScreen(size.x / size.y) * Vector4(place, 1);
    return Vector3((Vector2(seen) / seen.w + 1.f) / 2.f * size, seen.w);
}

}  // namespace engine
