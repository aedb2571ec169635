#include "game/economy/level/RateUsPanel.h"

#include "game/app/device/Outside.h"
#include "game/cats/visits/VisitingPanel.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/hud/WatchAdPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

// Questions that the house asks now and then.
class QuestionsTest : public HouseFixture {
protected:
    QuestionsTest() {
        EnterHome();
        Wait(1);
    }
};

TEST_F(QuestionsTest, WhoHasPlayedForAWhileIsAskedForStars) {
    struct Browser : Links {
        explicit Browser(std::string& opened) : opened(opened) {}
        void Open(const std::string& link) override { opened += link; }
        std::string& opened;
    };
    std::string opened;
    Links::Use(std::make_unique<Browser>(opened));
    auto& question = PanelOf<RateUsPanel>();
    PlayerLevel::Instance()->Level() = 6;
    EXPECT_FALSE(question.ShowIfPossible());
    PlayerLevel::Instance()->Level() = 7;
    EXPECT_TRUE(question.ShowIfPossible());
    Wait(0.5);
    engine.input.PressBack();
    Wait(0.5);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<RateUsPanel>());
    question.OnLaterPressed();
    Wait(0.5);
    EXPECT_TRUE(question.ShowIfPossible());
    Wait(0.5);
    question.OnSurePressed();
    Wait(0.5);
    EXPECT_EQ(opened, "market://details?id=com.corvane.wh");
    EXPECT_FALSE(question.ShowIfPossible());
}

TEST_F(QuestionsTest, GemsCallAStrayIn) {
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    purse.Gems() = 29;
    auto& offer = PanelOf<WatchAdPanel>();
    offer.Show();
    Wait(0.5);
    offer.OnHurry();
    Wait(0.5);
    EXPECT_EQ(purse.Gems(), 29);
    EXPECT_FALSE(PanelOf<VisitingPanel>().Object().ActiveSelf());
    const RuredButton& hurry = *PartOf(offer.Object(), "HurryButton").Get<RuredButton>();
    EXPECT_FALSE(hurry.Interactable());
    purse.Gems() = 30;
    Frame();
    EXPECT_TRUE(hurry.Interactable()) << "it looks again";
    offer.OnHurry();
    Wait(0.5);
    EXPECT_EQ(purse.Gems(), 0);
    EXPECT_TRUE(PanelOf<VisitingPanel>().Object().ActiveSelf());
}

}  // namespace game
