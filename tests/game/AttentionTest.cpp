// Nobody disturbs a player whose hands are full. Into the middle of whatever he can do comes all that can come by
// itself: he ends what he was doing, and then it comes, in its order, and nothing is lost.
//
// Both lists are those of the code. What nobody has told this test more about is still tested: the player just does it,
// or a notice comes.

#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/app/device/DesktopStore.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/ItemManager.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/events/presents/PassiveRewards.h"
#include "game/events/presents/PassiveRewardsManager.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/DataController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/netclient/userdata/UserDataKeys.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/social/friends/FriendHouseLoader.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/PlayedGame.h"

namespace game {

using namespace engine;

namespace {

PanelManager& Panels() {
    return *PanelManager::Instance();
}

RoomManager& LivingRoom() {
    return *HouseController::Instance()->DefaultRoom();
}

// --- What the player does

struct Deed {
    // How to get the player into one Doing and out of it again. AttentionTest::Begin and End run
    // these.
    std::function<void()> begin;
    std::function<void()> end;  // with a finger, where the back key doesn't
};

// A screen with an X.
Deed Open(const char* panel) {
    // The lambdas keep the pointer and not a copy of the name, so it must outlive the Deed, as a
    // literal does.
    return {[panel] { Panels().ShowPanel(panel); }, [panel] { Panels().HidePanel(panel); }};
}

// A Doing without an entry needs no change here: Begin then holds a plain Occupation for it.
std::map<Doing, Deed> Deeds() {
    return {
        {Doing::Furnishing,
         {[] { ItemPlacement::Instance()->EditAllFurnitureItems(nullptr); },
          [] { ItemPlacement::Instance()->Done(); }}},
        {Doing::ChoosingRoom,
         {[] { Panels().GetPanel<RoomSelectorPanel>()->Configure(RoomSelectorPanel::For::Cat); },
          [] { Panels().GetPanel<RoomSelectorPanel>()->OnCancel(); }}},
        {Doing::ChoosingCat, Open("SelectCatPanel")},
        {Doing::TakingPhotos, Open("TakePhotoPanel")},
        {Doing::NamingCat,
         {[] { rewardFeatures->nameCat(PlayerKitties::Instance()->Dive(), {}); },
          [] { Panels().HidePanel("NamePanel"); }}},
        {Doing::MeetingCat,
         {[] { rewardFeatures->showNewCat({.record = PlayerKitties::Instance()->CreateRured()}); },
          [] { Panels().GetPanel<NewCatPanel>()->OnAddToCollection(false); }}},
        {Doing::CollectingPresents,
         {[] { PassiveRewardsManager::Instance()->CheckPassiveRewardsCollectionDate(); },
          [] {
              for (PassiveRewards* bubble : PassiveRewardsManager::Instance()->Rewards()) bubble->OnDismiss();
          }}},
        {Doing::ReadingResult,
         {[] {
              UnlockSpecialPanel* reveal = UnlockSpecialPanel::New();
              reveal->ConfigureShopItem(ItemManager::SantaSleigh());
              reveal->Show();
          },
          [] {
              // By now another panel or none may be on top. The cast gives null for both, and
              // nothing is pressed.
              if (auto* reveal = dynamic_cast<UnlockSpecialPanel*>(Panels().GetActivePanel())) reveal->OnAddShopItem();
          }}},
        {Doing::ReadingScreen, Open("SettingsPanel")},
        {Doing::FollowingPaw,
         {[] { Panels().GetPanel<HUDPanel>()->ShowOverlay(true); },
          [] { Panels().GetPanel<HUDPanel>()->ShowOverlay(false); }}},
    };
}

// --- What comes by itself

struct Cause {
    // The fixture recognises an arrival by this name when the panel is shown, so it must equal the
    // name of the panel's type.
    std::string panel;  // in which it is seen
    std::function<void()> happens;
};

// Real ways to make things come, which go through the game's own code and data. An Arrival without
// an entry is announced by the test itself.
std::map<Arrival, Cause> Causes() {
    return {
        {Arrival::Welcome,
         {"DailyRewardsPanel",
          [] {
              // The fixture sets this date to now, so that no welcome is due at the start. 25
              // hours back is more than a day, and the pause and return below give the game the
              // occasion to look.
              DataController::Instance()->dailyRewardLastCheckDate.BeginAt(Time::Now() - TimeSpan::FromHours(25));
              // Somebody calls.
              Engine::Current().SetPaused(true);
              Engine::Current().SetPaused(false);
          }}},
        {Arrival::Purchase,
         {"RoomSelectorPanel", [] { PlayerKitties::Instance()->AddZarori("IAPStore", "catZarori"); }}},
        {Arrival::Level,
         {"LevelUpPanel",
          [] {
              PlayerLevel& level = *PlayerLevel::Instance();
              // Exactly the points that the next level takes, so that one level is gained.
              level.AddXP(level.PointsForNextLevel(), PlayerLevel::XPSources::Debug, true);
          }}},
        {Arrival::Room, {"RevealPanel", [] { HouseController::Instance()->News().CelebrateLater(LivingRoom()); }}},
        {Arrival::Explorers,
         {"ExplorationPanel",
          [] {
              const CatRecord cat = PlayerKitties::Instance()->Dive();
              ExplorationManager::Instance()->AddExploringCat(
                  cat, *LocationManager::Instance()->GetLocationWithName("Waverly Park"), 1);
              // A return a minute ago means that the trip is over already. Saving comes after this
              // line so that the changed time is stored too, which the test with a second start
              // relies on.
              cat->explorationReturn = Time::UtcNow() - TimeSpan::FromMinutes(1);
              PlayerKitties::Instance()->SaveCats();
          }}},
    };
}

}  // namespace

// Begin makes the player busy, LetEverythingHappen sends every Arrival at him, End frees his
// hands, and LookAtAll closes what then appears. What was seen is gathered in came, in the order
// in which it appeared.
class AttentionTest : public PlayedGame {
protected:
    AttentionTest() {
        // The values below are written between the start of the game and EnterHouse, so that the
        // house finds them when it loads. Both dates are set to now, which keeps presents and the
        // daily reward from coming before a test asks for them.
        StartAgain();
        CVUserData::SetInt("PlayerManager_Level", 5);
        CVUserData::SetInt("PlayerCurrency_Coins", 5000);
        CVUserData::SetInt("DailyRewardCurrentDay", 1);
        CVUserData::SetBool("ShopCurrencyPanel_HasShownXPDoublerOffer", true);
        for (const char* date : {"HouseController_LastPassiveRewardsCollectedDate", "DailyRewardLastCheckDate"})
            CVUserData::SetString(date, Time::Now().Text());
        EnterHouse();
    }

    void EnterHouse() {
        GoHome();
        // Adds a listener, so it is to be called once for each house: a second one on the same
        // manager would note every arrival twice. Panels that belong to no Cause are not noted
        // here.
        Panels().onPanelShown.Add([this](Panel& panel) {
            for (const auto& [place, cause] : causes)
                if (panel.Type().name == cause.panel) came.push_back(place);
        });
        PlayUntil(&Occupation::HandsAreFree);
        Seconds(2);
    }

    void Begin(Doing what) {
        MasterCamera::Instance()->EnterRoomCam(&LivingRoom(), instantly);
        Seconds(1);
        const auto deed = deeds.find(what);
        if (deed == deeds.end())
            held = Occupation(what);
        else
            deed->second.begin();
        Seconds(1);
        EXPECT_TRUE(Occupation::Is(what));
        // Forgets what was shown on the way here, so that from now on came holds just what reached
        // a busy player.
        came.clear();
    }

    void End(Doing what) {
        game->engine.input.PressBack();
        Seconds(1);
        const auto deed = deeds.find(what);
        // The back key may have been enough. If he is free, or something has come already, ending
        // the deed again could close the very panel that is to be seen, so it is done just when he
        // is still busy and nothing came.
        if (Occupation::Is(what) && came.empty() && deed != deeds.end()) deed->second.end();
        held = {};
    }

    void LetEverythingHappen() {
        // Goes through the enum in its order, so a new Arrival is tested without a change here.
        ForEachEnumValue<Arrival>([this](auto, Arrival place) {
            const auto cause = causes.find(place);
            cause == causes.end() ? Announce(place) : cause->second.happens();
        });
    }
    void Announce(Arrival place) {
        Arrivals::Announce(place, [this, place] {
            // The message is no panel of a Cause, so the listener in EnterHouse would miss it. The
            // callback notes the place itself, at the moment when Arrivals lets it run.
            came.push_back(place);
            MessagePanel::ShowMessage(MessagePanel::MessageType::TitleAndMessage, {"Hello!", "Here I am."});
        });
    }

    // Looks at whatever comes, and puts it away, until he has played for a minute and nothing more came.
    void LookAtAll() {
        std::map<std::string, int> seen;
        // A quiet round plays 5.5 seconds. From the start it takes 12 of them to get out. After a
        // panel, seconds is set to 0 and the loop adds 5, so 11 are needed, which is 60.5 seconds.
        for (int seconds = 0, looks = 0; seconds < 60; seconds += 5) {
            Seconds(0.5);
            Panel* top = Panels().GetActivePanel();
            if (!top) {
                PlayFor(5);
                continue;
            }
            ++seen[top->Type().name];
            // Guards against a panel that returns whenever it is closed, which would set the clock
            // back forever. The counts by name tell which one it is.
            ASSERT_LT(++looks, 100) << "something comes again and again: " << testing::PrintToString(seen);
            top->Hide();
            seconds = 0;
        }
    }
    // Nobody looks at it, so it may be quick.
    void PlayFor(int seconds) {
        // Three long frames to the second: 5 seconds are 15 frames.
        for (int frames = 3 * seconds; frames > 0; --frames) game->engine.Frame(1 / 3.0);
    }

    // Keeps the order of the enum, which is also the order in which the tests expect things to
    // come.
    static std::vector<Arrival> All(const std::function<bool(Arrival)>& isWanted) {
        std::vector<Arrival> all;
        ForEachEnumValue<Arrival>([&](auto, Arrival place) {
            if (isWanted(place)) all.push_back(place);
        });
        return all;
    }

    // Members are ready before the constructor's body runs, though they stand below it, so the
    // listener added by EnterHouse can already use causes.
    const std::map<Doing, Deed> deeds = Deeds();
    const std::map<Arrival, Cause> causes = Causes();
    std::vector<Arrival> came;
    Occupation held;
};

// Runs each of its tests once for every Doing.
class BusyPlayerTest : public AttentionTest, public testing::WithParamInterface<Doing> {};

TEST_P(BusyPlayerTest, WhateverComesWaitsUntilTheHandsAreFree) {
    Begin(GetParam());
    LetEverythingHappen();
    Seconds(3);
    // Checked while he is still busy. Since came isn't cleared after this, the comparison further
    // down covers everything from Begin on.
    EXPECT_EQ(came, std::vector<Arrival>{}) << "he is busy";
    EXPECT_TRUE(Occupation::Is(GetParam()));
    End(GetParam());
    LookAtAll();
    // In their order, but for news, which let him play first.
    const std::vector<Arrival> news{Arrival::Wheel};
    // The news are taken out of their place in the enum and put at the end, because LookAtAll has
    // to let him play a while before they come.
    std::vector<Arrival> all = All([&](Arrival place) { return std::ranges::count(news, place) == 0; });
    all.insert(all.end(), news.begin(), news.end());
    EXPECT_EQ(came, all);
    EXPECT_TRUE(Occupation::HandsAreFree());
    EXPECT_TRUE(Shows("MainButtonPanel/Shop"));
    EXPECT_THAT(log, testing::Not(testing::Contains(testing::HasSubstr("The camera stays"))));
}

TEST_P(BusyPlayerTest, WhatHasWaitedWhenTheGameEndedComesAfterTheNextStart) {
    Begin(GetParam());
    LetEverythingHappen();
    Seconds(1);
    // End is not called, as the game stops in the middle of the deed. An Occupation held by the
    // test itself is let go before its game is gone.
    held = {};
    StartAgain();
    came.clear();
    EnterHouse();
    LookAtAll();
    // Just the arrivals with a Cause can return, because they left something in the saved data.
    // Those announced by the test were callbacks in memory and went with the old game.
    EXPECT_EQ(came, All([this](Arrival place) { return causes.contains(place); }));
    EXPECT_TRUE(PlayerKitties::Instance()->Zarori()) << "she was paid for";
}

// What was paid for arrives while he is busy, and something else happens before he can look at it.
class LatePurchaseTest : public AttentionTest, public testing::WithParamInterface<const char*> {
protected:
    // He wants to know about purchases today.
    void BuySomething() {
        // The cast to a reference throws if another store is in use, so the test can't go on with
        // a store that ignores nextAnswer.
        auto& store = dynamic_cast<DesktopStore&>(Purchasing::Current());
        store.nextAnswer = DesktopStore::Answer::Buys;
        CVIAPManager::PurchaseItem("pileOfCoins");
        // Told also closes both panels, so they are out of the way before the late purchases
        // arrive.
        EXPECT_THAT(Told(), testing::ElementsAre("LoadingPurchasePanel", "DialoguePanel"));
    }
    void Arrives(const std::string& product) {
        // Hands the purchase straight to the manager, as if the store had delivered it late,
        // without anybody pressing a button.
        game->engine.world.KeptRoot().GetInChildren<CVIAPManager>()->ProcessPurchase({product, product});
    }

    // Reads all, and answers nothing. Once in each house.
    std::vector<std::string> Told() {
        // The listener below stays on the panel manager, and a second call in the same house would
        // note each panel twice.
        told.clear();
        const auto note = [this](const Panel& panel) { told.emplace_back(panel.Type().name); };
        // A panel that is open already was shown before the listener existed, so it is noted by
        // hand.
        if (const Panel* top = Panels().GetActivePanel()) note(*top);
        Panels().onPanelShown.Add(note);
        // Ends after 8 quiet rounds of half a second. After a panel quiet goes from 0 to 1, so 7
        // more rounds, or 3.5 seconds, are enough.
        for (int quiet = 0; quiet < 8; ++quiet) {
            Seconds(0.5);
            Panel* top = Panels().GetActivePanel();
            if (!top) continue;
            dynamic_cast<UnlockSpecialPanel*>(top) ? top->Hide() : top->OnBackPressed();
            quiet = 0;
        }
        return told;
    }

    // Takes the player away from the house and back again, in the way that the test's parameter
    // names. Each way returns with the Home scene loaded or on its way in.
    void Happens(const std::string& what) {
        if (what == "Toys") game->engine.scenes.Load("ToyHome");
        if (what == "Friend") FriendHouseLoader::Instance()->LoadFriendData("1");
        if (what == "OtherDevice") {
            // Another device has saved a higher level for the same user. The backend was stopped
            // by the test, so it is started again before the pause and return let the game ask it.
            backend.SaveFrom("tablet", game->engine.preferences->GetString(USER_ID_KEY),
                             {.integers = {{"PlayerManager_Level", 9}}});
            backend.Start();
            game->engine.SetPaused(true);
            game->engine.SetPaused(false);
        }
        if (what == "Killed") return StartAgain(), GoHome();
        if (what == "KilledAndOvertaken") {
            // Read before the reset, because the preferences go with the game. The tablet's save
            // is made while no game runs, so the next start is the first to meet it.
            const std::string user = game->engine.preferences->GetString(USER_ID_KEY);
            game.reset();
            backend.SaveFrom("tablet", user, {.integers = {{"PlayerManager_Level", 9}}});
            backend.Start();
            Start();
            return PlayUntil([&] { return Scene() == "Home"; });
        }
        PlayUntil([&] { return Scene() != "Home"; });
        Seconds(1);
        // After a save from another device the game finds its own way back to Home. From the toys
        // or the friend's house it has to be sent.
        if (what != "OtherDevice") game->engine.scenes.Load("Home");
        PlayUntil([&] { return Scene() == "Home"; });
    }

    std::vector<std::string> told;
};

TEST_P(LatePurchaseTest, IsToldOnce) {
    game->engine.SetPaused(true);
    // Waits for a first save to reach the backend, which is then stopped. Whatever is bought
    // afterwards is known to this device alone, and that is what the ways with a tablet put at
    // risk.
    PlayUntil([&] { return Saved().version > 0; });
    game->engine.SetPaused(false);
    backend.Stop();
    BuySomething();
    // The open settings keep his hands full, so that all six purchases have to wait.
    Begin(Doing::ReadingScreen);
    // Each product with the panels that must tell of it, in order. Together they make 11, and Told
    // has to give exactly these, with none missing and none doubled.
    const std::pair<const char*, std::vector<std::string>> products[] = {
        {"pileOfGems", {"DialoguePanel"}},
        {"xpDoubler", {"DialoguePanel"}},
        {"chestSlot1", {"DialoguePanel"}},
        {"coinsGemsSpecialPack2", {"DialoguePanel", "RoomSelectorPanel"}},
        {"halloweenPack", {"DialoguePanel", "UnlockSpecialPanel", "UnlockSpecialPanel"}},
        {"christmasPack", {"DialoguePanel", "DialoguePanel", "UnlockSpecialPanel"}}};
    std::vector<std::string> all;
    for (const auto& [product, news] : products) {
        Arrives(product);
        all.insert(all.end(), news.begin(), news.end());
    }
    Seconds(1);
    Happens(GetParam());
    PlayUntil(&Occupation::HandsAreFree);
    EXPECT_EQ(Told(), all);
    // A second trip away and back: what has been told must not be told again when the house is
    // loaded anew.
    game->engine.scenes.Load("ToyHome");
    Seconds(1);
    game->engine.scenes.Load("Home");
    EXPECT_THAT(Told(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(All, LatePurchaseTest,
                         testing::Values("Toys", "Friend", "OtherDevice", "Killed", "KilledAndOvertaken"),
                         [](const auto& what) { return what.param; });

// What he has asked for comes at once, news when he has had a while to play.
TEST_F(AttentionTest, HePlaysBetweenTwoPiecesOfNews) {
    LookAtAll();
    // Plays, closes the panel on top if there is one, and gives a copy of what came. The extra
    // second lets the closing end, so 30 asked for are 31 played.
    const auto comesWithin = [this](int seconds) {
        came.clear();
        PlayFor(seconds);
        if (Panel* top = Panels().GetActivePanel()) top->Hide();
        PlayFor(1);
        return came;
    };
    // Two pieces of the same news: the first comes within 2 seconds, the second not in the next
    // 31. The answer doesn't have to wait, but after it another 31 seconds stay quiet, and the
    // second wheel comes in the 20 that follow.
    for (int turns = 0; turns < 2; ++turns) Announce(Arrival::Wheel);
    EXPECT_THAT(comesWithin(2), testing::ElementsAre(Arrival::Wheel));
    EXPECT_THAT(comesWithin(30), testing::ElementsAre());
    Announce(Arrival::Answer);
    EXPECT_THAT(comesWithin(2), testing::ElementsAre(Arrival::Answer));
    EXPECT_THAT(comesWithin(30), testing::ElementsAre());
    EXPECT_THAT(comesWithin(20), testing::ElementsAre(Arrival::Wheel));
}

TEST_F(AttentionTest, NewsWaitWhileHeClicksRound) {
    LookAtAll();
    came.clear();
    Announce(Arrival::Wheel);
    // Ten clicks with a second of play after each hold the news back. After the last one it comes
    // within 1 + 4 = 5 seconds, so the wait counts from the last click and not from the
    // announcement.
    for (int clicks = 0; clicks < 10; ++clicks) {
        game->engine.input.Press(Input::mouse, {1, 1});
        game->engine.input.Lift(Input::mouse, {1, 1});
        PlayFor(1);
    }
    EXPECT_THAT(came, testing::ElementsAre());
    PlayFor(4);
    EXPECT_THAT(came, testing::ElementsAre(Arrival::Wheel));
}

// Takes every value of the enum, also those without a Deed, so that a new Doing is tested by
// itself.
std::vector<Doing> AllDeeds() {
    std::vector<Doing> all;
    ForEachEnumValue<Doing>([&](auto, Doing what) { all.push_back(what); });
    return all;
}

INSTANTIATE_TEST_SUITE_P(All, BusyPlayerTest, testing::ValuesIn(AllDeeds()),
                         [](const auto& what) { return std::string(EnumName(what.param)); });

}  // namespace game
