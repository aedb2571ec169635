/*
 * Completes a purchase step as soon as onFurniturePlacement is raised, and then triggers the step
 * for placing the piece. The rest comes from StoryMomentBuyFurniture.
 */
#include "game/story/features/StoryMomentRoomRenovationBuyFurniture.h"

#include "game/house/placement/ItemPlacement.h"
#include "game/story/moments/Listen.h"

namespace game {

static const bool benchKnown = StoryMoment::Join<StoryMomentRoomRenovationBuyFurniture>();

void StoryMomentRoomRenovationBuyFurniture::PrepareMoment(bool firstMomentAfterRestart) {
    // Listens before the base prepares, so that a placement begun in there isn't missed.
    Listen(Placement()->onFurniturePlacement, this, &StoryMomentRoomRenovationBuyFurniture::OnFurniturePlacement, true);
    StoryMomentBuyFurniture::PrepareMoment(firstMomentAfterRestart);
}

void StoryMomentRoomRenovationBuyFurniture::TriggerComplete() {
    Listen(Placement()->onFurniturePlacement, this, &StoryMomentRoomRenovationBuyFurniture::OnFurniturePlacement,
           false);
    StoryMomentBuyFurniture::TriggerComplete();
    TriggerNext(MomentTriggers::RR10_PlaceFurniture);
}

}  // namespace game
