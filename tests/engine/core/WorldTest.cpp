/*
 * Checks the life of objects and components: the order of their hooks, switching, destroying,
 * moving between parents, failing hooks, and events. Noter components add each hook call to a
 * string shared by the tests, and Told returns that string and empties it, so a comparison covers
 * only what happened since the last one. Destroying takes effect at the end of a frame, which is
 * why tests play a frame before they look for the result.
 */
#include "engine/core/World.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"

namespace engine {

namespace {
std::string diary;
std::string Told() {
    return std::exchange(diary, "");
}

// Notes each hook that is called, with the name of its object.
template <int Kind>
struct Noter : Component {
    void Note(const char* hook) { diary += Object().name + "." + hook + " "; }
    void OnCreated() override { Note("created"); }
    void OnEnabled() override { Note("enabled"); }
    void OnFirstFrame() override { Note("first"); }
    void OnFrame() override { Note("frame"); }
    void OnAfterFrame() override { Note("after"); }
    void OnDisabled() override { Note("disabled"); }
    void OnDestroyed() override { Note("destroyed"); }
};
using Plain = Noter<0>;
using Early = Noter<1>;
}  // namespace

class WorldTest : public testing::Test {
protected:
    // Drops what an earlier test left in the shared diary.
    WorldTest() { Told(); }
    Engine engine;
};

TEST_F(WorldTest, HooksComeInOrderAndFollowTheSwitches) {
    SceneObject& object = SceneObject::Create("a");
    Plain& plain = object.Add<Plain>();
    EXPECT_EQ(Told(), "a.created a.enabled ");
    engine.Frame(0.1);
    EXPECT_EQ(Told(), "a.first a.frame a.after ");

    plain.SetEnabled(false);
    engine.Frame(0.1);
    plain.SetEnabled(true);
    engine.Frame(0.1);
    // The frame played while disabled leaves no trace, and "first" doesn't come a second time
    // after enabling.
    EXPECT_EQ(Told(), "a.disabled a.enabled a.frame a.after ");

    object.Destroy();
    engine.Frame(0.1);
    EXPECT_EQ(Told(), "a.frame a.after a.disabled a.destroyed ") << "what is destroyed lives to the end of the frame";
}

TEST_F(WorldTest, WakingATreeCreatesAllOfItInTheOrderOfTheirTypes) {
    // Lower numbers come first. The order holds across the whole tree, so the child's Early goes
    // before its parent's Plain.
    ComponentType::Of<Early>().order = -1;
    SceneObject& parent = SceneObject::Create("parent");
    parent.SetActive(false);
    parent.Add<Plain>();
    SceneObject& child = SceneObject::Create("child", &parent);
    child.Add<Early>();
    SceneObject& off = SceneObject::Create("off", &parent);
    off.SetActive(false);
    off.Add<Early>();
    EXPECT_EQ(Told(), "") << "nothing is created under an inactive parent";

    parent.SetActive(true);
    // On waking, each component is created and enabled before the next one is created. In a frame
    // it is the other way round: one hook goes through all components before the next hook begins.
    EXPECT_EQ(Told(), "child.created child.enabled parent.created parent.enabled ");
    engine.Frame(0.1);
    EXPECT_EQ(Told(), "child.first parent.first child.frame parent.frame child.after parent.after ");

    // One that joins later still has its place in the order.
    off.SetActive(true);
    // Clears the lines for creating and enabling, as only the place within the frame matters here.
    Told();
    engine.Frame(0.1);
    // "off" lines up behind "child", which has the same type, but ahead of the Plain that was
    // there before it. Only the newcomer gets a "first".
    EXPECT_EQ(Told(), "off.first child.frame off.frame parent.frame child.after off.after parent.after ");
}

TEST_F(WorldTest, WhatIsDestroyedStaysAChildUntilTheFramesEndAndThenReadsAsNone) {
    SceneObject& parent = SceneObject::Create("parent");
    SceneObject& child = SceneObject::Create("child", &parent);
    Ref<Plain> reference = &SceneObject::Create("grandchild", &child).Add<Plain>();
    child.Destroy();
    // Destroying twice, or destroying the parent of what is already destroyed, must do no harm.
    child.Destroy();
    parent.Destroy();
    EXPECT_TRUE(reference);
    EXPECT_EQ(parent.Find("child"), &child);
    // Destroyed objects stop being shown at once, though they can still be found until the frame
    // ends.
    EXPECT_FALSE(reference->Object().Shown());
    engine.Frame(0.1);
    EXPECT_FALSE(reference);
    EXPECT_EQ(engine.world.Find("parent"), nullptr);
}

TEST_F(WorldTest, AComponentCanGoAlone) {
    SceneObject& object = SceneObject::Create("a");
    object.Add<Plain>().Destroy();
    Early& stays = object.Add<Early>();
    engine.Frame(0.1);
    EXPECT_EQ(object.Get<Plain>(), nullptr);
    EXPECT_EQ(object.Get<Early>(), &stays);
}

TEST_F(WorldTest, AMovedObjectStaysWhereItIsInTheWorld) {
    SceneObject& parent = SceneObject::Create("parent");
    parent.SetLocalPosition({1, 2, 3});
    parent.SetLocalRotation(glm::angleAxis(glm::radians(90.f), Vector3(0, 1, 0)));
    parent.SetLocalScale({2, 2, 2});
    SceneObject& object = SceneObject::Create("object");
    object.SetLocalPosition({5, 5, 5});
    object.SetParent(&parent);
    // The parent is moved, turned and scaled, so the local values must have been recalculated to
    // keep the place. The tolerance allows for rounding.
    EXPECT_LT(glm::distance(object.Position(), Vector3(5, 5, 5)), 1e-4f);
    // The parent moves by 1 along x, and so does the object: neither the parent's rotation nor its
    // scale alters that step.
    parent.SetLocalPosition({2, 2, 3});
    EXPECT_LT(glm::distance(object.Position(), Vector3(6, 5, 5)), 1e-4f) << "and moves with its new parent";
    // With false the local values stay and the world place may jump. The scale of 0.5 is what made
    // up for the parent's scale of 2.
    object.SetParent(nullptr, false);
    EXPECT_LT(glm::distance(object.LocalScale(), Vector3(0.5f)), 1e-4f);
    // An object can't go below its own child, as the tree would become a ring.
    EXPECT_THROW(parent.SetParent(&SceneObject::Create("below", &parent)), std::logic_error);
}

TEST_F(WorldTest, AFailingHookIsLoggedAndTheOthersGoOn) {
    struct Failing : Component {
        void OnFrame() override { throw std::runtime_error("ouch"); }
    };
    SceneObject::Create("bad").Add<Failing>();
    SceneObject::Create("good").Add<Plain>();
    std::string logged;
    auto before = Log::Redirect([&](Log::Level, std::string_view text) { logged += text; });
    engine.Frame(0.1);
    Log::Redirect(before);
    EXPECT_EQ(logged, "Failing.OnFrame of 'bad' failed: ouch");
    EXPECT_NE(Told().find("good.frame"), std::string::npos);
}

TEST_F(WorldTest, WhatCannotBeCreatedGetsNoOtherCalls) {
    struct HalfMade : Plain {
        // Replaces the note of creation by a failure; all other hooks are still Plain's and would
        // show in the diary if they were called.
        void OnCreated() override { throw std::runtime_error("crack"); }
    };
    auto before = Log::Redirect([](Log::Level, std::string_view) {});
    SceneObject& object = SceneObject::Create("a");
    object.Add<HalfMade>();
    engine.Frame(0.1);
    object.Destroy();
    engine.Frame(0.1);
    EXPECT_EQ(Told(), "");
    // Within AllOrNothing the failure reaches the caller instead of only the log.
    EXPECT_THROW(engine.world.AllOrNothing([] { SceneObject::Create("b").Add<HalfMade>(); }), std::runtime_error);
    Log::Redirect(before);
}

TEST_F(WorldTest, EventsCallThoseWhoListenedWhenTheyBegan) {
    struct Listener : Component {
        void Hear(int what) { diary += Object().name + std::to_string(what) + " "; }
    };
    Event<int> event;
    auto& a = SceneObject::Create("a").Add<Listener>();
    auto& b = SceneObject::Create("b").Add<Listener>();
    // Removing a listener that was never added does nothing.
    event.Remove(&a, &Listener::Hear);
    event.Add(&a, &Listener::Hear);
    event.Add(&b, &Listener::Hear);
    event(1);
    event.Remove(&a, &Listener::Hear);
    event.Add(&a, &Listener::Hear);
    event(2);
    EXPECT_EQ(Told(), "a1 b1 b2 a2 ") << "removing and adding again moves it to the end";

    // Declared ahead of the call because the listener needs its own id, which Add returns only
    // afterwards; it is captured by reference for that reason.
    ListenerId once = 0;
    once = event.Add([&](int) {
        event.Remove(once);
        event.Add(&b, &Listener::Hear);
    });
    event(3);
    // The listeners were b, a and the lambda. The b that the lambda adds isn't called in this
    // round, or a second "b3" would follow.
    EXPECT_EQ(Told(), "b3 a3 ");
    b.Object().Destroy();
    engine.Frame(0.1);
    event(4);
    EXPECT_EQ(Told(), "a4 ") << "a listener that is gone drops out by itself";
}

}  // namespace engine
