#pragma once
// Reminders of what waits in the house, which the device shows while the game is closed. A player who doesn't want any
// gets none. All are set anew whenever the player leaves, so that their times fit what has happened.
//
//     if (Notifications::IsActive()) Notifications::Remind(NotificationID::RuredVisiting, timeOfVisit);

#include "engine/data/DateTime.h"
#include "game/app/persist/ObservablePref.h"
#include "game/app/util/StepList.h"

namespace game {

// Features that remind of something, in the order in which they are asked for it:
//
//     const bool reminds = StepList<ReminderOf>::Join(ReminderOf::Explorers, [] { ... });
enum class ReminderOf { Explorers, IslandChests, DailyRewards, LuckySpin, WeeklyChallenge };

// One reminder of a kind waits at a time. The device knows them by these numbers.
enum class NotificationID {
    Retention_Daily_1 = 1,
    Retention_Daily_2,
    Retention_Daily_3,
    Retention_Day8,
    Retention_Day30,
    RuredVisiting,
    RuredAdventureChallenge1_Starting,
    RuredAdventureChallenge1_Ending,
    RuredAdventureChallenge1_Ended,
    RuredAdventureChallenge2_Starting,
    RuredAdventureChallenge2_Ending,
    RuredAdventureChallenge2_Ended,
    RuredAdventureChallenge3_Starting,
    RuredAdventureChallenge3_Ending,
    RuredAdventureChallenge3_Ended,
    Retention_Hour24,
    Retention_Hour36,
    ExplorationReturningRured,
    MysteryIslandExplorationReady,
    DailyRewardsReady,
    LuckySpinReady,
    NoCatsInNeighbourhood,
};
BOOST_DESCRIBE_ENUM(NotificationID, Retention_Daily_1, Retention_Daily_2, Retention_Daily_3, Retention_Day8,
                    Retention_Day30, RuredVisiting, RuredAdventureChallenge1_Starting, RuredAdventureChallenge1_Ending,
                    RuredAdventureChallenge1_Ended, RuredAdventureChallenge2_Starting, RuredAdventureChallenge2_Ending,
                    RuredAdventureChallenge2_Ended, RuredAdventureChallenge3_Starting, RuredAdventureChallenge3_Ending,
                    RuredAdventureChallenge3_Ended, Retention_Hour24, Retention_Hour36, ExplorationReturningRured,
                    MysteryIslandExplorationReady, DailyRewardsReady, LuckySpinReady, NoCatsInNeighbourhood)

// A reminder for somebody who stays away.
struct NotificationItem {
    enum class TriggerType { Days, Hours, Minutes };
    BOOST_DESCRIBE_NESTED_ENUM(TriggerType, Days, Hours, Minutes)

    NotificationID id = NotificationID::Retention_Hour24;
    TriggerType triggerType = TriggerType::Hours;
    int triggerDuration = 0;  // of these

    // In local time. Days keep to the time of day at which the game was started.
    engine::DateTime Time() const;
};
BOOST_DESCRIBE_STRUCT(NotificationItem, (), (id, triggerType, triggerDuration))

class Notifications : public engine::Component {
public:
    // That of the house; none elsewhere.
    static Notifications* Instance();

    // The player has switched them on.
    static bool IsActive();

    // --- For features, while they are on

    // At that local time, in place of the last one of the kind. Its text is "Notifications/RuredVisiting/Text".
    static void Remind(NotificationID id, const engine::DateTime& time);
    static void CancelNotification(NotificationID id);
    static void ForgetAll();

    // --- For the player's switches

    void ActivateNotifications();
    void DeactivateNotifications();
    // The introduction has asked whether the player wants any.
    ObservablePrefBool& InfoShown() { return infoShown; }

    // Forgets all and asks everybody again.
    void SetNotifications();

    void OnCreated() override;
    void OnFirstFrame() override { SetNotifications(); }
    void OnAppPaused(bool paused) override;
    void OnAppFocused(bool focused) override;
    void OnAppQuit() override { SetNotifications(); }
    void OnDestroyed() override;

protected:
    std::vector<NotificationItem> retentionNotifications;

    BOOST_DESCRIBE_CLASS(Notifications, (), (), (retentionNotifications), (Waiting))

private:
    // False when the device shows none.
    static bool Initialise();
    std::vector<int> Waiting() const;  // for journeys

    ObservablePrefBool active{"Notifications_Active", false}, infoShown{"Notifications_Info_Shown", false};
};

}  // namespace game
