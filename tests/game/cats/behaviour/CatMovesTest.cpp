/*
 * Watches cats in the living room frame by frame while they walk, jump, sleep and are disturbed.
 * The tests begin a deed, let frames pass until the animator reaches a certain state, and often
 * break in at that point. What counts is what the player would see: how far a cat gets from one
 * frame to the next, how high it is above the floor, and where it ends up.
 */
#include "engine/animation/Animator.h"
#include "engine/navigation/NavSurface.h"
#include "game/app/util/StoryQuestions.h"
#include "game/house/placement/ItemPlacement.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

using Action = RuredController::CurrentActions;

class CatMovesTest : public CatsAtHome {
protected:
    // Starts from the middle of the room each time, wherever the cat was left before.
    void WalkTo(FurnitureItem& item) {
        Dive().SetPosition(Room("R01").Centre());
        Dive().Play().MoveToSetProp(&item);
    }
    // Gives up after 900 frames, so callers have to look at the result. A state that is already
    // there counts at once, without a frame.
    bool ComesTo(const std::string& state) {
        for (int frame = 0; frame < 900 && Dive().Animator()->State() != state; ++frame) Frame();
        return Dive().Animator()->State() == state;
    }
    float Height() { return Dive().Object().Position().y - Room("R01").GroundHeight(true); }
    // Lets it sleep on the sofa until it has had enough.
    void BeginToGetDown() {
        Dive().Play().SleepOnProp(&Sofa());
        Wait(0.5);
        Dive().Play().PropAnimComplete(true);
    }
};

// Whatever cats do, the player sees how they get there.
TEST_F(CatMovesTest, NobodyBlinksFromPlaceToPlace) {
    // The seed makes the four minutes of chance below the same in each run.
    Random::Seed(3);
    PlayEarnings::isFriendsHouse->operator=([] { return true; });  // nobody reaches a new level meanwhile
    const std::vector<RuredController*> cats = {&Dive(), &MoveIn("Biscuit"), &MoveIn("Mochi")};
    Wait(1);
    std::map<RuredController*, std::pair<Vector3, float>> before;
    for (int frame = 0; frame < 60 * 240; ++frame) {
        Frame(1, 1 / 60.0);
        for (RuredController* cat : cats) {
            const Vector3 place = cat->Object().Position();
            const float yaw = ToEuler(cat->Object().Rotation()).y;
            // Only the first frame stores something here, so a cat is first compared with itself.
            const auto last = before.try_emplace(cat, place, yaw).first;
            ASSERT_LT(glm::distance(place, last->second.first), 0.4f) << cat->Animator()->State() << " " << frame;
            // The remainder takes the short way round: from 359 to 1 degree is 2, not -358.
            ASSERT_LT(std::abs(std::remainder(yaw - last->second.second, 360.f)), 12) << cat->Animator()->State();
            last->second = {place, yaw};
        }
    }
}

TEST_F(CatMovesTest, ACatJumpsOntoASofaAndDownAgain) {
    WalkTo(Sofa());
    ASSERT_TRUE(ComesTo("JumpingUp"));
    EXPECT_NEAR(Height(), 0, 0.05f);
    ASSERT_TRUE(ComesTo("Napping"));
    EXPECT_GT(Height(), 0.5f);
    ASSERT_TRUE(ComesTo("JumpingDown"));
    // The state begins before the cat leaves the sofa, so its height changes only later.
    EXPECT_GT(Height(), 0.5f) << "it is still up there";
    ASSERT_TRUE(ComesTo("Walk"));
    EXPECT_NEAR(Height(), 0, 0.05f);
}

TEST_F(CatMovesTest, AJumpCanBeCutShort) {
    // Seconds after the jump has begun, from its very start until late in it. Each is tried twice:
    // once the cat is told to rest, once it is picked up.
    for (const double moment : {0.1, 0.8, 1.2, 1.6}) {
        WalkTo(Sofa());
        ASSERT_TRUE(ComesTo("JumpingUp"));
        Wait(moment);
        Dive().Rest().ForceIdle(0);
        Vector3 before = Dive().Object().Position();
        for (int frame = 0; frame < 600 && Dive().Animator()->State() != "Idle0"; ++frame) {
            Frame(1, 1 / 60.0);
            const Vector3 place = Dive().Object().Position();
            // The exchange hands out the last place and keeps the new one, so each frame is
            // measured against the one before.
            ASSERT_LT(glm::distance(place, std::exchange(before, place)), 0.4f) << "it is down there at once";
        }
        EXPECT_EQ(Dive().Animator()->State(), "Idle0");
        EXPECT_NEAR(Height(), 0, 0.05f) << "nobody rests in the air";

        WalkTo(Sofa());
        ASSERT_TRUE(ComesTo("JumpingUp"));
        Wait(moment);
        Dive().PickUp();
        const Vector3 inTheHand = Dive().Object().Position();
        Wait(2);
        // Exactly the same place: what is left of the jump must not move a cat that is held.
        EXPECT_EQ(Dive().Object().Position(), inTheHand) << "only the hand moves it now";
        EXPECT_EQ(Dive().CurrentAction(), Action::Dragging);
        // Lets go of the cat, so that the next round can send it walking again.
        Dive().DropGroundComplete();
    }
}

TEST_F(CatMovesTest, TheSofaStaysSolidUntilTheCatIsDown) {
    Wait(0.5);  // the furniture has appeared
    // The camera looks at the cat from nearby, where furniture may turn transparent.
    MasterCamera::Instance()->EnterRuredCam(&Dive(), instantly);
    BeginToGetDown();
    for (int frame = 0; frame < 300 && Dive().Body().HasToGetDown(); ++frame) {
        Frame();
        ASSERT_FALSE(Sofa().IsTransparent()) << Dive().Animator()->State();
    }
    // The loop also ends after 300 frames, so this makes sure that the cat did get down.
    EXPECT_NEAR(Height(), 0, 0.05f);
}

// Whatever a cat on the sofa is just doing, and whatever the player does to the sofa.
TEST_F(CatMovesTest, NobodyHangsInTheAirWhereASofaWas) {
    storyLocks->lockXP = true;  // the panel of a new level would stop the game
    ItemPlacement& placement = *ItemPlacement::Instance();
    // A failed ASSERT in here leaves only this function, and the case goes on.
    const auto comesTo = [&](const std::string& state, double seconds) {
        ASSERT_TRUE(ComesTo(state));
        Wait(seconds);
    };
    // These run later, once the room is furnished anew, so each asks for Sofa() itself and keeps
    // no piece from before.
    const std::vector<std::pair<std::string, std::function<void()>>> deeds = {
        {"sleeps", [&] { Dive().Play().SleepOnProp(&Sofa()); }},
        {"turns round", [&] { BeginToGetDown(); }},
        {"crouches", [&] { BeginToGetDown(), comesTo("JumpingDown", 0.3); }},
        {"jumps down", [&] { BeginToGetDown(), comesTo("JumpingDown", 0.9); }},
        {"jumps up", [&] { WalkTo(Sofa()), comesTo("JumpingUp", 0.85); }}};
    const std::vector<std::pair<std::string, std::function<void(int)>>> changes = {
        {"dragged",
         [&](int frame) {
             // To and fro on both axes, but out of step: frame 0 goes by (1, 0, 1), frame 15 by
             // (1, 0, -1) and frame 21 by (-1, 0, -1).
             const Vector3 way(frame % 40 < 20 ? 1 : -1, 0, frame % 30 < 15 ? 1 : -1);
             if (frame % 3 == 0) placement.CurrentlySelectedFurniture()->MoveTo(Sofa().Object().Position() + way);
         }},
        {"turned",
         [&](int frame) {
             // Six turns in the 90 frames, the first at once.
             if (frame % 15 == 0) placement.RotateSelected();
         }},
        {"put away", [&](int frame) {
             if (frame == 0) placement.PutSelectedAway();
         }}};
    for (const auto& [deed, begin] : deeds)
        for (const auto& [change, make] : changes) {
            // Each pair of deed and change gets fresh furniture, since the one before may have
            // moved the sofa or put it away.
            Furniture("R01").ClearRoom(true);
            Place("R01", "00028a", {-5, 0, -5}).SetRenderersActive(true);
            Place("R01", "00001a", {-1, 0, -1}).SetRenderersActive(true);
            Wait(0.5);
            begin();
            placement.EditAllFurnitureItems(&Sofa());
            constexpr int most = 18;
            int inTheAir = 0;
            Vector3 before = Dive().Object().Position();
            for (int frame = 0; frame < 90; ++frame) {
                make(frame);
                Frame();
                // Counts frames in a row and starts again at the floor. Only height is measured,
                // so a cat that stays lying on the sofa counts too: it has to come down within 18
                // frames.
                inTheAir = Height() > 0.1f ? inTheAir + 1 : 0;
                ASSERT_LE(inTheAir, most) << deed << ", " << change << " " << frame;
                const Vector3 place = Dive().Object().Position();
                ASSERT_LT(glm::distance(place, std::exchange(before, place)), 0.8f) << deed << ", " << change;
            }
            placement.Done();
            Wait(1);
            // In the end there has to be floor to walk on within 0.1 of the cat, or it couldn't
            // get away from there.
            EXPECT_TRUE(SampleNavigation(Dive().Object().Position(), 0.1f, Room("R01").NavMeshMask()))
                << deed << ", " << change;
        }
}

}  // namespace game
