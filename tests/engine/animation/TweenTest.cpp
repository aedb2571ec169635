/*
 * Runs tweens through whole engine frames and checks where their targets are, who was called and
 * when. A Tween is only a handle: the tween itself goes on when nobody keeps it, Tweens reaches it
 * by its target, and a handle may outlast it. Then adds a call or a further tween to the end of a
 * chain. Time runs on through all cases of a test, so those with several cases measure from a
 * start of their own and stop what is left before the next.
 */
#include "engine/animation/Tween.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Fields.h"
#include "engine/interface/Canvas.h"

namespace engine {

class TweenTest : public testing::Test {
protected:
    void Frames(int count, double seconds = 0.125) {
        for (int i = 0; i < count; ++i) engine.Frame(seconds);
    }
    // Notes a name and the time at which it is called.
    Action<> Note(const std::string& name) {
        return [this, name] { notes.push_back(name + " " + std::to_string(std::lround(Time::Real() * 1000))); };
    }
    float X(const SceneObject& object) { return object.LocalPosition().x; }

    std::vector<std::string> notes;
    Engine engine;
    // Has to stay below engine: members are built in order, and the object is created in that
    // engine's world.
    SceneObject& object = SceneObject::Create("object");
};

TEST_F(TweenTest, EasesStartAndEndExactlyAndGoBeyondWhereTheyShould) {
    ForEachEnumValue<Ease>([](std::string_view name, Ease ease) {
        EXPECT_EQ(Eased(ease, 0), 0) << name;
        EXPECT_EQ(Eased(ease, 1), 1) << name;
        if (name.starts_with("InOut")) {
            EXPECT_NEAR(Eased(ease, 0.5f), 0.5f, 0.01f) << name;
        }
        EXPECT_NEAR(Eased(ease, 0.001f), 0, 0.01f) << name << " must not jump";
        EXPECT_NEAR(Eased(ease, 0.999f), 1, 0.01f) << name << " must not jump";
        float furthest = 0;
        for (float part = 0; part < 1; part += 0.01f) furthest = std::max(furthest, Eased(ease, part));
        // This also covers names that begin with InOut and end alike. An ease that swings only at
        // its start dips below 0 and does not pass 1.
        bool beyond = name.ends_with("OutBack") || name.ends_with("OutElastic");
        EXPECT_EQ(furthest > 1, beyond) << name;
    });
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuad, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(Eased(Ease::InCubic, 0.5f), 0.125f);
}

TEST_F(TweenTest, RunsOnItsClockAndEndsInTheFrameInWhichItsTimeIsOver) {
    struct Case {
        const char* name;
        float scale;
        bool realTime;
        std::vector<std::string> notes;
    };
    // At half the time scale, 0.5 s of game time take 1000 ms of real time. After one frame the
    // object has gone 8 * 0.125 / 0.5 = 2, times the scale.
    for (const Case& c : {Case{"game time", 1, false, {"end 500"}}, Case{"slow game time", 0.5, false, {"end 1000"}},
                          Case{"game time stands still", 0, false, {}}, Case{"real time", 0, true, {"end 500"}}}) {
        notes.clear();
        const double start = Time::Real();
        Time::SetScale(c.scale);
        object.SetLocalPosition({0, 0, 0});
        Tween tween = MoveLocalTo(object, {8, 0, 0}, 0.5f).Ease(Ease::Linear);
        if (c.realTime) tween.InRealTime();
        tween.Then([&] { notes.push_back("end " + std::to_string(std::lround((Time::Real() - start) * 1000))); });
        Frames(1);
        EXPECT_FLOAT_EQ(X(object), c.realTime ? 2 : 2 * c.scale) << c.name;
        Frames(9);
        EXPECT_EQ(notes, c.notes) << c.name;
        EXPECT_EQ(tween.Running(), c.notes.empty()) << c.name;
        // At a scale of 0 the tween never ends and would otherwise go on moving the object in the
        // next case.
        tween.Stop();
    }
}

TEST_F(TweenTest, AChainKeepsItsTimesThroughAnyFrames) {
    for (double frame : {0.125, 2.0}) {
        notes.clear();
        const double start = Time::Real();
        object.SetLocalPosition({0, 0, 0});
        // The first part ends at 0.25 s; the second waits until 0.5 and ends at 1, where the third
        // begins. A frame of 2 s passes all of this at once, so each part has to hand the time
        // left over to the next.
        MoveLocalTo(object, {1, 0, 0}, 0.25f)
            .InRealTime()
            .Then([&] { notes.push_back("first"); })
            .Then(MoveLocalTo(object, {5, 0, 0}, 0.5f).InRealTime().After(0.25f).Ease(Ease::Linear))
            .Then([&] { notes.push_back("second"); })
            .Then(MoveLocalTo(object, {9, 0, 0}, 100).InRealTime().Ease(Ease::Linear));
        while (Time::Real() < start + 1) Frames(1, frame);
        EXPECT_EQ(notes, (std::vector<std::string>{"first", "second"}));
        // One frame up to 51 s after the start, which is 50 s into the last 100: half way from 5
        // to 9.
        Frames(1, start + 51 - Time::Real());
        EXPECT_FLOAT_EQ(X(object), 7) << "half of the last way, whatever the frames were";
        Tweens::Stop(object);
    }
}

TEST_F(TweenTest, RepeatsAndGoesBackAndForth) {
    // The object is put back at the end because the next tween starts from where it then is.
    auto positions = [&](Tween tween) {
        std::string seen;
        for (int i = 0; i < 7; ++i) {
            Frames(1);
            seen += std::to_string(std::lround(X(object))) + " ";
        }
        seen += tween.Running() ? "on" : "over";
        tween.Stop();
        object.SetLocalPosition({0, 0, 0});
        return seen;
    };
    auto move = [&] { return MoveLocalTo(object, {4, 0, 0}, 0.5f).Ease(Ease::Linear); };
    EXPECT_EQ(positions(move()), "1 2 3 4 4 4 4 over");
    // In the frame that ends a round, the start of the next is already seen, hence 0 and not 4 at
    // the fourth place.
    EXPECT_EQ(positions(move().Repeat(2)), "1 2 3 0 1 2 3 on");
    EXPECT_EQ(positions(move().Repeat()), "1 2 3 0 1 2 3 on");
    EXPECT_EQ(positions(move().BackAndForth()), "1 2 3 4 3 2 1 on");
    // One time back and forth is the whole way out and home again, 0.5 s here.
    EXPECT_EQ(positions(MoveLocalTo(object, {4, 0, 0}, 0.25f).Ease(Ease::Linear).BackAndForth(1)),
              "2 4 2 0 0 0 0 over");
    Tween pulse = move().BackAndForth();
    Frames(1, 3600.0 * 24);
    EXPECT_LE(X(object), 4);
    pulse.Finish();
    EXPECT_EQ(X(object), 0) << "back and forth ends where it began";
}

TEST_F(TweenTest, CanBeFinishedOrStoppedByNameOrByTarget) {
    SceneObject& other = SceneObject::Create("other");
    MoveLocalTo(object, {4, 0, 0}, 1).Then(Note("moved"));
    ScaleTo(object, 2, 1).Then(Note("grown"));
    // Then returns a handle for the chain as a whole, so finishing second also runs the move and
    // the note before its last part.
    Tween second = MoveLocalTo(other, {1, 0, 0}, 1).Then(Note("there")).Then(MoveLocalTo(other, {2, 0, 0}, 1));
    EXPECT_TRUE(Tweens::Running(object));
    Tweens::Finish(object);
    EXPECT_FALSE(Tweens::Running(object));
    EXPECT_EQ(notes, (std::vector<std::string>{"moved 0", "grown 0"}));
    EXPECT_EQ(X(object), 4);
    EXPECT_EQ(object.LocalScale().y, 2);
    EXPECT_EQ(X(other), 0);
    second.Finish();
    EXPECT_EQ(notes.back(), "there 0") << "with those before it";
    EXPECT_EQ(X(other), 2);

    notes.clear();
    // From 4 to 8 in 1 s, two frames lead to 5. Stopping leaves the object there and makes no
    // calls, unlike Finish, and drops what was to follow, even for another target.
    Tween first = MoveLocalTo(object, {8, 0, 0}, 1).Ease(Ease::Linear).Then(Note("never"));
    first.Then(MoveLocalTo(other, {0, 0, 0}, 1)).Then(Note("never"));
    Frames(2);
    Tweens::Stop(object);
    Frames(20);
    EXPECT_EQ(X(object), 5);
    EXPECT_EQ(X(other), 2) << "what waited for it does not begin";
    EXPECT_TRUE(notes.empty());
    // A handle whose tween is over, or that never had one, must accept these calls.
    first.Finish(), first.Ease(Ease::Linear), Tween().Stop();
}

TEST_F(TweenTest, EndsSilentlyWithItsTargetAndCallsNobodyWhoIsGone) {
    struct Listener : Component {
        int called = 0;
        void Hear() { ++called; }
    };
    SceneObject& listenerObject = SceneObject::Create("listener");
    Listener& listener = listenerObject.Add<Listener>();
    SceneObject& target = SceneObject::Create("target");
    Tween doomed = MoveTo(target, {1, 0, 0}, 0.5f).Then({&listener, &Listener::Hear});
    Tween orphan = MoveTo(object, {1, 0, 0}, 0.5f).Then({&listener, &Listener::Hear});
    Frames(1);
    target.Destroy();
    Frames(2);
    EXPECT_FALSE(doomed.Running());
    // Read before the listener is destroyed, because the reference is invalid after that. The
    // second tween then ends at 0.5 s with nobody left to call, but still takes its object all the
    // way.
    EXPECT_EQ(listener.called, 0);
    listenerObject.Destroy();
    Frames(4);
    EXPECT_FALSE(orphan.Running());
    EXPECT_EQ(X(object), 1);
}

TEST_F(TweenTest, ACallMayStartStopAndFinishOthers) {
    Tween stopped = MoveLocalTo(object, {9, 9, 9}, 5);
    // Changes the set of tweens while it is being worked through: one is stopped, a hundred are
    // added and finished at once, and one more is started. They give 100 notes, and the logged
    // error is the 101st. The tween to 9 must be stopped before Finish, which would otherwise take
    // it to its end.
    ScaleTo(object, 2, 0.25f).Then([&] {
        stopped.Stop();
        for (int i = 0; i < 100; ++i) ScaleTo(object, 3, 0.125f).Then(Note("again"));
        Tweens::Finish(object);
        ScaleTo(object, 4, 0.25f).Then(Note("last"));
        throw std::runtime_error("an error in a call harms nobody else");
    });
    Log::Listener before = Log::Redirect([&](Log::Level, std::string_view text) { notes.emplace_back(text); });
    Frames(2);
    Log::Redirect(before);
    EXPECT_EQ(notes.size(), 101u);
    EXPECT_EQ(notes.front(), "again 250");
    Frames(2);
    EXPECT_EQ(notes.back(), "last 500");
    EXPECT_FALSE(Tweens::Running(object));
}

TEST_F(TweenTest, TurnsTheShortWayOrAllTheWayRound) {
    object.SetLocalRotation(FromEuler({0, 350, 0}));
    RotateTo(object, {0, 10, 0}, 1).Ease(Ease::Linear);
    Frames(4);
    EXPECT_NEAR(ToEuler(object.LocalRotation()).y, 0, 0.01f);
    Frames(4);
    // A full turn ends in the rotation it began with, so it needs an angle to go by and not a
    // target. 42 frames are five rounds and a quarter: 10 + 90 = 100.
    RotateBy(object, {0, 360, 0}, 1).Ease(Ease::Linear).Repeat();
    Frames(8 * 5 + 2);
    EXPECT_NEAR(ToEuler(object.LocalRotation()).y, 100, 0.01f);
}

TEST_F(TweenTest, WobblesReturnToTheirPlace) {
    object.SetLocalPosition({5, 5, 0});
    float furthest = 0, largest = 0;
    ShakePosition(object, {10, 10, 0}, 0.5f, 10, 90, true).InRealTime();
    PunchScale(object, {1, 1, 1}, 0.5f).InRealTime();
    // 60 frames of 0.01 s outlast the 0.5 s, so the last checks see both wobbles at rest.
    for (int i = 0; i < 60; ++i) {
        Frames(1, 0.01);
        const Vector3 place = object.LocalPosition();
        EXPECT_EQ(place, glm::round(place));
        furthest = std::max(furthest, glm::distance(place, Vector3(5, 5, 0)));
        largest = std::max(largest, object.LocalScale().x);
    }
    EXPECT_GT(furthest, 5);
    // 10 for the shake and up to about 0.71 for rounding two coordinates to whole numbers.
    EXPECT_LE(furthest, 11);
    EXPECT_GT(largest, 1.7f);
    EXPECT_EQ(object.LocalPosition(), Vector3(5, 5, 0));
    EXPECT_EQ(object.LocalScale(), Vector3(1, 1, 1));
}

TEST_F(TweenTest, ChangesAnyValueOfAnyTarget) {
    struct Lamp : Component {
        Color color{0, 0, 0, 1};
        int count = 0;
        const Color& Tint() const { return color; }
        void SetTint(const Color& to) { color = to; }
    };
    Lamp& lamp = object.Add<Lamp>();
    TweenTo(lamp, &Lamp::Tint, &Lamp::SetTint, Color{1, 1, 1, 1}, 1).Ease(Ease::Linear);
    TweenTo(lamp, &Lamp::count, 1000, 1).Ease(Ease::Linear);
    // Works on the same color as the first tween, which by itself would keep alpha at 1. The 0.5
    // below therefore needs the fade to write after it.
    FadeTo(lamp, 0, 1).Ease(Ease::Linear);
    Frames(4);
    EXPECT_EQ(lamp.color, (Color{0.5f, 0.5f, 0.5f, 0.5f}));
    EXPECT_EQ(lamp.count, 500);
    EXPECT_TRUE(Tweens::Running(lamp));
    EXPECT_FALSE(Tweens::Running(object)) << "the object's own place is another target";
}

TEST_F(TweenTest, MovesWidgetsFromWhereTheirLayoutPutsThem) {
    SceneObject& canvas = SceneObject::Create("canvas");
    canvas.Add<Canvas>();
    SceneObject& part = SceneObject::Create("part", &canvas);
    Group& group = part.Add<Group>();
    Box& box = group.OwnBox();
    // The layout needs a frame to give the widget its place, from which the move is then measured.
    Frames(1);
    const Vector3 place = part.LocalPosition();
    MoveTo(box, {40, -20}, 0.25f).Ease(Ease::Linear);
    FadeTo(group, 0, 0.25f).Ease(Ease::Linear);
    Frames(1);
    EXPECT_EQ(part.LocalPosition(), place + Vector3(20, -10, 0));
    EXPECT_EQ(group.Opacity(), 0.5f);
}

TEST_F(TweenTest, ATaskWaitsForItsEnd) {
    struct Host : Component {
        // The coroutine keeps only references, so both arguments must live as long as the task
        // does.
        static Task Run(SceneObject& object, std::vector<float>& seen) {
            co_await MoveLocalTo(object, {4, 0, 0}, 0.5f).InRealTime();
            seen.push_back(object.LocalPosition().x);
            co_await MoveLocalTo(object, {0, 0, 0}, 0.5f).Then(ScaleTo(object, 2, 0.5f));
            seen.push_back(object.LocalScale().x);
        }
    };
    std::vector<float> seen;
    TaskHandle task = object.Add<Host>().StartTask(Host::Run(object, seen));
    // The tween ends in the fourth frame, but the task goes on only in the fifth.
    Frames(4);
    EXPECT_TRUE(seen.empty());
    Frames(1);
    EXPECT_EQ(seen, std::vector<float>{4});
    Frames(4);
    EXPECT_TRUE(task.Running());
    // Stops the chain before its end. The task must wake up all the same, or it would wait for
    // ever.
    Tweens::Stop(object);
    Frames(1);
    EXPECT_FALSE(task.Running()) << "it goes on when the tween was stopped";
}

}  // namespace engine
