/*
 * Plays the cat's animation controller without a house and checks what the game relies on. One
 * test sends triggers through a running Animator and waits for the state Stand. Two others sample
 * poses straight from the clips, with no engine, and the last compares the hooks on the states
 * with the sounds and playthings in content. All of them read the controller called Cat, so a new
 * state is covered by the tests that go through all states.
 */
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/sound/SoundLibrary.h"
#include "engine/staging/ModelView.h"
#include "game/cats/behaviour/CatHooks.h"
#include "game/cats/behaviour/CatPlaythings.h"
#include "game/house/furniture/FurnitureUse.h"
#include "tests/game/cats/appearance/CatStrips.h"

namespace game {

using namespace engine;

namespace {

// All that content/furniture asks of cats.
std::set<std::string> MovesAtFurniture() {
    // These are listed by hand. The rest comes from the uses in content, so a new piece of
    // furniture is tested without a change here.
    std::set<std::string> moves = {"Sit", "Nap", "Watch", "Bounce", "Piano", "Furniture"};
    std::map<std::string, FurnitureUse> uses;
    ReadValue(Templates::File("furniture/uses").json, uses, Place("uses"));
    for (const auto& [itemId, use] : uses) moves.insert({use.first, use.then});
    // A use may leave one of its two moves empty, and an empty trigger can't be played.
    moves.erase("");
    return moves;
}

}  // namespace

// A cat waits for the end of what it does. One that never came would freeze it for ever.
TEST(CatAnimationTest, AllThatACatIsToldToDoEnds) {
    // A trigger and the number parameter that picks one of its animations, with both ends of the
    // range included. Idle has numbers 0 to 5 and variants 0 to 4, which makes 6 * 5 = 30 runs.
    struct Trick {
        std::string trigger, number;
        int from, to;
        int variants = 0;  // the highest, of what it does meanwhile
    };
    std::vector<Trick> tricks = {
        {"Idle", "IdleRandom", 0, 5, 4},
        {"Dropped", "IdleRandom", 0, 0},
        {"TreatBeforeDrop", "TreatEntryRandom", 0, 4},
        {"Celebrate_LevelUp", "Celebrate_LevelUp_RandomAnimation", 1, 7},
        {"AdoptionIntro_Start", "AdoptionIntro_Intro", 0, 4},
    };
    Engine engine;
    SceneObject& cat = SceneObject::Create("Cat");
    cat.Add<ModelView>();
    Animator& animator = cat.Add<Animator>();
    animator.SetController("Cat");
    engine.Frame(0.1);
    for (const std::string& move : MovesAtFurniture()) tricks.push_back({move, "IdleRandom", 0, 0});
    for (const Trick& trick : tricks)
        for (int number = trick.from; number <= trick.to; number++)
            for (int variant = 0; variant <= trick.variants; variant++) {
                // The numbers are set before the trigger, since they decide which way the trigger
                // leads.
                animator.SetInt(trick.number, number);
                animator.SetInt("IdleSleepRandom", variant);
                animator.SetTrigger(trick.trigger);
                engine.Frame(0.1);
                // The cat must leave Stand first. Otherwise a trigger that does nothing would pass
                // the check below at once.
                EXPECT_NE(animator.State(), "Stand") << trick.trigger << " " << number;
                // Gives each move up to 400 * 0.1 = 40 seconds to return to Stand. The next run
                // starts from there.
                for (int frame = 0; animator.State() != "Stand" && frame < 400; frame++) engine.Frame(0.1);
                EXPECT_EQ(animator.State(), "Stand") << trick.trigger << " " << number;
            }
}

// Lids come out of the head as the open eye goes into it.
TEST(CatAnimationTest, ACatAlwaysHasEyes) {
    const AnimatorController& controller = AnimatorController::Get("Cat");
    for (const AnimatorController::State& state : controller.states) {
        if (!state.clip) continue;
        bool sees = true;
        // Steps of 5 ms are fine enough to catch a short gap while lids and eye change places. The
        // first failure ends the clip, so that one fault doesn't fill the log.
        for (double time = 0; sees && time <= state.clip->seconds; time += 0.005) {
            Pose pose = PoseAt(controller, *state.clip, time);
            for (const std::string side : {"L", "R"}) {
                constexpr float out = 0.039f;
                // Counts the forms of one eye that show: open, shut and smiling, each judged by
                // how far forward it is. A sum of 0 is a face without an eye, and 2 means that two
                // forms show through each other.
                const int eyes = (pose["Eye_" + side].shift.z > -0.001f) + (pose["Shut_" + side].shift.z > out) +
                                 (pose["Smile_" + side].shift.z > out);
                EXPECT_EQ(eyes, 1) << state.name << " after " << time << " s";
                sees &= eyes == 1;
            }
        }
    }
}

// On the podium there is no room to walk.
TEST(CatAnimationTest, NewCatsMakeTheirEntranceWhereTheyStand) {
    const AnimatorController& controller = AnimatorController::Get("Cat");
    for (const char* name : {"ShyPeek", "ProudWalk", "Tumble", "Wave", "IntroComplete"}) {
        const auto state = std::ranges::find(controller.states, name, &AnimatorController::State::name);
        ASSERT_NE(state, controller.states.end()) << name;
        for (double time = 0; time <= state->clip->seconds; time += 0.05) {
            const JointPose body = PoseAt(controller, *state->clip, time)["RootTransform"];
            // Only the distance along the floor counts, so a jump is allowed. The body may sink,
            // but not below 0.7 of its height.
            EXPECT_LT(glm::length(Vector2(body.shift.x, body.shift.z)), 0.2f) << name << " after " << time << " s";
            EXPECT_GT(body.scale.y, 0.7f) << name << " after " << time << " s";
        }
    }
}

// Somebody who renames a sound or a plaything doesn't take it from a cat.
TEST(CatAnimationTest, AllThatIsToBeHeardAndHeldExists) {
    Engine engine;
    SoundLibrary library(SOURCE_FOLDER "/content/sounds");
    int sounds = 0;
    // The comma makes this one statement that both checks and counts, so it can follow an if
    // without braces.
    const auto expectClip = [&](const std::string& name) { EXPECT_TRUE(library.FindClip(name)) << name, ++sounds; };
    for (const AnimatorController::State& state : AnimatorController::Get("Cat").states)
        for (const AnimatorController::Hook& hook : state.hooks) {
            SCOPED_TRACE(state.name);
            // A hook is known only by its base class, so each kind is tried in turn. Kinds that
            // name no sound or plaything fall through.
            if (const auto* bites = dynamic_cast<const RuredTreatAnimBehaviour*>(hook.original.get()))
                expectClip(bites->bitesClip);
            if (const auto* eaten = dynamic_cast<const RuredTreatExitAnimBehaviour*>(hook.original.get()))
                expectClip(eaten->treatEatingClip);
            if (const auto* held = dynamic_cast<const CatPlaythings*>(hook.original.get()))
                EXPECT_TRUE(Templates::Exists("playthings/" + held->things)) << held->things;
            const auto* played = dynamic_cast<const RuredFurnitureAudioTrigger*>(hook.original.get());
            if (!played) continue;
            SoundBank* bank = library.FindBank(played->audioBankName);
            EXPECT_TRUE(bank && bank->PickClip(played->audioClipName)) << played->audioClipName;
            ++sounds;
        }
    // Had no hook been recognised, everything above would pass without checking anything. This
    // count prevents that.
    EXPECT_GT(sounds, 5);
}

}  // namespace game
