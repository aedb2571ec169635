#pragma once
// How far a cat has come within its level. What it gains is its own at once, level, points and all; the bar only shows
// it. So a bar that is cut short takes nothing away, and whatever else changes in that frame is saved together with it.

#include "engine/interface/Label.h"
#include "engine/interface/Slider.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class LevelProgress : public engine::Component {
public:
    using LevelUpDelegate = engine::Action<>;
    using LevelUpAnimationDelegate = engine::Action<>;

    // Shows another cat: the bar fills up to where it is. The action runs whenever the bar has shown a new level.
    void Configure(const CatRecord& kitty, LevelUpDelegate whenLevelUp);
    // The cat has so many points, and gains some. One level at most, which begins at 0. The action runs when the bar
    // has shown it, or when it is back after something has covered it. The bar may wait some seconds before it moves.
    void Animate(int current, int gained, LevelUpAnimationDelegate whenShown, float wait = 0);

    void UpdateProgressText();
    void UpdateProgress(float progress);  // 0 to 1
    int PointsForCurrentLevel() const;

    void OnEnabled() override;

protected:
    engine::Ref<engine::Slider> levelSlider;
    engine::Ref<engine::Label> levelCurrent, levelProgress;
    BOOST_DESCRIBE_CLASS(LevelProgress, (), (), (levelSlider, levelCurrent, levelProgress), ())

private:
    float PartOf(int points) const;
    engine::Task Show(float from, float to, float wait);
    engine::Task EndLater();
    void End();

    CatRecord rured;
    LevelUpDelegate levelUpDelegate;
    LevelUpAnimationDelegate levelUpAnimationDelegate;
    engine::TaskHandle moving;
    bool hasNewLevel = false;  // of which nobody was told yet
};

}  // namespace game
