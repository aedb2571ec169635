#include "game/catcare/toys/LaserDot.h"

#include "engine/core/Time.h"
#include "engine/staging/ModelView.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(LaserDot)

void LaserDot::SetHeld(bool to) {
    if (ring->ActiveSelf() == to) return;
    ring->SetActive(to);
    if (Figure* figure = spot->Shown()) figure->opacity = to ? 1 : 0.6f;
}

void LaserDot::OnAfterFrame() {
    constexpr float speed = 30;  // how much of the way to the next bit each makes in a second, if it went on like that
    Vector3 ahead = Object().Position();
    places.resize(tail->Children().size(), ahead);
    for (size_t i = 0; i < places.size(); ++i) {
        ahead = places[i] = glm::mix(places[i], ahead, std::min(1.f, Time::Delta() * speed));
        tail->Children()[i]->SetPosition(ahead);
    }
}

}  // namespace game
