#pragma once

#include "engine/core/Event.h"
#include "game/economy/rewards/BaseReward.h"

namespace game {

// A reward that the lucky spin of the introduction can let the player win. What it sets lasts for one reveal.
class LuckySpinPrize : public BaseReward {
public:
    using BaseReward::BaseReward;

    bool ForcedLuckySpinFtu = false, ForcedLuckySpinFtuWin = false;
    engine::Event<> OnCompletion;  // the player has seen to it

    bool IsLuckySpinPrize() const { return ForcedLuckySpinFtu || ForcedLuckySpinFtuWin; }

protected:
    // Tells that. The reward may be gone by then.
    engine::Action<> Completion() {
        return [self = engine::Ref<LuckySpinPrize>(this), told = OnCompletion] {
            if (self) {
                self->ForcedLuckySpinFtu = self->ForcedLuckySpinFtuWin = false;
                self->OnCompletion.Clear();
            }
            told();
        };
    }
};

}  // namespace game
