/*
 * Leads a step of the story from its preparation to its end, and offers what the kinds of step
 * share: the reminder, speech, a look at a room and tasks. Preparing marks the step as going on,
 * shows its reminder and applies its locks. Completing clears that mark, reports to the manager,
 * frees the locks and lets the group lock for what follows.
 */
#include "game/story/StoryMoment.h"

#include "game/app/attention/Occupation.h"
#include "game/cats/behaviour/CatMomentPanel.h"
#include "game/house/HouseController.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/story/StoryMomentManager.h"

namespace game {

using namespace engine;

// --- Its life

void StoryMoment::Prepare(bool firstMomentAfterRestart) {
    // The mark is set before PrepareMoment because that may call Complete(), which does nothing
    // for an unmarked step.
    if (prepared || !CanBegin()) return;
    prepared = true;
    PrepareMoment(firstMomentAfterRestart);
}

void StoryMoment::PrepareMoment(bool) {
    CVLog::Log(">>> Preparing FTU moment: " + momentId, "yellow");
    SetReminder();
    OnStateInitialise.Apply(*this);
}

// Its panel may close, and then its words end. Ended twice, it would open the locks of the step after it.
void StoryMoment::Complete() {
    // The mark is cleared before anything else, so a call that comes back here during
    // TriggerComplete returns at once.
    if (!std::exchange(prepared, false)) return;
    TriggerComplete();
    const StoryMomentManager* story = StoryMomentManager::Instance();
    const StoryMomentGroup* group = story && channel ? story->CurrentGroup(*channel) : nullptr;
    // This comes after the step has freed its own locks, which would otherwise open those set
    // here.
    if (group) group->LockForNext();
}

void StoryMoment::TriggerComplete() {
    // Ticked before the manager hears of the end, so that the tick belongs to this step's reminder
    // even if the next step follows at once.
    SetTick();
    if (StoryMomentManager* story = StoryMomentManager::Instance())
        channel ? story->CompleteMomentOnCurrentGroup(*this, *channel) : story->CompleteMomentOnAnytimeGroup(*this);
    ReleaseLockDown();
    KillUITap();
}

void StoryMoment::TriggerNext(MomentTriggers next) {
    if (StoryMomentManager* story = StoryMomentManager::Instance())
        story->TriggerMomentOnCurrentGroup(next, StoryChannel::AnyTime);
}

// --- The bubble below the quests

std::string StoryMoment::GetReminderText(size_t index) const {
    return index < terms.size() ? Translation::Get(terms[index]) : "";
}
std::string StoryMoment::TapQuestButtonReminderText() {
    return Translation::Get("StoryMoments/Common/ReminderText/TapQuestButton");
}
std::string StoryMoment::DoneReminderText() {
    return Translation::Get("StoryMoments/Common/ReminderText/TapDoneToConfirm");
}

void StoryMoment::SetReminder() {
    // A step without a text leaves the bubble as it was.
    if (const std::string text = ProcessedReminderText(); !text.empty()) SetReminderText(text);
}
void StoryMoment::SetReminderText(const std::string& text) {
    if (QuestPopupPanel* quests = QuestList()) quests->SetStoryMomentReminder(text);
}
// A new text asks for something still to be done, so the tick of the one before is taken away.
void StoryMoment::RemindOf(const std::string& text) {
    if (text.empty()) return;
    SetReminderText(text);
    SetReminderTick(false);
}
void StoryMoment::SetReminderTick(bool ticked) {
    if (QuestPopupPanel* quests = QuestList()) quests->SetStoryMomentReminderTick(ticked);
}

// --- For what it does

namespace {

// Ends in one of three ways: the words are shown and whenRead follows later, it runs at once, or
// it is dropped because the same pages are already being said.
template <class Speak>
void SayOnce(const StoryMoment::Pages& pages, const Action<>& whenRead, Speak speak) {
    DialoguePanel* panel = DialoguePanel::Instance();
    if (!panel) {
        CVLog::Log("DialoguePanel not found, triggering complete early.", "green");
        return whenRead();
    }
    // Whoever asked first goes on when it was read.
    if (panel->IsSaying(pages)) return;
    panel->DialogueAlreadyLoaded(pages) ? whenRead() : speak(*panel);
}

}  // namespace

void StoryMoment::Say(DialogueCharacters who, const Pages& pages, Action<> whenRead, bool modal) {
    // The lambda refers to the arguments of this call, which is enough because SayOnce uses it
    // before it returns.
    SayOnce(pages, whenRead, [&](DialoguePanel& panel) { panel.ShowDialogue(who, pages, whenRead, modal); });
}
void StoryMoment::Say(const CatRecord& cat, const Pages& pages, Action<> whenRead, bool modal) {
    SayOnce(pages, whenRead, [&](DialoguePanel& panel) { panel.ShowDialogueWithRured(cat, pages, whenRead, modal); });
}

// The id is taken by value since the coroutine goes on after the caller's own text may be gone.
Task StoryMoment::LookAtRoom(std::string id) const {
    // The view also leads from one of the cats' presents to the next.
    co_await Until([] { return !Occupation::Is(Doing::CollectingPresents); });
    co_await CatMomentPanel::UntilViewIsFree();
    // Asked only after the waiting, during which the step may have ended or the house may have
    // gone.
    if (HouseController* house = HouseController::Instance(); house && GoesOn()) house->FocusOnRoom(id, false);
}

TaskHandle StoryMoment::StartTask(Task task) {
    return StoryMomentManager::Instance()->StartTask(std::move(task));
}

}  // namespace game
