#include "engine/physics/Collider.h"

#include <cstring>

#include "engine/physics/Contacts.h"
#include "engine/physics/Physics.h"

namespace engine {

const Solid& Collider::Shape() const {
    const Matrix& place = Object().ToWorld();
    // Compared as bytes, which takes a fraction of the time: rays ask hundreds of colliders each frame.
    if (shaped && std::memcmp(&place, &shapedAt, sizeof(place)) == 0) return shape;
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
