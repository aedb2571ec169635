#pragma once
// A moment in which the player sees nothing but the house: a cat moves in, or puts on the hat that he chose for it. The
// panel itself is empty. It stands on the stack so that all that waits below, or comes by itself, does so afterwards.

#include "engine/core/Action.h"
#include "engine/core/Task.h"
#include "game/ui/panels/Panel.h"

namespace game {

class CatMomentPanel : public Panel {
public:
    // Another cat begins it anew.
    static void Begin();
    // Until it is over, and nobody else needs the house: then the view may be led elsewhere.
    static engine::Wait UntilViewIsFree();
    // Runs the action when it is over, at once where nobody looks at a cat so, or no longer.
    static void Afterwards(engine::Action<> action);

    Doing WhatPlayerDoes() const override { return Doing::ReadingWords; }
    // The key is meant for the house, which alone is seen.
    void OnBackPressed() override;
    void OnFrame() override;
    void OnHide() override;

    BOOST_DESCRIBE_CLASS(CatMomentPanel, (Panel), (), (), ())

private:
    static bool GoesOn();
    bool IsCovered() const;
    // And lets come what waits.
    void End();

    float seen = 0;  // seconds in which nothing covered it
    bool letsOthersCome = false;
    std::vector<engine::Action<>> waiting;
};

}  // namespace game
