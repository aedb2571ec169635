/*
 * Opens the notifications panel as soon as the step is prepared, and leaves it to TriggerMoment to
 * complete.
 */
#include "game/story/moments/StoryMomentShowNotifications.h"

#include "game/app/device/Notifications.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/settings/NotificationsPanel.h"

namespace game {

static const bool showNotificationsKnown = StoryMoment::Join<StoryMomentShowNotifications>();

void StoryMomentShowNotifications::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    CVLog::Log("======= SHOW THE NOTIFICATIONS PANEL");
    PanelManager::Instance()->ShowPanel<NotificationsPanel>();
    // Set through the returned reference when the panel is asked for, so it doesn't depend on the
    // player's answer.
    if (Notifications* notifications = Notifications::Instance()) notifications->InfoShown() = true;
}

}  // namespace game
