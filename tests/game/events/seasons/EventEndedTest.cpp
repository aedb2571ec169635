// The screens with which a season begins and ends, and what the player keeps of it.

#include "game/events/seasons/EventEndedPanel.h"

#include "engine/content/Templates.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/events/candy/CandyBar.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/gifts/GiftBoxRewardsPanel.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/events/seasons/SplashPanel.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/netclient/identity/CVNetTime.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// The panel is shown without naming a season, so the date alone decides which splash appears. That
// is why the clock is set before the manager exists.
void PictureSplash(const DateTime& day) {
    Time::SetUtc(day);
    SceneObject::Create("Events").Add<SpecialEventManager>();
    PanelManager::Instance()->ShowPanel<SplashPanel>();
}

// Here the season is handed over by name, so no date is set. Configure has to come before Show, as
// it tells the panel what to sum up.
void PictureSummary(std::string_view event) {
    Templates::Make("managers/ItemManager");
    SceneObject::Create("Events").Add<SpecialEventManager>();
    auto* summary = PanelManager::Instance()->GetPanel<EventEndedPanel>();
    summary->Configure(SpecialEvent::Find(event));
    summary->Show();
}

const PanelPicture halloweenSplash("SplashPanel, Halloween", [] { PictureSplash({2026, 10, 20}); });
const PanelPicture christmasSplash("SplashPanel, Christmas", [] { PictureSplash({2026, 12, 20}); });
const PanelPicture easterSplash("SplashPanel, Easter", [] { PictureSplash({2026, 4, 1}); });
const PanelPicture halloweenSummary("EventEndedPanel, Halloween", [] { PictureSummary("Halloween2018"); });
const PanelPicture christmasSummary("EventEndedPanel, Christmas", [] { PictureSummary("Christmas"); });
const PanelPicture easterSummary("EventEndedPanel, Easter", [] { PictureSummary("Easter"); });

}  // namespace

class EventEndedTest : public HouseFixture {
protected:
    // Halloween is over, and nobody has summed it up.
    EventEndedTest() {
        Time::SetUtc({2026, 11, 20});
        Templates::Make("managers/SpriteManager");
        EnterHome();
        WaitUntilIdle();
        PlayerLevel::Instance()->Level() = 3;  // nothing else opens
        // Candy turns into coins at ten to one, so these 57 are the 570 coins that the tests below
        // expect.
        CandyManager::Instance()->CandyAmount = 57;
    }
    // Marks a season as begun and lets the network time agree with the device's clock, by passing
    // a server answer equal to the local time. With a known time the summary comes within half a
    // second. Tests that are about an unreliable clock must not call this.
    static void Begin(std::string_view event) {
        const int64_t now = CVNetTime::GetLocalUTCNowTimestamp();
        CVNetTime::SetOffsetFromRequest(now, {.serverTimestamp = now});
        CVPlayerPrefs::SetInt(SpecialEventManager::GenerateSpecialEventStoryMomentKey(SpecialEvent::Find(event)), 1);
    }
    static EventEndedPanel& Summary() { return PanelOf<EventEndedPanel>(); }
    static bool IsShown() { return Summary().Object().ActiveInHierarchy(); }
    static SceneObject& Part(std::string_view name) { return PartOf(Summary().Object(), name); }
    static int Coins() { return PlayerCurrency::Instance()->Coins(); }
};

// Without a network. What the end of a season does can't be undone.
TEST_F(EventEndedTest, ComesByAWrongClockOnlyAfterADay) {
    PlayerLevel::Instance()->Level() = 6;
    // The calls build on each other: what the game has noticed on one date stays with it for the
    // next, so their order is part of the test.
    const auto comesAt = [this](const DateTime& date) {
        Time::SetUtc(date);
        Wait(1);
        return IsShown();
    };
    // Nobody calls Begin here. The season starts by itself, because the date lies within it and
    // the level is high enough.
    EXPECT_FALSE(comesAt({2026, 10, 20}));
    EXPECT_TRUE(SpecialEventManager::CurrentSpecialEventStarted());
    EXPECT_FALSE(comesAt({2026, 12, 1})) << "the clock may be wrong";
    EXPECT_FALSE(comesAt({2026, 10, 21}));
    EXPECT_FALSE(comesAt({2026, 6, 1})) << "it was begun too early, and is still to come";
    // From here the end is believed once it has lasted a day: after 23 hours the summary still
    // holds back, and two seconds past the full 24 it comes.
    EXPECT_FALSE(comesAt({2026, 11, 10}));
    EXPECT_FALSE(comesAt({2026, 11, 10, 23}));
    EXPECT_TRUE(comesAt({2026, 11, 11, 0, 0, 2}));
}

// What a cat has on its way then is paid out with the rest.
TEST_F(EventEndedTest, UntilThenThePurseFillsButLeadsNowhere) {
    PlayerLevel::Instance()->Level() = 6;
    // Set by hand and not through Begin, which would also settle the network time. Without that
    // time the summary holds back for a day, as the test above shows, and doesn't come in between.
    CVPlayerPrefs::SetInt(SpecialEventManager::GenerateSpecialEventStoryMomentKey(SpecialEvent::Find("Halloween2018")),
                          1);
    const SceneObject& purse = PanelOf<HUDPanel>().CandyBar()->Object();
    // The purse itself has to be visible on every date. What changes is its Add button, the way to
    // more candy.
    const auto hasWay = [&](const DateTime& date) {
        Time::SetUtc(date);
        Wait(0.5);
        EXPECT_TRUE(purse.ActiveInHierarchy());
        return purse.Find("Add")->ActiveSelf();
    };
    EXPECT_TRUE(hasWay({2026, 10, 20}));
    {
        // The braces limit how long the player is occupied. The same date gave a way just before,
        // so the visitor alone takes it away.
        const Occupation answersVisitor(Doing::MeetingCat);
        EXPECT_FALSE(hasWay({2026, 10, 20}));
    }
    EXPECT_FALSE(hasWay({2026, 11, 20}));
    // The season is over but not summed up, so the candy still counts: 57 and 3 make 60. After
    // Complete the same reward changes nothing, since nobody would ever turn it into coins.
    CandyReward({PlayerReward::Reward::Candy, 3, ""}, 3).ApplyReward();
    EXPECT_EQ(CandyManager::Instance()->CandyAmount, 60);
    SpecialEvent::Find("Halloween2018")->Complete();
    CandyReward({PlayerReward::Reward::Candy, 3, ""}, 3).ApplyReward();
    EXPECT_EQ(CandyManager::Instance()->CandyAmount, 60);
}

TEST_F(EventEndedTest, WhoeverClosesItIsPaidOnce) {
    const int coins = Coins();
    int seasons = 0;
    // The first round closes the summary untouched, the second after two presses of the button,
    // when the conversion is already running. Both ways must pay exactly once.
    for (const char* event : {"Halloween2018", "Easter"}) {
        // The first round uses the candy up, so it is refilled. Each season then adds 570, which
        // makes 1140 after the second.
        CandyManager::Instance()->CandyAmount = 57;
        Begin(event);
        Wait(0.5);
        ASSERT_TRUE(IsShown());
        // Twice the number of finished seasons: no press for Halloween, two for Easter. The frames
        // between them let the panel take the second press as a new one.
        for (int press = 0; press < 2 * seasons; ++press) {
            Summary().OnGo();
            Frame(2);
        }
        Part("CloseButton").Get<RuredButton>()->OnClick();
        Wait(4);
        EXPECT_FALSE(IsShown());
        EXPECT_EQ(Coins(), coins + 570 * ++seasons) << event;
        EXPECT_TRUE(SpecialEvent::Find(event)->IsComplete());
        // The conversion has to be switched off again, because the same panel object serves the
        // next season.
        EXPECT_FALSE(Part("CandyConversion").ActiveSelf());
    }
}

TEST_F(EventEndedTest, PromisesCoinsOnlyForCandy) {
    const int coins = Coins();
    // One season without candy and one with a single piece. The first promises nothing and skips
    // the conversion, the second pays 10 coins. As the first adds 0, the count taken before the
    // loop holds for both.
    for (const auto& [event, candy, promise] : {std::tuple("Halloween2018", 0, "Okay"), {"Easter", 1, "Get coins"}}) {
        CandyManager::Instance()->CandyAmount = candy;
        Begin(event);
        Wait(0.5);
        // The first press leads to the page whose button carries the promise, the second one acts
        // on it.
        Summary().OnGo();
        Wait(0.5);
        EXPECT_EQ(TextIn(Summary().Object(), "GoButton"), promise);
        Summary().OnGo();
        Wait(1);
        EXPECT_EQ(Part("CandyConversion").ActiveInHierarchy(), candy > 0);
        Wait(3);
        EXPECT_FALSE(IsShown());
        EXPECT_TRUE(SpecialEvent::Find(event)->IsComplete());
        EXPECT_EQ(Coins(), coins + 10 * candy);
    }
}

TEST_F(EventEndedTest, PaysForTheCandyOnceAndComesBackWhole) {
    const int coins = Coins();
    Begin("Halloween2018");
    Wait(0.5);
    ASSERT_TRUE(IsShown());
    EXPECT_EQ(Part("Rewards").Children().size(), 9u);
    // Going back must neither close the summary nor pay. It is still there for the presses that
    // follow.
    Summary().OnBackPressed();
    Summary().OnGo();  // nothing was found
    Frame(2);
    EXPECT_TRUE(Part("GoButton").Get<RuredButton>()->Interactable());
    Summary().OnGo();
    // A second press in the same frame must not start a second payment, or the sum at the end
    // would be 1140.
    Summary().OnGo();
    Wait(0.5);
    EXPECT_FALSE(Part("Frame").ActiveInHierarchy());
    // Half a second in, the frame is gone but the coins are still on their way. At 1.7 seconds
    // they are all there and the season is complete, and the panel closes after that without
    // paying again.
    EXPECT_EQ(Coins(), coins);
    Wait(1.2);
    EXPECT_EQ(Coins(), coins + 570);
    EXPECT_TRUE(SpecialEvent::Find("Halloween2018")->IsComplete());
    Wait(2.5);
    EXPECT_FALSE(IsShown());
    EXPECT_EQ(Coins(), coins + 570);

    // A second one in the same run shows its own things only.
    Begin("Easter");
    Wait(0.5);
    ASSERT_TRUE(IsShown());
    EXPECT_TRUE(Part("Frame").ActiveInHierarchy());
    EXPECT_FALSE(Part("CandyConversion").ActiveSelf());
    // The list must hold Easter's rewards alone. If the nine of Halloween were not cleared away,
    // they would be counted here too.
    EXPECT_EQ(Part("Rewards").Children().size(), SpecialEvent::Find("Easter")->PlayerRewards().size());
}

TEST_F(EventEndedTest, OffersAHatThatNobodyWears) {
    HatManager& hats = *HatManager::Instance();
    // Plays a season to its end with all of its hats unlocked. Two presses, each with time to
    // finish, bring the summary through its pages and close it.
    const auto end = [&](const char* event) {
        for (const SpecialEventReward* hat : SpecialEvent::Find(event)->GetRewardsOfType(PlayerReward::Reward::Hat))
            hats.SetHatUnlocked(hat->ShopHatItemReward());
        Begin(event);
        Wait(0.5);
        Summary().OnGo();
        Wait(4);
        Summary().OnGo();
        Wait(4);
        EXPECT_FALSE(IsShown()) << event;
    };
    auto& dialogue = PanelOf<DialoguePanel>();
    end("Halloween2018");
    EXPECT_FALSE(dialogue.Object().ActiveSelf()) << "a cat wears the only one";

    // Two more hats are owned now than before, so there is one that no cat wears. The dialogue
    // then appears, and closing it leads to the inventory with that hat in the preview.
    hats.IncreaseHatOwned(hats.GetHatWithId("HAT0035"));
    hats.IncreaseHatOwned(hats.GetHatWithId("HAT0036"));
    end("Easter");
    ASSERT_TRUE(dialogue.Object().ActiveSelf());
    dialogue.CloseDialogue();
    Wait(1);
    EXPECT_EQ(TextIn(PanelOf<InventoryPanel>().Object(), "PreviewTitle"), "Eggshell Hat");
}

TEST_F(EventEndedTest, ThePurseTurnsToTheNextSeason) {
    Time::SetUtc({2026, 12, 10});
    PlayerLevel::Instance()->Level() = 6;
    // On 10 December Halloween is over and Christmas is on. Both have begun, so the summary of the
    // first is due while the second already runs.
    for (const char* event : {"Halloween2018", "Christmas"}) Begin(event);
    Wait(0.5);
    ASSERT_TRUE(IsShown());
    const auto* purse = PanelManager::Instance()->GetPanel<HUDPanel>()->Object().GetInChildren<CandyBar>(true);
    const auto* icon = purse->Object().Find("Icon")->Get<Image>();
    const auto candy = icon->Shown();
    // Without a picture here the comparison at the end would pass for the wrong reason, as soon as
    // any picture appeared.
    ASSERT_TRUE(candy);
    // Completing the season directly skips the payment. This test is about the purse, which must
    // stay visible and take the sign of Christmas.
    SpecialEvent::Find("Halloween2018")->Complete();
    Summary().Hide();
    Wait(1);
    EXPECT_TRUE(purse->Object().ActiveInHierarchy());
    EXPECT_NE(icon->Shown(), candy);
}

TEST_F(EventEndedTest, LetsAFullPresentBeCollectedFirst) {
    Time::SetUtc({2027, 1, 10});
    const SpecialEvent::Rewards hats = SpecialEvent::Find("Christmas")->GetRewardsOfType(PlayerReward::Reward::Hat);
    // Three unlocked hats fill the present. The call to at throws if the season should ever have
    // fewer, so a change in the content shows here.
    for (size_t i = 0; i < 3; ++i) HatManager::Instance()->SetHatUnlocked(hats.at(i)->ShopHatItemReward());
    Begin("Christmas");
    Wait(0.5);
    // The cast gives null if some other panel is on top, and the assertion then ends the test
    // before the pointer is used.
    auto* present = dynamic_cast<GiftBoxRewardsPanel*>(PanelManager::Instance()->GetActivePanel());
    ASSERT_TRUE(present);
    const int coins = Coins();
    EXPECT_FALSE(IsShown());
    present->OnDone();
    Wait(4);
    EXPECT_TRUE(IsShown()) << "once the coins have landed";
    // These 3100 coins have come before any button of the summary was pressed. The 570 for the 57
    // candies are not among them.
    EXPECT_EQ(Coins(), coins + 2500 + 60 * 10);
}

TEST_F(EventEndedTest, WaitsUntilThePlayerIsFree) {
    PanelManager::Instance()->ShowPanel("MyStuffPanel");
    Frame(3);
    // The season is due while another panel is open. Hiding that panel must be enough to bring the
    // summary, without a second Begin.
    Begin("Halloween2018");
    Wait(0.5);
    EXPECT_FALSE(IsShown());
    PanelManager::Instance()->HidePanel("MyStuffPanel");
    Wait(1);
    EXPECT_TRUE(IsShown());
}

}  // namespace game
