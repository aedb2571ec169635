/*
 * Lets the base class trigger its moment when the camera reports a zoom to a room, not when the
 * story triggers it. The listener lives from PrepareMoment to TriggerComplete, which then leads on
 * to RR9_BuyFurniture.
 */
#include "game/story/features/StoryMomentRoomRenovationZoomToRoom.h"

#include "game/app/attention/Occupation.h"
#include "game/house/camera/MasterCamera.h"
#include "game/story/moments/Listen.h"

namespace game {

static const bool gardenVisitKnown = StoryMoment::Join<StoryMomentRoomRenovationZoomToRoom>();

bool StoryMomentRoomRenovationZoomToRoom::CanBegin() const {
    return Occupation::HandsAreFree() && !MasterCamera::ShowsCat();
}

void StoryMomentRoomRenovationZoomToRoom::PrepareMoment(bool firstMomentAfterRestart) {
    // Added before the base class prepares, so that a zoom reported meanwhile already counts.
    Listen(*MasterCamera::zoomedToRoomDelegate, this, &StoryMomentRoomRenovationZoomToRoom::ZoomToRoom, true);
    StoryMomentEnterRoom::PrepareMoment(firstMomentAfterRestart);
}

void StoryMomentRoomRenovationZoomToRoom::TriggerComplete() {
    Listen(*MasterCamera::zoomedToRoomDelegate, this, &StoryMomentRoomRenovationZoomToRoom::ZoomToRoom, false);
    StoryMomentEnterRoom::TriggerComplete();
    TriggerNext(MomentTriggers::RR9_BuyFurniture);
}

}  // namespace game
