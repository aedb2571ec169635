#pragma once
// Every control that the player taps. The button widgets of the theme have one, so that content only says what happens:
//
//     "HelloButton": {"use": "widgets/Button", "RuredButton": {"click": ["SayHello"]}}
//
// It clicks when the finger is lifted without having left it, unless another finger clicked in the same frame, or this
// is the second of two quick taps and the first one has hit something else, or has paid. A drag that leaves it goes on
// to what lies around it, so that a list scrolls under a finger that came down on one of its buttons; a large button
// lets go as soon as the finger means the list. Its animator shows what happens to it.

#include "engine/animation/Animator.h"
#include "engine/core/Event.h"
#include "engine/interface/Image.h"
#include "engine/interface/PointerHandler.h"

namespace game {

class RuredButton : public engine::Component, public engine::PointerHandler {
public:
    using Pointer = engine::Pointer;

    // What code wants to happen. What content wants follows.
    engine::Event<> onClickHandler;

    // --- Whether it clicks, and whether it looks so

    bool Interactable() const { return interactable; }
    void SetInteractable(bool value);
    // Changes what it does, not how it looks.
    virtual void SetInteractableSilently(bool value) { interactable = value; }
    // Changes how it looks, not what it does.
    void SetInteractableAnimation(bool value);
    bool VisuallyInteractable() const { return visuallyInteractable; }

    // --- Whether it pulses, to be noticed

    bool Pulsing() const { return pulsing || temporaryPulse; }
    // Off ends a timed pulse, too.
    void SetPulsing(bool value);
    bool TemporaryPulse() const { return temporaryPulse; }
    void SetTemporaryPulse(bool value);
    void SetPulsingAnimation(bool value);
    // For so many seconds of real time.
    void TimedPulse(float time);

    engine::Image* Highlight() const { return highlight.Get(); }

    // --- A click, step by step

    virtual void Clicked(const Pointer&) { OnClick(); }
    virtual void OnClick();
    // Its sound, and the animation.
    virtual void PlayClick();

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

    bool OnPointerDown(const Pointer& pointer) override;
    bool OnPointerUp(const Pointer& pointer) override;
    void OnPointerExit(const Pointer& pointer) override;
    bool OnPointerClick(const Pointer& pointer) override;
    bool OnBeginDrag(const Pointer& pointer) override;
    bool OnDrag(const Pointer& pointer) override;
    bool OnEndDrag(const Pointer& pointer) override;

protected:
    bool interactable = true;
    std::vector<engine::Call> click;
    std::string overridePressSound;  // its bank and group, "Sounds/Purr"; empty: a soft tap
    engine::Ref<engine::Image> highlight;
    bool canRotateHightlight = false;
    bool undoesItself = false;  // a click takes back the one before: of two quick taps, only the first counts

    engine::Ref<engine::Animator> animator;

private:
    engine::Task PulseFor(float time);
    // Whether a finger on it has gone so far along the list around it that it wants to scroll.
    bool MeansTheList(const Pointer& pointer) const;
    // Hands an event on to the first that takes it, from its parent upwards.
    void PassUp(Hook hook, const Pointer& pointer);

    bool visuallyInteractable = true;
    bool pulsing = false, temporaryPulse = false;
    bool hasExited = true;  // no finger presses it
    bool dragging = false;  // one that came down on it moves
    engine::TaskHandle timedPulse;

    BOOST_DESCRIBE_CLASS(RuredButton, (), (),
                         (interactable, click, overridePressSound, highlight, canRotateHightlight, undoesItself),
                         (visuallyInteractable, pulsing, temporaryPulse, hasExited, dragging))
};

}  // namespace game
