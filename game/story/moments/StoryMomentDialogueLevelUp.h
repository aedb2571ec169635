#pragma once
// The player reaches a new level, at once or with the next thing that a cat does, and somebody explains the panel that
// celebrates it. The step ends with the words or with the panel, whichever goes first.

#include "game/story/moments/StoryMomentDialogue.h"

namespace game {

class LevelUpPanel;
class Panel;
class RoomManager;

class StoryMomentDialogueLevelUp : public StoryMomentDialogue {
public:
    static constexpr auto typeName = "StoryMomentDialogueLevelUp";

    void TriggerMoment() override;

    BOOST_DESCRIBE_CLASS(StoryMomentDialogueLevelUp, (StoryMomentDialogue), (), (),
                         (forceLevelUpOnStartInsteadOfNextInteraction, lockdownLevelUpButtons, lockAllCells,
                          showFTUPawOnFirstCell, unlockDailyRewards, hideFurnitureRewards))

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    void TriggerComplete() override;

private:
    static LevelUpPanel* LevelUpPanelRef();
    void OnPanelHidden(Panel& panel);
    void BringLevelUp(bool firstMomentAfterRestart);
    engine::Task LookInto(engine::Ref<RoomManager> room) const;
    engine::Task SetUpCells();
    engine::Task SayLater();

    bool forceLevelUpOnStartInsteadOfNextInteraction = false;
    bool lockdownLevelUpButtons = false, lockAllCells = false, showFTUPawOnFirstCell = false;
    bool unlockDailyRewards = false, hideFurnitureRewards = false;
    engine::TaskHandle delayedDialogue;
};

}  // namespace game
