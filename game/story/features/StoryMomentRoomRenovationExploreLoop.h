/*
 * Declares a step that lasts as long as one panel is open: PrepareMoment shows it, OnPanelHidden
 * completes the step and TriggerComplete leads on.
 */
#pragma once
// How trips lead to new rooms, in a round of pictures.

#include "game/story/features/FeatureStep.h"
#include "game/story/panels/GameLoopPanel.h"

namespace game {

class StoryMomentRoomRenovationExploreLoop : public FeatureStep {
public:
    static constexpr auto typeName = "StoryMomentRoomRenovationExploreLoop";

protected:
    void PrepareMoment(bool firstMomentAfterRestart) override;
    // Calls StoryMoment directly, so a reminder that FeatureStep would set is passed over.
    void SetReminder() override { StoryMoment::SetReminder(); }
    void TriggerComplete() override;
    void OnPanelHidden(Panel& panel) override;

    GameLoopPanel::GameLoop loopToShow = GameLoopPanel::GameLoop::Explore;
    BOOST_DESCRIBE_CLASS(StoryMomentRoomRenovationExploreLoop, (FeatureStep), (), (loopToShow), ())
};

}  // namespace game
