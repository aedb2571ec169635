#include "game/events/seasons/LightChain.h"

#include "engine/core/Time.h"
#include "engine/staging/ModelView.h"

namespace game {

REGISTER_COMPONENT(LightChain)

void LightChain::OnFrame() {
    const auto now = static_cast<size_t>(engine::Time::Real() / seconds);
    if (std::exchange(turn, now) == now || colors.empty()) return;
    engine::Colors shine;
    for (size_t i = 0; i < colors.size(); ++i)
        shine[colors[i]] = engine::Color::FromHex(colors[(i + now) % colors.size()]).value_or(engine::Color());
    Object().Get<engine::ModelView>()->Wear(shine);
}

}  // namespace game
