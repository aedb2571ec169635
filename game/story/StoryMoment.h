#pragma once
// A step of the story: it waits for something that the player does, says or shows something, and ends. Each kind of
// step is a class in game/story/moments; StoryMomentCompleteOnTrigger is the smallest. The steps themselves are
// content, in the files of content/story, each with the settings in which it differs from the defaults:
//
//     {"$type": "StoryMomentCompleteOnTrigger", "momentId": "FTUEnterHome", "momentTrigger": "ZoomedToRoom",
//      "terms": ["Story/EnterHome"],
//      "OnStateInitialise": {"lockPan": true}, "OnStateComplete": {"unlockAllGestures": true}}
//
// To write a new kind:
//
// 1. Derive it from StoryMoment, or from StoryMomentDialogue if it only speaks. Give it a `typeName`, describe its own
//    fields with BOOST_DESCRIBE_CLASS, and join: `static const bool known = StoryMoment::Join<StoryMomentThing>();`
// 2. Its life: PrepareMoment when the step becomes the current one, TriggerMoment each time its `momentTrigger` comes,
//    TriggerComplete at its end. Overrides of the first and the last call the base. Both run once for each time that
//    the house is loaded, however often they are asked for, so nobody has to remember whether they have run.
//    PrepareMoment may find a player who has done it all before the game was killed: then it calls Complete().
// 3. The step ends when it calls Complete(), from anywhere, also within PrepareMoment. A panel gets it as its answer:
//    `panel->Show(WhenDone())`. The introduction goes on by itself. In a group that introduces a feature, each step
//    waits for a trigger of its own: the one before it gives that at its end, with TriggerNext, unless a feature does.
// 4. Locks: most are settings of content, see SetOnStateInitialise.cpp and SetOnStateComplete.cpp. For others there are
//    the methods of MomentLocks. Locks last while the game runs, so each step names all that it needs.
// 5. Cues of features (StoryCue.h) arrive as triggers of the same name. A step that waits for more than one listens to
//    the event itself, with `this` as the owner.
// 6. It speaks through Say() alone. What takes time is a task: StartTask(...), which ends with the house.
// 7. A test plays a few steps of its own: see StoryFixture.h.

#include "engine/core/Task.h"
#include "engine/data/Subclasses.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/house/dialogue/DialogueCharacters.h"
#include "game/house/dialogue/DialogueComponent.h"
#include "game/story/MomentLocks.h"
#include "game/story/MomentQuests.h"
#include "game/story/MomentTriggers.h"
#include "game/story/StateSettings.h"
#include "game/story/hands/MomentHands.h"

namespace game {

class StoryMoment : public engine::Referable, public MomentLocks, public MomentHands, public MomentQuests {
public:
    static constexpr auto required = {"momentId"};
    using Pages = std::vector<DialogueComponent>;

    // --- What content says

    const std::string& MomentId() const { return momentId; }  // no other step of any group has it
    // What the player's values call it once it is done. Who comes again has another name each time.
    virtual std::string KeptAs() const { return momentId; }
    MomentTriggers MomentTrigger() const { return momentTrigger; }
    AnytimeMomentTriggers AnytimeTrigger() const { return anyTimeTrigger; }
    // The next step follows at once, and not half a second later.
    bool SkipWaitBeforeNextState() const { return skipWaitBeforeNextState; }
    // The player does as he likes meanwhile, and other moments may come.
    bool IsFreePlay() const { return isFreePlay; }
    // What it locks when it is prepared, and frees when it is done.
    SetOnStateInitialise OnStateInitialise;
    SetOnStateComplete OnStateComplete;

    // --- Its life, as the group leads it

    // Whose step it is. None: it stands alone.
    std::optional<StoryChannel> Channel() const { return channel; }
    void SetChannel(std::optional<StoryChannel> to) { channel = to; }

    // Whether the house has what it needs. Until then it is asked again at each trigger.
    virtual bool CanBegin() const { return true; }
    // Takes effect once, until the step is complete.
    void Prepare(bool firstMomentAfterRestart);
    // From its preparation to its end. What comes late, such as the end of somebody's words, counts no more.
    bool GoesOn() const { return prepared; }
    // It is shown over the house, whose buttons make way for it.
    virtual bool IsUIMoment() const = 0;
    virtual void TriggerMoment() {}
    // Whether the player still has to use the material that content sets aside for this step.
    virtual bool NeedsMaterial() const { return true; }
    // Whether it only takes time now: a cat is on its way home, a room gets ready, or the player furnishes as he likes.
    // Who touches this and that meanwhile isn't shut in.
    virtual bool TakesTime() const { return false; }
    // Ends it. Nothing happens for a step that isn't prepared, or has ended.
    void Complete();

    // --- The bubble below the quests says what the story waits for

    virtual std::string ProcessedReminderText() const { return GetReminderText(0); }
    // Translated; empty without such a term.
    std::string GetReminderText(size_t index) const;
    std::string DefaultReminderText() const { return GetReminderText(0); }
    static std::string TapQuestButtonReminderText();
    static std::string DoneReminderText();
    static void SetReminderText(const std::string& text);
    static void SetReminderTick(bool ticked);
    // Says something new, unless there is nothing to say.
    static void RemindOf(const std::string& text);

    // Content can name this kind of step from now on. Returns true, for a static value.
    template <class Moment>
    static bool Join() {
        engine::Subclasses<StoryMoment>::Add<Moment>();
        return true;
    }

protected:
    // It becomes the current step. `firstMomentAfterRestart` says that the game has just started, so that the camera,
    // cats and panels are no longer where the step before has left them.
    virtual void PrepareMoment(bool firstMomentAfterRestart);
    virtual void SetReminder();
    virtual void SetTick() { SetReminderTick(true); }
    // Its end: the next one is on its way before the locks of this one open.
    virtual void TriggerComplete();
    static void TriggerNext(MomentTriggers next);

    // --- For what it does

    engine::Action<> WhenDone() { return {this, &StoryMoment::Complete}; }

    // Lets somebody speak, and goes on when the player has read it. What is on the screen or waits there already isn't
    // said twice, and nothing goes on for it; what was said last, and closed, has been read: then the step goes on at
    // once.
    static void Say(DialogueCharacters who, const Pages& pages, engine::Action<> whenRead, bool modal = false);
    static void Say(const CatRecord& cat, const Pages& pages, engine::Action<> whenRead, bool modal = false);

    // Shows a room from afar. Whoever furnishes, meets a cat, chooses a room for it or sees it move in does that first.
    engine::Task LookAtRoom(std::string id) const;

    // Runs as long as the house is there.
    static engine::TaskHandle StartTask(engine::Task task);
    // Points at something after a while. It ends with the step.
    engine::TaskHandle tapRoutine;
    void KillUITap() { tapRoutine.Stop(); }

    void ReleaseLockDown() const { OnStateComplete.Apply(*this); }

    std::string momentId;
    MomentTriggers momentTrigger = MomentTriggers::Instant;
    AnytimeMomentTriggers anyTimeTrigger = AnytimeMomentTriggers::NONE;
    bool skipWaitBeforeNextState = false;
    std::vector<std::string> terms;
    bool isFreePlay = false;

    BOOST_DESCRIBE_CLASS(StoryMoment, (), (OnStateInitialise, OnStateComplete),
                         (momentId, momentTrigger, anyTimeTrigger, skipWaitBeforeNextState, terms, isFreePlay), ())

private:
    std::optional<StoryChannel> channel = StoryChannel::Main;
    bool prepared = false;
};

}  // namespace game
