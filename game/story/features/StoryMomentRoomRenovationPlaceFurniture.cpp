/*
 * Completes a placing step as soon as onFurniturePlaced is raised; the rest comes from
 * StoryMomentPlaceFurniture.
 */
#include "game/story/features/StoryMomentRoomRenovationPlaceFurniture.h"

#include "game/house/placement/ItemPlacement.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/moments/Listen.h"

namespace game {

static const bool placingBenchKnown = StoryMoment::Join<StoryMomentRoomRenovationPlaceFurniture>();

void StoryMomentRoomRenovationPlaceFurniture::PrepareMoment(bool firstMomentAfterRestart) {
    Listen(Placement()->onFurniturePlaced, this, &StoryMomentRoomRenovationPlaceFurniture::OnFurniturePlaced, true);
    StoryMomentPlaceFurniture::PrepareMoment(firstMomentAfterRestart);
}

void StoryMomentRoomRenovationPlaceFurniture::TriggerComplete() {
    // Takes off the same handler that PrepareMoment put on, so a piece placed later doesn't
    // complete the step again.
    Listen(Placement()->onFurniturePlaced, this, &StoryMomentRoomRenovationPlaceFurniture::OnFurniturePlaced, false);
    StoryMomentPlaceFurniture::TriggerComplete();
    // The quest list may not be there, hence the check.
    if (QuestPopupPanel* quests = QuestList()) quests->StoryMomentReminderVisibility(false);
}

}  // namespace game
