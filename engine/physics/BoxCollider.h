/*
 * Gives Collider its solid for a box; SetSize clears `shaped` so that Shape makes it anew.
 */
#pragma once
// A box that turns with its object.

#include "engine/physics/Collider.h"

namespace engine {

class BoxCollider : public Collider {
public:
    const Vector3& Size() const { return size; }
    void SetSize(const Vector3& to) { size = to, shaped = false; }

protected:
    Vector3 size{1, 1, 1};
    BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (), (size), ())

private:
    // A size of (2, -4, 1) at scale 1 gives halves (1, 2, 0.5).
    Solid MakeShape(const Vector3& scale) const override { return {.half = glm::abs(size) * scale / 2.f}; }
};

}  // namespace engine
