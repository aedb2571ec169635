/*
 * Turns the events of fingers into clicks, and shows the button's state through its animator.
 * `hasExited` says that a press is over: leaving, clicking and switching off set it, and
 * OnPointerDown clears it. While it is set, clicks are ignored and drags go to the parents, so
 * that a list around the button can scroll. Whether it looks interactable or pulses is kept apart
 * from the animator and written there again in OnEnabled.
 */
#include "game/ui/widgets/RuredButton.h"

#include "engine/Engine.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/interface/ScrollView.h"
#include "game/app/util/TooEarly.h"
#include "game/ui/widgets/PlaySound.h"
#include "game/ui/widgets/RefusedButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredButton)

void RuredButton::OnCreated() {
    animator = Object().Get<Animator>();
    visuallyInteractable = interactable;
}

void RuredButton::OnEnabled() {
    SetInteractableAnimation(visuallyInteractable);
    SetPulsingAnimation(Pulsing());
}

void RuredButton::OnDisabled() {
    timedPulse.Stop();
    // The stopped task no longer gets to its last step, so the pulse is ended here.
    temporaryPulse = false;
    // A list that scrolls under this drag would wait for its end. It knows its fingers by name.
    if (dragging && hasExited)
        for (const Touch& touch : Engine::Current().input.Touches())
            PassUp(&PointerHandler::OnEndDrag, {.finger = touch.finger});
    // A press that was under way is over: a click counts again only after a new OnPointerDown.
    hasExited = true;
    dragging = false;
}

void RuredButton::OnFrame() {
    constexpr float degreesPerSecond = -50;
    if (!canRotateHightlight || !highlight) return;
    SceneObject& ring = highlight->Object();
    // A whole turn takes 360 / 50 = 7.2 seconds of real time.
    ring.SetLocalRotation(ring.LocalRotation() * FromEuler({0, 0, degreesPerSecond * Time::RealDelta()}));
}

// --- How it looks

void RuredButton::SetInteractable(bool value) {
    SetInteractableSilently(value);
    SetInteractableAnimation(value);
}

// Changes only the look. Clicks go by `interactable`.
void RuredButton::SetInteractableAnimation(bool value) {
    visuallyInteractable = value;
    if (animator) animator->SetBool("Disabled", !value);
}

void RuredButton::SetPulsing(bool value) {
    pulsing = value;
    // Switching the pulse off also ends a temporary one; switching it on leaves that one as it is.
    if (!value) temporaryPulse = false;
    SetPulsingAnimation(value || temporaryPulse);
}

void RuredButton::SetTemporaryPulse(bool value) {
    temporaryPulse = value;
    SetPulsingAnimation(Pulsing());
}

void RuredButton::SetPulsingAnimation(bool value) {
    if (animator) animator->SetBool("Pulsing", value);
}

void RuredButton::TimedPulse(float time) {
    // The end of an older pulse would cut the new one short: with 5 seconds asked for at 0 and
    // again at 3, it now lasts until 8, not 5.
    timedPulse.Stop();
    if (Object().ActiveInHierarchy()) timedPulse = StartTask(PulseFor(time));
}

Task RuredButton::PulseFor(float time) {
    SetTemporaryPulse(true);
    co_await RealSeconds(time);
    SetTemporaryPulse(false);
}

// --- A click

void RuredButton::OnClick() {
    onClickHandler();
    for (const Call& call : click) call();
    // Comes after the handlers, so that a panel they open or close is heard first. PlaySound then
    // drops the plain click if it follows within 0.05 seconds.
    PlayClick();
}

void RuredButton::PlayClick() {
    PlaySound(overridePressSound.empty() ? "Sounds/ButtonClick" : overridePressSound);
    if (animator) animator->SetTrigger("Clicked");
}

// --- Fingers

void RuredButton::PassUp(Hook hook, const Pointer& pointer) {
    SendUp(Object().Parent(), hook, pointer);
}

bool RuredButton::OnPointerDown(const Pointer&) {
    if (interactable && animator) animator->SetBool("Pressed", true);
    hasExited = false;
    return true;
}

bool RuredButton::OnPointerUp(const Pointer&) {
    if (!hasExited && animator) animator->SetBool("Pressed", false);
    return true;
}

void RuredButton::OnPointerExit(const Pointer& pointer) {
    if (hasExited) return;
    // The parents haven't heard of this drag yet, since OnBeginDrag kept it here. They get the
    // press and the start now, before the moves that follow.
    if (dragging) {
        PassUp(&PointerHandler::OnPointerDown, pointer);
        PassUp(&PointerHandler::OnBeginDrag, pointer);
    }
    if (animator) animator->SetBool("Pressed", false);
    hasExited = true;
}

// What a click opens or closes is seen only after its frame. Another finger still touches what was there before.
static bool IsFirstToClick(int64_t finger) {
    struct Click {
        uint64_t frame = 0;
        int64_t finger = 0;
    };
    static PerRun<Click> last;
    // If finger 1 clicks in frame 100, finger 2 is turned away in frame 100 and may click in frame
    // 101.
    if (last->frame == Time::Frame()) return last->finger == finger;
    *last = {Time::Frame(), finger};
    return true;
}

// Shakes its head: it has felt the finger, but now is not the time.
static void Refuse(SceneObject& button) {
    // A button that is already moving isn't shaken again, so quick taps don't pile up.
    if (!Tweens::Running(button)) PunchRotation(button, {0, 0, 4}, 0.4f).InRealTime();
    (*onTouchedTooEarly)();
    (*onButtonRefused)(button);
}

bool RuredButton::OnPointerClick(const Pointer& pointer) {
    if (hasExited) return true;
    // Set before the checks below, so that a press is used up even if its click is dropped or
    // refused.
    hasExited = true;
    LastTap& lastTap = LastTap::Current();
    const bool countsOnce = undoesItself || lastTap.HasPaid();
    // On the button of the last tap, a repeat is dropped only if `countsOnce` holds; other buttons
    // may be tapped in quick succession. If the last tap was on something else, the place of this
    // one decides.
    const bool isSecond =
        lastTap.WasOn(&Object()) ? countsOnce && lastTap.IsRepeated() : lastTap.IsRepeatedAt(pointer.position);
    if (isSecond) return true;
    // Returns before the tap is noted, so a refused tap doesn't make the next one a repeat.
    if (!interactable) return Refuse(Object()), true;
    if (!IsFirstToClick(pointer.finger)) return true;
    lastTap.Note(pointer.position, &Object());
    Clicked(pointer);
    return true;
}

bool RuredButton::OnBeginDrag(const Pointer& pointer) {
    // While the press is still the button's own, the drag is only remembered. OnPointerExit passes
    // its start on later if the finger leaves.
    if (hasExited) PassUp(&PointerHandler::OnBeginDrag, pointer);
    dragging = true;
    return true;
}

bool RuredButton::MeansTheList(const Pointer& pointer) const {
    constexpr float fingersBreadth = 44;  // in units of the canvas
    const auto* list = Object().GetInParents<ScrollView>();
    // At 43 units the press still belongs to the button, at 44 to the list. Without a list around
    // it, distance doesn't matter.
    return list && list->MovedAlong(pointer) >= fingersBreadth;
}

bool RuredButton::OnDrag(const Pointer& pointer) {
    // Treated like leaving the button: the parents get the start of the drag, and `hasExited` is
    // then set, so the next line passes on this same move.
    if (!hasExited && MeansTheList(pointer)) OnPointerExit(pointer);
    if (hasExited) PassUp(&PointerHandler::OnDrag, pointer);
    return true;
}

bool RuredButton::OnEndDrag(const Pointer& pointer) {
    if (hasExited) PassUp(&PointerHandler::OnEndDrag, pointer);
    dragging = false;
    return true;
}

}  // namespace game
