/*
 * Turns a press and its click into one run of OnPressedRoutine and shows both through animator
 * triggers. OnPointerDown sets `pressed`, which a click needs unless it is faked, and `locked`
 * refuses presses and clicks until the work is done. Drags go to the parents, and one that is
 * taken there ends the press.
 */
#include "game/ui/widgets/PushButton.h"

#include "engine/content/ComponentTypes.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/widgets/PlaySound.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(PushButton)

void PushButton::OnCreated() {
    if (!buttonAnimator) buttonAnimator = Object().Get<Animator>();
}

void PushButton::SetInteractable(bool value) {
    interactable = value;
    if (!value && pressed && buttonAnimator) buttonAnimator->SetTrigger("ClickButton");
}

void PushButton::LogEvent(const std::string& what) const {
    if (debugText) CVLog::Log(what);
}

bool PushButton::OnPointerDown(const Pointer&) {
    // A second finger is refused here too, since the first has set `pressed`.
    if (!interactable || locked || pressed) {
        LogEvent("OnPointerDown " + Object().name + " is disabled");
        return true;
    }
    LogEvent("OnPointerDown " + Object().name);
    pressed = true;
    if (!buttonAnimator) return true;
    // Triggers left from an earlier click are cleared first, so that they don't follow the new
    // press.
    buttonAnimator->ResetTrigger("ClickButton");
    buttonAnimator->ResetTrigger("Release");
    buttonAnimator->SetTrigger("Pressed");
    return true;
}

void PushButton::OnPointerExit(const Pointer&) {
    LogEvent("OnPointerExit " + Object().name);
    if (pressed) Release();
}

void PushButton::Release() {
    pressed = false;
    if (!buttonAnimator) return;
    buttonAnimator->ResetTrigger("Pressed");
    buttonAnimator->SetTrigger("Release");
}

bool PushButton::OnPointerClick(const Pointer& pointer) {
    OnPointerClick(pointer, false);
    return true;
}

void PushButton::OnPointerClick(const Pointer&, bool fakeClick) {
    LogEvent("OnPointerClick " + Object().name);
    // A fake click does without the press, but an uninteractable or locked button refuses it as
    // well.
    if (!interactable || locked || !(pressed || fakeClick)) {
        const auto flag = [](bool value) { return value ? "True" : "False"; };
        return LogEvent("click failed " + Object().name + " :" + flag(interactable) + " : " + flag(locked) + " : " +
                        flag(pressed) + ": " + flag(fakeClick));
    }
    if (buttonAnimator) {
        if (buttonAnimator->State() == "Button Pressed") buttonAnimator->ResetTrigger("Pressed");
        buttonAnimator->SetTrigger("Release");
    }
    PlaySound(clickSoundName);
    // An inactive button still makes its sound, but its work isn't started.
    if (Object().ActiveInHierarchy()) StartTask(OnPressedRoutine());
    pressed = false;
}

Task PushButton::OnPressedRoutine() {
    locked = true;
    // A trigger that reads 0 has been used up. Once both do, the animator has taken up the release
    // and the work may begin.
    if (waitForAnimation && buttonAnimator)
        while (buttonAnimator->Parameter("ClickButton") != 0 || buttonAnimator->Parameter("Release") != 0)
            co_await NextFrame();
    // The lock is still on while these run, so a click that they send to this button is refused,
    // unless they have switched it off and on.
    onClickActions();
    for (const Call& call : click) call();
    // Otherwise the lock stays until OnEnabled takes it off.
    if (!disableOnClick) locked = false;
}

// --- Drags go on to what lies around it

bool PushButton::PassUp(Hook hook, const Pointer& pointer) {
    return SendUp(Object().Parent(), hook, pointer) != nullptr;
}

bool PushButton::OnBeginDrag(const Pointer& pointer) {
    // If no parent takes the drag, the press goes on, and a finger that slipped a little can still
    // click.
    if (PassUp(&PointerHandler::OnBeginDrag, pointer) && pressed) {
        LogEvent("OnBeginDrag " + Object().name + " passed the drag up and was released");
        Release();
    }
    return true;
}

bool PushButton::OnDrag(const Pointer& pointer) {
    PassUp(&PointerHandler::OnDrag, pointer);
    return true;
}

bool PushButton::OnEndDrag(const Pointer& pointer) {
    LogEvent("OnEndDrag " + Object().name + " passed the end of the drag up");
    PassUp(&PointerHandler::OnEndDrag, pointer);
    return true;
}

}  // namespace game
