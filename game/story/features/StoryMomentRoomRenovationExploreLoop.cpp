/*
 * Shows the panel with the loop in loopToShow, completes when it hides and then triggers the
 * renovation.
 */
#include "game/story/features/StoryMomentRoomRenovationExploreLoop.h"

namespace game {

static const bool exploreLoopKnown = StoryMoment::Join<StoryMomentRoomRenovationExploreLoop>();

void StoryMomentRoomRenovationExploreLoop::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    // Comes before the panel is shown, so that its hiding can't be missed.
    ListenToPanels(true);
    PanelOf<GameLoopPanel>()->ShowWithGameLoop(loopToShow);
}

void StoryMomentRoomRenovationExploreLoop::OnPanelHidden(Panel& panel) {
    if (panel.Object().Get<GameLoopPanel>()) Complete();
}

void StoryMomentRoomRenovationExploreLoop::TriggerComplete() {
    ListenToPanels(false);
    FeatureStep::TriggerComplete();
    TriggerNext(MomentTriggers::RR7_Renovation);
}

}  // namespace game
