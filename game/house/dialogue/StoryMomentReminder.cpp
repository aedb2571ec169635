#include "game/house/dialogue/StoryMomentReminder.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/interface/Group.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/BelowPanels.h"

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
    // Also words that are on their way out go first. Its own object may be off meanwhile.
    if ((showing || (showNow && IsSeen())) && text != currentText) {
        nextText = text;
        nextIsTicked = false;
        swapping = CoroutineHelper::Instance().StartTask(SwapToNextText());
        return;
    }
    Write(text);
    if (showNow) Show();
}

void StoryMomentReminder::Clear() {
    Go();
    currentText.clear();
    onTextCleared();
}

void StoryMomentReminder::Write(const std::string& text, bool ticked) {
    reminderText->SetText(text);
    currentText = text;
    tick->SetActive(ticked);
}

Task StoryMomentReminder::SwapToNextText() {
    Go();
    co_await GameSeconds(0.3f);
    Write(nextText, nextIsTicked);
    Show();
}

// The old words keep theirs until they have gone.
void StoryMomentReminder::SetTick(bool ticked) {
    swapping.Running() ? void(nextIsTicked = ticked) : tick->SetActive(ticked);
}

bool StoryMomentReminder::IsSeen() const {
    return Object().ActiveInHierarchy() && Object().Get<Group>()->Opacity() > 0;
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
    if (swapping.Running()) Write(nextText, nextIsTicked);
    swapping.Stop();
    Go();
}

void StoryMomentReminder::Go() {
    // Switched off meanwhile, it isn't seen going later.
    if (showing) Play(Object().ActiveInHierarchy() ? "Exit" : "IdleOff");
    SetShowing(false);
}

// Nor does it come back from below a screen once it is done.
void StoryMomentReminder::OnFrame() {
    const BelowPanels* place = showing && IsTicked() ? Object().GetInParents<BelowPanels>() : nullptr;
    if (!place || !place->HidesAll()) return;
    Play("IdleOff");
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
