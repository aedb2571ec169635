#include "game/story/moments/StoryMomentLevelUp.h"

#include "game/economy/level/LevelUpPanel.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool levelUpKnown = StoryMoment::Join<StoryMomentLevelUp>();

void StoryMomentLevelUp::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    PlayerLevel& level = *PlayerLevel::Instance();
    const int points = level.PointsForNextLevel();
    // The game may have ended under the panel of this very level, which comes again by itself.
    if (level.NewLevels().empty() && points > 0)
        level.AddXP(PlayerLevel::WithDoubler(points), PlayerLevel::XPSources::TutorialForceLevelUp, true);
    if (auto* panel = PanelManager::Instance()->GetPanel<LevelUpPanel>()) panel->LockButtonsNextShow();
}

Task StoryMomentLevelUp::CompleteLater() {
    co_await GameSeconds(triggerDelayAfterLevelUp);
    Complete();
}

}  // namespace game
