#include <gtest/gtest.h>

#include "engine/draw/model/Looks.h"
#include "tests/game/cats/appearance/CatStrips.h"

namespace game {

using namespace engine;

// A paw that slips is what everybody sees.
TEST(CatStepsTest, PawsStandStillWhileTheCatGoesOn) {
    constexpr float speed = 1.7f, scale = 1.25f, step = 0.01f, slips = 0.3f;
    const AnimatorController& controller = AnimatorController::Get("Cat");
    const auto walk = std::ranges::find(controller.states, "Walk", &AnimatorController::State::name);
    ASSERT_NE(walk, controller.states.end());
    Looks looks;
    const Skeleton& skeleton = *looks.FindModel("cat")->Joints();
    for (const char* paw : {"Hand_L", "Hand_R", "Paw_L", "Paw_R"}) {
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

}  // namespace game
