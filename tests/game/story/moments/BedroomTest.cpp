// How a new player opens his second room: planks are missing, cats bring them, and then the work is done.

#include "game/catcare/toys/ToyInteractionLauncher.h"
#include "game/catcare/toys/ToyUIPanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/quests/kinds/RenovateRoomQuestFactory.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

class BedroomTest : public LessonFixture {
protected:
    static RenovatePanel& Planks() { return PanelOf<RenovatePanel>(); }
    static int PlankCount() { return HardwareManager::Instance()->GetHardwareCount("Planks"); }
    // The cat is owned and lives in R01 before it joins the collection. The caller gets the same
    // record, so later changes to it reach the player's cat.
    static CatRecord AddCat(const std::string& id) {
        PlayerKitties& player = *PlayerKitties::Instance();
        const auto cat = std::make_shared<CustomRuredAttributes>(id, Gender::Male, "Tom " + id, "R01");
        cat->owned = true;
        player.AddToCatCollection(cat);
        return cat;
    }
    // Negative once the time of return has passed. The cat must be in the collection, as its
    // record is used without a check.
    static double SecondsAway(const std::string& id) {
        return (DateTime(PlayerKitties::Instance()->GetRured(id)->explorationReturn) - Time::UtcNow()).TotalSeconds();
    }
    static void GiveLevel(int level) { PlayerLevel::Instance()->Level() = level; }
};

TEST_F(BedroomTest, WhoseCatsAreAllOutWaitsForTheFirst) {
    EnterHomeFor({"FTUTryBedroom", "FTUEnterBedroom"});
    GiveLevel(2);
    HardwareManager& materials = *HardwareManager::Instance();
    materials.SetHardware(materials.GetHardwareItem("Planks"), 9);
    // It brings nobody along, who would have to be welcomed first.
    for (const char* kind : {"Rare", "Common"})
        CVPlayerPrefs::SetInt(Format("ExplorationManager_{0}CatsFound", kind), 99);
    // Six cats go out, three to each place, so none is left at home. The first of them, "Waverly
    // Park0", is the one that the story will call back.
    for (const char* place : {"Waverly Park", "Downtown"})
        for (int i = 0; i < 3; ++i)
            ExplorationManager::Instance()->AddExploringCat(
                AddCat(place + std::to_string(i)), *LocationManager::Instance()->GetLocationWithName(place), 60);
    // The lesson meets this state as it starts: nine planks go in, and two are left.
    Restart();
    EXPECT_EQ(PlankCount(), 2) << "or the room would be renovated too early";
    WaitUntilIdle();
    ASSERT_TRUE(FollowPawUntil([] { return IsShown(&Planks()); }, 3));
    ASSERT_TRUE(WaitForPanel<DialoguePanel>(3));
    // The dialogue hasn't been read yet, so pressing back must have no effect. After reading, the
    // panel closes by itself.
    Planks().OnBackPressed();
    EXPECT_TRUE(IsShown(&Planks())) << "it can't be closed yet";
    ReadAll();
    Wait(1);
    EXPECT_FALSE(IsShown(&Planks()));
    // The first cat's trip is cut to a few seconds, while the next one keeps its long way, and the
    // step stays open until the planks are there.
    EXPECT_NEAR(SecondsAway("Waverly Park0"), 4, 2);
    EXPECT_GT(SecondsAway("Waverly Park1"), 1000);
    EXPECT_FALSE(IsDone("FTUTryBedroom"));

    // It comes home, its finds are looked at, and the panel is back.
    for (int i = 0; i < 60 && !IsShown(&Planks()); ++i) {
        // Waits up to a minute and backs out of whatever comes up on the way, but never out of the
        // planks panel, which is what the loop waits for.
        Wait(1);
        Panel* top = PanelManager::Instance()->GetActivePanel();
        if (top && top != &Planks()) top->OnBackPressed();
    }
    ASSERT_TRUE(IsShown(&Planks()));
    ASSERT_TRUE(WaitForPanel<DialoguePanel>(4));
    EXPECT_TRUE(DialoguePanel::Instance()->IsSaying({{.term = "Story/TryBedroom/Planks"}}));
    ReadAll();
    EXPECT_TRUE(IsDone("FTUTryBedroom"));
    ASSERT_TRUE(FollowPawUntil([] { return !IsShown(&Planks()); }, 3));
}

TEST_F(BedroomTest, TheRoomIsRenovatedAlsoWhenTheGameEndsMeanwhile) {
    EnterHomeFor({"FTURenovate", "FTUEnterBedroom"});
    Wait(6);  // until the living room is done, which isn't the room that the story means
    // Marks the step as not done, so that the restart begins it again, this time for the second
    // room.
    CVPlayerPrefs::SetBool("Completed_Moments_FTURenovate", false);
    GiveLevel(2);
    HardwareManager& materials = *HardwareManager::Instance();
    materials.SetHardware(materials.GetHardwareItem("Wallpaper"), 3);
    PlayerCurrency::Instance()->AddCoins(5000, PlayerCurrency::CurrencyTypes::Soft, "Test");
    PlayerCurrency::Instance()->AddGems(20, PlayerCurrency::CurrencyTypes::Soft, "Test");
    Restart();
    WaitUntilIdle();
    // The test gave wallpaper but no planks, so these three come from the story.
    EXPECT_EQ(PlankCount(), 3);
    // Looks up the room at each call, so it can be used again after every restart.
    const auto status = [] { return Room("R02").RenovateInfo()->CurrentStatus(); };
    ASSERT_TRUE(FollowPawUntil([&] { return status() == RenovateInfo::RenovateStatus::Renovating; }, 4));
    // Starting the work takes all three planks. The restart that follows must not hand them out
    // again, although the step is still unfinished and the count is 0.
    EXPECT_EQ(PlankCount(), 0);
    Restart();
    WaitUntilIdle();
    EXPECT_EQ(PlankCount(), 0) << "the room has got them already";
    ReadAll();
    // The second half of the work also survives a restart: this one comes when the room is ready
    // but not yet opened.
    ASSERT_TRUE(FollowPawUntil([&] { return status() == RenovateInfo::RenovateStatus::Ready; }, 4));
    Restart();  // it is done, but nobody has seen it
    WaitUntilIdle();
    EXPECT_TRUE(IsDone("FTURenovate"));
    ASSERT_TRUE(FollowPawUntil([] { return IsDone("FTUEnterBedroom"); }, 6));
    EXPECT_EQ(House().LastVisitedRoom(), &Room("R02"));
    // Both locks have to be off at the end, or the player would be kept in one view after the
    // lesson.
    EXPECT_FALSE(Camera().lockPlayerInPan || Camera().lockPlayerInRoom);
}

// While he looks about there. The lesson begins anew, and asks him to go in.
TEST_F(BedroomTest, WhoComesBackFromPlayingWithACatFindsTheWayIn) {
    EnterHomeFor({"FTUEnterBedroom", "FTULoop"});
    House().SetRenovatedRoom("R02");
    const CatRecord cat = AddCat("Biscuit");
    // The cat must live in the room where the toy is used, and that room is renovated first.
    cat->MoveIn("R02");
    Restart();
    WaitUntilIdle();
    ToyInteractionLauncher::Instance()->PrepareToyInteraction(ToyInteractionTypes::LaserPointer, "R02", cat);
    // A few frames let the toy's panel come up before it is left, and a few more let the house
    // come back.
    Frame(3);
    PanelOf<ToyUIPanel>().Exit();
    Frame(3);
    WaitUntilIdle();
    // Leaving the toy leads to the whole house, not to the room, so the paw has to show the way
    // in.
    EXPECT_TRUE(MasterCamera::ShowsHouse());
    EXPECT_TRUE(FollowPawUntil([] { return MasterCamera::ShowsRoom(); }, 3));
}

}  // namespace game
