#include "game/events/presents/DailyRewardsPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/story/StoryFixture.h"

namespace game {

using SevenDayRewardsTest = StoryFixture;

TEST_F(SevenDayRewardsTest, TheCalendarComesAgainUntilItsFirstPresentStandsInTheHouse) {
    EnterHomeFor({"FTUSevenDays"});
    for (int round = 0; round < 2; ++round) {
        for (int i = 0; i < 30 && !PanelManager::Instance()->IsPanelActive<DailyRewardsPanel>(); ++i) Wait(1);
        ASSERT_TRUE(PanelManager::Instance()->IsPanelActive<DailyRewardsPanel>()) << "in round " << round;
        PanelManager::Instance()->HidePanel<DailyRewardsPanel>();
    }
}

}  // namespace game
