// What cats do at one piece of furniture and at no other.

#include "engine/animation/Animator.h"
#include "engine/navigation/NavAgent.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/furniture/FurnitureMoves.h"
#include "tests/game/cats/behaviour/CatsAtHome.h"

namespace game {

using namespace engine;

// Gazing and sitting are what cats do anywhere.
TEST_F(CatsAtHome, DoSomethingOfItsOwnAtEachPiece) {
    // One piece at a time, and the room is cleared after each, so no piece takes the place or the
    // attention of another.
    for (const ShopItem* entry : ItemManager::Instance()->ShopItems()) {
        FurnitureItem& item = Place("R01", entry->ItemId(), {-5, 0, -5});
        std::set<std::string> seen;
        // A piece may choose another trigger at each visit, so two visits are collected before it
        // is judged.
        for (int visit = 0; visit < 2; ++visit) {
            item.InteractionBegan(&Dive(), FurnitureItem::PropInteractionTypes::WalkUp);
            seen.insert(item.WalkUpTrigger());
        }
        // Watch is wrong even once, while Sit is wrong only if nothing else was seen. Sit and then
        // Bounce passes, Sit twice does not.
        EXPECT_FALSE(seen.contains("Watch") || seen == std::set<std::string>{"Sit"}) << entry->ItemName();
        Furniture("R01").ClearRoom(true);
    }
}

TEST_F(CatsAtHome, SitBeforeAScreenIfThereIsRoomAndElseBesideIt) {
    Furniture("R01").ClearRoom(true);
    // The room's coordinates run into the negative from its origin, and a larger z lies before the
    // screen.
    FurnitureItem& television = Place("R01", "00009a", {-5, 0, -5});
    Frame(2);
    // Put behind the middle of the screen, so that the place in front isn't chosen just because
    // the cat stands there.
    Dive().SetPosition(television.Object().Position() + Vector3(-4, 0, -1));
    television.OpenFreeSide(&Dive());
    EXPECT_GT(television.EntryPosition().position.z, television.Object().Position().z + 1);

    // Two before the screen, where the cat would have sat. The entry now has to lie less than 1
    // before it, be reachable on foot and still allow a drop.
    Place("R01", "00028a", {-5, 0, -3});
    Frame(2);
    Dive().SetPosition(television.Object().Position() + Vector3(-4, 0, -1));
    television.OpenFreeSide(&Dive());
    EXPECT_TRUE(television.IsAvailableForDrop());
    EXPECT_TRUE(Dive().NavMeshAgent()->Reaches(television.EntryPosition().position));
    EXPECT_LT(television.EntryPosition().position.z, television.Object().Position().z + 1) << "within the sofa";
}

TEST_F(CatsAtHome, SwingWithTheSwing) {
    FurnitureItem& swing = Place("R01", "00054a", {-5, 0, -5});
    Frame(2);
    // The animated body is a child of the cat's object. The swing moves the child alone, so its
    // local position shows the swinging while the cat's own position stays at the anchor.
    const SceneObject& body = Dive().Animator()->Object();
    Dive().Play().InstantFurnitureInteraction(&swing);
    float farthest = 0;
    for (int i = 0; i < 30; ++i) {
        Wait(0.1);
        // The body passes the middle again and again, so the largest distance within three seconds
        // is kept instead of a single sample.
        farthest = std::max(farthest, glm::length(body.LocalPosition()));
    }
    EXPECT_GT(farthest, 0.3f);
    EXPECT_EQ(Dive().Object().Position(), swing.AnimationOffsetAnchor().position) << "what floats above it holds still";
    Dive().PickUp();
    Frame(2);
    // Exactly zero: whatever offset the swing had left would stay with the cat in the hand and
    // wherever it goes next.
    EXPECT_EQ(body.LocalPosition(), Vector3(0));
}

TEST_F(CatsAtHome, LeaveASwingAtRestAlsoWhenItIsMoved) {
    FurnitureItem& swing = Place("R01", "00054a", {-5, 0, -5});
    Frame(2);
    const auto* seat = swing.PulseAnchor()->Find("Seat")->Get<Animator>();
    // Cats come to a swing to play or to sleep, and both have to set the seat moving and let it
    // rest when they are sent away.
    for (const bool sleeps : {false, true}) {
        sleeps ? Dive().Play().SleepOnProp(&swing) : Dive().Play().InstantFurnitureInteraction(&swing);
        Wait(1);
        EXPECT_EQ(seat->State(), "Moving") << sleeps;
        swing.PurgeInteractingKitties();
        Wait(1);
        EXPECT_EQ(seat->State(), "Resting") << sleeps;
    }
}

TEST_F(CatsAtHome, TryTheSpringsOfEachBedAtOnceWhenTheyAreDropped) {
    FurnitureItem& coffin = Place("R01", "00112a", {-5, 0, -5});
    // The trigger may differ from visit to visit, so several are tried. The jump belongs to the
    // drop alone and may not turn up among what a cat does when it walks there.
    for (int visit = 0; visit < 3; ++visit) {
        coffin.InteractionBegan(&Dive(), FurnitureItem::PropInteractionTypes::WalkUp);
        EXPECT_EQ(coffin.DropTrigger(), "Bounce");
        EXPECT_NE(coffin.WalkUpTrigger(), "Bounce");
    }
}

TEST_F(CatsAtHome, LetGoOfWhatFurnitureGaveThem) {
    FurnitureItem& fridge = Place("R01", "00010a", {-5, 0, -5});
    Frame(2);
    const SceneObject& body = Dive().Animator()->Object();
    Dive().Play().InstantFurnitureInteraction(&fridge);
    Wait(3);
    // What the fridge hands out hangs below the animated body, so it would travel with the cat if
    // nobody removed it.
    EXPECT_TRUE(body.Find("Bite/Thing"));
    Dive().PickUp();
    Frame(3);
    EXPECT_FALSE(body.Find("Bite"));
    EXPECT_EQ(body.LocalRotation(), Quaternion(1, 0, 0, 0)) << "it had turned to the player";
}

// A furnished room is worth to be watched: but for sleep, no two cats do the same for long.
TEST_F(CatsAtHome, LiveSideBySideInManyWays) {
    // Four cats and eight pieces for five minutes, which is 1500 frames. Two things are measured:
    // how long cats copy each other, and which moves turn up at all.
    Random::Seed(3);
    storyLocks->lockXP = true;  // the panel of a new level would stop the game
    Furniture("R01").ClearRoom(true);
    const std::vector<std::pair<std::string, Vector3>> pieces = {
        {"00028a", {-9, 0, -1.5f}}, {"00009a", {-5, 0, -1.5f}}, {"00007a", {-2, 0, -1.5f}}, {"00031a", {-2, 0, -4}},
        {"00008a", {-9, 0, -4}},    {"00036a", {-5.5f, 0, -5}}, {"00012a", {-9.5f, 0, -7}}, {"00001a", {-2, 0, -7}}};
    for (const auto& [piece, place] : pieces) Place("R01", piece, place).SetRenderersActive(true);
    const std::vector<RuredController*> cats = {&Dive(), &MoveIn("Biscuit"), &MoveIn("Mochi"), &MoveIn("Taco")};
    std::map<std::string, double> seconds;
    double alike = 0;
    constexpr double step = 0.2, fiveMinutes = 300;
    for (double time = 0; time < fiveMinutes; time += step) {
        engine.Frame(step);
        std::map<std::string, int> now;
        for (const RuredController* cat : cats) {
            // Added up over all four cats, so a frame in which they all walk gives Walk 0.8
            // seconds.
            seconds[cat->Animator()->State()] += step;
            // Walking and idling alike is fine. Just moves at furniture are compared, and sleepers
            // are left out.
            if (cat->CurrentAction() == CurrentActions::RunningPropAnim && !cat->Sleeping())
                ++now[cat->Animator()->State()];
        }
        const bool sameMove = std::ranges::any_of(now, [](const auto& move) { return move.second > 1; });
        // An unbroken stretch: a frame without two equal moves sets it back to 0. It doesn't
        // matter whether it is the same two cats throughout. The test stops as soon as the stretch
        // reaches five seconds.
        alike = sameMove ? alike + step : 0;
        ASSERT_LT(alike, 5);
    }
    for (const std::string state : {"Walk", "Idle0", "Idle1", "Idle2", "Idle4", "Napping"})
        EXPECT_GT(seconds[state], 0) << "nobody came to " << state;
}

}  // namespace game
