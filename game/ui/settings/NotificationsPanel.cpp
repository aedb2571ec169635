/*
 * Offers reminders and reports the offer and the answer to analytics. Either answer hides the
 * panel, and the story cue is given on hiding, whichever it was.
 */
#include "game/ui/settings/NotificationsPanel.h"

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/device/Notifications.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"

namespace game {

REGISTER_COMPONENT(NotificationsPanel)

namespace {
constexpr const char* introducedKey = "Notifications_Introduced";
}

bool NotificationsPanel::HaveNotificationsBeenIntroduced() {
    // Either is enough, so a player who has completed the tutorial groups counts even if the panel
    // never opened.
    return storyQuestions->allTutorialGroupsCompleted() || CVPlayerPrefs::GetBool(introducedKey);
}

void NotificationsPanel::OnShow() {
    // Stored on showing, not on answering, so an offer left unanswered counts as made.
    CVPlayerPrefs::SetBool(introducedKey, true);
    CVAnalytics::ReportRuredEvent("enable_notifications_offer");
}

void NotificationsPanel::OnHide() {
    GiveStoryCue("NotificationsPanelShown");
}

void NotificationsPanel::OnOkPressed() {
    CVAnalytics::ReportRuredEvent("enable_notifications_accepted");
    if (Notifications* reminders = Notifications::Instance()) reminders->ActivateNotifications();
    Hide();
}

void NotificationsPanel::OnLaterPressed() {
    CVAnalytics::ReportRuredEvent("enable_notifications_declined");
    Hide();
}

}  // namespace game
