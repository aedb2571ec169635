/*
 * Sets place and rotation anew in each frame from a sine of game time, starting from those kept at
 * creation, so that no error adds up.
 */
#include "game/app/util/Sway.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"

namespace game {

REGISTER_COMPONENT(Sway)

void Sway::OnCreated() {
    place = Object().LocalPosition();
    rotation = Object().LocalRotation();
}

void Sway::OnFrame() {
    const double rounds = engine::Time::Game() / seconds + start;
    // With 3 seconds and a start of 0, 0.75 seconds make a quarter round: the sine is 1 and the
    // shift is full.
    const auto part = static_cast<float>(std::sin(2 * glm::pi<double>() * (rounds - std::floor(rounds))));
    Object().SetLocalPosition(place + shift * part);
    Object().SetLocalRotation(rotation * engine::FromEuler(turn * part));
}

}  // namespace game
