/*
 * Lays a season's light over the usual one, value by value: what the look leaves unset stays, so
 * an empty look changes nothing.
 */
#include "game/events/seasons/SeasonLook.h"

namespace game {

engine::Light SeasonLook::LightFrom(engine::Light usual) const {
    usual.sun = sun.value_or(usual.sun);
    usual.sunStrength = sunStrength.value_or(usual.sunStrength);
    usual.skyAbove = skyAbove.value_or(usual.skyAbove);
    usual.skyAboveStrength = skyAboveStrength.value_or(usual.skyAboveStrength);
    usual.skyBelow = skyBelow.value_or(usual.skyBelow);
    return usual;
}

}  // namespace game
