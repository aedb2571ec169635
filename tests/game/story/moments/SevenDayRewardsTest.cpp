/*
 * Hides the calendar of presents twice, and expects it to open again by itself after the first
 * time.
 */
#include "game/events/presents/DailyRewardsPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/story/StoryFixture.h"

namespace game {

using SevenDayRewardsTest = StoryFixture;

TEST_F(SevenDayRewardsTest, TheCalendarComesAgainWhileItsFirstPresentIsMissing) {
    EnterHomeFor({"FTUSevenDays"});
    const auto waitForCalendar = [this](bool shown) {
        const auto isThere = [] { return PanelManager::Instance()->IsPanelActive<DailyRewardsPanel>(); };
        // 300 waits of 0.1 give it up to 30 seconds; the loop ends as soon as the calendar is as
        // asked.
        for (int tenths = 0; tenths < 300 && isThere() != shown; ++tenths) Wait(0.1);
        return isThere() == shown;
    };
    for (int round = 0; round < 2; ++round) {
        ASSERT_TRUE(waitForCalendar(true)) << "in round " << round;
        PanelManager::Instance()->HidePanel<DailyRewardsPanel>();
        ASSERT_TRUE(waitForCalendar(false)) << "in round " << round;
    }
}

}  // namespace game
