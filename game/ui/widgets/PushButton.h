#pragma once
// A button that does its work only after its release was seen, and takes no other click meanwhile.

#include "engine/animation/Animator.h"
#include "engine/content/References.h"
#include "engine/core/Event.h"
#include "engine/interface/PointerHandler.h"

namespace game {

class PushButton : public engine::Component, public engine::PointerHandler {
public:
    using Pointer = engine::Pointer;

    // What code wants to happen. What content wants follows.
    engine::Event<> onClickActions;

    bool Interactable() const { return interactable; }
    void SetInteractable(bool value);

    // Clicks. With `fakeClick` also when no finger has pressed it.
    void OnPointerClick(const Pointer& pointer, bool fakeClick);

    void OnCreated() override;
    void OnEnabled() override { locked = false; }

    bool OnPointerDown(const Pointer& pointer) override;
    void OnPointerExit(const Pointer& pointer) override;
    bool OnPointerClick(const Pointer& pointer) override;
    bool OnBeginDrag(const Pointer& pointer) override;
    bool OnDrag(const Pointer& pointer) override;
    bool OnEndDrag(const Pointer& pointer) override;

protected:
    // What follows a click: waits for the animation and does the work.
    virtual engine::Task OnPressedRoutine();

    bool debugText = false;  // logs all that happens to it
    bool interactable = true;
    bool disableOnClick = false;                   // one click is enough, until it is switched off and on again
    engine::Ref<engine::Animator> buttonAnimator;  // that of its own object if content names none
    bool waitForAnimation = false;
    std::string clickSoundName;  // its bank and group, "Sounds/Purr"
    std::vector<engine::Call> click;

private:
    void Release();
    void LogEvent(const std::string& what) const;
    // Hands an event on to the first that takes it, from its parent upwards. Whether one did.
    bool PassUp(Hook hook, const Pointer& pointer);

    bool pressed = false, locked = false;

    BOOST_DESCRIBE_CLASS(PushButton, (), (),
                         (debugText, interactable, disableOnClick, buttonAnimator, waitForAnimation, clickSoundName,
                          click),
                         (pressed, locked))
};

}  // namespace game
