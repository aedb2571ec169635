// A cat gains points and levels, and the player sees it.

#include "engine/interface/Canvas.h"
#include "game/catcare/levels/CatLevelUpCell.h"
#include "game/catcare/levels/CatLevelUpPanel.h"
#include "game/catcare/levels/LevelProgress.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/adoption/NewCatRoom.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

class CatLevelsTest : public HouseFixture {
protected:
    // The bar is built under a canvas of its own, apart from the home's screens. The scene holds
    // it, and the fixture keeps only a plain pointer.
    CatLevelsTest() {
        EnterHome();
        Wait(1);
        SceneObject& screen = SceneObject::Create("Screen");
        screen.Add<Canvas>();
        bar = Templates::Make("widgets/CatLevel", &screen).Get<LevelProgress>();
    }

    // Level and points are written straight into the record, so a test can start a cat exactly one
    // point below a new level.
    CatRecord MakeCat(Rarity rarity, int level, int points) {
        const CatRecord cat = PlayerKitties::Instance()->CreateRured();
        cat->rarity = rarity;
        cat->level = level;
        cat->levelXP = points;
        return cat;
    }
    std::string Text(const char* name) const { return TextIn(bar->Object(), name); }

    LevelProgress* bar = nullptr;
};

TEST_F(CatLevelsTest, TheBarShowsWhatTheCatHasGained) {
    const CatRecord common = MakeCat(Rarity::Common, 1, 8), rare = MakeCat(Rarity::Rare, 1, 14);
    // The first counter follows the callback given to Configure, which reports a new level, and
    // the second the one given to Animate, which reports the end of each replay.
    int levels = 0, shown = 0;
    bar->Configure(common, [&] { ++levels; });
    Wait(1);
    // Animate takes the points to start from and then the gain: 8 + 1 gives 9 of 10, which is not
    // yet a level.
    bar->Animate(8, 1, [&] { ++shown; });
    Wait(1.5);
    EXPECT_EQ(Text("LevelSlider/Text"), "9 / 10");
    EXPECT_EQ(levels, 0);

    bar->Configure(rare, [&] { ++levels; });
    // For the rare cat 14 + 1 fills the first level, so the star turns to 2 and the bar starts
    // again at 0 of 38.
    bar->Animate(14, 1, [&] { ++shown; });
    Wait(2.5);
    EXPECT_EQ(Text("Star"), "2");
    EXPECT_EQ(Text("LevelSlider/Text"), "0 / 38");
    EXPECT_EQ(levels, 1);
    EXPECT_EQ(shown, 2);
}

TEST_F(CatLevelsTest, AGainIsWholeWheneverTheScreenCloses) {
    // The screen closes at different moments of the replay, from before its first frame onwards.
    // The record must hold level 2 in each case, because the gain is stored when Animate is called
    // and only the picture takes time.
    for (int frames : {0, 1, 20, 40}) {
        const CatRecord cat = MakeCat(Rarity::Rare, 1, 14);
        bar->Configure(cat, {});
        Frame();
        bar->Animate(14, 1, {});
        Frame(frames);
        EXPECT_EQ(cat->level, 2);
        EXPECT_EQ(cat->levelXP, 0);
        bar->Object().SetActive(false);
        Wait(0.5);
        bar->Object().SetActive(true);
        EXPECT_EQ(Text("LevelSlider/Text"), "0 / 38");
    }
    // A replay that ends late takes nothing back.
    const CatRecord cat = MakeCat(Rarity::Common, 1, 2);
    bar->Configure(cat, {});
    // The points change after Configure has read 2. The bar must not write its older number back
    // over the 7.
    cat->levelXP = 7;
    Wait(1);
    EXPECT_EQ(cat->levelXP, 7);
}

TEST_F(CatLevelsTest, TheHighestLevelIsTheLast) {
    const int most = CatLevelManager::Instance()->MaxLevel();
    const CatRecord cat = MakeCat(Rarity::Common, most, CatLevelManager::BaseXPLevel(most) - 1);
    bar->Configure(cat, {});
    // The cat is one point short of the cap and gains 5. One point counts, the other four are
    // dropped, and the level stays where it is.
    bar->Animate(cat->levelXP, 5, {});
    EXPECT_EQ(cat->level, most);
    EXPECT_EQ(cat->levelXP, CatLevelManager::BaseXPLevel(most));
}

TEST_F(CatLevelsTest, ACatCelebratesOnTheStageAndLivesInItsRoom) {
    const CatRecord cat = MakeCat(Rarity::Common, 7, 0);
    HouseCats::LoadRured(cat, &Room("R01"));
    // As for a level that unlocks something.
    CatLevelManager::Instance()->catLevels[6].unlockLevels =
        UnlockLevel{{{.rured = "", .furniture = "00001a", .location = "", .keepsake = ""},
                     {.rured = "R0001", .furniture = "00002a", .location = "", .keepsake = ""},
                     {.rured = "", .furniture = "", .location = "Harbour", .keepsake = ""}}};
    // The cat goes on the stage before the panel is shown, since the panel's celebration plays
    // there.
    NewCatRoom::Instance()->ConfigureRoom(cat, true);
    auto& panel = PanelOf<CatLevelUpPanel>();
    panel.ShowWithRured(cat, nullptr);
    const auto text = [&](const char* name) { return TextIn(panel.Object(), name); };
    EXPECT_EQ(text("PreviousMultipliers"), "+15%");
    EXPECT_EQ(text("CurrentMultipliers"), "+18%");
    const auto unlocked = panel.Object().GetAllInChildren<CatLevelUpCell>(true);
    // Three unlocks make only two cells, and the last of them is the place, which carries no shop
    // tag.
    ASSERT_EQ(unlocked.size(), 2u);
    EXPECT_TRUE(PartOf(unlocked[0]->Object(), "ShopTag").ActiveSelf()) << "it is no present";
    EXPECT_FALSE(PartOf(unlocked[1]->Object(), "ShopTag").ActiveSelf()) << "a place";
    // The texts are filled in at once, but the panel stays hidden while the cat celebrates: still
    // off after 2 seconds, on after 4.5.
    Wait(2);
    EXPECT_EQ(NewCatRoom::Instance()->GetCat()->CurrentAction(), RuredController::CurrentActions::Celebrate);
    EXPECT_TRUE(cat->IsInHouse());
    EXPECT_EQ(cat->roomNumber, "R01");
    EXPECT_FALSE(panel.Object().ActiveSelf());
    Wait(2.5);
    ASSERT_TRUE(panel.Object().ActiveSelf());

    panel.OnDone();
    Wait(1);
    // Closing the panel empties the stage and frees the camera, while the same record keeps its
    // cat in R01.
    EXPECT_FALSE(NewCatRoom::Instance()->GetCat());
    EXPECT_EQ(cat->roomNumber, "R01");
    EXPECT_TRUE(HouseCats::FindCatInRooms(cat->catId));
    EXPECT_FALSE(MasterCamera::Instance()->lockCamera);
}

}  // namespace game
