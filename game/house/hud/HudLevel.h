#pragma once
// Keeps the level bar of a screen true: it fills as stars fly there, and says its numbers for a moment.

#include "engine/interface/Label.h"

namespace game {

class LevelBar;

class HudLevel : public engine::Component {
public:
    // From one amount of XP to another. With `overflow` a level was completed in between.
    void Fill(int from, int to, bool overflow);
    // For 2 seconds of real time. Nothing at the last level.
    void ShowNumbers();

    void OnEnabled() override;
    void OnFirstFrame() override;

protected:
    engine::Ref<LevelBar> levelBar;
    engine::Ref<engine::Label> xpProgress;
    BOOST_DESCRIBE_CLASS(HudLevel, (), (), (levelBar, xpProgress), ())

private:
    void OnXPGained(int previous, int now, bool overflow);
    engine::Task FillOnArrival(int previous, int now, bool overflow);
    engine::Task HideNumbersLater();

    engine::TaskHandle hidingNumbers;
};

}  // namespace game
