#pragma once
// The wheel introduces itself: it nearly stops at a cat, and then it does. Both turns are free, and each comes once,
// also when the game ends in between.

#include "game/story/features/FeatureStep.h"

namespace game {

class StoryMomentLuckySpin : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentLuckySpin";
    static constexpr auto PREFS_KEY_SO_CLOSE_TRY_AGAIN = "LuckySpinSoCloseTryAgain";
    static constexpr auto PREFS_KEY_HURRAY_YOU_WON = "LuckySpinHurrayYouWon";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

    Pages dialogueComponents;  // before, after the near miss, and two after the win
    BOOST_DESCRIBE_CLASS(StoryMomentLuckySpin, (FeatureStep), (), (dialogueComponents), ())

private:
    void Introduce();
    void NearlyWon();
    void OnTurned();
    void Won();
    void LeaveWheel();
    engine::Task ShowWhereItLives();
};

}  // namespace game
