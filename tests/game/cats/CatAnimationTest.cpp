#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/staging/ModelView.h"

namespace game {

using namespace engine;

// A cat waits for the end of what it does. One that never came would freeze it for ever.
TEST(CatAnimationTest, AllThatACatIsToldToDoEnds) {
    const struct {
        std::string trigger, number;
        int from, to;
    } tricks[] = {
        {"Idle", "IdleRandom", 0, 5},
        {"Dropped", "PropCycle", 0, 0},
        {"TreatBeforeDrop", "TreatEntryRandom", 0, 4},
        {"Celebrate_LevelUp", "Celebrate_LevelUp_RandomAnimation", 1, 7},
        {"AdoptionIntro_Start", "AdoptionIntro_Intro", 0, 4},
        {"Sit", "PropCycle", 0, 2},
        {"Nap", "PropCycle", 0, 2},
        {"Play", "PropCycle", 0, 2},
        {"Scratch", "PropCycle", 0, 2},
        {"Watch", "PropCycle", 0, 2},
        {"Wash", "PropCycle", 0, 2},
        {"Sip", "PropCycle", 0, 2},
        {"Bounce", "PropCycle", 0, 2},
        {"Furniture", "PropCycle", 0, 2},
    };
    Engine engine;
    SceneObject& cat = SceneObject::Create("Cat");
    cat.Add<ModelView>();
    Animator& animator = cat.Add<Animator>();
    animator.SetController("Cat");
    engine.Frame(0.1);
    for (const auto& trick : tricks)
        for (int number = trick.from; number <= trick.to; number++) {
            animator.SetInt(trick.number, number);
            animator.SetTrigger(trick.trigger);
            engine.Frame(0.1);
            EXPECT_NE(animator.State(), "Stand") << trick.trigger << " " << number;
            for (int frame = 0; animator.State() != "Stand" && frame < 200; frame++) engine.Frame(0.1);
            EXPECT_EQ(animator.State(), "Stand") << trick.trigger << " " << number;
        }
}

}  // namespace game
