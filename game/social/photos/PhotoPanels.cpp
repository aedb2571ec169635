/*
 * Answers canTakePhotos with yes from the moment this component is created.
 */
#include "game/social/photos/PhotoPanels.h"

#include "game/quests/PhotoEvents.h"

namespace game {

REGISTER_COMPONENT(PhotoPanels)

void PhotoPanels::OnCreated() {
    photoEvents->canTakePhotos = [] { return true; };
}

}  // namespace game
