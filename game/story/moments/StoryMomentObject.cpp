/*
 * Opens the popup for the object named by momentId and completes when the popup calls back, or at
 * once without a panel.
 */
#include "game/story/moments/StoryMomentObject.h"

#include "game/story/panels/ObjectPopupPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

static const bool objectMomentKnown = StoryMoment::Join<StoryMomentObject>();

void StoryMomentObject::TriggerMoment() {
    ObjectPopupPanel* panel = PanelManager::Find<ObjectPopupPanel>();
    panel ? panel->ShowObjectPopup(momentId, WhenDone()) : Complete();
}

}  // namespace game
