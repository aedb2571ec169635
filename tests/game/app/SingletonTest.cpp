/*
 * Checks how managers that are found by their type behave when a second one turns up, when they
 * are asked for too early and when their object goes. The fixture gathers what is logged in one
 * string, which a test compares and often empties in the same step with std::exchange, so that a
 * later check sees new messages alone. Destruction takes time, so the tests run a frame between
 * destroying a manager and expecting null from Instance().
 */
#include "game/app/modules/Singleton.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/app/modules/PersistentSingleton.h"

namespace game {

using namespace engine;

namespace {
struct SceneManager : Singleton<SceneManager> {};

struct Wallet : BetterSingleton<Wallet> {
    int initialized = 0;
    void Initialize() override { ++initialized; }
};

struct Lasting : PersistentSingleton<Lasting> {
    bool DestroyGameObject() const override { return true; }
};
}  // namespace

class SingletonTest : public testing::Test {
protected:
    // The engine is a member, so it is built before this listener is set and torn down after the
    // destructor has put the old one back. What it logs at either end doesn't reach the string.
    SingletonTest() {
        before = Log::Redirect([this](Log::Level, std::string_view text) { logged += text; });
    }
    ~SingletonTest() override { Log::Redirect(before); }

    std::string logged;
    Log::Listener before;
    Engine engine;
};

TEST_F(SingletonTest, ASceneManagerIsFoundByTypeAndASecondOneGoesAway) {
    EXPECT_EQ(SceneManager::Instance(), nullptr);
    SceneManager& first = SceneObject::Create("first").Add<SceneManager>();
    SceneObject& second = SceneObject::Create("second");
    second.Add<SceneManager>();
    // The duplicate condemns its whole object within Add, before a frame has run.
    EXPECT_TRUE(second.Going());
    EXPECT_EQ(SceneManager::Instance(), &first);
    first.Object().Destroy();
    engine.Frame(0.1);
    EXPECT_EQ(SceneManager::Instance(), nullptr);
    EXPECT_EQ(logged, "");
}

TEST_F(SingletonTest, ALongLivedManagerRegistersOnceAndSaysWhenItIsAskedTooEarly) {
    EXPECT_EQ(Wallet::Instance(), nullptr);
    EXPECT_EQ(std::exchange(logged, ""),
              "Singleton is being called before Registration. Investigate script execution order");

    Wallet& first = SceneObject::Create("first").Add<Wallet>();
    SceneObject& second = SceneObject::Create("second");
    Wallet& duplicate = second.Add<Wallet>();
    EXPECT_TRUE(std::exchange(logged, "").starts_with("Duplicate Singleton 'Wallet'"));
    EXPECT_EQ(first.initialized, 1);
    // This has to be read before the next frame, which removes the duplicate and leaves the
    // reference dangling.
    EXPECT_EQ(duplicate.initialized, 0);
    engine.Frame(0.1);
    EXPECT_EQ(second.Get<Wallet>(), nullptr);
    EXPECT_FALSE(second.Going()) << "only the component goes";
    EXPECT_EQ(Wallet::Instance(), &first);

    first.Object().Destroy();
    engine.Frame(0.1);
    EXPECT_EQ(Wallet::Instance(), nullptr);
    EXPECT_EQ(logged, "") << "after the end nobody complains";
}

TEST_F(SingletonTest, APersistentManagerMovesToTheTopAndItsDuplicateTakesItsObjectAlong) {
    SceneObject& child = SceneObject::Create("child", &SceneObject::Create("parent"));
    child.Add<Lasting>();
    EXPECT_EQ(child.Parent(), nullptr);
    EXPECT_TRUE(child.IsUnder(engine.world.KeptRoot()));
    SceneObject& second = SceneObject::Create("second");
    second.Add<Lasting>();
    EXPECT_TRUE(second.Going());
}

TEST_F(SingletonTest, TheTaskHostOutlastsPausesAndScenes) {
    struct Tasks {
        static Task Run(double& ended) {
            co_await CoroutineHelper::WaitForRealSeconds(2);
            ended = Time::Real();
        }
    };
    double ended = 0;
    Time::SetScale(0);
    CoroutineHelper& host = CoroutineHelper::Instance();
    EXPECT_EQ(host.Object().name, "CoroutineHelper");
    host.StartTask(Tasks::Run(ended));
    for (int i = 0; i < 30; ++i) engine.Frame(0.1);
    // Thirty frames make three real seconds, though the scale is 0. The tolerance leaves room for
    // one frame of 0.1.
    EXPECT_NEAR(ended, 2, 0.11);
    EXPECT_EQ(&CoroutineHelper::Instance(), &host);
}

}  // namespace game
