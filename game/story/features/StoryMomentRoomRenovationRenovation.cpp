/*
 * Follows the renovation of a room to its end and then triggers the zoom to it. PrepareMoment
 * picks up wherever the work stands: finished, under way or not begun. After that, the event of
 * the house completes the step.
 */
#include "game/story/features/StoryMomentRoomRenovationRenovation.h"

#include "game/house/HouseController.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

static const bool gardenWorkKnown = StoryMoment::Join<StoryMomentRoomRenovationRenovation>();

void StoryMomentRoomRenovationRenovation::PrepareMoment(bool firstMomentAfterRestart) {
    HouseController& house = *HouseController::Instance();
    if (auto* panel = PanelManager::Instance()->GetPanel<RenovatePanel>()) {
        panel->LockClose(false);
        panel->LockHardwarePurchase(false);
    }
    StoryMomentRenovation::PrepareMoment(firstMomentAfterRestart);
    // Whoever comes back while the dust settles waits for nothing any more.
    if (house.IsRoomRenovated(roomID)) return Complete();
    Listen(house.onRoomRenovated, this, &StoryMomentRoomRenovationRenovation::OnRoomRenovated, true);
    // A start time that is set means the work began earlier, so the step catches up with it here.
    if (!house.GetRenovationStartTime(roomID).IsNever()) OnRenovationStarted();
}

void StoryMomentRoomRenovationRenovation::OnRoomRenovated(const std::string& id) {
    // The event names the room, and other rooms don't count. PrepareMoment checks roomID instead,
    // so both must mean the same room.
    if (id == HouseController::TerracedGardenFY02Identifier) Complete();
}

void StoryMomentRoomRenovationRenovation::TriggerComplete() {
    Listen(HouseController::Instance()->onRoomRenovated, this, &StoryMomentRoomRenovationRenovation::OnRoomRenovated,
           false);
    StoryMomentRenovation::TriggerComplete();
    TriggerNext(MomentTriggers::RR8_ZoomToRoom);
}

}  // namespace game
