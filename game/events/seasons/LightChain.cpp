/*
 * Recolours the object's model in steps of real time, with each light's colour worked out from its
 * place in the list and the step.
 */
#include "game/events/seasons/LightChain.h"

#include "engine/core/Time.h"
#include "engine/staging/ModelView.h"

namespace game {

REGISTER_COMPONENT(LightChain)

void LightChain::OnFrame() {
    const auto now = static_cast<size_t>(engine::Time::Real() / seconds);
    // Further frames within the same step change nothing. An empty list has to stop here, as
    // ColorOf takes the remainder by its size.
    if (std::exchange(turn, now) == now || colors.empty()) return;
    engine::Colors shine;
    for (size_t i = 0; i < colors.size(); ++i) shine[colors[i]] = ColorOf(i, now);
    Object().Get<engine::ModelView>()->Wear(shine);
}

engine::Color LightChain::ColorOf(size_t light, size_t now) const {
    const auto color = [this](size_t of) { return engine::Color::FromHex(colors[of]).value_or(engine::Color()); };
    // Of three lights, light 2 at step 4 gets colour (2 + 4) % 3 = 0.
    if (flicker == 0) return color((light + now) % colors.size());
    // Two waves that never meet look like chance.
    const auto time = static_cast<float>(now % 10000) + static_cast<float>(light) * 2.6f;
    // The halved sum stays within -1 and 1, so a flicker of 0.2 gives 0.8 to 1.2.
    const float bright = 1 + flicker * (std::sin(time * 0.9f) + std::sin(time * 2.3f)) / 2;
    const engine::Color own = color(light);
    return {own.r * bright, own.g * bright, own.b * bright, own.a};
}

}  // namespace game
