/*
 * Fetches the coming challenges and sets the device's reminders by them. Request only knocks at
 * the manager's gate; AskForEvents does the asking, and its answer ends the request and goes on to
 * Set. When the app pauses, Set runs directly with the events that are already known. Each Set
 * replaces the reminders of the one before.
 */
#include "game/events/challenge/ChallengeReminders.h"

#include "engine/content/Texts.h"
#include "engine/core/Time.h"
#include "game/app/device/Outside.h"
#include "game/events/challenge/ChallengeReminder.h"
#include "game/events/challenge/RuredAdventuresManager.h"

namespace game {

using namespace engine;

// Each pause of the app forgets all reminders. The events are known by then, and nobody has to be asked.
[[maybe_unused]] static const bool challengeReminds = StepList<ReminderOf>::Join(ReminderOf::WeeklyChallenge, [] {
    if (!RuredAdventuresManager::IsRuredAdventuresDisabled())
        RuredAdventuresManager::Instance()->Reminders().Set(*CVEvents::ServerEvents);
});

bool ChallengeReminders::ArePossible() {
    return RuredAdventuresManager::RuredAdventuresUnlocked() && Notifications::Instance() && Notifications::IsActive();
}

bool ChallengeReminders::Request(bool force) {
    // Once a plan has held a reminder, only a forced request gets past this.
    const bool isTime = !areSet && (!lastRequest || Time::Uptime() - *lastRequest >= TimeSpan::FromMinutes(1));
    if ((!force && !isTime) || !challenges.ServerQuery(ChallengeGate::Call::RequestEventsListForNotifications))
        return false;
    // Noted only when the gate has let the call through, so a refused one may be tried again
    // without waiting out the minute.
    lastRequest = Time::Uptime();
    return true;
}

bool ChallengeReminders::AskForEvents() {
    if (!ArePossible()) return false;
    const auto onEvents = [this](const std::vector<CVEvent>& events) {
        // An empty answer still has to end the request, but it leaves the reminders that are set
        // as they are.
        challenges.EndServerRequest(!events.empty());
        if (!events.empty()) Set(events);
    };
    CVEvents::GetActiveEvents(RuredAdventuresManager::LookForwardHours, {this, onEvents});
    return true;
}

void ChallengeReminders::Set(const std::vector<CVEvent>& events) {
    if (!ArePossible()) return;
    using enum NotificationID;
    // These are the five ids that a plan can use. An id that is added to the plan has to be added
    // here too, or its old reminder outlives the plan.
    for (const NotificationID id :
         {RuredAdventureChallenge1_Starting, RuredAdventureChallenge1_Ending, RuredAdventureChallenge1_Ended,
          RuredAdventureChallenge2_Starting, RuredAdventureChallenge3_Starting})
        Notifications::CancelNotification(id);
    const auto plan = ChallengeReminder::Plan(events, RuredAdventuresManager::CurrentChallenge().get(), Time::Now());
    for (const ChallengeReminder& reminder : plan) Notifications::Remind(reminder.id, reminder.time);
    // An empty plan doesn't take back what an earlier one has noted.
    areSet |= !plan.empty();
}

void ChallengeReminders::Test() {
    // The plan uses none of these ids, so the tests and the real reminders don't cancel each
    // other.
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

}  // namespace game
