/*
 * Checks panels in which the house asks the player something: for stars in the shop, or for gems
 * to bring a stray in sooner. Each test begins in the entered house, sets a level or a balance
 * directly and lets time pass before it looks, because panels open and close over some frames.
 */
#include "game/economy/level/RateUsPanel.h"

#include "game/app/device/Outside.h"
#include "game/cats/visits/VisitingPanel.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/hud/WatchAdPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/rewards/ParticleStorms.h"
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
    // Writes down the link instead of opening it. The text lives in the test, because Links takes
    // over the Browser itself.
    struct Browser : Links {
        explicit Browser(std::string& opened) : opened(opened) {}
        void Open(const std::string& link) override { opened += link; }
        std::string& opened;
    };
    std::string opened;
    Links::Use(std::make_unique<Browser>(opened));
    auto& question = PanelOf<RateUsPanel>();
    // Sets the level, asks, and looks a second later. A panel left open would also count as asked,
    // so it must be closed between two calls.
    const auto isAsked = [&](int level) {
        PlayerLevel::Instance()->Level() = level;
        question.AskSoon();
        Wait(1);
        return PanelManager::Instance()->IsPanelActive<RateUsPanel>();
    };
    EXPECT_FALSE(isAsked(6));
    EXPECT_TRUE(isAsked(7));
    // The back button does not close this question; it wants one of its own answers.
    engine.input.PressBack();
    Wait(0.5);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<RateUsPanel>());
    question.OnLaterPressed();
    Wait(1);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<RateUsPanel>());
    // After "later" it may come again, here one level on. After "sure" it stays away, even at
    // level 15.
    EXPECT_TRUE(isAsked(8));
    question.OnSurePressed();
    Wait(0.5);
    EXPECT_EQ(opened, "market://details?id=com.corvane.wh");
    EXPECT_FALSE(isAsked(15));
}

// It comes when his hands are free, and the coins of the new level are in his purse.
TEST_F(QuestionsTest, TheQuestionForStarsWaitsForItsTurn) {
    const auto isAsked = [] { return PanelManager::Instance()->IsPanelActive<RateUsPanel>(); };
    WaitUntilIdle();
    PlayerLevel::Instance()->Level() = 8;
    PanelManager::Instance()->ShowPanel("StorePanel");
    Wait(1);
    PanelOf<RateUsPanel>().AskSoon();
    Wait(1);
    EXPECT_FALSE(isAsked());
    PanelManager::Instance()->HidePanel("StorePanel");
    Frame(2);
    ParticleStorms::Instance()->SpawnCoinStorm({100, 100}, 8);
    // Makes sure that coins are in the air; otherwise the loop below could end at once and prove
    // nothing.
    ASSERT_TRUE(ParticleStorms::BringPresents());
    while (ParticleStorms::BringPresents()) {
        ASSERT_FALSE(isAsked());
        Frame();
    }
    Wait(1);
    EXPECT_TRUE(isAsked());
}

TEST_F(QuestionsTest, GemsCallAStrayIn) {
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    // One gem short of the price of 30.
    purse.Gems() = 29;
    auto& offer = PanelOf<WatchAdPanel>();
    offer.Show();
    Wait(0.5);
    // Called directly, past the disabled button, so the panel itself has to refuse.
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
