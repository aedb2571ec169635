#pragma once
// A ball. The longest axis of its object decides how large it is.

#include <algorithm>

#include "engine/physics/Collider.h"

namespace engine {

class SphereCollider : public Collider {
public:
    void SetRadius(float to) { radius = to, shaped = false; }

protected:
    float radius = 0.5f;
    BOOST_DESCRIBE_CLASS(SphereCollider, (Collider), (), (radius), ())

private:
    Solid MakeShape(const Vector3& scale) const override {
        return {.radius = radius * std::max({scale.x, scale.y, scale.z})};
    }
};

}  // namespace engine
