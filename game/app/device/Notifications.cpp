/*
 * Plans reminders for the time when the player is away. Each pause and each loss of focus runs
 * SetNotifications, which cancels what was planned and plans it anew, so that both events in a row
 * leave no doubles. First come the items of retentionNotifications, then the steps joined to
 * ReminderOf. Nothing is planned or cancelled wholesale unless IsActive holds and the service has
 * been initialised.
 */
#include "game/app/device/Notifications.h"

#include "engine/content/ComponentTypes.h"
#include "engine/content/Texts.h"
#include "engine/core/Time.h"
#include "engine/data/Format.h"
#include "game/app/device/Outside.h"
#include "game/app/save/DataSteps.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(Notifications)

namespace {
PerRun<Ref<Notifications>> notificationsOfHouse;
PerRun<bool> remindersInitialised;

// Those of the game that goes would ring for ever: the next one may want none.
[[maybe_unused]] const bool remindersGo = StepList<DataGoes>::Join(DataGoes::Reminders, Notifications::ForgetAll);
}  // namespace

DateTime NotificationItem::Time() const {
    const DateTime now = engine::Time::Now();
    switch (triggerType) {
        case TriggerType::Minutes:
            return now + TimeSpan::FromMinutes(triggerDuration);
        case TriggerType::Hours:
            return now + TimeSpan::FromHours(triggerDuration);
        case TriggerType::Days:
            break;
    }
    // Days keep the time of day at which the game was started. At 15:10, after 600 seconds of
    // running, the launch was at 15:00, so an item of 2 days rings the day after tomorrow at
    // 15:00.
    const DateTime launch = now - TimeSpan::FromSeconds(engine::Time::Real());
    return now.StartOfDay() + launch.TimeOfDay() + TimeSpan::FromDays(triggerDuration);
}

Notifications* Notifications::Instance() {
    return notificationsOfHouse->Get();
}

bool Notifications::IsActive() {
    return CVPlayerPrefs::GetBool("Notifications_Active", false);
}

// --- The life of the house

void Notifications::OnCreated() {
    *notificationsOfHouse = this;
}

void Notifications::OnDestroyed() {
    // Another one may have registered itself meanwhile, and that entry has to stay.
    if (*notificationsOfHouse == this) *notificationsOfHouse = nullptr;
}

void Notifications::OnAppPaused(bool paused) {
    if (paused) SetNotifications();
}

void Notifications::OnAppFocused(bool focused) {
    if (!focused) SetNotifications();
}

// --- Reminders

bool Notifications::Initialise() {
    // Only success is remembered; after a failure each call tries again.
    if (!*remindersInitialised) *remindersInitialised = Reminders::Current().Initialise();
    return *remindersInitialised;
}

void Notifications::Remind(NotificationID id, const DateTime& time) {
    if (!Initialise()) return;
    const std::string text = Texts::Get(Format("Notifications/{0}/Text", id));
    Reminders::Current().Schedule({static_cast<int>(id), time, Texts::Get("Game/ShortTitle"), text});
    CVLog::Log("Scheduled notification: " + text + " for " + time.Text(), "green");
}

void Notifications::CancelNotification(NotificationID id) {
    if (Initialise()) Reminders::Current().Cancel(static_cast<int>(id));
}

void Notifications::ForgetAll() {
    if (IsActive() && Initialise()) Reminders::Current().CancelAll();
}

void Notifications::SetNotifications() {
    ForgetAll();
    if (!IsActive() || !Initialise()) return;
    for (const NotificationItem& item : retentionNotifications) Remind(item.id, item.Time());
    StepList<ReminderOf>::Run();
}

void Notifications::ActivateNotifications() {
    active = true;
    SetNotifications();
}

void Notifications::DeactivateNotifications() {
    // Comes first, because ForgetAll does nothing once IsActive is false, and the reminders would
    // still ring.
    ForgetAll();
    active = false;
}

std::vector<int> Notifications::Waiting() const {
    return Reminders::Current().Waiting();
}

}  // namespace game
