#pragma once
// Shows how far the player has come within the level, and fills up as XP comes in.

#include "engine/interface/Slider.h"

namespace game {

class LevelBar : public engine::Component, public engine::PointerHandler {
public:
    // From one amount of XP to another. With `overflow` a level was completed in between. Nothing while it is hidden.
    void Animate(int current, int updated, bool overflow);
    // A level was completed, and the bar is on its way to its end.
    bool FillsUp() const { return fillsUp && filling.Running(); }

    // A touch lets its screen say the numbers.
    bool OnPointerDown(const engine::Pointer& pointer) override;

protected:
    engine::Ref<engine::Slider> levelSlider;

    BOOST_DESCRIBE_CLASS(LevelBar, (), (), (levelSlider), ())

private:
    engine::Task Fill(int current);
    engine::Task FillUp(int current);

    engine::TaskHandle filling;
    int reached = 0;       // XP that it shows in the end
    bool fillsUp = false;  // until it is full, what comes in belongs to the new level
};

}  // namespace game
