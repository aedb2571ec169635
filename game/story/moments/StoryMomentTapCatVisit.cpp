/*
 * Opens the visiting panel in its FTU form and gives it back its normal one when the step
 * completes. TriggerMoment starts CompleteLater, so the end comes half a second of real time after
 * it, not at once.
 */
#include "game/story/moments/StoryMomentTapCatVisit.h"

#include "game/cats/visits/VisitingPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool tapCatVisitKnown = StoryMoment::Join<StoryMomentTapCatVisit>();

void StoryMomentTapCatVisit::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (auto* panel = PanelManager::Instance()->GetPanel<VisitingPanel>()) {
        panel->PrepareForFTU();
        panel->Show();
    }
}

Task StoryMomentTapCatVisit::CompleteLater() {
    co_await RealSeconds(0.5f);
    Complete();
}

void StoryMomentTapCatVisit::TriggerComplete() {
    StoryMoment::TriggerComplete();
    if (auto* panel = PanelManager::Instance()->GetPanel<VisitingPanel>()) panel->ReturnToNormal();
}

}  // namespace game
