/*
 * Holds a cat's paws and its way over the floor together from two sides. The first test works on
 * data alone: it poses the skeleton at many moments of the walk clip and looks for paws that stay
 * put on the floor. The second runs a small template and moves it by hand, so that the speed of
 * the animator can be compared with the way covered. Its two files have to be written before
 * Templates::Make asks for them.
 */
#include "game/cats/appearance/CatSteps.h"

#include "engine/animation/Animator.h"
#include "engine/draw/model/Looks.h"
#include "tests/engine/interface/InterfaceFixture.h"
#include "tests/game/cats/appearance/CatStrips.h"

namespace game {

using namespace engine;

struct CatStepsTest : InterfaceFixture {};

// A paw that slips is what everybody sees.
TEST_F(CatStepsTest, PawsStandStillWhileTheCatGoesOn) {
    // A paw counts as standing if it moves less than slips * step, here 0.003 units between two
    // samples.
    constexpr float speed = 1.7f, scale = 1.25f, step = 0.01f, slips = 0.3f;
    const AnimatorController& controller = AnimatorController::Get("Cat");
    const auto walk = std::ranges::find(controller.states, "Walk", &AnimatorController::State::name);
    ASSERT_NE(walk, controller.states.end());
    Looks looks;
    const Skeleton& skeleton = *looks.FindModel("cat")->Joints();
    for (const char* paw : {"Hand_L", "Hand_R", "Paw_L", "Paw_R"}) {
        // Column 3 of a joint's matrix is its place within the cat. Adding the way covered gives
        // its place on the floor, so a standing paw has to go back by 0.017 in each step of 0.01
        // seconds.
        const auto placeAt = [&](float time) {
            const Pose pose = PoseAt(controller, *walk->clip, time);
            return scale * skeleton.Place(pose)[static_cast<size_t>(skeleton.Find(paw))][3].z + speed * time;
        };
        int standing = 0, all = 0;
        for (float time = 0; time + step <= walk->clip->seconds; time += step, ++all)
            standing += std::abs(placeAt(time + step) - placeAt(time)) < slips * step;
        EXPECT_GT(standing, all / 2) << paw;
    }
}

TEST_F(CatStepsTest, TheCatStepsAsFastAsItGetsOn) {
    std::ofstream(content.Path() / "animations/Walker.json") << R"({"parameters": {"Walk": "trigger"},
        "clips": {"Step": {"loops": true, "tracks": {".": {"turn": [[0, 0], [1, 0]]}}}},
        "states": {"Idle": {"next": [{"to": "Walk", "when": ["Walk"]}]}, "Walk": {"clip": "Step"}}})";
    std::ofstream(content.Path() / "Walker.json") << R"({"CatSteps": {"fits": 1.5}, "children": {
        "Model": {"scale": 2, "Animator": {"controller": "Walker"}}}})";
    SceneObject& cat = Templates::Make("Walker");
    Animator& moves = *cat.GetInChildren<Animator>();
    Frame();
    moves.SetTrigger("Walk");
    // Moves the cat before each of 30 frames, by 0.05 a frame for 3, and then reads the speed.
    const auto speedAt = [&](float units) {
        for (int frames = 0; frames < 30; ++frames) {
            cat.SetPosition(cat.Position() + Vector3(0, 0, units / 60));
            Frame();
        }
        EXPECT_EQ(moves.State(), "Walk");
        return moves.Speed();
    };
    EXPECT_NEAR(speedAt(3), 1, 0.01f);
    EXPECT_NEAR(speedAt(1.5f), 0.5f, 0.01f);
    // The clip still runs when the cat no longer moves, and slows to 0.3 instead of 0.
    EXPECT_NEAR(speedAt(0), 0.3f, 0.01f) << "it finishes its step";
}

}  // namespace game
