// What the parts of the game that introduce themselves give and keep, also when the game ends in their middle. How a
// player goes through them is in LaterStories.journey.

#include <gmock/gmock.h>

#include "engine/core/Random.h"
#include "engine/interface/Label.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/attention/Occupation.h"
#include "game/catcare/collection/CollectionPanel.h"
#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/catcare/newcats/NewCatPanel.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/DragRured.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/ChoosingCats.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/events/candy/CandyManager.h"
#include "game/events/candy/CandyStorePanel.h"
#include "game/events/candy/EventCatPanel.h"
#include "game/events/cards/CardRevealPanel.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/events/presents/LuckySpinPanel.h"
#include "game/events/presents/PassiveRewards.h"
#include "game/events/presents/PassiveRewardsManager.h"
#include "game/events/seasons/SpecialEvent.h"
#include "game/events/seasons/SplashPanel.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/FindNote.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapButton.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/exploration/trips/ExplorationPanel.h"
#include "game/exploration/trips/ReturningExplorationCatsPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/camera/EnterForDeed.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/hud/InventoryButton.h"
#include "game/house/hud/SlidingDrawer.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/shop/store/StorePanel.h"
#include "game/story/RewardsManager.h"
#include "game/story/hands/PawManager.h"
#include "game/ui/debug/DebugMenu.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

// Each test jumps to one step of a group with ComeHomeFor, brings about a special situation, and
// checks which step comes next and what the player may still touch. Progress is kept in the
// preferences, so a test that loops over a step has to clear that step's entry if it was
// completed.
class LaterStoriesTest : public LessonFixture {
protected:
    // The manager gets only the moments for any time and no introduction, so the main story is
    // over from the start and can't hold the later ones back.
    LaterStoriesTest() {
        std::ofstream(content.Path() / "managers/StoryMomentManager.json")
            << R"({"StoryMomentManager": {"anytimeStoryMomentGroup": "LaterMoments"}})";
    }

    // The player comes home, and a step of a group is due.
    void ComeHomeFor(const std::string& group, const std::string& step, const std::function<void()>& before = {}) {
        // Marks the steps before the wanted one as done and stops there. The entry of the wanted
        // step itself isn't touched, so one that was completed earlier stays completed.
        for (const Json& each : Templates::File("story/" + group).json["storyMoments"]) {
            const std::string id = each["momentId"];
            if (id == step) break;
            CVPlayerPrefs::SetBool("Completed_Moments_" + id, true);
        }
        // Saved as the running group before the house loads, so the house takes it up as after a
        // restart.
        CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", group);
        EnterHome();
        WaitUntilIdle();
        // The callback runs when the house stands and is quiet, so it can use the managers of the
        // new house. The group is then asked to go on once more, since the step may have found its
        // conditions unmet or changed.
        Do(before);
        Story().ContinueCurrentGroup(StoryChannel::AnyTime);
    }
    static std::string Later() { return Step(StoryChannel::AnyTime); }
    static int Coins() { return PlayerCurrency::Instance()->Coins(); }
    static int Gems() { return PlayerCurrency::Instance()->Gems(); }
    static int Material(const char* key) { return HardwareManager::Instance()->GetHardwareCount(key); }
    static int Candy() { return CandyManager::Instance()->CandyAmount; }
    // A stray who is called from there waits in the house, also in the dark.
    static bool MayOpenDrawer() {
        return PanelOf<HUDPanel>().SlidingDrawer()->Get<SlidingDrawer>()->SlideButton()->Interactable();
    }
    static void SendToPark(const CatRecord& cat) {
        const LocationItem& park = *LocationManager::Instance()->GetLocationWithName("Waverly Park");
        ExplorationManager::Instance()->AddExploringCat(cat, park, 5);
    }

    // What the cats have saved up. No paw leads on before.
    static void CollectPresents() {
        // Dismisses the bubbles directly instead of tapping them, since a waiting present can take
        // the place of the paw that a test wants to follow.
        for (PassiveRewards* bubble : PassiveRewardsManager::Instance()->Rewards()) bubble->OnDismiss();
    }

    // A season begins, and its picture is closed.
    void Begin(const std::string& cue, const DateTime& date) {
        // The date is set before the house loads, so that the season is already on when the cue
        // comes.
        Time::SetUtc(date);
        EnterHome();
        WaitUntilIdle();
        // Seven is left over from an earlier season. It must be zero once the picture shows, which
        // proves that each season begins with an empty purse.
        CandyManager::Instance()->CandyAmount = 7;
        GiveStoryCue(cue);
        // A failed ASSERT leaves only this function, not the test that called it.
        ASSERT_TRUE(WaitForPanel<SplashPanel>());
        Wait(1);
        EXPECT_EQ(Candy(), 0);
        PanelOf<SplashPanel>().Hide();
        ASSERT_TRUE(WaitForPanel<DialoguePanel>());
    }
};

// --- The weekly challenge

TEST_F(LaterStoriesTest, WhoIsSeenWithAThingForTheChallengeIsNamed) {
    // Two suitcases open, the one of Dive first and that of the new cat last. The dialogue must
    // speak of the cat whose suitcase is seen on top, so a fixed name would fail here.
    EnterHome();
    WaitUntilIdle();
    PlayerKitties& cats = *PlayerKitties::Instance();
    const CatRecord seen = cats.CreateRured();
    for (const CatRecord& cat : {cats.Dive(), seen})
        PanelManager::Instance()->CreatePanelInstance<ExplorationPanel>()->Configure(
            *LocationManager::Instance()->GetLocationWithName("Waverly Park"), cat,
            {NoteFind<ChallengeItemReward>(PlayerReward::Reward::ChallengeItem, 3, "ChallengeItem", 3)});
    ASSERT_TRUE(WaitForPanel<DialoguePanel>());
    Wait(1);
    std::string said;
    // Joins the text of all labels in the panel, so the check doesn't depend on which label holds
    // the name.
    for (const Label* label : DialoguePanel::Instance()->Object().GetAllInChildren<Label>()) said += label->Text();
    EXPECT_THAT(said, testing::HasSubstr(seen->Name()));
}

// --- The garden

TEST_F(LaterStoriesTest, EverybodyCanPayForTheGarden) {
    // Whoever has 2900 coins or less is lifted to 7900, not given a fixed sum: both 100 and 2900
    // end at 7900. From 2901 on nothing is added.
    EnterHome();
    for (const auto& [before, after] : {std::pair{100, 7900}, {2900, 7900}, {2901, 2901}}) {
        PlayerCurrency::Instance()->Coins() = before;
        // The round before may have completed this step, and a completed one would pay nothing.
        CVPlayerPrefs::SetBool("Completed_Moments_RR1_Introduction", false);
        ComeHomeFor("RoomRenovation", "RR1_Introduction");
        EXPECT_EQ(Coins(), after);
    }
}

// Between two screens, such as the camera and its photo, nothing is shown for a moment. Over the photo, nobody could
// close what the garden costs, nor read on.
TEST_F(LaterStoriesTest, WhatTheGardenCostsComesBackWhenThePlayerHasTime) {
    // With Dive in the park there is nobody to speak for the garden, so the price is hidden after
    // the dialogue until somebody is at home.
    ComeHomeFor("RoomRenovation", "RR2_TryUnlockRoom", [] { SendToPark(PlayerKitties::Instance()->Dive()); });
    PanelOf<RenovatePanel>().Configure(*HouseController::FindRoom("FY02"));
    ASSERT_TRUE(WaitForPanel<DialoguePanel>()) << "nobody is at home";
    ReadAll();
    Wait(1);
    ASSERT_FALSE(IsShown(&PanelOf<RenovatePanel>()));
    // The player is busy with a photo as the new cat arrives. The panel would be due now, but must
    // wait.
    Occupation photo(Doing::TakingPhotos);
    HouseCats::LoadRured(PlayerKitties::Instance()->CreateRured(), HouseController::FindRoom("R01"));
    Wait(2);
    EXPECT_FALSE(IsShown(&PanelOf<RenovatePanel>()));
    // Assigning an empty Occupation ends the photo, and with it the only thing that held the panel
    // back.
    photo = {};
    EXPECT_TRUE(WaitForPanel<RenovatePanel>());
}

// Begins like the test before, but the renovation starts while the panel is away. The arrival of a
// cat then leads on to RR3_SendExploring instead of bringing back a price that is paid.
TEST_F(LaterStoriesTest, WhatTheGardenCostsStaysAwayOnceItWasPaid) {
    ComeHomeFor("RoomRenovation", "RR2_TryUnlockRoom", [] { SendToPark(PlayerKitties::Instance()->Dive()); });
    PanelOf<RenovatePanel>().Configure(*HouseController::FindRoom("FY02"));
    ReadAll();
    HouseController::Instance()->SetRenovationStartTime("FY02");
    HouseCats::LoadRured(PlayerKitties::Instance()->CreateRured(), HouseController::FindRoom("R01"));
    ReadAll();
    EXPECT_EQ(Later(), "RR3_SendExploring");
    EXPECT_FALSE(IsShown(&PanelOf<RenovatePanel>()));
}

// The flag placed is set both ways after the house has loaded. In both cases the dialogue has to
// run to its end and the step has to complete, also when Dive isn't in any room.
TEST_F(LaterStoriesTest, WhoeverBringsMaterialForTheGardenIsAtHomeOrNeverCalled) {
    for (const bool isAtHome : {true, false}) {
        CVPlayerPrefs::SetBool("Completed_Moments_RR2_TryUnlockRoom", false);
        ComeHomeFor("RoomRenovation", "RR2_TryUnlockRoom",
                    [&] { PlayerKitties::Instance()->Dive()->placed = isAtHome; });
        PanelOf<RenovatePanel>().Configure(*HouseController::FindRoom("FY02"));
        ReadAll();
        EXPECT_EQ(Later(), "RR3_SendExploring") << isAtHome;
    }
}

// Tried with the work begun and with the work finished. Either way the step completes by itself,
// without anybody opening the panel.
TEST_F(LaterStoriesTest, WhoHasBegunWithTheGardenNeedsNotLookAtWhatItTakes) {
    for (const bool isDone : {false, true}) {
        CVPlayerPrefs::SetBool("Completed_Moments_RR2_TryUnlockRoom", false);
        ComeHomeFor("RoomRenovation", "RR2_TryUnlockRoom", [&] {
            isDone ? HouseController::Instance()->SetRenovatedRoom("FY02")
                   : HouseController::Instance()->SetRenovationStartTime("FY02");
        });
        Wait(1);
        EXPECT_EQ(Later(), "RR3_SendExploring") << isDone;
    }
}

// He looked after his chests before. Nobody can leave the island while the story shows a place in town.
TEST_F(LaterStoriesTest, TheWayToMaterialBeginsInTownWhereverTheMapWasLeft) {
    // The island's own story counts as told, so the callback can open the island map and leave the
    // panel in that state.
    CVPlayerPrefs::SetBool("Completed_Moment_Groups_MysteryIsland", true);
    ComeHomeFor("RoomRenovation", "RR3_SendExploring", [this] {
        PanelOf<MapPanel>().ShowMysteryIsland();
        Wait(1);
        PanelOf<MapPanel>().Hide();
        Wait(1);
    });
    PanelManager::Instance()->ShowPanel<MapPanel>();
    Wait(1);
    // Opening the map again must show the town, and the way to the island has to be shut for as
    // long as the lesson points at a place in town.
    EXPECT_FALSE(PanelOf<MapPanel>().IslandMap()->ActiveSelf());
    EXPECT_TRUE(PanelOf<MapPanel>().IslandIsLocked()) << "a chest would lead there again";
}

// All cats are on a long trip, so the step can't be played. The map must then close as usual and
// no paw may point, and the lesson comes back when the cats do.
TEST_F(LaterStoriesTest, WhoHasNobodyToSendIsNotShutInOnTheMap) {
    ExplorationManager* explorers = nullptr;
    ComeHomeFor("RoomRenovation", "RR3_SendExploring", [&] {
        // Fetched inside the callback, because only then has the house been loaded whose manager
        // the test uses afterwards.
        explorers = ExplorationManager::Instance();
        for (const CatRecord& cat : PlayerKitties::Instance()->CatsAvailableForExploration())
            explorers->AddExploringCat(cat, *LocationManager::Instance()->GetLocationWithName("Downtown"), 300);
    });
    PanelManager::Instance()->ShowPanel<MapPanel>();
    Wait(2);
    PanelOf<MapPanel>().CloseMap();
    Wait(1);
    EXPECT_FALSE(IsShown(&PanelOf<MapPanel>()) || PawManager::Instance()->PointingHand());
    explorers->ReturnExploringKittiesToHouse(true);
    // The story is asked to go on in each round, since the return of the cats alone need not wake
    // it. The paw is followed until the map is open.
    Follow([] {
        Story().ContinueCurrentGroup(StoryChannel::AnyTime);
        return IsShown(&PanelOf<MapPanel>());
    });
}

// The cats are put away after the dialogue, when the lesson has already begun and checked that
// somebody is there. It has to give up the step and free the way home instead of waiting for a
// choice that can't be made.
TEST_F(LaterStoriesTest, WhoPutsHisLastCatAwayOnTheWayToTheMapGetsBackHome) {
    for (const auto& [group, step] :
         {std::pair("RoomRenovation", "RR3_SendExploring"), std::pair("MysteryIsland", "MI1_Introduction")}) {
        ComeHomeFor(group, step);
        ReadAll();
        for (const CatRecord& cat : PlayerKitties::Instance()->CatsAvailableForExploration()) cat->placed = false;
        MapPanel& map = PanelOf<MapPanel>();
        map.Show();
        Wait(2);
        // In the garden's lesson the island may be locked, so its button is pressed only where a
        // player could press it.
        if (map.MysteryIslandButton()->Interactable()) map.OnMysteryIsland();
        Wait(2);
        EXPECT_NE(Later(), step);
        EXPECT_TRUE(PartOf(map.Object(), "HomeButton").Get<RuredButton>()->Interactable()) << step;
    }
}

// No group is saved as running here. The tap on the garden alone must start the renovation story,
// within three seconds.
TEST_F(LaterStoriesTest, WhoTapsTheGardenHearsOfItAtOnce) {
    EnterHome();
    WaitUntilIdle();
    GiveStoryCue("TerracedGardenTapped");
    EXPECT_TRUE(WaitFor([] { return Story().IsGroupStillActive("RoomRenovation"); }, 3));
}

// Nobody is on a trip, as when the cat came back before the game ended. The step must not wait for
// a suitcase, and the material is given all the same: 4 bricks and 3 planks.
TEST_F(LaterStoriesTest, MaterialForTheGardenComesWithoutACat) {
    ComeHomeFor("RoomRenovation", "RR4_RushExploration");
    EXPECT_EQ(Later(), "RR5_Rewards");
    EXPECT_EQ(Material("Bricks"), 4);
    EXPECT_EQ(Material("Planks"), 3);
}

// The lesson locks buttons on its way to the map. Once the player has been there and is back home,
// only waiting is left, so the inventory has to be open to him.
TEST_F(LaterStoriesTest, WhoWaitsForMaterialAtHomeMayLookAtAllThatHeOwns) {
    ComeHomeFor("RoomRenovation", "RR4_RushExploration", [] { SendToPark(PlayerKitties::Instance()->Dive()); });
    ReadAll();
    PanelManager::Instance()->ShowPanel<MapPanel>();
    Wait(1);
    PanelOf<MapPanel>().Hide();
    Wait(1);
    EXPECT_TRUE(PanelOf<HUDPanel>().InventoryButton()->Interactable());
}

// The two suitcases lie on each other. Closing the upper one leaves another in view, so the step
// holds. Closing the lower one clears the screen and leads to RR5_Rewards.
TEST_F(LaterStoriesTest, MaterialForTheGardenIsAdmiredWhenAllSuitcasesAreClosed) {
    CatRecord dive;
    ComeHomeFor("RoomRenovation", "RR4_RushExploration", [&] {
        dive = PlayerKitties::Instance()->Dive();
        SendToPark(dive);
    });
    ReadAll();
    std::vector<ExplorationPanel*> suitcases;
    for (int i = 0; i < 2; ++i) {
        suitcases.push_back(PanelManager::Instance()->CreatePanelInstance<ExplorationPanel>());
        suitcases.back()->Configure(*LocationManager::Instance()->GetLocationWithName("Waverly Park"), dive, {});
    }
    Wait(1);
    suitcases.back()->OnDone();
    Wait(1);
    EXPECT_EQ(Later(), "RR4_RushExploration");
    suitcases.front()->OnDone();
    EXPECT_EQ(Later(), "RR5_Rewards");
}

// Two cats are away, one at the beach and one in the park. The return from the beach leaves the
// step as it is, and only the one from the park moves it on.
TEST_F(LaterStoriesTest, WhoComesFromTheIslandHasNoMaterialForTheGarden) {
    CatRecord sailor;
    ComeHomeFor("RoomRenovation", "RR4_RushExploration", [&] {
        sailor = PlayerKitties::Instance()->CreateRured();
        HouseCats::LoadRured(sailor, HouseController::FindRoom("R01"));
        SendToPark(PlayerKitties::Instance()->Dive());
        ExplorationManager::Instance()->AddExploringCat(
            sailor, *LocationManager::Instance()->GetLocationWithName("Shell Beach"), 5);
    });
    ReadAll();
    for (const auto& [cat, next] :
         {std::pair{sailor, "RR4_RushExploration"}, {PlayerKitties::Instance()->Dive(), "RR5_Rewards"}}) {
        ExplorationManager::Instance()->CompleteCatExploration(cat, true);
        Wait(1);
        // The cast is to a reference, so it throws if something other than a suitcase is on top,
        // and the test fails there instead of pressing on.
        dynamic_cast<ExplorationPanel&>(*PanelManager::Instance()->GetActivePanel()).OnDone();
        Wait(0.5);
        EXPECT_EQ(Later(), next);
        // Cards found on the trip are shown after the suitcase. Their panel is put away so that
        // the next cat's suitcase is the top one.
        if (IsShown(&PanelOf<CardRevealPanel>())) PanelOf<CardRevealPanel>().Hide();
        Wait(1);
    }
}

// Then there is no suitcase.
TEST_F(LaterStoriesTest, MaterialForTheGardenIsAdmiredAlsoWhenAllAreCalledHomeAtOnce) {
    // Calling all cats home pays with gems and shows their finds in one panel, so no suitcase
    // closes that could move the step on. The collecting has to do it instead.
    ComeHomeFor("RoomRenovation", "RR4_RushExploration", [] { SendToPark(PlayerKitties::Instance()->Dive()); });
    ReadAll();
    PlayerCurrency::Instance()->Gems() = 10;
    auto& explorers = PanelOf<ReturningExplorationCatsPanel>();
    const auto open = [&] {
        explorers.Show();
        Wait(1);
    };
    open();
    // Closing the list without paying must leave the cats on their trip and the step where it is.
    explorers.Hide();
    Wait(1);
    EXPECT_EQ(Later(), "RR4_RushExploration") << "he only had a look";
    open();
    explorers.OnRushAllCats();
    Wait(1);
    explorers.OnCollectRewards();
    Wait(1);
    EXPECT_EQ(Later(), "RR5_Rewards");
    EXPECT_EQ(Material("Bricks"), 4);
}

// The delegate is called directly with a room, as if work had begun there. R04 comes before and
// after the garden, so speaking of the garden once doesn't open the way for other rooms.
TEST_F(LaterStoriesTest, OnlyWorkInTheGardenIsSpokenOfThere) {
    ComeHomeFor("RoomRenovation", "RR7_Renovation");
    ReadAll();
    const RenovatePanel& panel = PanelOf<RenovatePanel>();
    for (const auto& [room, isGarden] : {std::pair("R04", false), {"FY02", true}, {"R04", false}}) {
        panel.renoStartedDelegate(room);
        Wait(2);
        EXPECT_EQ(IsShown(DialoguePanel::Instance()), isGarden);
        ReadAll();
    }
}

// Looks at two steps that use the renovation panel. Another room's panel must behave as without a
// lesson: no dialogue, no paw, and a back button that works.
TEST_F(LaterStoriesTest, WhatOtherRoomsTakeIsReadInPeaceWhileTheGardenIsWaitedFor) {
    RenovatePanel* panel = nullptr;
    const auto open = [&](const char* room) {
        panel = &PanelOf<RenovatePanel>();
        panel->Configure(*HouseController::FindRoom(room));
        Wait(3);
    };
    ComeHomeFor("RoomRenovation", "RR2_TryUnlockRoom");
    open("R04");
    EXPECT_FALSE(IsShown(DialoguePanel::Instance()));
    panel->OnBackPressed();
    Wait(1);
    ASSERT_FALSE(IsShown(panel));
    open("FY02");
    EXPECT_TRUE(IsShown(DialoguePanel::Instance()));
    // While the garden's price is explained the back button does nothing, so the panel that the
    // dialogue speaks of can't vanish under it.
    panel->OnBackPressed();
    EXPECT_TRUE(IsShown(panel)) << "it is still explained";

    ComeHomeFor("RoomRenovation", "RR7_Renovation");
    for (const auto& [room, isGarden] : {std::pair("R04", false), {"FY02", true}}) {
        open(room);
        // There may be no hand at all, so the pointer is checked first. A hand that points
        // elsewhere counts as none, since only one inside this panel belongs to the garden.
        const TutorialHand* hand = PawManager::Instance()->PointingHand();
        EXPECT_EQ(hand && hand->Target()->IsUnder(panel->Object()), isGarden);
        panel->OnBackPressed();
        Wait(1);
    }
}

// The room is saved as renovated before the house loads, so the step finds its work done and goes
// on without a dialogue.
TEST_F(LaterStoriesTest, WhoHasRenovatedTheGardenGoesOnAtOnce) {
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_FY02", true);
    ComeHomeFor("RoomRenovation", "RR7_Renovation");
    EXPECT_EQ(Later(), "RR8_ZoomToRoom");
}

// Owns and places as many benches as the shop sells in all. Nothing is left to buy, so the step
// can't ask for a purchase and the whole group completes.
TEST_F(LaterStoriesTest, WhoHasAllBenchesAlreadyNeedsNone) {
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_FY02", true);
    ComeHomeFor("RoomRenovation", "RR9_BuyFurniture", [] {
        const ShopItem* bench = ItemManager::GetShopItem("00021a");
        for (int i = 0; i < bench->Quantity(); ++i) {
            ItemManager::Instance()->SetItemOwned(bench, 1, true);
            ItemManager::Instance()->SetItemPlaced(bench, true);
        }
    });
    Wait(2);
    EXPECT_TRUE(Story().HasCompletedRoomRenovation());
}

// The shop is the only thing lit during this step. A stray called from the drawer would wait in a
// dark house, so the drawer stays shut until the group is complete and opens again right after.
TEST_F(LaterStoriesTest, NobodyCallsAStrayWhileOnlyTheShopIsLit) {
    CVPlayerPrefs::SetInt("PlayerManager_Level", 6);
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_FY02", true);
    // He has collected all presents, as players have when the lesson goes on.
    CVPlayerPrefs::SetString("HouseController_LastPassiveRewardsCollectedDate", Time::Now().Text());
    ComeHomeFor("RoomRenovation", "RR9_BuyFurniture");
    EXPECT_FALSE(MayOpenDrawer());
    Follow([] { return Story().HasCompletedRoomRenovation(); });
    EXPECT_TRUE(MayOpenDrawer());
}

// Goes through the ways a player can leave the view that the paw belongs to: choosing a room,
// meeting a stray, looking closely at a cat, and giving a treat. The paw goes each time and comes
// back by itself.
TEST_F(LaterStoriesTest, ThePawWaitsWhileThePlayerIsElsewhere) {
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_FY02", true);
    ComeHomeFor("RoomRenovation", "RR8_ZoomToRoom");
    Wait(2);
    const auto points = [] { return PawManager::Instance()->PointingHand() != nullptr; };
    EXPECT_TRUE(points());
    auto& rooms = PanelOf<RoomSelectorPanel>();
    rooms.Configure(RoomSelectorPanel::For::Furniture);
    Wait(1);
    EXPECT_FALSE(points());
    rooms.OnCancel();
    Wait(2);
    EXPECT_TRUE(points());
    {
        // The stray is there only within these braces. The Occupation ends with its scope, and the
        // next part begins with free hands.
        const Occupation stray(Doing::MeetingCat);
        Wait(1);
        EXPECT_FALSE(points());
    }

    // The garden is all that may be entered, so the way back from a cat leads to the whole house.
    Camera().EnterRuredCam(HouseCats::Find(PlayerKitties::DiveIdentifier));
    Wait(1);
    EXPECT_FALSE(points());
    // A tap beside the cat leaves the close-up. The camera must go back to the whole house and not
    // to the cat's room, where nothing would lead on to the garden.
    TapAt({30, 400});
    Wait(2);
    EXPECT_TRUE(Camera().ShowsHouse());
    EXPECT_TRUE(points());

    // Unless he brings somebody a treat.
    EnterForDeed(&Room("R01"));
    Wait(1);
    EXPECT_TRUE(Camera().ShowsRoom());
    // Entering another room for a treat is allowed, but it doesn't count as the visit to the
    // garden, so the step stays.
    EXPECT_EQ(Later(), "RR8_ZoomToRoom");
    Camera().EnterPanCam();
    Wait(1);
    EXPECT_TRUE(points());
}

// The visit completes the step and begins the next one in the same room. The inventory, which
// could open on entering, would lie over that lesson.
TEST_F(LaterStoriesTest, NoTreatsOpenOverTheLessonThatAVisitBegins) {
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_FY02", true);
    ComeHomeFor("RoomRenovation", "RR8_ZoomToRoom");
    Wait(2);
    Room("FY02").RoomInfoPanel()->EnterRoom();
    Wait(2);
    EXPECT_EQ(Later(), "RR9_BuyFurniture");
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<InventoryPanel>());
}

// The step is tried again after each change. A close-up and three kinds of work hold the paw back,
// and once the last of them has ended it shows.
TEST_F(LaterStoriesTest, TheNewGardenWaitsUntilHandsAreFree) {
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_FY02", true);
    ComeHomeFor("RoomRenovation", "RR8_ZoomToRoom",
                [] { Camera().EnterRuredCam(HouseCats::Find(PlayerKitties::DiveIdentifier)); });
    const auto points = [this] {
        // Asks the story to go on first, so a missing paw means that the step declined and not
        // that nobody asked.
        Story().ContinueCurrentGroup(StoryChannel::AnyTime);
        Wait(1);
        return PawManager::Instance()->PointingHand() != nullptr;
    };
    EXPECT_FALSE(points()) << "in a close-up";
    Camera().ReturnToRoom(instantly);
    for (const Doing doing : {Doing::Furnishing, Doing::TakingPhotos, Doing::CarryingCat}) {
        const Occupation busy(doing);
        EXPECT_FALSE(points()) << EnumName(doing);
    }
    EXPECT_TRUE(points());
}

// A cat is held by a real finger while the renovation ends. The story moves on to the next step,
// but neither the dust nor the camera may take the cat out of the hand.
TEST_F(LaterStoriesTest, WhoeverCarriesACatWhenTheGardenIsReadyKeepsItInHisHand) {
    ComeHomeFor("RoomRenovation", "RR7_Renovation");
    Camera().EnterRoomCam(&Room("R01"), instantly);
    Wait(1);
    // The cat's place in the room is turned into a point on the screen, so the finger meets it
    // wherever the camera stands.
    const Vector3 dive = HouseCats::Find(PlayerKitties::DiveIdentifier)->CameraNodeRef()->Object().Position();
    const Vector2 finger(PointOnScreen(*engine::Camera::Main(), dive));
    engine.input.Press(1, finger);
    Frame(2);
    // Five moves of (20, 12) take the finger 100 to the right and 60 up, one move a frame, which
    // is enough to be taken for a drag and not for a tap.
    for (int step = 1; step <= 5; ++step) {
        engine.input.Move(1, finger + Vector2(20, 12) * static_cast<float>(step));
        Frame();
    }
    EXPECT_TRUE(DragRured::ActiveDrag());
    House().SetRenovatedRoom("FY02");
    // The finger stays down for the whole seven seconds, so the cat would fall here if anything
    // had ended the drag.
    Wait(7);  // the dust settles
    EXPECT_TRUE(DragRured::ActiveDrag());
    EXPECT_EQ(Later(), "RR8_ZoomToRoom");
}

// The hand over the garden is seen from afar only.
TEST_F(LaterStoriesTest, WhoeverMovesInWhileTheGardenCallsIsSeenFirst) {
    CVPlayerPrefs::SetInt("PlayerManager_Level", 7);
    // No presents wait today.
    for (const char* date : {"HouseController_LastPassiveRewardsCollectedDate", "DailyRewardLastCheckDate"})
        CVPlayerPrefs::SetString(date, Time::Now().Text());
    ComeHomeFor("RoomRenovation", "RR7_Renovation");
    Wait(3);
    const RenovateInfo& garden = *Room("FY02").RenovateInfo();
    // A precondition: if the garden didn't call, the camera would have no reason to leave the new
    // cat and the checks below would show nothing.
    ASSERT_TRUE(garden.CallsPlayer());
    HouseCats::LoadAndFollow(PlayerKitties::Instance()->CreateRured(), &Room("R01"));
    Frame(2);
    // Looks ten times a second for 2.4 seconds, so that even a short swing of the camera to the
    // garden is noticed.
    for (double seconds = 0; seconds < 2.4; seconds += 0.1, Wait(0.1)) EXPECT_TRUE(Camera().ShowsCat()) << seconds;
    // About four seconds after the arrival the camera is back at the whole house, and the garden
    // calls again.
    Wait(1.5);
    EXPECT_TRUE(Camera().ShowsHouse());
    EXPECT_TRUE(garden.CallsPlayer());
}

// Whoever comes home with somebody new asks for a room in the middle of the lesson.
TEST_F(LaterStoriesTest, TheHouseIsBrightWhileARoomIsChosenOnTheWayToTheMap) {
    // The lesson darkens the house except for the way to the map. The dark must lift whenever the
    // player is asked for something else, and return when he has answered.
    ComeHomeFor("RoomRenovation", "RR3_SendExploring");
    PanelManager::Instance()->ShowPanel("SettingsPanel");
    auto& rooms = PanelOf<RoomSelectorPanel>();
    // Waits a second before it looks, because the dark comes and goes with a delay.
    const auto isDim = [this] {
        Wait(1);
        return PanelOf<HUDPanel>().Object().FindByEnd("Overlay").front()->ActiveSelf();
    };
    // The question for a room opens while the settings still cover the house. Closing the settings
    // brings the buttons back, but must not bring back the dark while the question stands.
    rooms.Configure(RoomSelectorPanel::For::Cat);
    PanelManager::Instance()->HidePanel("SettingsPanel");
    EXPECT_FALSE(isDim());
    rooms.OnCancel();
    EXPECT_TRUE(isDim());
    ShowHudButtons(false);
    EXPECT_FALSE(isDim()) << "nor while he chooses a cat";
    ShowHudButtons(true);
    EXPECT_TRUE(isDim());
    EXPECT_FALSE(MayOpenDrawer());
    // Whoever brings the buttons back meanwhile doesn't bring the dark.
    for (const Doing doing : {Doing::ChoosingRoom, Doing::ChoosingCat, Doing::MeetingCat, Doing::Furnishing}) {
        const Occupation asked(doing);
        // Showing the buttons would normally restore the dark of the lesson. It has to see that
        // the player is still occupied, for each of the four occupations.
        MomentLocks::ShowAllButtons();
        EXPECT_FALSE(isDim()) << EnumName(doing);
    }
    EXPECT_TRUE(isDim());
}

// Somebody comes home, and what he has found takes the map away before the player has heard of the park.
TEST_F(LaterStoriesTest, WhoeverIsCalledAwayFromTheParkCanStillSendACatThere) {
    // The map is closed just after the park's card has opened. On the second visit the lesson must
    // take up its explanation and leave the button that sends a cat usable.
    ComeHomeFor("RoomRenovation", "RR3_SendExploring");
    MapPanel& map = PanelOf<MapPanel>();
    // Opens the card only if the map has none open, because the lesson may have opened it already.
    const auto openPark = [&] {
        map.Show();
        Wait(1);
        // An open card lies over the places.
        if (!map.MapManager()->ZoomedLocation()->CurrentLocation())
            map.ForceZoomedView(LocationManager::Instance()->GetLocationWithName("Waverly Park"));
        Wait(0.5);
    };
    openPark();
    map.Hide();
    Wait(2);
    ReadAll();
    openPark();
    Wait(2);
    ReadAll();
    EXPECT_TRUE(PartOf(map.Object(), "Card/VisitButton").Get<RuredButton>()->Interactable());
}

// --- The island

TEST_F(LaterStoriesTest, GemsForTheWayHomeComeOnce) {
    // Comes home twice to the same step, as after a restart. The five gems are there after both
    // rounds, so the second gives nothing more.
    EnterHome();
    const LocationItem& beach = *LocationManager::Instance()->GetLocationWithName("Shell Beach");
    ExplorationManager::Instance()->AddExploringCat(PlayerKitties::Instance()->Dive(), beach, 20);
    const int gems = Gems();
    for (int i = 0; i < 2; ++i) {
        ComeHomeFor("MysteryIsland", "MI3_Exploration");
        ReadAll();
        Wait(1);
        EXPECT_EQ(Gems(), gems + 5);
    }
    // They are enough for it.
    FollowPawUntil([&] { return Gems() < gems + 5; }, 3);
    // The paw leads to the button that calls the cat home. The price lies between one and four
    // gems, so the gift of five covers it and never touches what the player had before.
    EXPECT_GE(Gems(), gems + 1);
    EXPECT_LT(Gems(), gems + 5);
}

// The trip ends behind the screen for choosing a cat. When that closes, the lesson on the map has
// to notice the return, which it could not do at the moment it happened.
TEST_F(LaterStoriesTest, WhoComesBackBehindAnotherScreenIsLetInOnTheMap) {
    EnterHome();
    const LocationItem& beach = *LocationManager::Instance()->GetLocationWithName("Shell Beach");
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    ExplorationManager::Instance()->AddExploringCat(dive, beach, 20);
    ComeHomeFor("MysteryIsland", "MI3_Exploration");
    ReadAll();
    Wait(1);
    CatSelectionPanel::SelectCats({.maxSelect = 1});
    Wait(0.5);
    // The trip was made for 20, so moving the clock on by 21 minutes puts its end in the past at
    // one stroke.
    Time::SetUtc(Time::UtcNow() + TimeSpan::FromMinutes(21));
    Wait(0.5);
    PanelManager::Instance()->HidePanel<CatSelectionPanel>();
    Wait(3);
    // The cat is looked up again by its id, and must no longer count as travelling.
    EXPECT_FALSE(PlayerKitties::Instance()->GetRured(dive->catId)->exploring);
}

// The card of the place where it is found couldn't be closed while the story leads over the map.
TEST_F(LaterStoriesTest, WhoLooksForAHatFromTheShopIsLedToTheIslandAllTheSame) {
    CVPlayerPrefs::SetInt("PlayerManager_Level", 7);
    // The shop is opened for a hat that has to be found, so its main button says "Explore" and
    // would normally lead to the card of one place.
    ComeHomeFor("MysteryIsland", "MI1_Introduction", [this] {
        CollectPresents();
        PanelOf<StorePanel>().ShowWithSelectedItem(ShopCatalogue::Find("HAT0009"));
        Wait(1);
    });
    ReadAll();
    StorePanel& store = PanelOf<StorePanel>();
    ASSERT_TRUE(WaitForPanel<StorePanel>());
    ASSERT_EQ(store.MainButton()->GetText(), "Explore");
    store.MainButtonPressed();
    ASSERT_TRUE(WaitForPanel<MapPanel>());
    Wait(0.5);
    // The map has opened without a card. The lesson can therefore lead over the map to the island,
    // and is followed to its end.
    EXPECT_FALSE(MapManager::Instance()->ZoomedLocation()->CurrentLocation());
    FollowToEndOf("MI1_Introduction");
}

// A level is reached while the lesson holds the player on the map. The celebration stays in the
// queue and the map stays open until the lesson lets go.
TEST_F(LaterStoriesTest, ANewLevelWaitsUntilTheLessonLeavesTheMap) {
    ComeHomeFor("MysteryIsland", "MI2_LureIntro");
    ReadAll();
    Wait(1);
    EXPECT_TRUE(DebugMenu::Run("PlayerLevel_LevelUp"));
    Wait(2);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<MapPanel>());
    EXPECT_TRUE(PlayerLevel::HasSomethingToShow());
    // It comes as soon as the player may leave.
    PanelOf<MapPanel>().ReturnToNormal();
    Wait(1);
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<MapPanel>());
    EXPECT_FALSE(PlayerLevel::HasSomethingToShow());
}

// It closes the map, and the house has no buttons meanwhile.
TEST_F(LaterStoriesTest, TheLessonOnTheMapGoesOnAfterSomebodyHasComeHome) {
    CVPlayerPrefs::SetInt("PlayerManager_Level", 7);
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_R02", true);  // for a cat that may be found
    // Both lessons lead over the map and are disturbed in the same way: a cat comes home, its
    // suitcase closes the map, and the paw must find the way back.
    for (const auto& [group, step] :
         {std::pair{"MysteryIsland", "MI2_LureIntro"}, {"IntroduceHats", "H1_Introduction"}}) {
        CatRecord cat;
        ComeHomeFor(group, step, [&] {
            // The cat is made after the house has loaded. It gets a room and a place in the
            // collection before it leaves, so its return doesn't ask for a room.
            cat = PlayerKitties::Instance()->CreateRured();
            cat->MoveIn("R01");
            SendToPark(PlayerKitties::Instance()->AddToCatCollection(cat));
        });
        ReadAll();
        Wait(1);
        PartOf(PanelOf<MapPanel>().Object(), "ReturningCatsButton").Get<MapButton>()->OnCollectExplorationRewards();
        Wait(0.5);
        EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<ReturningExplorationCatsPanel>())
            << "from there he could call home whom the story needs";
        // What a cat finds is random. The seed fixes a return without a new cat, which would open
        // the question for a room and belongs to another test.
        Random::Seed(5);  // he finds no cat
        ExplorationManager::Instance()->CompleteCatExploration(cat, true);
        EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<MapPanel>());
        FollowToEndOf(step);
    }
}

// Somebody finds what needs a room while the lesson leads over the map.
class FindInLessonTest : public LaterStoriesTest, public testing::WithParamInterface<const char*> {
protected:
    // The parameter picks the find: a common cat, one particular rare cat, or a piece of
    // furniture. All three need a room, but each gets it in its own way.
    static std::shared_ptr<BaseReward> Find() {
        const std::string what = GetParam();
        if (what == "Stray") return RewardsManager::GenerateCommonCatReward(false);
        if (what == "KnownCat") return RewardsManager::GenerateRareCatReward("R0010");
        return RewardsManager::GenerateFurnitureReward(ShopCatalogue::Find("00007a"), false);
    }
    // Leads to the point that both tests share: the cat is back, its suitcase has been looked
    // through, and the player is asked where the find shall go.
    void FollowToQuestion() {
        CVPlayerPrefs::SetInt("PlayerManager_Level", 7);
        CVPlayerPrefs::SetInt("PlayerCurrency_Coins", 20000);
        CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_R02", true);
        CVPlayerPrefs::SetString("DailyRewardLastCheckDate", Time::Now().Text());
        CatRecord explorer;
        ComeHomeFor("MysteryIsland", "MI2_LureIntro", [&] {
            explorer = PlayerKitties::Instance()->CreateRured();
            explorer->MoveIn("R01");
            SendToPark(PlayerKitties::Instance()->AddToCatCollection(explorer));
        });
        ReadAll();
        Wait(1);
        // Counted before the reward is made, so that the find is included in the later count but
        // not in this one.
        ownedBefore = Owned();
        // Replaces the random finds of the next return with exactly one, so only one question for
        // a room can come.
        ExplorationManager::Instance()->ForceNextRewards(std::make_shared<Finds>(Finds{Find()}));
        ExplorationManager::Instance()->CompleteCatExploration(explorer, true);
        Follow([] { return RoomChooser().IsSelecting(); });
        EXPECT_FALSE(PassiveRewardsManager::Instance()->Rewards().empty()) << "they wait in the dark";
    }
    // Wherever it is.
    static size_t Owned() {
        // Adds the cats of the collection to the stock of the one piece of furniture that can be
        // found. Whichever kind it is, a find raises the sum by one.
        return PlayerKitties::Instance()->CatCollection().size() +
               static_cast<size_t>(ItemManager::Instance()->GetItemStock(ShopCatalogue::Find("00007a")));
    }
    // Counts only what stands or lives in a renovated room. Unlike Owned, it grows when the find
    // gets its place and not when it is found.
    static size_t CatsAndFurniture() {
        size_t all = 0;
        for (const RoomManager* room : House().RoomsRenovated())
            all += room->RoomKitties()->KittiesInRoom().size() + room->GetLoadedFurniture().size();
        return all;
    }

    size_t ownedBefore = 0;
};

// The paw has to lead through the question itself until the find stands in a room, and then back
// to the lesson that was interrupted.
TEST_P(FindInLessonTest, GetsItsRoomAndTheLessonGoesOn) {
    FollowToQuestion();
    const size_t before = CatsAndFurniture();
    Follow([&] { return CatsAndFurniture() > before; });
    FollowToEndOf("MI2_LureIntro");
}

// The house loads again with the question unanswered. The find has to be saved before the
// question, and exactly once: none would be a loss and two a gift.
TEST_P(FindInLessonTest, IsThePlayersAlsoWhenTheGameEndsBeforeItHasARoom) {
    FollowToQuestion();
    ComeHomeFor("MysteryIsland", "MI2_LureIntro");
    FollowToEndOf("MI2_LureIntro");
    EXPECT_EQ(Owned(), ownedBefore + 1);
}

// The parameter becomes the end of the test's name, so it may contain only letters, digits and
// underscores.
INSTANTIATE_TEST_SUITE_P(All, FindInLessonTest, testing::Values("Stray", "KnownCat", "Furniture"),
                         [](const auto& what) { return what.param; });

// The map is closed and reached again with the paw. Then the player opens the beach himself, ahead
// of the paw, and the lesson must go on from the open card.
TEST_F(LaterStoriesTest, WhoTapsTheIslandBeforeThePawGoesOnFromThere) {
    CVPlayerPrefs::SetInt("PlayerManager_Level", 7);
    ComeHomeFor("MysteryIsland", "MI2_LureIntro");
    ReadAll();
    Wait(1);
    MapPanel& map = PanelOf<MapPanel>();
    map.Hide();
    ASSERT_TRUE(WaitFor([&] { return !IsShown(&map); }));
    Follow([&] { return IsShown(&map); });
    map.ForceZoomedView(LocationManager::Instance()->GetLocationWithName("Shell Beach"));
    Wait(0.5);
    FollowToEndOf("MI2_LureIntro");
}

// Somebody who knows the island already comes to the lesson with a locked beach and with chests in
// hand. The lesson has to open the beach and make room for a chest, or the cat it sends could
// bring none home.
TEST_F(LaterStoriesTest, WhoHasBeenOnTheIslandFindsItsFirstAreaOpen) {
    EnterHome();
    // Looks the beach up at each use, since the house and its managers are loaded more than once
    // in this test.
    const auto beach = [] { return LocationManager::Instance()->GetLocationWithName("Shell Beach"); };
    for (int chest = 0; chest < 3; ++chest)
        RuredChestsManager::Instance()->UpdateChest({RuredChestType::Small, ChestFoundStates::Found});
    ExplorationManager::Instance()->AddExploringCat(PlayerKitties::Instance()->Dive(), *beach(), 20);
    ComeHomeFor("MysteryIsland", "MI2_LureIntro");
    EXPECT_FALSE(PanelManager::Instance()->IsPanelActive<MapPanel>()) << "a cat is still there";

    ExplorationManager::Instance()->ReturnExploringKittiesToHouse(true);
    // The beach is still locked after the cats are back, so it is the lesson below that opens it.
    EXPECT_TRUE(LocationManager::Instance()->IsLocationLocked(beach()));
    ComeHomeFor("MysteryIsland", "MI2_LureIntro");
    ReadAll();
    Wait(1);
    EXPECT_TRUE(PanelManager::Instance()->IsPanelActive<MapPanel>());
    EXPECT_FALSE(LocationManager::Instance()->IsLocationLocked(beach()));
    EXPECT_TRUE(RuredChestsManager::Instance()->HasFreePlace());
}

// All cats are in the park, so there is nobody to send. Neither the resumed step nor its cue may
// show a dialogue or hide the buttons, or the player would be stuck in the house.
TEST_F(LaterStoriesTest, TheIslandWaitsForSomebodyWhoCanSail) {
    EnterHome();
    const LocationItem& park = *LocationManager::Instance()->GetLocationWithName("Waverly Park");
    for (const CatRecord& cat : PlayerKitties::Instance()->CatsAvailableForExploration())
        ExplorationManager::Instance()->AddExploringCat(cat, park, 60);
    ComeHomeFor("MysteryIsland", "MI1_Introduction");
    GiveStoryCue("MI1_Introduction");
    Wait(1);
    EXPECT_FALSE(IsShown(DialoguePanel::Instance()));
    EXPECT_FALSE(MomentLocks::HUDPanelRef()->HidingButtons());
    ExplorationManager::Instance()->ReturnExploringKittiesToHouse(true);
    Story().ContinueCurrentGroup(StoryChannel::AnyTime);
    EXPECT_TRUE(WaitForPanel<DialoguePanel>(60) || Later() == "MI1_Introduction");
}

// The first visit has no cards and stays silent. In the second, cards are in hand before the step
// begins, and they count as if the chest had been opened during it.
TEST_F(LaterStoriesTest, AChestThatIsOpenedBeforeTheStoryGoesOnIsTheNextOneAllTheSame) {
    ComeHomeFor("MysteryIsland", "MI4_CardRewards");
    EXPECT_FALSE(IsShown(DialoguePanel::Instance()));
    ComeHomeFor("MysteryIsland", "MI4_CardRewards", [] {
        // The cards that suit Dive are added directly, without a chest being opened, so the step
        // can only learn of them by looking at what is owned.
        RuredCardManager::Instance()->AddCards(
            RuredChestsManager::Instance()->GetCardsThatMatchDive(RuredChestType::Small));
    });
    ReadAll();
    EXPECT_TRUE(WaitFor([] { return Later() == "MI5_AssignCards"; }));
}

// A visitor is made due at once in both steps. During the exploration he is held back, but waiting
// for a chest can take long, so then he may come.
TEST_F(LaterStoriesTest, StraysComeWhileTheIslandOnlyWaitsForAChest) {
    for (const auto& [step, come] : {std::pair{"MI3_Exploration", false}, {"MI4_CardRewards", true}}) {
        ComeHomeFor("MysteryIsland", step);
        RuredSpawner::Instance()->ForceSpawnTime(Time::UtcNow());
        EXPECT_EQ(Arrivals::Waits(Arrival::Visitor), come) << step;
    }
}

// The screen for it only closes when Dive grows, or with the player's last card.
TEST_F(LaterStoriesTest, ThreeCardsAreEnoughForDivesNextLevel) {
    struct Case {
        // The columns are the level and points Dive starts with, the cards the player owns, and
        // the points that must be missing once the lesson has prepared him.
        int level, points, cards, missing;
    };
    // At level 1 no points leave three missing, with or without cards, and 2 points leave one.
    // With 3 or 14 points he is also left one short, so the lesson always has a card to use. At
    // level 4 only two cards are owned, so only two points may be missing.
    for (const auto& [level, points, cards, missing] :
         {Case{1, 0, 8, 3}, {1, 0, 0, 3}, {1, 2, 8, 1}, {1, 3, 8, 1}, {1, 14, 8, 1}, {2, 5, 8, 3}, {4, 0, 2, 2}}) {
        SCOPED_TRACE(Format("level {0}, {1} points, {2} cards", level, points, cards));
        ComeHomeFor("MysteryIsland", "MI5_AssignCards", [&] {
            const CatRecord dive = PlayerKitties::Instance()->Dive();
            dive->level = level;
            dive->levelXP = points;
            RuredCardManager& owned = *RuredCardManager::Instance();
            // The player may own cards from the start, so all are taken away first and the number
            // in the table is exact.
            for (const RuredCard* card : owned.GetOwnedCards())
                owned.RemoveCards(RuredCardManager::Cards(static_cast<size_t>(owned.GetOwnedCardCount(*card)), card));
            owned.AddCards(RuredCardManager::Cards(static_cast<size_t>(cards), RuredCardManager::GetCard("Fun")));
        });
        const CatRecord dive = PlayerKitties::Instance()->Dive();
        EXPECT_EQ(CatLevelManager::Instance()->CalculateXPRequiredForLevel(level, dive->rarity) - dive->levelXP,
                  missing);
        // The points are adjusted within the level. Dive must not rise before the player has given
        // him a card.
        EXPECT_EQ(dive->level, level);
    }
}

// The screen of a new cat uses the same stage as the celebration of a level. The step waits as
// long as that screen is open, and goes on when the cat has been put into the collection.
TEST_F(LaterStoriesTest, CatsLevelsAreExplainedWhenTheStageIsFree) {
    ComeHomeFor("MysteryIsland", "MI6_LevelUp", [this] {
        PlayerKitties::Instance()->Dive()->SetLevel(2);
        PanelOf<NewCatPanel>().ShowWithRured(PlayerKitties::Instance()->CreateRured(), NewCatSource::Exploration,
                                             ButtonAddStates::Collection);
        Wait(1);
    });
    Wait(2);
    EXPECT_EQ(Later(), "MI6_LevelUp");
    PanelOf<NewCatPanel>().OnAddToCollection(false);
    Follow([] {
        Story().ContinueCurrentGroup(StoryChannel::AnyTime);
        return Later() != "MI6_LevelUp";
    });
}

// Or the new chair would stand on the stage of the celebration.
TEST_F(LaterStoriesTest, DiveCelebratesWhenThePlayerHasDoneHisShopping) {
    ComeHomeFor("MysteryIsland", "MI6_LevelUp", [] { PanelOf<StorePanel>().Show(); });
    Wait(2);
    EXPECT_FALSE(PanelOf<CatLevelUpPanel>().IsCelebrating());
    PanelOf<StorePanel>().Hide();
    Follow([] {
        Story().ContinueCurrentGroup(StoryChannel::AnyTime);
        return PanelOf<CatLevelUpPanel>().IsCelebrating();
    });
}

// --- Hats

TEST_F(LaterStoriesTest, TheHatOnTheBenchWaitsForSomebodyWhoDoesNotComeFromTheIsland) {
    ComeHomeFor("IntroduceHats", "H1_Introduction", [] {
        for (const CatRecord& cat : PlayerKitties::Instance()->CatsAvailableForExploration())
            ExplorationManager::Instance()->AddExploringCat(
                cat, *LocationManager::Instance()->GetLocationWithName("Shell Beach"), 5);
    });
    Wait(1);
    EXPECT_FALSE(IsShown(DialoguePanel::Instance()));
    ExplorationManager::Instance()->ReturnExploringKittiesToHouse(true);
    Follow([] {
        Story().ContinueCurrentGroup(StoryChannel::AnyTime);
        return IsDone("H1_Introduction");
    });
}

// Somebody was sent for the hat before the player left. On the next visit the cat is let in before
// the lesson continues, and the hat must be among the finds all the same.
TEST_F(LaterStoriesTest, WhoWasSentForTheHatHasItAlsoWhenThePlayerWasAwayMeanwhile) {
    ComeHomeFor("IntroduceHats", "H1_Introduction");
    EXPECT_TRUE(DebugMenu::Run("ExplorationManager_SendAnyCat"));
    // The house lets the cat in before the story goes on.
    ComeHomeFor("IntroduceHats", "H1_Introduction", [] {
        ExplorationManager& explorers = *ExplorationManager::Instance();
        explorers.CompleteCatExploration(explorers.ExploringCats().front(), false);
    });
    // Closes a suitcase whenever one is on top and asks each time whether the hat is owned, since
    // other panels may come in between.
    EXPECT_TRUE(WaitFor([] {
        if (auto* finds = dynamic_cast<ExplorationPanel*>(PanelManager::Instance()->GetActivePanel())) finds->OnDone();
        return HatManager::Instance()->GetHatOwned("HAT0001");
    }));
}

// In one suitcase with other things, or while somebody is still on his way to fetch it.
TEST_F(LaterStoriesTest, TheHatOnTheBenchIsSpokenOfWhenItWasSeen) {
    ComeHomeFor("IntroduceHats", "H1_Introduction");
    EXPECT_TRUE(DebugMenu::Run("ExplorationManager_SendAnyCat"));
    ReadAll();
    // Reveals a hat the way the game does after a purchase or a find. The panel is returned still
    // open, so two can be stacked.
    const auto reveal = [this](const char* hat) {
        UnlockSpecialPanel* panel = UnlockSpecialPanel::New();
        panel->ConfigureHatItem(HatManager::Instance()->GetHatWithId(hat));
        panel->Show();
        Wait(0.5);
        return panel;
    };
    const auto keep = [this](UnlockSpecialPanel* panel) {
        panel->OnAddShopItem();
        Wait(1);
        return Later();
    };
    // Somebody is still on his way to the bench, so this hat can't be the one he fetches, and the
    // step stays.
    EXPECT_EQ(keep(reveal("HAT0001")), "H1_Introduction") << "it was bought";
    ExplorationManager::Instance()->ReturnExploringKittiesToHouse(true);
    Wait(1);
    EXPECT_EQ(keep(reveal("HAT0002")), "H1_Introduction");
    // The right hat lies under another one. Closing the upper panel isn't enough, and only when
    // the hat from the bench is put away does the story speak of it.
    UnlockSpecialPanel* below = reveal("HAT0001");
    EXPECT_EQ(keep(reveal("HAT0002")), "H1_Introduction");
    EXPECT_EQ(keep(below), "H2_Found");
}

// Dive already wears a hat of the same kind. That must not count as having fetched the one on the
// bench, so the lesson still begins.
TEST_F(LaterStoriesTest, TheHatOnTheBenchIsFetchedAlsoByWhoHasBoughtOne) {
    ComeHomeFor("IntroduceHats", "H1_Introduction", [] { PlayerKitties::Instance()->Dive()->SetHat("HAT0001"); });
    ASSERT_TRUE(WaitForPanel<DialoguePanel>());
    EXPECT_EQ(Later(), "H1_Introduction");
}

TEST_F(LaterStoriesTest, AHatIsKeptOrWorn) {
    // The first way to the end: the hat is owned and the player has chosen to keep it, so nobody
    // has to wear it.
    ComeHomeFor("IntroduceHats", "H2_Found", [] {
        HatManager::Instance()->IncreaseHatOwned(HatManager::Instance()->CowboyHat());
        HatManager::Instance()->HasSelectedStoreHatOption = true;
    });
    EXPECT_FALSE(IsShown(DialoguePanel::Instance())) << "the hat flies first";
    ReadAll();
    Wait(1);
    EXPECT_TRUE(Story().HasCompletedHatsFtu());

    // The second way needs the lesson again, so both the group and its step are marked as untold
    // before the player comes home.
    CVPlayerPrefs::DeleteKey("Completed_Moment_Groups_IntroduceHats");
    CVPlayerPrefs::SetBool("Completed_Moments_H2_Found", false);
    ComeHomeFor("IntroduceHats", "H2_Found");
    RuredController& dive = *HouseCats::Find(PlayerKitties::DiveIdentifier);
    dive.AddHatToRured("HAT0001", true);
    ReadAll();
    Wait(1);
    EXPECT_TRUE(Story().HasCompletedHatsFtu());
}

// Dive is moved to the second room. The lesson lets the player enter one room only, and that must
// follow Dive and not be fixed to the first.
TEST_F(LaterStoriesTest, TheFirstHatGoesWhereDiveLives) {
    CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_R02", true);
    ComeHomeFor("IntroduceHats", "H2_Found", [] {
        const CatRecord dive = PlayerKitties::Instance()->Dive();
        HouseCats::RemoveRured(dive);
        HouseCats::LoadRured(dive, HouseController::Instance()->GetRoom("R02"));
    });
    EXPECT_EQ(RoomSelectionManager::Instance()->ForceSingleRoomID, "R02");
}

TEST_F(LaterStoriesTest, AHatWaitsUntilSomebodyIsAtHomeWhoMayWearIt) {
    ComeHomeFor("IntroduceHats", "H2_Found", [] {
        // Runs over a copy of the collection, so the loop stays valid whatever removing a cat does
        // to the original.
        for (const CatRecord& cat : std::vector(PlayerKitties::Instance()->CatCollection()))
            HouseCats::RemoveRured(cat);
        // This cat is at home but can't wear a hat. The lesson stays silent for him and begins
        // once Dive is back.
        const CatRecord bald = PlayerKitties::Instance()->CreateRured();
        bald->rarity = Rarity::Rare;  // and in no catalogue
        HouseCats::LoadRured(bald, HouseController::Instance()->GetRoom("R01"));
    });
    Wait(1);
    EXPECT_FALSE(IsShown(DialoguePanel::Instance()));
    HouseCats::LoadRured(PlayerKitties::Instance()->Dive(), HouseController::Instance()->GetRoom("R01"));
    Story().ContinueCurrentGroup(StoryChannel::AnyTime);
    EXPECT_TRUE(WaitForPanel<DialoguePanel>());
}

// --- Moments

TEST_F(LaterStoriesTest, WhoHasNearlyWonWinsNext) {
    // The lesson has two prepared results, first a near miss and then a win. The check before the
    // spin makes sure that exactly one of them is set.
    const auto turn = [this] {
        EnterHome();
        WaitUntilIdle();
        GiveStoryCue("LuckySpin");
        ReadAll();
        ASSERT_TRUE(WaitForPanel<LuckySpinPanel>());
        EXPECT_NE(PanelOf<LuckySpinPanel>().ForcedFtuRewardWin, PanelOf<LuckySpinPanel>().ForcedFtuReward);
        PanelOf<LuckySpinPanel>().OnSpin();
    };
    // The game ends each time before the wheel stops.
    turn();
    // The first spin is the near miss. It is remembered when the spin begins, so the next start
    // goes on with the win although the wheel never stopped.
    EXPECT_TRUE(PanelOf<LuckySpinPanel>().ForcedFtuReward);
    turn();
    EXPECT_TRUE(PanelOf<LuckySpinPanel>().ForcedFtuRewardWin);
    // The win is saved before the wheel stops as well, so ending the game now can't bring the
    // lesson back a second time.
    EXPECT_TRUE(CVPlayerPrefs::GetBool("LuckySpinHurrayYouWon")) << "he gets one cat, and not another one";
}

// Buttons and drawer are locked until the paw has led to the collection. Closing it ends the
// moment, frees them again, and a second cue finds the moment done.
TEST_F(LaterStoriesTest, AFullHouseLeadsToTheBookOfCats) {
    EnterHome();
    WaitUntilIdle();
    GiveStoryCue("FullHouse");
    ReadAll();
    EXPECT_FALSE(MayOpenDrawer());
    ASSERT_TRUE(FollowPawUntil([] { return IsShown(&PanelOf<CollectionPanel>()); }));
    PanelOf<CollectionPanel>().Hide();
    Wait(2);
    EXPECT_TRUE(IsDone("FullHouse"));
    for (const auto& button : MomentLocks::HUDPanelRef()->PrimaryHUDButtons()) EXPECT_TRUE(button->Interactable());
    EXPECT_TRUE(MayOpenDrawer());
    GiveStoryCue("FullHouse");
    Wait(1);
    EXPECT_FALSE(IsShown(DialoguePanel::Instance())) << "once";
}

// --- The seasons

TEST_F(LaterStoriesTest, EasterBeginsWithEggs) {
    // Reading the dialogue pays 50, but the step stays open until the paw has led over the map to
    // the candy store. The count is still 50 there, so arriving doesn't pay again.
    CVPlayerPrefs::SetInt("PlayerManager_Level", 7);
    Begin("IntroduceEaster", {2026, 4, 1});
    ReadAll();
    EXPECT_EQ(Candy(), 50);
    EXPECT_FALSE(IsDone("IntroduceEaster"));
    CollectPresents();
    ASSERT_TRUE(FollowPawUntil([] { return IsShown(&PanelOf<MapPanel>()); }));
    ASSERT_TRUE(FollowPawUntil([] { return IsShown(&PanelOf<CandyStorePanel>()); }));
    Wait(1);
    EXPECT_TRUE(IsDone("IntroduceEaster"));
    EXPECT_EQ(Candy(), 50);
}

// The player opens the store with its own button instead of following the paw. That ends the
// lesson too, and nothing may stay dark or locked behind it.
TEST_F(LaterStoriesTest, TheWayToTheMapNeedNotBeTaken) {
    CVPlayerPrefs::SetInt("PlayerManager_Level", 7);
    Begin("IntroduceEaster", {2026, 4, 1});
    ReadAll();
    EXPECT_TRUE(Occupation::Is(Doing::FollowingPaw));
    CollectPresents();
    PanelOf<HUDPanel>().ShowCandyStorePanel();
    ASSERT_TRUE(WaitForPanel<CandyStorePanel>());
    ReadAll();
    PanelOf<CandyStorePanel>().Hide();
    Wait(2);
    EXPECT_TRUE(IsDone("IntroduceEaster"));
    EXPECT_FALSE(Occupation::Is(Doing::FollowingPaw)) << "it is still dark";
    EXPECT_THAT(journey::Follower::Locked(), testing::IsEmpty());
}

// The clock jumps past the end of the season while the paw points on the map. The lesson has to
// end there, free the map and count as done.
TEST_F(LaterStoriesTest, NobodyIsLedToTheStoreOfAnEasterThatIsOver) {
    CVPlayerPrefs::SetInt("PlayerManager_Level", 7);
    Begin("IntroduceEaster", {2026, 4, 1});
    ReadAll();
    CollectPresents();
    ASSERT_TRUE(FollowPawUntil([] { return IsShown(&PanelOf<MapPanel>()); }));
    Wait(1);
    // Makes sure that the map was dark before the jump, so the check after it really shows a
    // change.
    EXPECT_TRUE(PanelOf<MapPanel>().Overlay()->ActiveInHierarchy());
    Time::SetUtc({2026, 5, 20});
    Wait(1);
    EXPECT_FALSE(PanelOf<MapPanel>().Overlay()->ActiveSelf()) << "the map is dark";
    EXPECT_TRUE(IsDone("IntroduceEaster")) << "or nobody would pay for the eggs";
    EXPECT_THAT(journey::Follower::Locked(), testing::IsEmpty());
}

// In contrast to Easter, the candy comes when the dialogue has been read and the step is done at
// once, without a walk to the store.
TEST_F(LaterStoriesTest, ChristmasGivesCandyAtItsEnd) {
    Begin("IntroduceChristmasEvent", {2026, 12, 10});
    EXPECT_EQ(Candy(), 0);
    ReadAll();
    Wait(1);
    EXPECT_TRUE(IsDone("IntroduceChristmasEvent"));
    EXPECT_EQ(Candy(), 50);
}

// The first time the step is saved as Halloween, a year later as Halloween2027. The finished entry
// of the first year therefore can't keep the second from being told.
TEST_F(LaterStoriesTest, HalloweenGivesNoneAndComesAgain) {
    Begin("Halloween", {2026, 10, 20});
    ReadAll();
    Wait(1);
    EXPECT_TRUE(IsDone("Halloween"));
    EXPECT_EQ(Candy(), 0);
    // The season of the first year is closed, so that the house of the next year can begin it
    // anew.
    SpecialEvent::Find("Halloween2018")->Complete();
    Begin("Halloween", {2027, 10, 20});
    EXPECT_FALSE(IsDone("Halloween2027"));
    ReadAll();
    Wait(1);
    EXPECT_TRUE(IsDone("Halloween2027"));
}

TEST_F(LaterStoriesTest, ASeasonOffersItsOwnCat) {
    const std::filesystem::path file = content.Path() / "catalogue/seasons.json";
    Json seasons = ReadContentFile(file).json;
    // Changes a single entry and writes the whole list back. This happens before Begin loads the
    // house, so the season is read with the other cat on offer.
    for (Json& season : seasons)
        if (season["name"] == "Halloween2018") season["specialOfferPackageCat"] = "P0003";
    std::ofstream(file) << seasons;
    Begin("Halloween", {2026, 10, 20});
    ReadAll();
    ASSERT_TRUE(WaitForPanel<EventCatPanel>());
    EXPECT_EQ(TextIn(PanelOf<EventCatPanel>().Object(), "RuredName"), "Zazid Eriv & Rudolph");
}

// --- The map

TEST_F(LaterStoriesTest, TheMapButtonAlwaysDoesSomething) {
    // Tries eight players: with and without the garden, each at the levels 4, 6, 8 and 10. The
    // adventures count as told, so they don't hold other lessons back.
    CVPlayerPrefs::SetBool("Completed_Moment_Groups_RuredAdventures", true);
    for (const bool hasGarden : {false, true})
        for (int level = 4; level <= 10; level += 2) {
            // A lesson that began in the round before is saved as running, and would otherwise go
            // on in the house of the next player.
            CVPlayerPrefs::SetString("Story_Moment_Current_AnyTime_Group", "");
            CVPlayerPrefs::SetBool("HouseController_RenovatedRooms_FY02", hasGarden);
            CVPlayerPrefs::SetInt("PlayerManager_Level", level);
            EnterHome();
            WaitUntilIdle();
            Wait(3);
            if (IsShown(DialoguePanel::Instance())) continue;  // the HUD can't be touched
            MomentLocks::HUDPanelRef()->ShowMapPanel();
            // Checked right after the button, before the map has come up, because a visitor could
            // arrive within that short time.
            EXPECT_FALSE(Occupation::HandsAreFree()) << "a stray that knocks now would wait in the dark";
            Wait(2);
            // The button leads to the map or, for players who are ready for it, to the lesson
            // about the island. A button that did neither would fail here with the level and the
            // garden in the message.
            EXPECT_TRUE(IsShown(&PanelOf<MapPanel>()) || Later() == "MI1_Introduction") << level << hasGarden;
        }
}

}  // namespace game
