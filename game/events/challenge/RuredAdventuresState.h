#pragma once
// Where the weekly challenge stands. One is looked for (idle), known and about to begin (waiting), on (running), and
// over, with a present to hand out (completed). Then the next one is looked for.

#include "engine/core/Time.h"
#include "game/app/states/IState.h"
#include "game/events/challenge/RuredAdventuresManager.h"

namespace game {

class RuredAdventuresState : public IState {
public:
    void Enter() override {}
    void Execute() override {}
    void Exit() override {}

protected:
    using Call = RuredAdventuresManager::ServerQueryCalls;

    // A state lives no longer than the manager.
    static RuredAdventuresManager& Manager() { return *RuredAdventuresManager::Instance(); }

    // Nothing else goes on that a screen would interrupt.
    static bool IsHouseIdle();

    // When something was last asked, by a clock that nobody can turn; none before the first time.
    using LastCheck = std::optional<engine::TimeSpan>;

    static bool IsOverdue(const LastCheck& last, engine::TimeSpan delay) {
        return !last || engine::Time::Uptime() - *last > delay;
    }
    // Asks, and notes when. A call that has to wait is due again in the next frame.
    static void Check(Call call, LastCheck& last, std::string_view report);
};

}  // namespace game
