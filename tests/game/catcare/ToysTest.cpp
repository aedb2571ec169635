// Toys, and the home in which cats play with them.

#include "engine/interface/Label.h"
#include "engine/staging/ScreenPoints.h"
#include "game/catcare/toys/ToyInteractionLaserPointer.h"
#include "game/catcare/toys/ToyInteractionLauncher.h"
#include "game/catcare/toys/ToyInteractionManager.h"
#include "game/catcare/toys/ToyPanel.h"
#include "game/catcare/toys/ToyUIPanel.h"
#include "game/catcare/toys/ToysManager.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/house/camera/MasterCamera.h"
#include "game/ui/panels/PanelManager.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"
#include "tests/game/ui/panels/PanelPictures.h"

namespace game {

using namespace engine;

namespace {

// Adds the toys in the order given and passes repeated or unknown ids on as they are. The
// PlayerInventory must exist already.
void OwnToys(const std::vector<std::string>& ids) {
    for (const std::string& id : ids) PlayerInventory::Instance()->AddToy(id);
}

const PanelPicture toysPicture("ToyPanel", [] {
    // The inventory has to be made before OwnToys() asks for its instance.
    Templates::Make("managers/PlayerInventory");
    OwnToys({"Mouse", "Yarn", "Blocks", "Rings", "BallPool", "Rocket"});
    PanelManager::Instance()->ShowPanel<ToyPanel>();
});
const PanelPicture noToysPicture("ToyPanel, none yet", [] {
    Templates::Make("managers/PlayerInventory");
    PanelManager::Instance()->ShowPanel<ToyPanel>();
});

}  // namespace

class ToysTest : public CatsAtHome {
protected:
    // Asks the engine at each call, so the name follows a change of scene.
    const std::string& Scene() const { return engine.scenes.Current(); }
};

TEST_F(ToysTest, TheCatComesHomeWithTheCamera) {
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    // Counted before the visitor comes, so that the last check would notice if a reload had turned
    // him into a cat of the player.
    const size_t cats = PlayerKitties::Instance()->CatCollection().size();
    MoveIn("Biscuit").Attributes()->SetVisiting(true);
    // The launcher changes the scene over the next frames, which is why the manager of the toy
    // home is fetched after them.
    ToyInteractionLauncher::Instance()->PrepareToyInteraction(ToyInteractionTypes::Roomba, "R02", dive);
    Frame(3);
    ASSERT_EQ(Scene(), "ToyHome");
    const ToyInteractionManager& toys = *ToyInteractionManager::Instance();
    EXPECT_TRUE(toys.GetRoom("R02").Object().ActiveInHierarchy());
    EXPECT_FALSE(toys.GetRoom("R01").Object().ActiveInHierarchy());
    // Compares addresses: R17 must get the very room of R01, not one like it.
    EXPECT_EQ(&toys.GetRoom("R17"), &toys.GetRoom("R01")) << "for rooms without a toy room";
    EXPECT_TRUE(World::Current().Find<ToyInteractionLaserPointer>()) << "in place of toys that nobody has built";

    PanelOf<ToyUIPanel>().Exit();
    Frame(3);
    // So it is after each way home, as from friends.
    for (int times = 0; times < 2; ++times) {
        ASSERT_EQ(Scene(), "Home");
        Wait(2);
        ASSERT_TRUE(MasterCamera::Instance()->CurrentRuredCamRured());
        EXPECT_EQ(MasterCamera::Instance()->CurrentRuredCamRured()->Attributes()->catId, dive->catId);
        // Loads the home again without a visit to the toys in between. The second round then
        // checks that the camera still finds its way to dive.
        engine.scenes.Load("Home");
        Frame(3);
    }
    EXPECT_EQ(PlayerKitties::Instance()->CatCollection().size(), cats) << "a visitor has not moved in meanwhile";
}

TEST_F(ToysTest, ACatRunsAfterTheDot) {
    // A laser made for this test: the dot may go 2 units from the middle, and it starts at the
    // toy's own place, so its position can be compared with middle exactly.
    std::ofstream(content.Path() / "toys/SmallLaser.json") << R"({
        "use": "toys/LaserPointer", "ToyInteractionLaserPointer": {"laserClampRadius": 2},
        "children": {"Laser": {"position": [0, 0, 0]}}})";
    const CatRecord dive = PlayerKitties::Instance()->Dive();
    engine.scenes.Load("ToyHome");
    Frame(2);
    ToyRoom& room = ToyInteractionManager::Instance()->GetRoom("R01");
    // The scene was loaded without the launcher, so the test switches the room on itself.
    room.Object().SetActive(true);
    SceneObject& laser = Templates::Make("toys/SmallLaser");
    const Vector3 middle = room.InteractionSpawnPoint().Position();
    laser.SetPosition(middle);
    const auto dotPlace = [&] { return laser.GetInChildren<LaserDot>()->Object().Position(); };
    Frame(2);
    EXPECT_EQ(dotPlace(), middle) << "nobody plays yet";
    laser.Get<ToyInteraction>()->Configure(dive);
    Frame(2);

    // The finger points 4 units to the right, twice as far as the dot may go. The goal is thus
    // pulled back to 2: after 0.05 seconds the dot has gone 1, and another 0.2 seconds are more
    // than enough for the rest.
    const Vector2 finger(PointOnScreen(*Camera::Main(), middle + Vector3(4, 0, 0)));
    engine.input.Press(1, finger);
    Frame(1, 0.05);
    EXPECT_NEAR(dotPlace().x - middle.x, 1, 0.02) << "half the way to where it may go";
    Frame(1, 0.2);
    EXPECT_NEAR(dotPlace().x - middle.x, 2, 0.02);
    EXPECT_EQ(dotPlace().y, middle.y);
    engine.input.Lift(1, finger);
    Frame();
    const Vector3 dot = dotPlace();
    // Four seconds let the cat catch up. The dot stays where the finger left it, and the cat has
    // to end up within 1.3 units of it, not right on it.
    Wait(4);
    EXPECT_EQ(dotPlace(), dot);
    EXPECT_LT(glm::distance(World::Current().Find<ChasingCat>()->Object().Position(), dot), 1.3f);

    // Beside the floor there is nothing to touch.
    engine.input.Press(1, {3, 3});
    Frame(3);
    EXPECT_EQ(dotPlace(), dot);
    engine.input.Lift(1, {3, 3});
    Frame();

    // What stands round it wobbles.
    const SceneObject& toy = *room.Object().Find("Rings");
    // Presses at the point of the screen where the toy is seen. A scale other than 1 a few frames
    // later shows that it has started to wobble.
    engine.input.Press(1, Vector2(PointOnScreen(*Camera::Main(), toy.Position())));
    Frame(3, 0.05);
    EXPECT_NE(toy.LocalScale(), Vector3(1));
}

TEST_F(ToysTest, ThePlayerLooksAtToys) {
    // Four entries make two cells: the second "Yarn" adds none, and "Hoop" is no toy that the
    // panel knows. The first cell is previewed before anything is tapped.
    OwnToys({"Yarn", "Hoop", "Mouse", "Yarn"});
    PanelManager::Instance()->ShowPanel<ToyPanel>();
    Frame(3);
    const SceneObject& panel = PanelManager::Instance()->GetPanel<ToyPanel>()->Object();
    const auto cells = panel.GetAllInChildren<ToyCell>();
    ASSERT_EQ(cells.size(), 2) << "of those that there are";
    const Label& name = *PartOf(panel, "PreviewName").Get<Label>();
    EXPECT_EQ(name.Text(), "Ball of Yarn");
    cells[1]->OnSelection();
    EXPECT_EQ(name.Text(), "Toy Mouse");
}

TEST_F(ToysTest, EachToyComesWithALevel) {
    std::vector<std::string> toys, inLevels;
    for (const ToyItem& toy : ToysManager::Toys()) toys.push_back(toy.toyId);
    for (const LevelData& level : PlayerLevel::Instance()->AllLevelData())
        if (!level.toy.empty()) inLevels.push_back(level.toy);
    // Compares whole lists, so a toy without a level, a toy given by two levels or a different
    // order fails.
    EXPECT_EQ(inLevels, toys);
}

}  // namespace game
