/*
 * Puts a tester on a stage of its own and goes through its list of furniture with the two buttons.
 * A newly shown piece leaves the cat still at first, and a second later it has begun to act.
 */
#include "game/cats/behaviour/AnimationTester.h"

#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;

class AnimationTesterTest : public HouseFixture {};

TEST_F(AnimationTesterTest, ACatTriesOnePieceAfterTheOther) {
    EnterHouse();
    std::ofstream(content.Path() / "Tester.json") << R"({
        "AnimationTester": {"furniture": ["00026a", "00001a"], "ruredAnimator": "TestedCat"},
        "children": {"TestedCat": {"Animator": {"controller": "Cat"}}}})";
    SceneObject& stage = Templates::Make("Tester");
    auto& tester = *stage.Get<AnimationTester>();
    const Animator& cat = *stage.Find("TestedCat")->Get<Animator>();
    // Looked up anew each time, since the buttons change which piece is there.
    const auto shown = [&] { return stage.GetInChildren<FurnitureItem>(true)->ItemId(); };
    Frame(2);
    EXPECT_EQ(shown(), "00026a");
    EXPECT_EQ(cat.Speed(), 0) << "time to look";
    Wait(1);
    EXPECT_EQ(cat.Speed(), 1);
    EXPECT_NE(cat.State(), "Stand");
    tester.NextButtonPressed();
    Frame(2);
    EXPECT_EQ(shown(), "00001a");
    tester.PreviousButtonPressed();
    Frame(2);
    EXPECT_EQ(shown(), "00026a");
}

}  // namespace game
