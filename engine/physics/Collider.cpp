#include "engine/physics/Collider.h"

#include "engine/physics/Contacts.h"
#include "engine/physics/Physics.h"

namespace engine {

const Solid& Collider::Shape() const {
    const Matrix& place = Object().ToWorld();
    if (shaped && place == shapedAt) return shape;
    shape = MakeShape({glm::length(Vector3(place[0])), glm::length(Vector3(place[1])), glm::length(Vector3(place[2]))});
    shape.center = Transform(place, center);
    shape.turn = glm::mat3_cast(Object().Rotation());
    shapedAt = place;
    shaped = true;
    return shape;
}

void Collider::OnEnabled() {
    shaped = false;
    Physics::Colliders().push_back(this);
}

void Collider::OnDisabled() {
    std::erase(Physics::Colliders(), this);
    Contacts::EndAll(*this);
}

}  // namespace engine
