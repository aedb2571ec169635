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

    // Something is to be shown to the player; and it is, as soon as he has time for it.
    virtual bool HasNews() const { return false; }
    virtual void TellNews() {}

protected:
    using Call = RuredAdventuresManager::ServerQueryCalls;

    // A state lives no longer than the manager.
    static RuredAdventuresManager& Manager() { return *RuredAdventuresManager::Instance(); }

    // When something was last asked, by a clock that nobody can turn; none before the first time.
    using LastCheck = std::optional<engine::TimeSpan>;

    static bool IsOverdue(const LastCheck& last, engine::TimeSpan delay) {
        return !last || engine::Time::Uptime() - *last > delay;
    }
    // Asks, and notes when. A call that has to wait is due again in the next frame.
    static void Check(Call call, LastCheck& last, std::string_view report);
};

}  // namespace game
