/*
 * Drives animators through whole engine frames, with controllers written as JSON into a temporary
 * folder, and compares what is seen of the objects and what was called with what clips and states
 * ask for. Make writes a controller and builds the objects for it, Frames lets time pass, and Bulb
 * and NoteHook add lines to a shared list of notes, so that the order of calls can be checked.
 * What a call does to its animator is set through whatHappens before the frames run. The fixture
 * switches the content folder for a test and puts the former one back afterwards.
 */
#include "engine/animation/Animator.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/Engine.h"
#include "engine/animation/Joints.h"
#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "tests/TestContent.h"

namespace engine {

namespace {

std::vector<std::string> notes;
// Keeps its last value from test to test. Whoever lets Happen run, or a hook with a matching
// "happens", must set it first, as calling an empty std::function throws std::bad_function_call.
std::function<void(Animator&)> whatHappens;

// Content can name the described members, fields in tracks such as "Bulb.light" and methods in
// calls such as "Ring". The field changes is not among them; it only counts the calls of
// OnAnimated.
struct Bulb : Component {
    float light = 1;
    Color shade{0, 0, 0, 1};
    std::string shape = "round";
    int changes = 0;
    void OnAnimated() override { ++changes; }
    void Ring() { notes.push_back("ring"); }
    void Chime() { notes.push_back("chime"); }
    // Needs an animator on the bulb's own object. Make gives one to the upper object and none to
    // Lamp, so "Lamp:Happen" would not do.
    void Happen() { whatHappens(*Object().Get<Animator>()); }
    BOOST_DESCRIBE_CLASS(Bulb, (), (light, shade, shape, Ring, Chime, Happen), (), ())
};
REGISTER_COMPONENT(Bulb)

// Notes all that it hears, and when.
struct NoteHook : StateHook {
    // Writes for example "enter C 1!": the event, the state, how many notes this hook has made,
    // and its name. The count shows whether a hook is shared. The note is made before whatHappens,
    // so it stands even if that throws.
    void Note(Animator& animator, const char* what) {
        notes.push_back(std::string(what) + " " + animator.State() + " " + std::to_string(++count) + name);
        if (happens == what) whatHappens(animator);
    }
    void OnEnter(Animator& animator) override { Note(animator, "enter"); }
    void OnUpdate(Animator& animator) override {
        if (updates) Note(animator, "update");
    }
    void OnLeave(Animator& animator) override { Note(animator, "leave"); }

    std::string name, happens;
    bool updates = false;
    int count = 0;
    BOOST_DESCRIBE_CLASS(NoteHook, (), (name, happens, updates), (), ())
};
REGISTER_STATE_HOOK(NoteHook)

using Notes = std::vector<std::string>;

}  // namespace

class AnimatorTest : public testing::Test {
protected:
    AnimatorTest() {
        notes.clear();
        std::filesystem::create_directory(folder.Path() / "animations");
        Templates::SetContentFolder(folder.Path());
    }
    ~AnimatorTest() override { Templates::SetContentFolder(before); }

    void Write(const std::string& name, const std::string& text) {
        std::ofstream(folder.Path() / "animations" / (name + ".json")) << text;
    }
    // An object with a lamp below it, and an animator that plays this.
    Animator& Make(const std::string& controller) {
        // A fresh name for each call, so that several controllers can live side by side in one
        // test and none is taken for one read earlier under the same name.
        static int number = 0;
        const std::string name = "Test" + std::to_string(++number);
        Write(name, controller);
        SceneObject& object = SceneObject::Create("object");
        object.Add<Bulb>();
        SceneObject::Create("Lamp", &object).Add<Bulb>();
        Animator& animator = object.Add<Animator>();
        animator.SetController(name);
        return animator;
    }
    // An eighth of a second is exact in binary, and so are its sums. That is why times and places
    // below can be compared with EXPECT_EQ.
    void Frames(int count, double seconds = 0.125) {
        for (int i = 0; i < count; ++i) engine.Frame(seconds);
    }

    // Members are built in this order and before the constructor's body, so this holds the former
    // folder by the time the new one is set. The engine goes first at the end, while the temporary
    // folder still exists.
    const std::string before = Templates::ContentFolder();
    TemporaryFolder folder;
    Engine engine;
};

// A shift adds to the object's own position, and a scale multiplies its own scale. A "next"
// without "when" is taken when the clip is over, so Opening lasts 0.5 s; Closing has no "next" and
// holds its last values. What stands under "anytime" is looked at in whatever state the animator
// is.
constexpr const char* door = R"({
    "parameters": { "Close": "trigger" },
    "clips": {
        "Open": { "tracks": {
            ".": { "scale": [[0, 0.5], [0.5, 1]], "shift": [[0, [0, -8, 0]], [0.5, [0, 0, 0]]] },
            "Lamp": { "Bulb.light": [[0, 0], [0.5, 4]], "Bulb.shape": [[0, "flat"], [0.25, "long"]],
                      "active": [[0, true]] } } },
        "Close": { "tracks": { ".": { "scale": [[0, 1], [0.25, 0]], "turn": [[0, 0], [0.25, 90]] },
                               "Lamp": { "active": [[0.125, false]] } } }
    },
    "states": { "Opening": { "clip": "Open", "next": [{ "to": "Idle" }] }, "Idle": {}, "Closing": { "clip": "Close" } },
    "anytime": [{ "to": "Closing", "when": ["Close"] }]
})";

TEST_F(AnimatorTest, PlaysClipsAndPutsBackWhatTheyChanged) {
    Animator& animator = Make(door);
    SceneObject& object = animator.Object();
    Bulb& bulb = *object.Find("Lamp")->Get<Bulb>();
    object.SetLocalPosition({100, 100, 0});
    object.SetLocalScale({2, 2, 2});
    // Shows the clip at time 0, before any frame has passed: the place is 100 - 8 = 92 and the
    // scale 2 * 0.5 = 1.
    animator.Update();
    EXPECT_EQ(object.LocalPosition(), Vector3(100, 92, 0));
    EXPECT_EQ(object.LocalScale().x, 1);
    EXPECT_EQ(bulb.shape, "flat");
    // At 0.25 s the numbers are half way, with a shift of -4 and a scale of 2 * 0.75 = 1.5,
    // whereas a text holds until its next key. StateTime counts in lengths of the clip, so 0.25 s
    // of 0.5 s is 0.5.
    Frames(2);
    EXPECT_EQ(object.LocalPosition(), Vector3(100, 96, 0));
    EXPECT_EQ(object.LocalScale().x, 1.5f);
    EXPECT_EQ(bulb.light, 2);
    EXPECT_EQ(bulb.shape, "long");
    EXPECT_EQ(animator.StateTime(), 0.5f);
    Frames(2);
    EXPECT_EQ(animator.State(), "Idle");
    EXPECT_EQ(object.LocalPosition(), Vector3(100, 100, 0));
    EXPECT_EQ(bulb.light, 1);
    EXPECT_EQ(bulb.shape, "round");

    // Idle has no clip, so the animator may neither write the scale back nor report a change. The
    // 4 becomes the object's own scale, on which Closing builds.
    const int changes = bulb.changes;
    object.SetLocalScale({4, 4, 4});
    Frames(3);
    EXPECT_EQ(object.LocalScale().x, 4) << "what no clip changes belongs to others";
    EXPECT_EQ(bulb.changes, changes);

    // The first frame uses the trigger and enters Closing at time 0; the second adds 0.125 s of
    // the clip's 0.25 s. Half way, the scale is 4 * 0.5 = 2 and the turn 45, and the key at 0.125
    // has just switched Lamp off.
    animator.SetTrigger("Close");
    Frames(2);
    EXPECT_EQ(animator.StateTime(), 0.5f) << "the trigger counts from the frame in which it was set";
    EXPECT_EQ(object.LocalScale().x, 2);
    EXPECT_NEAR(ToEuler(object.LocalRotation()).z, 45, 0.01f);
    EXPECT_FALSE(bulb.Object().ActiveSelf());
    Frames(5);
    EXPECT_EQ(object.LocalScale().x, 0);

    // No frame runs before the checks: switching off puts everything back at once, including
    // Lamp's own active flag.
    object.SetActive(false);
    EXPECT_EQ(object.LocalScale().x, 4) << "switched off, it is as it was";
    EXPECT_TRUE(bulb.Object().ActiveSelf());
    // Triggers outlast being switched off, but the state does not. Here the waiting trigger leads
    // from the first state to Closing within one frame; the second time none is left, so Opening
    // is seen.
    animator.SetTrigger("Close");
    object.SetActive(true);
    Frames(1);
    EXPECT_EQ(animator.State(), "Closing") << "what it was told meanwhile counts";
    object.SetActive(false);
    object.SetActive(true);
    Frames(1);
    EXPECT_EQ(animator.State(), "Opening") << "it begins anew";

    // Unlike switching the object off, this keeps both pose and time. One frame before and one
    // after make 0.25 s of 0.5 s; the five in between add nothing.
    animator.SetEnabled(false);
    const Vector3 position = object.LocalPosition();
    Frames(5);
    EXPECT_EQ(object.LocalPosition(), position) << "disabled alone, it stands still";
    animator.SetEnabled(true);
    Frames(1);
    EXPECT_EQ(animator.StateTime(), 0.5f);
}

TEST_F(AnimatorTest, AStateMayKeepWhatItsClipSaysNothingOf) {
    std::string keeping = door;
    // 15 and 9 are the lengths of the texts searched for, so change them together with the texts.
    // If door no longer contained one of them, find would give npos and replace would throw
    // std::out_of_range.
    keeping.replace(keeping.find(R"("clip": "Close")"), 15, R"("keeps": true, "clip": "Close")");
    keeping.replace(keeping.find(R"(["Close"])"), 9, R"(["Close"], "fade": 0.25)");
    Animator& animator = Make(keeping);
    const Bulb& bulb = *animator.Object().Find("Lamp")->Get<Bulb>();
    Frames(3);
    // After 0.375 s the light is 4 * 0.75 = 3, while the lamp's own is 1. Closing has no track for
    // it, so without "keeps" it would go back to 1 in the course of the fade.
    const float seen = bulb.light;
    EXPECT_NE(seen, 1);
    for (int i = 0; i < 10; ++i) {
        if (i % 5 == 0) animator.SetTrigger("Close");  // the second time, it begins anew
        Frames(1);
        EXPECT_EQ(bulb.light, seen) << i;
    }
    EXPECT_EQ(animator.Object().LocalScale().x, 0) << "its clip plays as ever";
    animator.Object().SetActive(false);
    EXPECT_EQ(bulb.light, 1) << "switched off, it is as it was";
}

TEST_F(AnimatorTest, EndsExactlyOnItsClock) {
    struct Case {
        const char* name;
        float timeScale, speed;
        bool realTime;
        int frames;  // until the end of half a second; 0: never
    };
    // The clip takes 0.5 s on its clock, which is four frames, or two at double speed. At a time
    // scale of 0 only a controller with "realTime" gets to its end.
    for (const Case& c : {Case{"game time", 1, 1, false, 4}, Case{"game time stands still", 0, 1, false, 0},
                          Case{"real time", 0, 1, true, 4}, Case{"twice as fast", 0, 2, true, 2}}) {
        Time::SetScale(c.timeScale);
        Animator& animator = Make(std::string(R"({ "realTime": )") + (c.realTime ? "true" : "false") + R"(,
            "clips": { "Wait": { "seconds": 0.5 } },
            "states": { "Waiting": { "clip": "Wait", "next": [{ "to": "Done" }] }, "Done": {} } })");
        animator.SetSpeed(c.speed);
        // Ten frames are more than any case needs that ends at all, so reaching ten stands for
        // never.
        int frames = 0;
        while (frames < 10 && animator.State() != "Done") Frames(1), ++frames;
        EXPECT_EQ(frames, c.frames ? c.frames : 10) << c.name;
    }
}

// Ring gives no "seconds" and lasts until its last call, at 0.5. B has no clip and is over as soon
// as it is entered. In C, speed 2 brings the call at 0.5 after only 0.25 s.
constexpr const char* machine = R"({
    "realTime": true,
    "clips": {
        "Ring": { "calls": [[0, "Ring"], [0.25, "Chime"], [0.5, "Lamp:Ring"]] },
        "Loop": { "seconds": 1, "loops": true, "calls": [[0.5, "Chime"]] }
    },
    "states": {
        "A": { "clip": "Ring", "hooks": { "NoteHook": {} }, "next": [{ "to": "B" }] },
        "B": { "next": [{ "to": "C" }], "hooks": { "NoteHook": {} } },
        "C": { "clip": "Loop", "speed": 2, "hooks": { "NoteHook": { "name": "!", "updates": true } } }
    }
})";

TEST_F(AnimatorTest, PassesThroughAllEventsInOrderWhateverTheFrames) {
    // What 0.5 s must give. The call at the very end of the clip still comes before the state is
    // left. Each state has a hook of its own, so each count starts at 1, and C, entered at time 0,
    // has not come to its Chime yet.
    const Notes all{"enter A 1", "ring",      "chime",      "ring",       "leave A 2",
                    "enter B 1", "leave B 2", "enter C 1!", "update C 2!"};
    Make(machine);
    Frames(4);
    EXPECT_EQ(notes, all);
    notes.clear();
    Frames(1, 3600);
    EXPECT_LE(notes.size(), 4u) << "a clip that loops does not catch up on an hour";

    // Destroying takes effect at the end of a frame, so one more frame runs before the notes are
    // cleared. Otherwise the old animator's updates would mix with the notes of the new one.
    engine.world.Find("object")->Destroy();
    Frames(1);
    notes.clear();
    Animator& late = Make(machine);
    Frames(1, 0.5);
    EXPECT_EQ(notes, all) << "all in one frame";
    // At speed 2, 100.25 s are 200.5 lengths of the clip of 1 s. StateTime does not start again at
    // 0 with each round of a loop.
    Frames(1, 100.25);
    EXPECT_FLOAT_EQ(late.StateTime(), 200.5f);
}

TEST_F(AnimatorTest, AnswersWithinTheFrameBetweenTasksAndAfterFrameHooks) {
    struct Watcher : Component {
        Task Wait() {
            co_await NextFrame();
            notes.push_back("task");
        }
        void OnFrame() override { notes.push_back("frame"); }
        void OnAfterFrame() override { notes.push_back("after frame"); }
    };
    // With updates noted, one frame shows the whole order: OnFrame, tasks, animators,
    // OnAfterFrame. So a parameter set in OnFrame or in a task can be answered in the same frame,
    // and OnAfterFrame sees the result.
    Make(R"({ "states": { "A": { "hooks": { "NoteHook": { "updates": true } } } } })");
    Watcher& watcher = SceneObject::Create("watcher").Add<Watcher>();
    watcher.StartTask(watcher.Wait());
    Frames(1);
    EXPECT_EQ(notes, (Notes{"frame", "task", "enter A 1", "update A 2", "after frame"}));
}

TEST_F(AnimatorTest, TriggersStayUntilUsedAndOnlyTheyStartAStateAgain) {
    // The value given to a parameter decides its type: "trigger", a bool, a whole number or one
    // with a fraction. All conditions of a "when" must hold together. "Off" names both a parameter
    // and a state.
    Animator& animator = Make(R"({
        "parameters": { "Hit": "trigger", "Go": "trigger", "Off": false, "Count": 2, "Speed": 0.5 },
        "clips": { "Long": { "seconds": 1 } },
        "states": {
            "Idle": { "next": [{ "to": "Gone", "when": ["Go", "Count >= 3", "Speed < 1", "!Off"] }] },
            "Hurt": { "clip": "Long", "next": [{ "to": "Idle" }] },
            "Gone": {}, "Off": { "clip": "Long", "next": [{ "to": "Idle", "when": ["!Off"] }] } },
        "anytime": [{ "to": "Hurt", "when": ["Hit"] }, { "to": "Off", "when": ["Off"] }]
    })");
    Frames(1);
    // A trigger is set or not set and does not count. Of the three frames the first enters Hurt at
    // 0 and the others add 0.25 s; a second use would have started it again and left 0.125.
    animator.SetTrigger("Hit");
    animator.SetTrigger("Hit");
    EXPECT_TRUE(animator.Parameter("Hit"));
    Frames(3);
    EXPECT_EQ(animator.State(), "Hurt");
    EXPECT_FALSE(animator.Parameter("Hit"));
    EXPECT_EQ(animator.StateTime(), 0.25f) << "set twice, used once";
    // A trigger under "anytime" may lead into the state that is already playing, which then starts
    // over.
    animator.SetTrigger("Hit");
    Frames(1);
    EXPECT_EQ(animator.StateTime(), 0) << "once more from the start";
    // Hurt needs eight frames to end. Go is then used only by a transition whose conditions all
    // hold, and as Count is still 2, it stays set in Idle.
    animator.SetTrigger("Go");
    Frames(9);
    EXPECT_EQ(animator.State(), "Idle");
    EXPECT_TRUE(animator.Parameter("Go")) << "still waits";
    animator.SetInt("Count", 3);
    Frames(1);
    EXPECT_EQ(animator.State(), "Gone");
    // A trigger taken back before the next frame leads nowhere, so it is Off that is entered, and
    // not Hurt. Off stays true for all three frames; had it started the state each time, StateTime
    // would be 0.
    animator.SetTrigger("Hit");
    animator.ResetTrigger("Hit");
    animator.SetBool("Off", true);
    Frames(3);
    EXPECT_EQ(animator.State(), "Off");
    EXPECT_EQ(animator.StateTime(), 0.25f) << "a bool that stays set does not start it again";

    using Type = AnimatorParameter::Type;
    EXPECT_TRUE(animator.HasParameter("Count", Type::Int));
    EXPECT_FALSE(animator.HasParameter("Count", Type::Float));
    EXPECT_FALSE(animator.HasParameter("Nobody", Type::Int));
    // Redirect returns the listener it replaces, which is put back afterwards. A name that is not
    // known gives one message and no exception.
    Log::Listener listener = Log::Redirect([](Log::Level, std::string_view text) { notes.emplace_back(text); });
    animator.SetTrigger("Nobody");
    Log::Redirect(listener);
    EXPECT_EQ(notes.size(), 1u);
}

TEST_F(AnimatorTest, SurvivesWhateverACallDoesToIt) {
    // Happen and the first Ring share a time, so the order of the list decides between them. The
    // hook calls whatHappens as well, when Doing is left. A frame of 1 s goes past the whole clip.
    const std::string text = R"({
        "realTime": true,
        "clips": { "Do": { "calls": [[0.25, "Happen"], [0.25, "Ring"], [0.5, "Ring"]] } },
        "states": { "Doing": { "clip": "Do", "hooks": { "NoteHook": { "happens": "leave" } },
                               "next": [{ "to": "Done" }] },
                    "Done": { "hooks": { "NoteHook": {} } } } })";
    Write("Other", R"({ "states": { "Other": { "hooks": { "NoteHook": {} } } } })");

    // Within a clip, all that would follow is left out.
    whatHappens = [](Animator& animator) { animator.SetController("Other"); };
    // A new controller ends the old one on the spot: neither the Ring at the same time nor the
    // leave hook follows.
    Animator& swapped = Make(text);
    Frames(2, 1);
    EXPECT_EQ(notes, (Notes{"enter Doing 1", "enter Other 1"}));
    EXPECT_EQ(swapped.State(), "Other");

    notes.clear();
    // Switching off within a call drops the rest too, again without the leave hook, and the second
    // frame catches nothing up.
    whatHappens = [](Animator& animator) { animator.Object().SetActive(false); };
    Make(text);
    Frames(2, 1);
    EXPECT_EQ(notes, Notes{"enter Doing 1"});

    // While a state is left
    notes.clear();
    // Happen comes half way through the clip, where StateTime is not 1, so only the leave hook
    // disables the animator. The change of state that has begun is still completed, down to
    // entering Done.
    whatHappens = [](Animator& animator) {
        if (animator.StateTime() == 1) animator.SetEnabled(false);
    };
    Animator& disabled = Make(text);
    Frames(3, 1);
    EXPECT_EQ(notes, (Notes{"enter Doing 1", "ring", "ring", "leave Doing 2", "enter Done 1"}));
    EXPECT_EQ(disabled.State(), "Done");

    // A call that fails harms nobody else.
    notes.clear();
    // Each call is caught by itself: the error takes the place of Happen in the order, and the
    // calls after it, the leaving and the entering all go on.
    whatHappens = [](Animator&) { throw std::runtime_error("no"); };
    Log::Listener listener = Log::Redirect([](Log::Level, std::string_view) { notes.push_back("error"); });
    Make(text);
    Frames(1, 1);
    Log::Redirect(listener);
    EXPECT_EQ(notes, (Notes{"enter Doing 1", "error", "ring", "ring", "leave Doing 2", "error", "enter Done 1"}));

    // What is destroyed goes on until the frame ends; a part that is gone is missed by nobody.
    notes.clear();
    // The Ring at the same time as Happen is still heard, but the one at 0.5 would come in a later
    // frame and is not.
    whatHappens = [](Animator& animator) { animator.Object().Destroy(); };
    Make(text);
    Animator& crippled = Make(door);
    Frames(1, 0.25);
    // Lamp goes while the clip is playing its tracks. That is no error and the state still ends in
    // time, unlike a part that is missing from the start, as in ErrorsLeadToTheFault.
    crippled.Object().Find("Lamp")->Destroy();
    Frames(4, 0.25);
    EXPECT_EQ(notes, (Notes{"enter Doing 1", "ring"}));
    EXPECT_EQ(crippled.State(), "Idle");
}

TEST_F(AnimatorTest, StatesThatLeadInACircleDoNotHoldTheGameUp) {
    // Both states are over as soon as they are entered, so a frame has to stop following them at
    // some point, or Frames would never return. One change in each frame would end in B after
    // three; A shows that several are made.
    Animator& animator =
        Make(R"({ "states": { "A": { "next": [{ "to": "B" }] }, "B": { "next": [{ "to": "A" }] } } })");
    Frames(3);
    EXPECT_EQ(animator.State(), "A");
}

TEST_F(AnimatorTest, FadesFromOneClipToTheNext) {
    Animator& animator = Make(R"({
        "parameters": { "Next": "trigger" },
        "clips": {
            "Rise": { "tracks": { ".": { "shift": [[0, [0, 0, 0]], [1, [0, 8, 0]]], "turn": [[0, 350]] } } },
            "Stay": { "seconds": 9, "tracks": { ".": { "shift": [[0, [8, 0, 0]]], "turn": [[0, 10]] },
                                                "Lamp": { "Bulb.light": [[0, 5]] } } }
        },
        "states": { "Rising": { "clip": "Rise", "next": [{ "to": "Staying", "when": ["Next"], "fade": 0.5 }] },
                    "Staying": { "clip": "Stay", "next": [{ "to": "Free", "when": ["Next"], "fade": 0.5 }] },
                    "Free": {} } })");
    SceneObject& object = animator.Object();
    Bulb& bulb = *object.Find("Lamp")->Get<Bulb>();
    Frames(1);
    // The trigger is used at 0.25 s, when Rise has come to y = 2 and the new clip has no weight
    // yet. After 0.25 s of the 0.5 s fade Rise is at y = 4, and half of (0, 4) and (8, 0) is (4,
    // 2). The light has no track in Rise, so it goes from its own 1 towards 5 and is 3.
    animator.SetTrigger("Next");
    Frames(1);
    EXPECT_EQ(object.LocalPosition(), Vector3(0, 2, 0)) << "at first all is seen of the old clip";
    Frames(2);
    EXPECT_EQ(object.LocalPosition(), Vector3(4, 2, 0)) << "half of each, and the old one goes on";
    EXPECT_NEAR(ToEuler(object.LocalRotation()).z, 0, 0.01f) << "the short way round";
    EXPECT_EQ(bulb.light, 3);
    animator.SetTrigger("Next");
    Frames(1);
    // The second fade starts from this pose and not from the two clips below it, which would have
    // moved on. Free has no clip, so the way leads to the object's own values: half of it is (2,
    // 1, 0), with the light at 2 between 3 and 1.
    const Vector3 seen = object.LocalPosition();
    EXPECT_EQ(seen, Vector3(4, 2, 0)) << "a change in the middle starts from what is seen";
    Frames(2);
    EXPECT_EQ(object.LocalPosition(), seen / 2.f);
    EXPECT_EQ(bulb.light, 2);
    Frames(2);
    EXPECT_EQ(object.LocalPosition(), Vector3(0, 0, 0));
    EXPECT_EQ(bulb.light, 1);
}

TEST_F(AnimatorTest, MovesJointsThatAreNoObjects) {
    // The path "Lamp/Head" leads to the object Lamp and then to a joint that this component finds
    // by name; no child object is needed. An unknown name gives null.
    struct Cat : Component, Joints {
        Pose joints{{"Head", {}}, {"Tail", {}}, {"Eye", {}}};
        int posed = 0;
        JointPose* FindJoint(const std::string& name) override {
            auto found = joints.find(name);
            return found == joints.end() ? nullptr : &found->second;
        }
        void OnAnimated() override { ++posed; }
    };
    std::filesystem::create_directory(folder.Path() / "looks");
    // What a pose leaves out is at rest. From "stand" to "sit", Tail therefore turns from 50 to 0
    // and shifts from 0 to 2, although each pose names only one of the two.
    std::ofstream(folder.Path() / "looks/poses.json") << R"({ "poses": {
            "stand": { "Tail": { "turn": [50, 0, 0] } },
            "sit": { "Tail": { "shift": [0, 2, 0] }, "Eye": { "quick": true, "scale": [1, 0, 1] } } } })";
    Animator& animator = Make(R"({
        "clips": { "Nod": { "loops": true, "ease": "InOutSine", "tracks": {
            "Lamp/Head": { "turn": [[0, [0, 0, 0]], [0.5, [40, 0, 0]], [1, [0, 0, 0]]], "scale": [[0, 2]] },
            "Lamp": { "pose": [[0, "stand"], [0.5, "sit"]] } } } },
        "states": { "Nodding": { "clip": "Nod" } } })");
    // Added only after the controller was set, so joints must not be looked up before the first
    // frame.
    Cat& cat = animator.Object().Find("Lamp")->Add<Cat>();
    // The first frame is a quarter of the way to "sit" and the third is three quarters. A "quick"
    // joint shows no part of its change at the first and all of it at the third, where others are
    // still on their way.
    Frames(1);
    EXPECT_EQ(cat.joints["Eye"].scale.y, 1) << "eyes don't close as slowly as the body sinks";
    Frames(1);
    // InOutSine is at exactly half in the middle of the way, so at 0.25 s the head has 20 of 40.
    EXPECT_NEAR(cat.joints["Head"].turn.x, 20, 0.001f);
    EXPECT_EQ(cat.joints["Head"].scale, Vector3(2, 2, 2));
    EXPECT_NEAR(cat.joints["Tail"].turn.x, 25, 0.001f);
    EXPECT_NEAR(cat.joints["Tail"].shift.y, 1, 0.001f);
    EXPECT_GT(cat.posed, 0);
    Frames(1);
    EXPECT_EQ(cat.joints["Eye"].scale.y, 0);
    animator.Object().SetActive(false);
    EXPECT_EQ(cat.joints["Head"].scale, Vector3(1, 1, 1));
}

TEST_F(AnimatorTest, EachAnimatorHasItsOwnHooksAndClipsComeFromOtherFiles) {
    Write("Library", R"({ "clips": { "Short": { "seconds": 0.25 } } })");
    Write("Loop",
          R"({ "states": { "Loop": { "clip": "Library/Short", "hooks": { "NoteHook": {} },
                                   "next": [{ "to": "Loop" }] } } })");
    // Both use the same controller. If they shared its hook as well, the counts would run on to 6
    // instead of reaching 3 for each.
    for (const char* name : {"a", "b"}) SceneObject::Create(name).Add<Animator>().SetController("Loop");
    Frames(2);
    EXPECT_EQ(notes,
              (Notes{"enter Loop 1", "enter Loop 1", "leave Loop 2", "enter Loop 3", "leave Loop 2", "enter Loop 3"}));
}

// A controller lasts for several runs, as long as no file that it came from changes.
TEST(AnimatorController, ALaterRunSeesWhatHasChangedInAnotherFile) {
    const TestContent content;
    const auto write = [&](const std::string& name, const std::string& text) {
        std::ofstream(content.Path() / "animations" / (name + ".json")) << text;
    };
    write("Loop", R"({ "states": { "Loop": { "clip": "Library/Short" } } })");
    // The same text twice and then another one. Loop.json stays as it is throughout, so the third
    // run gets 2 only if a change in Library is noticed for the controllers that use it.
    for (const float seconds : {1.f, 1.f, 2.f}) {
        write("Library", R"({ "clips": { "Short": { "seconds": )" + std::to_string(seconds) + " } } }");
        const Engine run;
        EXPECT_EQ(AnimatorController::Get("Loop").states[0].clip->seconds, seconds);
    }
}

TEST_F(AnimatorTest, ThoseWhoWaitSideBySideDoNotNodTogether) {
    Write("Wait", R"({ "clips": { "Wait": { "loops": true, "seconds": 4 } },
                       "states": { "Waiting": { "clip": "Wait", "anyStart": true } } })");
    std::vector<float> times;
    // All four start in the same frame, so only "anyStart" can make their times differ.
    for (int i = 0; i < 4; ++i) SceneObject::Create("waits").Add<Animator>().SetController("Wait");
    Frames(1);
    for (const SceneObject* object : engine.world.SceneRoot().Children())
        if (const Animator* animator = object->Get<Animator>()) times.push_back(animator->StateTime());
    // Which of them starts where does not matter, only that neighbours are more than a tenth of
    // the clip apart, which is 0.4 s. All are still in their first round, below 1.
    std::sort(times.begin(), times.end());
    ASSERT_EQ(times.size(), 4u);
    for (size_t i = 1; i < times.size(); ++i) EXPECT_GT(times[i] - times[i - 1], 0.1f);
    EXPECT_LT(times.back(), 1);
}

TEST_F(AnimatorTest, ContentIsSound) {
    // Leaves the temporary folder for the content that was set before the test, and reads each
    // file there with the constructor itself. The list must not be empty, or the test would pass
    // without having read anything.
    Templates::SetContentFolder(before);
    const std::vector<std::string> files = Templates::In("animations");
    for (const std::string& path : files) EXPECT_NO_THROW(AnimatorController(path, Templates::File(path)));
    EXPECT_FALSE(files.empty());
}

TEST_F(AnimatorTest, ErrorsLeadToTheFault) {
    // Errors come in two ways: faults in the text are thrown as ContentError, while a part that
    // the object lacks is only logged once the animator runs. "no error" remains if neither
    // happens.
    auto errorOf = [&](const std::string& text) {
        std::string error = "no error";
        Log::Listener listener = Log::Redirect([&](Log::Level, std::string_view text) { error = text; });
        try {
            Make(text);
            Frames(1);
        } catch (const ContentError& problem) {
            error = problem.what();
            // Cuts off the file name, which has a running number in it, and the six characters of
            // ".json:", so that the text begins with the line of the fault.
            error = error.substr(error.find(".json:") + 6);
        }
        Log::Redirect(listener);
        return error;
    };
    // The number in front is the line within the JSON, hence 2 where a line break comes before the
    // fault. In "tracks/..size" the first dot is the path "." of the track and the second one
    // separates the field.
    const std::pair<std::string, std::string> cases[] = {
        {R"({ "state": {} })", "1: state: there is no such field"},
        {"{ \"states\": { \"A\": {\n \"clip\": \"Walk\" } } }", "2: states/A.clip: there is no clip \"Walk\""},
        {"{ \"states\": { \"A\": {\n \"anyStart\": true } } }", "2: states/A.anyStart: there is no clip to start in"},
        {R"({ "states": { "A": { "next": [{ "to": "B" }] } } })", "1: states/A.next[0]: there is no state \"B\""},
        {R"({ "states": { "A": { "hooks": { "Crook": {} } } } })", "1: states/A.hooks: there is no hook \"Crook\""},
        {R"({ "states": { "A": {} }, "anytime": [{ "to": "A", "when": ["Close"] }] })",
         "1: anytime[0].when: there is no parameter \"Close\""},
        {R"({ "parameters": { "Count": 0 }, "states": { "A": {} }, "anytime": [{ "to": "A", "when": ["Count"] }] })",
         "1: anytime[0].when: a number is compared, as in \"Count = 3\", and nothing else is"},
        {R"({ "parameters": { "Count": 0 }, "states": { "A": {} },
              "anytime": [{ "to": "A", "when": ["Count = x"] }] })",
         "2: anytime[0].when: expected a condition such as \"Count >= 3\", found \"Count = x\""},
        {R"({ "clips": { "A": { "tracks": { ".": { "size": [[0, 1]] } } } } })",
         "1: clips/A.tracks/..size: nothing has \"size\" to be animated"},
        {R"({ "clips": { "A": { "tracks": { ".": { "Bulb.shape": [[0, 1]] } } } } })",
         "1: clips/A.tracks/..Bulb.shape[0][1]: expected a text, found 1"},
        {R"({ "clips": { "A": { "calls": [[1, "Ring"], [0.5, "Ring"]] } } })",
         "1: clips/A.calls[1]: it comes earlier than the one before it"},
        {R"({ "clips": { "A": { "tracks": { "Nose": { "scale": [[0, 1]] } } } }, "states": { "A": { "clip": "A" } } })",
         "The animator of 'object' stops: 'object' has no \"Nose\" whose \"scale\" can be animated"},
    };
    for (const auto& [text, error] : cases) EXPECT_EQ(errorOf(text), error) << text;
}

}  // namespace engine
