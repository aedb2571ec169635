/*
 * Holds the base class back until the renovation panel appears in its lesson. PrepareMoment starts
 * to listen for shown panels, OnPanelShown picks out the right one, and TriggerComplete stops
 * listening before it leads on to RR3_SendExploring.
 */
#include "game/story/features/StoryMomentRoomRenovationTryUnlockRoom.h"

#include "game/house/renovation/RenovatePanel.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

static const bool missingMaterialKnown = StoryMoment::Join<StoryMomentRoomRenovationTryUnlockRoom>();

void StoryMomentRoomRenovationTryUnlockRoom::PrepareMoment(bool firstMomentAfterRestart) {
    // Nothing leads to its card any more.
    if (HasWorkBegun()) return Complete();
    StoryMomentTryUnlockRoom::PrepareMoment(firstMomentAfterRestart);
    Listen(PanelManager::Instance()->onPanelShown, this, &StoryMomentRoomRenovationTryUnlockRoom::OnPanelShown, true);
}

void StoryMomentRoomRenovationTryUnlockRoom::OnPanelShown(Panel& panel) {
    const auto* terms = panel.Object().Get<RenovatePanel>();
    // Named with its class, because this class overrides TriggerMoment with an empty body and a
    // plain call would do nothing.
    if (terms && terms->IsInLesson()) StoryMomentTryUnlockRoom::TriggerMoment();
}

void StoryMomentRoomRenovationTryUnlockRoom::TriggerComplete() {
    Listen(PanelManager::Instance()->onPanelShown, this, &StoryMomentRoomRenovationTryUnlockRoom::OnPanelShown, false);
    StoryMomentTryUnlockRoom::TriggerComplete();
    TriggerNext(MomentTriggers::RR3_SendExploring);
}

}  // namespace game
