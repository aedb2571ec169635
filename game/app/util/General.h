#pragma once
// Small questions that many ask.

#include "engine/core/Action.h"
#include "engine/core/Task.h"
#include "engine/math/Vector.h"
#include "game/app/attention/Occupation.h"

namespace game::Utils {

class General {
public:
    // --- What the player does

    static bool IsCollectingPassiveRewards() { return Occupation::Is(Doing::CollectingPresents); }
    static bool IsPlacingItem() { return Occupation::Is(Doing::Furnishing); }
    static bool IsSelectingRoom() { return Occupation::Is(Doing::ChoosingRoom); }
    // Anything at all. What wants to be seen doesn't ask, but joins the line of Arrivals.h.
    static bool IsProcessingAction() { return !Occupation::HandsAreFree(); }

    // In pixels.
    static engine::Vector2 ScreenCenter();

    // Waits for so many frames, then runs the action.
    static engine::Task DelayAction(int frames, engine::Action<> action);
};

}  // namespace game::Utils
