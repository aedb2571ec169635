// Steps round a single cat: its close-up, its menu, its profile, and what it has found.

#include "game/catcare/newcats/ChooseCatCell.h"
#include "game/catcare/newcats/ChooseCatPanel.h"
#include "game/catcare/profile/NamePanel.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/adoption/AdoptedRuredPanel.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/cats/visits/VisitingPanel.h"
#include "game/house/finds/CollectableInfoPanel.h"
#include "game/house/finds/Suitcase.h"
#include "game/quests/stories/StoryChainController.h"
#include "game/social/photos/TakePhotoPanel.h"
#include "game/ui/widgets/RuredButton.h"
#include "tests/game/story/moments/LessonFixture.h"

namespace game {

using namespace engine;

class CatLessonsTest : public LessonFixture {
protected:
    // The cat must be in the house, as what is found is used without a check.
    static RuredController& CatWithId(const std::string& id) { return *HouseCats::Find(id); }
    // Works on its own copy of the list, so erasing leaves the player's collection alone. Cats of
    // other rarities are left out, so the size counts the ordinary cats that have moved in.
    static std::vector<CatRecord> Friends() {
        std::vector<CatRecord> friends = PlayerKitties::Instance()->CatCollectionInHouse();
        std::erase_if(friends, [](const CatRecord& cat) { return cat->rarity != Rarity::Common; });
        return friends;
    }
};

TEST_F(CatLessonsTest, AVisitorFindsAHomeAndAName) {
    EnterHomeFor({"FTUNewFriend"});
    // Pays for taking the visitor in, so that a lack of coins can't stop the lesson.
    PlayerCurrency::Instance()->AddCoins(1000, PlayerCurrency::CurrencyTypes::Soft, "Test");
    // A quick finger has opened the profile before the step begins.
    Restart();
    PanelOf<VisitingPanel>().Hide();
    const CatRecord visitor = HouseCats::GetVisitingCats().front();
    // Opens the profile by hand, past the panel that would have led there. The step has to pick up
    // from this state.
    PanelOf<ProfilePanel>().ConfigureRured(visitor, false);
    ASSERT_TRUE(WaitForPanel<DialoguePanel>(3)) << "the step goes on with its words";
    ReadAll();
    ASSERT_TRUE(FollowPawUntil([] { return IsShown(&PanelOf<NamePanel>()); }, 8));
    // The cat already belongs to the player while the name is still being asked for. The restart
    // below falls into this gap.
    ASSERT_EQ(Friends().size(), 1u);

    // Killed before it had a name: that is all that is missing, and nobody pays for a second friend.
    const int coins = PlayerCurrency::Instance()->Coins();
    // The coins were noted after the payment, so a second one would show as a smaller sum at the
    // end.
    Restart();
    ASSERT_TRUE(WaitForPanel<NamePanel>(5));
    EXPECT_FALSE(IsDone("FTUNewFriend"));
    // The name is all that is left to confirm. Still one friend and the same coins afterwards mean
    // that the adoption wasn't repeated.
    PanelOf<NamePanel>().OnConfirm();
    ASSERT_TRUE(WaitFor([] { return IsDone("FTUNewFriend"); }, 3));
    EXPECT_EQ(Friends().size(), 1u);
    EXPECT_EQ(PlayerCurrency::Instance()->Coins(), coins);
    // Opens the profile of a cat that has its home already; the finished lesson must not speak up
    // again.
    PanelOf<ProfilePanel>().ConfigureRured(Friends().front(), true);
    Wait(2);
    EXPECT_FALSE(IsShown(DialoguePanel::Instance())) << "nobody explains it, or locks its way out";
}

TEST_F(CatLessonsTest, WhoLosesTheVisitorTooEarlyGetsAnother) {
    EnterHomeFor({"FTUVisitor", "FTUNewFriend"});
    ASSERT_TRUE(WaitForPanel<VisitingPanel>(5));
    PanelOf<VisitingPanel>().OnGo();
    Frame(3);
    // The visitor vanishes after the player has set out to see it. The step still ends, and the
    // one after it needs a visitor, so the panel has to announce another.
    HouseCats::RemoveVisitingCats();
    ASSERT_TRUE(WaitFor([] { return IsDone("FTUVisitor"); }, 2));
    Wait(1);
    EXPECT_TRUE(IsShown(&PanelOf<VisitingPanel>()));
}

TEST_F(CatLessonsTest, TheHouseIsInheritedAndAFirstCatChosen) {
    EnterHomeWith(R"({"$type": "StoryMomentIntroInheritedMansion", "momentId": "Inherit", "momentTrigger": "NONE",
                      "dialogue": ["Panels/Common/Term/Paused"]})");
    ReadAll();
    ASSERT_TRUE(WaitForPanel<ChooseCatPanel>(5));
    Wait(1);
    // Takes the first cell in the panel, which is R0001, as the last checks show.
    PanelOf<ChooseCatPanel>().Object().GetInChildren<ChooseCatCell>()->AdoptButton()->OnClick();
    ASSERT_TRUE(WaitForPanel<AdoptedRuredPanel>(5));
    EXPECT_FALSE(IsDone("Inherit"));
    // Ends the game while the adoption is still being shown. The choice has been kept by then, so
    // the step counts as done afterwards although it wasn't before.
    Restart();
    EXPECT_TRUE(IsDone("Inherit")) << "nobody chooses twice";
    EXPECT_TRUE(PlayerKitties::Instance()->ContainsRuredId("R0001"));
    EXPECT_FALSE(PlayerKitties::Instance()->ContainsRuredId("R0002"));
}

TEST_F(CatLessonsTest, ACloseUpAndAMenuBelongToTheRightCat) {
    const std::string steps =
        R"({"$type": "StoryMomentEnterRuredCam", "momentId": "Close", "momentTrigger": "EnterRuredCam",
                                  "targetRoomName": "R01"},
                                 {"$type": "StoryMomentOpenRuredMenu", "momentId": "Menu",
                                  "momentTrigger": "RuredMenuShown", "targetRoomName": "R01"},
                                 {"$type": "StoryMomentIntroduceCat", "momentId": "Meet", "momentTrigger": "GiveTreat",
                                  "catId": "S0000"})";
    // Without such a cat the player isn't kept waiting.
    EnterHomeWith(steps);
    // The first two steps name a room and no cat. With no suitable cat there they finish by
    // themselves, and the third then brings S0000 into close-up.
    EXPECT_TRUE(IsDone("Close"));
    ASSERT_TRUE(WaitFor([] { return IsDone("Menu"); }, 3));
    ASSERT_TRUE(WaitFor([] { return Camera().CurrentRuredCamRured() == &CatWithId("S0000"); }, 3));

    PlayerKitties::Instance()->AddHeroCat("S4000", true, "R01");
    // Only these two are set back, so the restart repeats them with S4000 living in the room,
    // while the meeting stays done.
    for (const char* step : {"Close", "Menu"}) CVPlayerPrefs::SetInt(std::string("Completed_Moments_") + step, 0);
    Restart();
    Wait(0.5);
    Camera().EnterRuredCam(&CatWithId("S0000"));
    Wait(1);
    // A close-up of another cat doesn't count, and within a second the view is back in the room
    // for a new try.
    EXPECT_FALSE(IsDone("Close"));
    EXPECT_EQ(Camera().CurrentCamType(), MasterCamera::CameraNodeTypes::Room) << "once more";
    Camera().EnterRuredCam(&CatWithId("S4000"));
    // Checked without a frame in between: entering the close-up of the right cat ends the step at
    // once.
    EXPECT_TRUE(IsDone("Close"));
    Wait(1);
    CatWithId("S4000").Popups().ShowCatMenu();
    EXPECT_TRUE(WaitFor([] { return IsDone("Menu"); }, 1));
    EXPECT_FALSE(Camera().LockPlayerInRured());
}

TEST_F(CatLessonsTest, APhotoShowsTheRightCat) {
    EnterHomeWith(
        R"({"$type": "StoryMomentForcePhoto", "momentId": "Photo", "momentTrigger": "QuestComplete",
           "catId": "S4000"})");
    EXPECT_TRUE(IsDone("Photo")) << "nobody is there to be photographed";
    PlayerKitties::Instance()->AddHeroCat("S4000", true, "R01");
    // The order matters. Clearing wipes the preferences, the finished step among them, so the
    // story group and the cats are written afterwards for the restart to find.
    CVPlayerPrefs::ClearPrefs();
    CVPlayerPrefs::SetString("Story_Moment_Current_Group", "IntroFTU");
    PlayerKitties::Instance()->SaveCats(true);
    Restart();
    Wait(1);
    // Kept to compare addresses: a close-up of S0000 must neither remove this hand nor bring
    // another.
    const TutorialHand* hand = PawManager::Instance()->PointingHand();
    Camera().EnterRuredCam(&CatWithId("S0000"));
    EXPECT_EQ(PawManager::Instance()->PointingHand(), hand) << "another cat changes nothing";
    Camera().EnterRuredCam(&CatWithId("S4000"));
    ASSERT_TRUE(FollowPawUntil([] { return IsShown(&PanelOf<TakePhotoPanel>()); }, 3));
    PanelOf<TakePhotoPanel>().OnBackPressed();
    Wait(0.5);
    EXPECT_TRUE(IsShown(&PanelOf<TakePhotoPanel>())) << "the shutter is the only way out";
    // The test gives the cue itself instead of taking a photo. It ends the step, and the locks on
    // close-up and room must go with it.
    GiveStoryCue("QuestComplete");
    EXPECT_TRUE(IsDone("Photo"));
    EXPECT_FALSE(Camera().LockPlayerInRured() || Camera().lockPlayerInRoom);
}

TEST_F(CatLessonsTest, ASuitcaseIsOpenedAndReadAbout) {
    // The steps follow one another: the first two need the player to open and close something, the
    // third starts by itself.
    EnterHomeWith(R"({"$type": "StoryMomentKeepsake", "momentId": "Suitcase", "momentTrigger": "OpenKeepsake"},
                     {"$type": "StoryMomentViewKeepsake", "momentId": "Album", "momentTrigger": "ViewKeepsake"},
                     {"$type": "StoryMomentHerbsPhotoFix", "momentId": "Herbs", "momentTrigger": "Instant",
                      "herbStory": "HerbGarden"})");
    Wait(1);
    Room("R01").KeepsakeSuitcase()->SuitcaseTapped();
    ASSERT_TRUE(WaitForPanel<CollectableInfoPanel>(5));
    ASSERT_TRUE(FollowPawUntil([] { return !IsShown(&PanelOf<CollectableInfoPanel>()); }, 3));
    // Closing the panel doesn't end the step in the same moment; it follows within two seconds.
    EXPECT_FALSE(IsDone("Suitcase"));
    ASSERT_TRUE(WaitFor([] { return IsDone("Suitcase"); }, 2));
    Wait(1);
    // Opened directly this time, without the suitcase. The second step ends after the panel has
    // been closed again.
    PanelOf<CollectableInfoPanel>().Show();
    Wait(1);
    PanelOf<CollectableInfoPanel>().Hide();
    ASSERT_TRUE(WaitFor([] { return IsDone("Album"); }, 2));

    StoryChainController& stories = *StoryChainController::Instance();
    ASSERT_TRUE(WaitFor([] { return IsDone("Herbs"); }, 3));
    // The step completes the whole story chain that it names, with nothing for the player to do.
    EXPECT_TRUE(stories.StoryComplete(stories.FindChain("HerbGarden")));
}

}  // namespace game
