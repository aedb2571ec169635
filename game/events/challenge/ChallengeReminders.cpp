// Reminders of challenges, which the device shows while the game is closed.

#include "engine/content/Texts.h"
#include "engine/core/Time.h"
#include "game/app/device/Outside.h"
#include "game/events/challenge/ChallengeReminders.h"
#include "game/events/challenge/RuredAdventuresManager.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

using namespace engine;

namespace {

// Each pause of the app forgets all reminders. The events are known by then, and nobody has to be asked.
[[maybe_unused]] const bool challengeReminds = StepList<ReminderOf>::Join(ReminderOf::WeeklyChallenge, [] {
    if (!RuredAdventuresManager::IsRuredAdventuresDisabled())
        RuredAdventuresManager::Instance()->ScheduleNotifications(*CVEvents::ServerEvents);
});

void TestReminders() {
    constexpr std::pair<NotificationID, const char*> tests[] = {
        {NotificationID::RuredAdventureChallenge2_Ending, "\U0001F63B"},
        {NotificationID::RuredAdventureChallenge2_Ended, "\U0001F49D"},
        {NotificationID::RuredAdventureChallenge3_Ending, "\U0001F380"},
        {NotificationID::RuredAdventureChallenge3_Ended, "\U0001F381"}};
    Reminders& device = Reminders::Current();
    if (!device.Initialise()) return;
    for (const auto& [id, label] : tests) {
        device.Cancel(static_cast<int>(id));
        device.Schedule({static_cast<int>(id), Time::Now() + TimeSpan::FromMinutes(5), Texts::Get("Game/ShortTitle"),
                         Format(" TESTING {0} : {1}", id, label)});
    }
}

}  // namespace

bool RuredAdventuresManager::CanSendPlayerNotifications() {
    return RuredAdventuresUnlocked() && Notifications::Instance() && Notifications::IsActive();
}

bool RuredAdventuresManager::ScheduleChallengeNotificationsServerRequest(bool force) {
    const bool isTime =
        !notificationsScheduled &&
        (!lastNotificationsRequest || Time::Uptime() - *lastNotificationsRequest >= TimeSpan::FromMinutes(1));
    if ((!force && !isTime) || !ServerQuery(ServerQueryCalls::RequestEventsListForNotifications)) return false;
    lastNotificationsRequest = Time::Uptime();
    return true;
}

bool RuredAdventuresManager::ScheduleChallengeNotifications() {
    if (!CanSendPlayerNotifications()) return false;
    CVEvents::GetActiveEvents(LookForwardHours, {this, [this](const Events& events) {
                                                     EndServerRequest(!events.empty());
                                                     if (!events.empty()) ScheduleNotifications(events);
                                                 }});
    return true;
}

void RuredAdventuresManager::ScheduleNotifications(const Events& events) {
    if (!CanSendPlayerNotifications()) return;
    using enum NotificationID;
    for (const NotificationID id :
         {RuredAdventureChallenge1_Starting, RuredAdventureChallenge1_Ending, RuredAdventureChallenge1_Ended,
          RuredAdventureChallenge2_Starting, RuredAdventureChallenge3_Starting})
        Notifications::CancelNotification(id);
    const auto plan = ChallengeReminder::Plan(events, CurrentAdventureEvent.get(), Time::Now());
    for (const ChallengeReminder& reminder : plan) Notifications::Remind(reminder.id, reminder.time);
    notificationsScheduled |= !plan.empty();
}

void RuredAdventuresManager::JoinDebugMenu() {
    DebugMenu::SetFunction("RuredAdventuresManager_ClearCachedChallenge", "Clear Cached Challenge",
                           {this, [this] { ClearAdventureEvent(true); }});
    DebugMenu::SetFunction("RuredAdventuresManager_AddRibbons", "Add 100 Ribbons",
                           {this, [this] { ribbonAmount += 100; }});
    for (const int items : {3, 5})
        DebugMenu::SetFunction(Format("RuredAdventuresManager_Find{0}", items),
                               Format("Find {0} Challenge Items", items),
                               {this, [this, items] { AwardChallengeItems(items); }});
    DebugMenu::SetFunction("RuredAdventuresManager_TestReminders", "Test Challenge Reminders", TestReminders);
}

}  // namespace game
