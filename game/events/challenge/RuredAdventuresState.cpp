#include "game/events/challenge/RuredAdventuresState.h"

namespace game {

void RuredAdventuresState::Check(Call call, engine::DateTime& last, std::string_view report) {
    if (!Manager().ServerQuery(call)) return;
    last = engine::Time::Now();
    RuredAdventuresManager::Log(report);
}

}  // namespace game
