/*
 * Hands the picture's name to the panel together with the callback that ends the moment; without
 * such a panel the moment completes at once.
 */
#include "game/story/moments/StoryMomentFullScreenImage.h"

#include "game/story/panels/FullScreenImagePanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

static const bool fullScreenImageKnown = StoryMoment::Join<StoryMomentFullScreenImage>();

void StoryMomentFullScreenImage::TriggerMoment() {
    FullScreenImagePanel* panel = PanelManager::Find<FullScreenImagePanel>();
    panel ? panel->ShowPicture(imageResourceName, WhenDone()) : Complete();
}

}  // namespace game
