/*
 * Checks which reminders wait on the device once the player has left, at what time they are due,
 * and that each has a text. The waiting ones are read as numbers from the current Reminders.
 * Leaving the game lays them out afresh, and only after they have been activated.
 */
#include "game/app/device/Notifications.h"

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/content/Templates.h"
#include "engine/content/Texts.h"
#include "engine/core/Time.h"
#include "game/app/device/DesktopStandIns.h"

namespace game {

using namespace engine;

class NotificationsTest : public testing::Test {
protected:
    std::vector<int> Waiting() { return Reminders::Current().Waiting(); }

    Engine engine;
};

TEST_F(NotificationsTest, APlayerWhoWantsThemIsCalledBackMoreAndMoreSeldom) {
    Templates::Make("managers/Notifications");
    engine.Frame(0.1);
    engine.SetPaused(true);
    EXPECT_THAT(Waiting(), testing::IsEmpty()) << "nobody asked for any";

    Notifications& reminders = *Notifications::Instance();
    reminders.ActivateNotifications();
    EXPECT_THAT(Waiting(), testing::ElementsAre(2, 3, 4, 5, 16, 17));
    // What features add goes with every new beginning, and the step of each feature brings it back.
    Notifications::Remind(NotificationID::LuckySpinReady, Time::Now());
    EXPECT_EQ(Waiting().size(), 7u);
    engine.SetPaused(false);
    engine.SetPaused(true);
    EXPECT_EQ(Waiting().size(), 6u);

    reminders.DeactivateNotifications();
    EXPECT_THAT(Waiting(), testing::IsEmpty());
    engine.SetFocused(false);
    EXPECT_THAT(Waiting(), testing::IsEmpty());
}

TEST_F(NotificationsTest, DaysKeepToTheTimeAtWhichTheGameWasStarted) {
    Time::SetUtc({2026, 6, 1, 23, 30, 0});
    // Forty minutes take the clock from 23:30 on the first to 00:10 on the second. One day from
    // there lands on the third, but at 23:30, the time of the start. Hours and minutes count from
    // the present: 24 hours give 00:10, five minutes 00:15.
    engine.Frame(40 * 60);
    using Type = NotificationItem::TriggerType;
    const auto at = [](Type type, int count) {
        return NotificationItem{NotificationID::Retention_Day8, type, count}.Time().Text();
    };
    EXPECT_EQ(at(Type::Days, 1), "06/03/2026 23:30:00");
    EXPECT_EQ(at(Type::Hours, 24), "06/03/2026 00:10:00");
    EXPECT_EQ(at(Type::Minutes, 5), "06/02/2026 00:15:00");
}

TEST_F(NotificationsTest, EachHasAText) {
    // The numbers run from 1 without gaps up to the last name. One added after it needs a new
    // bound here and another total below.
    for (int id = 1; id <= static_cast<int>(NotificationID::NoCatsInNeighbourhood); ++id)
        Notifications::Remind(static_cast<NotificationID>(id), Time::Now());
    EXPECT_EQ(Waiting().size(), 22u);
    EXPECT_THAT(Texts::Missing(), testing::IsEmpty());
}

}  // namespace game
