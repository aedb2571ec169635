// Steps about wishes, trips, visits and new levels, also for players who are killed in the middle or have little money.

#include "game/app/attention/Occupation.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/TooEarly.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/AddCatToHouseCost.h"
#include "game/economy/rewards/CatReward.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomUnlock.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/house/finds/CollectableItem.h"
#include "game/house/finds/RoomKeepsake.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/hands/PawManager.h"
#include "game/story/moments/StoryMomentFreePlay.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

// Most tests put one step, Now, into a story of their own, drive it with cues, wishes and panels,
// and look at what is left. Restart stands for a killed game: whatever a step has to remember must
// come back from what was saved.
class WishesAndTripsTest : public LessonFixture {
protected:
    // One of these, and then nothing more happens.
    void Begin(const std::string& type, const std::string& trigger, const std::string& settings = "") {
        // The type gets its prefix here, so "LevelUp" becomes "StoryMomentLevelUp". The settings
        // are the inside of a JSON object without braces, and bring a comma only if there are any.
        // Last waits behind Now, so the story has somewhere to go on to.
        EnterHomeWith(R"({"$type": "StoryMoment)" + type + R"(", "momentId": "Now", "momentTrigger": ")" + trigger +
                      "\"" + (settings.empty() ? "" : ", " + settings) + "}," + Waiting("Last", "KA1_Introduction"));
    }
    static RuredQuestManager& Wishes() { return *RuredQuestManager::Instance(); }
    static void Ask(const std::string& quest) { MomentQuests::StartStoryQuest(quest); }
    static void Claim() { Wishes().ClaimQuest(0, {0, 0}); }
    // Empty while place 0 has no wish, so it can be compared at any time. WishNow, in contrast,
    // needs a wish there.
    static std::string AskedFor() {
        const RuredQuest* quest = Wishes().GetQuest(0);
        return quest ? quest->QuestFactoryID() : "";
    }
    // What the bubble below the wishes says; empty while there is none.
    static std::string Reminder() {
        // The bubble may exist without showing, so both are asked before its text counts.
        const auto* bubble = PanelManager::Instance()->Object().GetInChildren<StoryMomentReminder>(true);
        return bubble && bubble->Showing() ? bubble->Object().GetInChildren<Label>(true)->Text() : "";
    }
    static std::string WishNow() { return Wishes().GetQuest(0)->RequirementString(); }
    static void ReachLevel(int level) {
        // The level is set before the cue, so that whoever answers the cue already finds the new
        // one.
        PlayerLevel::Instance()->Level() = level;
        GiveStoryCue("PlayerLevelUp");
    }
};

// --- Wishes

TEST_F(WishesAndTripsTest, AWishIsFulfilledAndClaimed) {
    // No wish is there when the step begins, so there is nothing left to claim and it has to be
    // done at once.
    Begin("CompleteQuest", "QuestComplete");
    EXPECT_TRUE(IsDone("Now")) << "the game was killed right after the claim";

    Ask("FirstSeat");
    Wishes().Quests().SaveQuestData();
    // With the wish saved and the mark of the finished step taken back, the restarted game comes
    // to Now once more, this time with something to claim.
    CVPlayerPrefs::SetBool("Completed_Moments_Now", false);
    Restart();
    ASSERT_TRUE(Wishes().GetQuest(0));
    // Nothing in this test sets the wish complete: it is found fulfilled after the restart, and
    // still the step waits for the claim.
    EXPECT_TRUE(Wishes().GetQuest(0)->IsComplete());
    EXPECT_FALSE(IsDone("Now"));
    EXPECT_TRUE(FollowPawUntil([] { return IsDone("Now"); }));
    EXPECT_FALSE(Wishes().GetQuest(0));
}

TEST_F(WishesAndTripsTest, InFreePlayWishesFollowEachOtherUntilALevelIsReached) {
    Begin("FreePlay", "PlayerLevelUp",
          R"("isFreePlay": true, "continueMinLevel": 4, "clearQuestsOnComplete": true,
             "questFactoriesForThisFreeplay": ["LevelThree", "FirstKeepsake"],
             "diminishingReturnsDialogue": "Panels/Common/Term/Paused")");
    Wait(1);
    EXPECT_EQ(AskedFor(), "LevelThree");
    EXPECT_FALSE(storyLocks->lockXP);
    // Fulfils the wish without doing what it asks for, so that only the claim is left.
    Wishes().GetQuest(0)->SetForceComplete(true);
    const std::string thanks = Translation::Get("StoryMoments/Common/ReminderText/CollectQuestReward");
    EXPECT_TRUE(WaitFor([&] { return Reminder() == thanks; }));
    Claim();
    // The next wish and its words in the bubble are asked for together, as they needn't arrive in
    // the same frame.
    EXPECT_TRUE(WaitFor([&] { return AskedFor() == "FirstKeepsake" && Reminder() == WishNow(); })) << Reminder();
    // Somebody else has thanks meanwhile, and gets rid of them.
    Wishes().Quests().StartQuest(MomentQuests::FindStoryQuest("FirstSeat")->GenerateQuest(), 1);
    // Place 1 is fulfilled while place 0 is still open. The bubble has to speak of the thanks, but
    // without the tick that belongs to its own wish.
    Wishes().GetQuest(1)->SetForceComplete(true);
    bool isTicked = false;
    EXPECT_TRUE(WaitFor([&] {
        // Gathered at every look, so that a tick that is gone again by the end still counts.
        isTicked |= PanelManager::Instance()->Object().GetInChildren<StoryMomentReminder>(true)->IsTicked();
        return Reminder() == thanks;
    }));
    EXPECT_FALSE(isTicked) << "this wish isn't fulfilled";
    Wishes().ClaimQuest(1, {0, 0});
    EXPECT_TRUE(WaitFor([&] { return Reminder() == WishNow(); })) << "nobody waits any more";
    Wishes().Quests().SaveQuestData();
    Restart();
    Wait(1);
    EXPECT_EQ(AskedFor(), "FirstKeepsake") << "a restart keeps the wish";

    // Few pieces: cats want something new. Dive says so once.
    RoomFurniture& furniture = Furniture("R01");
    while (furniture.LoadedItems().size() > 3) furniture.RemoveItemFromRoom(furniture.LoadedItems().back(), true);
    RuredController& cat = *HouseCats::Find("S0000");
    const std::vector<DialogueComponent> remark{{.term = "Panels/Common/Term/Paused"}};
    // The look comes before the use: after none, one, two and three uses the cat must be silent,
    // and only the fourth may bring the remark.
    for (int use = 1; use <= 4; ++use) {
        EXPECT_FALSE(DialoguePanel::Instance()->IsSaying(remark)) << use;
        (*RuredController::onFurnitureInteractionComplete)(cat, furniture.LoadedItems().front());
    }
    EXPECT_TRUE(WaitFor([&] { return DialoguePanel::Instance()->IsSaying(remark); }, 60));

    // Level 3 is below the continueMinLevel of 4, so the step and its saved wish stay. Level 4
    // ends the step, and both the saved key and the open wish go with it.
    ReachLevel(3);
    EXPECT_EQ(Step(), "Now");
    EXPECT_TRUE(CVPlayerPrefs::HasKey("Now_CurrentQuest"));
    ReachLevel(4);
    EXPECT_TRUE(IsDone("Now"));
    EXPECT_FALSE(CVPlayerPrefs::HasKey("Now_CurrentQuest"));
    EXPECT_FALSE(Wishes().GetQuest(0));
}

TEST_F(WishesAndTripsTest, NobodyAsksForNewThingsThatHaveComeMeanwhile) {
    // Set before the house is entered, because the second round places its piece in R02.
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_R02", true);
    // R01 is the room that was emptied, R02 another one. A new piece in either has to make the
    // remark needless.
    for (const char* room : {"R01", "R02"}) {
        Begin("FreePlay", "PlayerLevelUp", R"("isFreePlay": true, "continueMinLevel": 4,
                                               "questFactoriesForThisFreeplay": ["FirstKeepsake"],
                                               "diminishingReturnsDialogue": "Panels/Common/Term/Paused")");
        Wait(1);
        {
            // Keeps the player busy to the end of the block, so the remark can't be made before
            // the new piece is there. A remark that was still due would come right after it.
            const Occupation shops(Doing::ReadingScreen);
            RoomFurniture& living = Furniture("R01");
            while (living.LoadedItems().size() > 3) living.RemoveItemFromRoom(living.LoadedItems().back(), true);
            for (int use = 1; use <= 4; ++use)
                (*RuredController::onFurnitureInteractionComplete)(*HouseCats::Find("S0000"), nullptr);
            // Placed after the fourth use, when the remark is already due, and not before, when it
            // might never have come up.
            Place(room, "00026a", Room(room).Centre());
        }
        EXPECT_FALSE(WaitFor([] {
            return DialoguePanel::Instance()->IsSaying({{.term = "Panels/Common/Term/Paused"}});
        })) << room;
    }
}

// Both leave much of the house to be seen.
TEST_F(WishesAndTripsTest, NoPawPointsIntoTheHouseWhileThePlayerReadsACardOrTakesAPhoto) {
    Begin("FreePlay", "PlayerLevelUp", R"("isFreePlay": true, "continueMinLevel": 4,
                                           "questFactoriesForThisFreeplay": ["FirstKeepsake"])");
    Wait(2);
    PawManager& paws = *PawManager::Instance();
    // Asked for only once. The paw that comes back after the card and after the photo must
    // therefore be this same request, held back and not forgotten.
    paws.PlayTapHandInWorld(House().DefaultRoom()->Centre());
    const auto points = [&] { return paws.PointingHand() != nullptr; };
    EXPECT_TRUE(WaitFor(points));
    QuestPopupPanel& wishes = PanelOf<QuestPopupPanel>();
    wishes.ShowDetails(0);
    // The open card and the missing paw must be seen at the same moment; a paw that is gone before
    // the card opens proves nothing.
    EXPECT_TRUE(WaitFor([&] { return wishes.ActiveQuestDetailsPopup() && !points(); }, 3));
    wishes.HideDetails(true);
    EXPECT_TRUE(WaitFor(points));
    PanelManager::Instance()->ShowPanel("TakePhotoPanel");
    EXPECT_TRUE(WaitFor([&] { return !points(); }, 3));
    PanelManager::Instance()->HidePanel("TakePhotoPanel");
    EXPECT_TRUE(WaitFor(points));
}

TEST_F(WishesAndTripsTest, FreePlayAsksForNoLevelThatIsReachedAndKeepsWhatWasFulfilled) {
    Begin("FreePlay", "PlayerLevelUp",
          R"("isFreePlay": true, "continueMinLevel": 4, "clearQuestsOnComplete": true,
             "questFactoriesForThisFreeplay": ["FirstKeepsake", "LevelThree", "LevelFour"])");
    Wait(1);
    // Level 3 comes while the keepsake is still asked for. When that is claimed, LevelThree has
    // nothing left to ask, and LevelFour must follow at once.
    ReachLevel(3);
    Wishes().GetQuest(0)->SetForceComplete(true);
    Claim();
    Wait(1);
    EXPECT_EQ(AskedFor(), "LevelFour");
    ReachLevel(4);
    EXPECT_TRUE(IsDone("Now"));
    // clearQuestsOnComplete takes away open wishes only. This one was fulfilled by reaching level
    // 4, and so it stays to be claimed.
    ASSERT_EQ(AskedFor(), "LevelFour") << "its coins were promised";
    EXPECT_TRUE(Wishes().GetQuest(0)->IsComplete());
}

TEST_F(WishesAndTripsTest, FreePlayGreetsOnceAndTakesNoWishAway) {
    Begin("FreePlay", "PlayerLevelUp", R"("isFreePlay": true, "continueMinLevel": 4,
                                           "introDialogue": "Panels/Common/Term/Paused",
                                           "questFactoriesForThisFreeplay": ["FirstKeepsake"])");
    const auto greets = [] { return DialoguePanel::Instance()->IsSaying({{.term = "Panels/Common/Term/Paused"}}); };
    ASSERT_TRUE(WaitFor(greets));
    // Killed while the greeting is still open, so it counts as unread and has to come again. Only
    // closing it, as below, ends that.
    Restart();
    ASSERT_TRUE(WaitFor(greets)) << "he hadn't read it";
    DialoguePanel::Instance()->CloseDialogue();
    Wait(1);
    Restart();
    Wait(2);
    EXPECT_FALSE(greets());
    ReachLevel(4);
    EXPECT_TRUE(IsDone("Now"));
    // The keepsake was never found, but without clearQuestsOnComplete the wish outlives its step.
    EXPECT_EQ(AskedFor(), "FirstKeepsake");
}

TEST_F(WishesAndTripsTest, FreePlayLeadsFromACatToItsRoomWithoutACut) {
    EnterHomeWith(Waiting("First", "FurniturePlaced") +
                  R"(,{"$type": "StoryMomentFreePlay", "momentId": "Play", "momentTrigger": "PlayerLevelUp",
                       "introDialogue": "Panels/Common/Term/Paused"})");
    // Waits until Play has begun and the camera shows a room, and then tells whether the camera is
    // still travelling. A cut would already have it standing there.
    const auto isOnTheWay = [&] {
        EXPECT_TRUE(WaitFor([] { return Step() == "Play" && MasterCamera::ShowsRoom(); }));
        return MasterCamera::Instance()->Moving();
    };
    // The camera is with the cat at once, so any movement seen after the cue is the way to the
    // room.
    MasterCamera::Instance()->EnterRuredCam(Room("R01").RoomKitties()->KittiesInRoom().front(), instantly);
    GiveStoryCue("FurniturePlaced");
    EXPECT_TRUE(isOnTheWay());
    Restart();
    EXPECT_FALSE(isOnTheWay()) << "after a restart, the player is simply there";
}

TEST_F(WishesAndTripsTest, FreePlayShowsTheShopUntilThePlayerWasThere) {
    Begin("FreePlay", "PlayerLevelUp",
          R"("isFreePlay": true, "questFactoriesForThisFreeplay": ["FirstKeepsake", "LevelThree"])");
    const auto showsShop = [this] {
        Wait(8);  // the card of a new wish is open for a moment
        const TutorialHand* hand = PawManager::Instance()->PointingHand();
        // Compared by the object itself: a paw that points at anything but the shop button doesn't
        // count.
        return hand && hand->Target() == &PanelOf<HUDPanel>().Button(HUDPanel::Buttons::Shop)->Object();
    };
    EXPECT_FALSE(showsShop()) << "a suitcase is elsewhere";
    Wishes().GetQuest(0)->SetForceComplete(true);
    Claim();
    EXPECT_TRUE(showsShop());
    // One visit is enough. The wish isn't claimed afterwards, and yet the paw must not return to
    // the button.
    PanelManager::Instance()->ShowPanel("StorePanel");
    Wait(1);
    PanelManager::Instance()->HidePanel("StorePanel");
    EXPECT_FALSE(showsShop());
}

TEST_F(WishesAndTripsTest, FreePlayAsksForNoSuitcaseWhereAllAreOpen) {
    Begin("FreePlay", "PlayerLevelUp",
          R"("isFreePlay": true, "questFactoriesForThisFreeplay": ["LevelThree", "FirstKeepsake", "LevelFour"])");
    Wait(1);
    // Opened while LevelThree is still asked for, so the choice of the next wish has to look at
    // the house as it is then. A room may have no keepsake.
    for (const RoomManager* room : House().RoomsRenovated())
        if (const CollectableItem* keepsake = room->RoomKeepsake()->Keepsake()) keepsake->SetUnlocked(true);
    Wishes().GetQuest(0)->SetForceComplete(true);
    Claim();
    Wait(1);
    EXPECT_EQ(AskedFor(), "LevelFour");
}

// --- Levels and offers

TEST_F(WishesAndTripsTest, ALevelComesOnceHoweverOftenTheGameIsKilledUnderItsPanel) {
    Begin("LevelUp", "PlayerLevelUp");
    // The step itself raises the level, before its panel is done with. Run again after the
    // restart, it must leave the 2 and not make it 3.
    EXPECT_EQ(PlayerLevel::Now(), 2);
    Restart();
    EXPECT_EQ(PlayerLevel::Now(), 2);
    EXPECT_TRUE(WaitFor([] { return IsDone("Now"); }));
}

TEST_F(WishesAndTripsTest, WhoHasZaroriGetsNoOffer) {
    Begin("SpecialOfferIAP", "NONE", R"("dialogue": ["Panels/Common/Term/Paused"])");
    EXPECT_FALSE(IsDone("Now"));
    // He joins after the offer has begun; the restart lets the step begin anew and find him in the
    // collection.
    PlayerKitties::Instance()->AddRuredToCollection(RuredManager::Instance()->Zarori(), false, "");
    Restart();
    EXPECT_TRUE(IsDone("Now"));
}

// --- Trips

TEST_F(WishesAndTripsTest, WhoKnowsTheGuestNeedsNoTrip) {
    // Three steps that make sense only for a guest who is still unknown: send a cat, hurry it
    // home, look at him.
    EnterHomeWith(
        R"({"$type": "StoryMomentSendExploringFromHUD", "momentId": "Send", "momentTrigger": "RuredSentExploring",
            "skipIfCatOwnedCatId": "R0004"},
           {"$type": "StoryMomentRushExploration", "momentId": "Rush", "momentTrigger": "AddSpecialCatToHouse",
            "forceHerberbSherbert": true},
           {"$type": "StoryMomentViewNewCat", "momentId": "View", "catId": "R0004"},)" +
        Waiting("Last", "KA1_Introduction"));
    EXPECT_EQ(Step(), "Send");
    // He waits in the collection, and lives in no room.
    PlayerKitties::Instance()->AddRuredToCollection(RuredManager::Instance()->GetRuredItem("R0004"), false, "");
    Restart();
    // All three have to be passed over within 5 seconds, and the second must leave no forced finds
    // behind for a later trip.
    EXPECT_TRUE(WaitFor([] { return Step() == "Last"; }, 5));
    EXPECT_FALSE(ExplorationManager::Instance()->CanShowForcedRewards());
}

TEST_F(WishesAndTripsTest, WhoChoosesNoCatIsLedToThePlaceAgain) {
    Begin("SendExploringFromHUD", "RuredSentExploring", R"("forceLocationOptions": ["Waverly Park"])");
    PanelManager::Instance()->ShowPanel<MapPanel>();
    ASSERT_TRUE(WaitForPanel<MapPanel>());
    PanelOf<MapPanel>().ForceZoomedView(LocationManager::Instance()->GetLocationWithName("Waverly Park"));
    const auto isLed = [] { return PawManager::Instance()->PointingHand() != nullptr; };
    ASSERT_TRUE(WaitFor(isLed));
    MapManager::Instance()->ZoomedLocation()->VisitButtonPressed();
    ASSERT_TRUE(WaitForPanel<CatSelectionPanel>());
    // Back without a cat: nobody has set out, so the step must not wait for a return but point the
    // way again.
    PanelOf<CatSelectionPanel>().OnBackPressed();
    Wait(1);
    EXPECT_TRUE(WaitFor(isLed, 3));
}

TEST_F(WishesAndTripsTest, WithoutCoinsTheGuestWaitsInTheCollectionAndTheStoryGoesOn) {
    Begin("RushExploration", "AddSpecialCatToHouse",
          R"("forceHerberbSherbert": true, "rewardLocation": "Waverly Park", "targetRoomNumber": "R02",
             "forceRoomSelectionRoom": "R02")");
    // The game has just started, and nobody was out: a cat leaves again, and finds him once.
    EXPECT_TRUE(PlayerKitties::Instance()->AreAnyKittiesExploring());
    const Finds& finds = *ExplorationManager::Instance()->ForcedExplorationRewards();
    const auto guest = std::ranges::find(finds, PlayerReward::Reward::Cat, &BaseReward::GetRewardType);
    // An assertion that ends the test, because the guest is read through this iterator in the next
    // line.
    ASSERT_NE(guest, finds.end());
    // R02 is bound to the guest alone. The selection of rooms stays free, although the settings
    // name a room for it too.
    EXPECT_EQ(dynamic_cast<const CatReward&>(**guest).ForceAddToRoom, "R02");
    EXPECT_EQ(RoomSelectionManager::Instance()->ForceSingleRoomID, "") << "furniture may go anywhere meanwhile";
    EXPECT_FALSE(HouseController::Instance()->CurrentRoom()) << "the player looks at the whole house";
    EXPECT_EQ(finds.size(), 3u) << "with a few points and coins";
    // With no coins, his place in the house can't be paid for, which leaves only the collection.
    PlayerCurrency::Instance()->Coins() = 0;
    ExplorationManager::Instance()->ReturnExploringKittiesToHouse(true);
    Wait(1);
    PanelOf<NewCatPanel>().ShowWithRured(RuredManager::Instance()->GetRuredItem("R0004"), NewCatSource::Exploration,
                                         ButtonAddStates::House);
    ASSERT_TRUE(WaitForPanel<NewCatPanel>());
    EXPECT_FALSE(IsDone("Now"));
    // The step waits for AddSpecialCatToHouse, a cue this test doesn't give itself. Choosing the
    // collection must end it too, or a player without coins would be stuck.
    PanelOf<NewCatPanel>().OnAddToCollection(false);
    EXPECT_TRUE(WaitFor([] { return IsDone("Now"); }));
}

TEST_F(WishesAndTripsTest, TheMapCanBeOpenedAgainWheneverItWasClosed) {
    // Closed almost at once, a little later and after nearly a second, as the panel may be busy
    // with different things each time. The trace names the delay that failed.
    for (const double seconds : {0.1, 0.3, 0.9}) {
        SCOPED_TRACE(seconds);
        Begin("RushExploration", "ExplorationComplete",
              R"("rewardLocation": "Waverly Park", "forceRush": false, "forceShowMapPanelOnStart": true,
                 "OnStateInitialise": {"lockAllButtons": true})");
        ASSERT_TRUE(WaitForPanel<MapPanel>());
        Wait(seconds);
        PanelOf<MapPanel>().Hide();
        Wait(3);
        // The step began with all buttons locked, so it has to open this one itself once the map
        // is closed.
        EXPECT_TRUE(PanelOf<HUDPanel>().Button(HUDPanel::Buttons::Map)->Interactable());
    }
}

TEST_F(WishesAndTripsTest, TheMapOpensOverNothingThatThePlayerDoes) {
    // Has a name because it must last beyond the first wait. Assigning an empty one below ends it
    // in the middle of the test.
    Occupation furnishes(Doing::Furnishing);
    Begin("RushExploration", "ExplorationComplete",
          R"("rewardLocation": "Waverly Park", "forceRush": false, "forceShowMapPanelOnStart": true)");
    EXPECT_FALSE(WaitForPanel<MapPanel>(4));
    furnishes = {};
    EXPECT_TRUE(WaitForPanel<MapPanel>(2));
}

TEST_F(WishesAndTripsTest, WhoWaitsAtHomeLearnsHowLongAndWhatToDoMeanwhile) {
    Begin("RushExploration", "ExplorationComplete",
          R"("rewardLocation": "Waverly Park", "forceRush": false, "forceShowMapPanelOnStart": true,
             "terms": ["Story/RushExploration/Play"], "OnStateInitialise": {"lockAllButtons": true})");
    ASSERT_TRUE(WaitForPanel<MapPanel>());
    // Looks for the middle of the sentence only, since the name before it and the time after it
    // vary. No popup at all means not told.
    const auto isTold = [] {
        const auto* words = World::Current().Find<FloatingTextPopup>();
        return words && words->Object().GetInChildren<Label>()->Text().find(" is home in ") != std::string::npos;
    };
    EXPECT_FALSE(isTold());
    PanelOf<MapPanel>().Hide();
    EXPECT_TRUE(WaitFor(isTold));
    // The first words must be gone, or the check after the touch would find them instead of new
    // ones.
    ASSERT_TRUE(WaitFor([&] { return !isTold(); }));
    (*onTouchedTooEarly)();
    EXPECT_TRUE(isTold()) << "and again whenever he touches what is closed";
}

// --- Visits

TEST_F(WishesAndTripsTest, TheNextVisitCanBeHurried) {
    Begin("ForceRushCatVisit", "GoToVisitingCat");
    Wait(1);
    // An hour, give or take 0.1 minutes. These 6 seconds leave room for the time that has passed
    // since the step began.
    EXPECT_NEAR(RuredSpawner::Instance()->SpawnTimeSpan().TotalMinutes(), 60, 0.1);
    // Visits are open just while the step runs: unlocked here, and locked again as soon as it is
    // done.
    EXPECT_FALSE(storyLocks->lockCatVisits);
    GiveStoryCue("GoToVisitingCat");
    EXPECT_TRUE(IsDone("Now"));
    EXPECT_TRUE(storyLocks->lockCatVisits);
}

// --- Numbers

// The store is closed until the bedroom is there and its guest has moved in.
TEST_F(WishesAndTripsTest, TheGiftPaysForAllThatTheIntroductionAsksFor) {
    EnterHome();
    const PlayerDataManager& tuning = PlayerDataManager::Instance();
    const auto priceOf = [](const char* id) { return ItemManager::GetShopItem(id)->ItemCost().costAmount; };
    const int found = 500, cats = 2;
    // What the player starts with, the reward in the second entry of the levels (the index counts
    // from 0), and 500 found on the way.
    const int coins = tuning.currency.coins + PlayerLevel::Instance()->AllLevelData()[1].coinReward + found;
    // One piece of furniture, two cats moving in and the renovation of R02 must be covered
    // together. Whoever raises a price or lowers a gift has to keep this balance.
    EXPECT_GE(coins, priceOf("00026a") + cats * AddCatToHouseCost() + Room("R02").RoomUnlock()->RenovationCost());
    EXPECT_GE(tuning.currency.gems, 10) << "two cats and a renovation are hurried";
}

}  // namespace game
