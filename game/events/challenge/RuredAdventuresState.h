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

    // Whether a check is due again. A clock that was turned back doesn't put it off.
    static bool IsOverdue(const engine::DateTime& last, engine::TimeSpan delay) {
        const engine::TimeSpan passed = engine::Time::Now() - last;
        return passed > delay || passed < engine::TimeSpan();
    }
    // Asks, and notes when. A call that has to wait is due again in the next frame.
    static void Check(Call call, engine::DateTime& last, std::string_view report);
};

}  // namespace game
