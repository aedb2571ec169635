#include "game/story/features/StoryMomentRoomRenovationTryUnlockRoom.h"

#include "game/app/attention/Occupation.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool missingMaterialKnown = StoryMoment::Join<StoryMomentRoomRenovationTryUnlockRoom>();

void StoryMomentRoomRenovationTryUnlockRoom::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMomentTryUnlockRoom::PrepareMoment(firstMomentAfterRestart);
    Listen(PanelManager::Instance()->onPanelShown, this, &StoryMomentRoomRenovationTryUnlockRoom::OnPanelShown, true);
    StartTask(CompleteOnceWorkBegins());
}

// Nothing leads to its card any more, also after a restart.
Task StoryMomentRoomRenovationTryUnlockRoom::CompleteOnceWorkBegins() {
    co_await Until([this] { return !GoesOn() || (HasWorkBegun() && Occupation::HandsAreFree()); });
    Complete();
}

void StoryMomentRoomRenovationTryUnlockRoom::OnPanelShown(Panel& panel) {
    if (panel.Object().Get<RenovatePanel>()) StoryMomentTryUnlockRoom::TriggerMoment();
}

void StoryMomentRoomRenovationTryUnlockRoom::TriggerComplete() {
    Listen(PanelManager::Instance()->onPanelShown, this, &StoryMomentRoomRenovationTryUnlockRoom::OnPanelShown, false);
    StoryMomentTryUnlockRoom::TriggerComplete();
    TriggerNext(MomentTriggers::RR3_SendExploring);
}

}  // namespace game
