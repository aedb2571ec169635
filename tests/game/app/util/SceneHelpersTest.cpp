/*
 * Checks two components that turn scene objects, one towards a target and one away from the
 * camera, and the arithmetic that recovers a transparent colour from two shots. Rotations are
 * compared by the forward direction they lead to.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "game/app/util/CVTransparentScreenShot.h"
#include "game/app/util/LookAt.h"
#include "game/app/util/LookAtCamera.h"

namespace game {

using namespace engine;

namespace {

struct Watcher : LookAt {
    void Watch(SceneObject& object, Vector3 turned) { target = &object, offset = turned; }
};

Vector3 Forward(const SceneObject& object) {
    // Rounds to two decimals, so that small errors in the rotation do not upset the exact
    // comparisons.
    return glm::round(object.Rotation() * Vector3(0, 0, 1) * 100.f) / 100.f;
}

}  // namespace

TEST(SceneHelpersTest, ThingsLookAtTheirTargetAndTextsAwayFromTheCamera) {
    Engine engine;
    SceneObject& ball = SceneObject::Create("ball");
    SceneObject& cat = SceneObject::Create("cat");
    SceneObject& text = SceneObject::Create("text");
    cat.SetLocalPosition({5, 0, 0});
    cat.Add<Watcher>().Watch(ball, {0, 0, 0});
    text.Add<LookAtCamera>();
    SceneObject& camera = SceneObject::Create("camera");
    camera.Add<Camera>();
    camera.SetLocalPosition({0, 0, -10});
    engine.Frame(0.1);
    // From x = 5 the ball at the origin lies towards -x.
    EXPECT_EQ(Forward(cat), Vector3(-1, 0, 0));
    EXPECT_EQ(Forward(text), Vector3(0, 0, 1));
    cat.Get<Watcher>()->Watch(ball, {0, 180, 0});
    ball.SetLocalPosition({5, -3, 0});
    engine.Frame(0.1);
    // The ball is now 3 below the cat, and a half turn about the vertical axis leaves a vertical
    // direction as it is.
    EXPECT_EQ(Forward(cat), Vector3(0, -1, 0)) << "straight down there is no other side to turn to";
    text.SetActive(false);
    text.SetRotation(FromEuler({0, 90, 0}));
    text.SetActive(true);
    // No frame runs in between, so switching the object on has to turn it already.
    EXPECT_EQ(Forward(text), Vector3(0, 0, 1)) << "it is drawn before its first frame";
}

TEST(SceneHelpersTest, AColourInFrontOfBlackAndWhiteTellsItsAlpha) {
    using Shot = CVTransparentScreenShot;
    const Color red{0.75f, 0, 0, 1};
    EXPECT_EQ(Shot::GetColor(red, red), red);
    EXPECT_EQ(Shot::GetColor({0, 0, 0, 1}, {1, 1, 1, 1}), (Color{0, 0, 0, 0})) << "nothing is there";
    // Alpha is 1 minus the difference between the shots: 1 - (0.75 - 0.25) = 0.5. The colour is
    // the one before black divided by alpha: 0.25 / 0.5 = 0.5 and 0.5 / 0.5 = 1. At alpha 0, as
    // above, the result is all zeros.
    EXPECT_EQ(Shot::GetColor({0.25f, 0, 0.5f, 1}, {0.75f, 0.5f, 1, 1}), (Color{0.5f, 0, 1, 0.5f}));
}

}  // namespace game
