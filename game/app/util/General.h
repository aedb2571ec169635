#pragma once
// Whether the house is busy, so that popups and rewards wait.

#include <functional>

#include "engine/core/Action.h"
#include "engine/core/Task.h"
#include "engine/math/Vector.h"

namespace game::Utils {

class General {
public:
    // What keeps the player busy. Each feature installs its own check when it starts; until then it is false.
    enum class Busy { CollectingPassiveRewards, PanelActive, PlacingItem, SelectingRoom, IgnoringInterrupts, Count };
    static void InstallCheck(Busy busy, std::function<bool()> check);

    static bool IsCollectingPassiveRewards() { return Is(Busy::CollectingPassiveRewards); }
    static bool IsPanelActive() { return Is(Busy::PanelActive); }
    static bool IsPlacingItem() { return Is(Busy::PlacingItem); }
    static bool IsSelectingRoom() { return Is(Busy::SelectingRoom); }
    // The house is in a state that a popup must not interrupt.
    static bool CanIgnoreInterrupts() { return Is(Busy::IgnoringInterrupts); }

    // Any of these, or the game does not run at its normal speed.
    static bool IsProcessingAction();

    // In pixels.
    static engine::Vector2 ScreenCenter();

    // Waits for so many frames, then runs the action.
    static engine::Task DelayAction(int frames, engine::Action<> action);

private:
    static bool Is(Busy busy);
};

}  // namespace game::Utils
