#include "game/house/dialogue/StoryMomentReminder.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(StoryMomentReminder)

static PerRun<Ref<StoryMomentReminder>> lastReminder;

const StoryMomentReminder* StoryMomentReminder::Seen() {
    const StoryMomentReminder* last = lastReminder->Get();
    return last && last->IsWanted() && last->Object().ActiveInHierarchy() ? last : nullptr;
}

void StoryMomentReminder::SetReminderText(const std::string& text, bool showNow) {
    swapping.Stop();
    if (text.empty()) return Clear();
    // Its own object may be off meanwhile.
    if (showing && text != currentText) {
        nextText = text;
        swapping = CoroutineHelper::Instance().StartTask(SwapToNextText());
        return;
    }
    Write(text);
    if (showNow) Show();
}

void StoryMomentReminder::Clear() {
    Play(currentText.empty() ? "IdleOff" : "Exit");
    currentText.clear();
    SetShowing(false);
    onTextCleared();
}

void StoryMomentReminder::Write(const std::string& text) {
    reminderText->SetText(text);
    currentText = text;
    SetTick(false);
}

Task StoryMomentReminder::SwapToNextText() {
    Go();
    co_await GameSeconds(0.3f);
    Write(nextText);
    Show();
}

void StoryMomentReminder::SetTick(bool ticked) {
    tick->SetActive(ticked);
}

void StoryMomentReminder::Show() {
    swapping.Stop();
    Play("Enter");
    SetShowing(true);
}

void StoryMomentReminder::Repeat() {
    if (showing && !IsTicked()) Play("Enter");
}

void StoryMomentReminder::Hide() {
    // New words on their way would bring it back. They wait until it is shown again.
    if (swapping.Running()) Write(nextText);
    swapping.Stop();
    Go();
}

void StoryMomentReminder::Go() {
    Play("Exit");
    SetShowing(false);
}

// Something else needed its room for a while, and its animation begins anew. What is done needn't come back.
void StoryMomentReminder::OnEnabled() {
    *lastReminder = this;
    if (!showing) return;
    tick->ActiveSelf() ? SetShowing(false) : Play("Enter");
}

void StoryMomentReminder::SetShowing(bool to) {
    CVLog::Log(to ? "StoryMomentReminder::Showing = True" : "StoryMomentReminder::Showing = False", "cyan");
    showing = to;
}

void StoryMomentReminder::Play(const char* trigger) {
    for (const char* other : {"Exit", "Enter", "IdleOff"}) animator->ResetTrigger(other);
    animator->SetTrigger(trigger);
}

}  // namespace game
