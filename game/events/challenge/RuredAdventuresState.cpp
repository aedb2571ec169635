/*
 * Sends a state's question through the manager; a refused call leaves the noted time untouched.
 */
#include "game/events/challenge/RuredAdventuresState.h"

namespace game {

void RuredAdventuresState::Check(Call call, LastCheck& last, std::string_view report) {
    if (!Manager().ServerQuery(call)) return;
    last = engine::Time::Uptime();
    RuredAdventuresManager::Log(report);
}

}  // namespace game
