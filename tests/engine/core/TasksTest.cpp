/*
 * Checks when coroutine tasks go on, what stops them, and where their failures end up. Tasks start
 * on a host component and write into the diary, in which "|" opens each frame, so "a:starts | | a
 * |" says that "a" came in the second of three frames. What stands before the first bar was
 * written before any frame, within StartTask itself.
 */
#include "engine/core/Task.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace engine {

// A world of one host, and a diary in which tasks note what they did in which frame.
class TasksTest : public testing::Test {
protected:
    struct Host : Component {};
    using Diary = std::vector<std::string>;

    // Plays frames of a tenth of a second; each puts its number into the diary.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            diary.push_back("|");
            engine.Frame(0.1);
        }
    }
    // Takes the diary and leaves it empty, so each call tells only what was added since the last
    // one.
    std::string Told() {
        std::string all;
        for (const std::string& entry : std::exchange(diary, {})) all += all.empty() ? entry : " " + entry;
        return all;
    }

    // The name is taken by value because the task outlives the call that made it; a coroutine
    // keeps its parameters, and a reference could dangle after the first wait.
    Task Note(Wait (*wait)(), std::string name) {
        diary.push_back(name + ":starts");
        co_await wait();
        diary.push_back(name);
    }
    Task NoteFrames(std::string name, int count) {
        for (int i = 0; i < count; ++i) {
            co_await NextFrame();
            diary.push_back(name);
        }
    }

    Engine engine;
    // Must stay below engine: members are initialised in this order, and the object needs a world
    // to be created in.
    Host& host = SceneObject::Create("host").Add<Host>();
    Diary diary;
};

TEST_F(TasksTest, EachWaitEndsInItsPartOfTheFrame) {
    struct Case {
        const char* what;
        Wait (*wait)();
        const char* inGameTime;
        const char* whilePaused;
    };
    // No game time still waits for the next frame, even while paused, but no real time goes on at
    // once, before the first bar. With frames of 0.1 s, a wait of 0.15 s ends in the second, as
    // 0.1 is too little and 0.2 is enough. While paused, a wait for game time doesn't end.
    const Case cases[] = {
        {"next frame", [] { return NextFrame(); }, "a:starts | a | |", "a:starts | a | |"},
        {"end of frame", [] { return EndOfFrame(); }, "a:starts | a | |", "a:starts | a | |"},
        {"no game time", [] { return GameSeconds(0); }, "a:starts | a | |", "a:starts | a | |"},
        {"game time", [] { return GameSeconds(0.15f); }, "a:starts | | a |", "a:starts | | |"},
        {"no real time", [] { return RealSeconds(0); }, "a:starts a | | |", "a:starts a | | |"},
        {"real time", [] { return RealSeconds(0.15f); }, "a:starts | | a |", "a:starts | | a |"},
        {"a condition", [] { return Until([] { return Time::Frame() % 3 == 2; }); }, "a:starts | | a |",
         "a:starts | | a |"},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.what);
        for (float scale : {1.f, 0.f}) {
            Time::SetScale(scale);
            TaskHandle task = host.StartTask(Note(test.wait, "a"));
            // Each round plays exactly three frames, so the condition on the frame number modulo 3
            // comes true at the same place in every round.
            Frames(3);
            EXPECT_EQ(Told(), scale > 0 ? test.inGameTime : test.whilePaused);
            // The paused wait for game time is still pending here and could otherwise write into
            // the diary of a later round.
            task.Stop();
        }
    }
}

TEST_F(TasksTest, AWaitForTheFramesEndThatBeginsThereEndsWithTheNextFrame) {
    struct Twice {
        // A static function with parameters, since a coroutine keeps those but not the captures of
        // a lambda that is gone.
        static Task Run(Diary& diary) {
            co_await EndOfFrame();
            diary.push_back("first");
            co_await EndOfFrame();
            diary.push_back("second");
        }
    };
    host.StartTask(Twice::Run(diary));
    Frames(3);
    EXPECT_EQ(Told(), "| first | second |");
}

TEST_F(TasksTest, StoppingAllFromInsideEndsTheOthersAtOnceAndItselfAtItsNextWait) {
    struct Stopper {
        static Task Run(Host& host, Diary& diary) {
            co_await NextFrame();
            // Tasks run in the order they were started: "before" has had its turn in this frame,
            // and "after" is stopped ahead of its own. The running task can't be cut off in
            // mid-step, so it still writes its line and ends at the wait that follows.
            host.StopAllTasks();
            diary.push_back("still here");
            co_await NextFrame();
            diary.push_back("never");
        }
    };
    host.StartTask(NoteFrames("before", 5));
    host.StartTask(Stopper::Run(host, diary));
    host.StartTask(NoteFrames("after", 5));
    Frames(3);
    EXPECT_EQ(Told(), "| before still here | |");
}

TEST_F(TasksTest, SwitchingTheObjectOffEndsTasksForGoodDisablingTheComponentDoesNot) {
    host.StartTask(NoteFrames("a", 9));
    host.SetEnabled(false);
    Frames(1);
    EXPECT_EQ(Told(), "| a");
    // This ends "a" after one of its nine frames, and switching the object on again below doesn't
    // bring it back.
    host.Object().SetActive(false);

    std::string logged;
    // Redirect returns the receiver it replaces, which has to be put back once the lines under
    // test have run.
    auto before = Log::Redirect([&](Log::Level, std::string_view text) { logged += text; });
    EXPECT_FALSE(host.StartTask(NoteFrames("b", 9)).Running());
    Log::Redirect(before);
    EXPECT_NE(logged.find("'host'"), std::string::npos) << "the log names the inactive host";

    host.Object().SetActive(true);
    Frames(2);
    EXPECT_EQ(Told(), "| |");
}

TEST_F(TasksTest, AWaiterGoesOnWhenTheOtherEndsAndEndsWhenItIsStopped) {
    struct Waiter {
        static Task Run(TaskHandle other, Diary& diary) {
            co_await other;
            diary.push_back("went on");
        }
    };
    TaskHandle child = host.StartTask(NoteFrames("child", 2));
    TaskHandle waiter = host.StartTask(Waiter::Run(child, diary));
    Frames(3);
    // The waiter goes on in the very frame in which the child ends, not one later.
    EXPECT_EQ(Told(), "| child | child went on |");
    host.StartTask(Waiter::Run(child, diary));
    EXPECT_EQ(Told(), "went on") << "waiting for one that has ended goes on at once";

    child = host.StartTask(NoteFrames("child", 2));
    waiter = host.StartTask(Waiter::Run(child, diary));
    // Stopping the child stops its waiter at once, with no frame between; "went on" would be
    // wrong, as the child never finished.
    child.Stop();
    EXPECT_FALSE(waiter.Running());
    Frames(2);
    EXPECT_EQ(Told(), "| |");
}

TEST_F(TasksTest, PartsRunWithinTheirTaskAndFailuresReachItOrTheLog) {
    struct Parts {
        // The text is held by value in the part's own frame, as it is needed only after the wait.
        static Task Fail(std::string why) {
            co_await NextFrame();
            throw std::runtime_error(why);
        }
        static Task Whole(Diary& diary) {
            try {
                // A part's exception comes out of co_await like that of a plain call, so the task
                // can catch it.
                co_await Fail("a text long enough to live on the heap, in a part");
            } catch (const std::exception& error) {
                diary.push_back("caught");
            }
            co_await Fail("not caught");
        }
    };
    std::string logged;
    auto before = Log::Redirect([&](Log::Level, std::string_view text) { logged += text; });
    TaskHandle task = host.StartTask(Parts::Whole(diary));
    Frames(3);
    Log::Redirect(before);
    // The first part fails in frame one and is caught; the second starts in that same frame and
    // fails in frame two, which ends the task. Only the failure that leaves the task is logged.
    EXPECT_EQ(Told(), "| caught | |");
    EXPECT_EQ(logged, "A task of 'host' failed: not caught");
    EXPECT_FALSE(task.Running());

    // Stopped in the middle of a part, whole and part are freed together.
    task = host.StartTask(Parts::Whole(diary));
    task.Stop();
    Frames(2);
    EXPECT_EQ(Told(), "| |");
}

}  // namespace engine
