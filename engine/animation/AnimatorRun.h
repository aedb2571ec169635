#pragma once
// One animator's way through the states of its controller.

#include "engine/animation/Animator.h"
#include "engine/animation/ClipMixer.h"
#include "engine/content/References.h"

namespace engine {

class AnimatorRun {
public:
    // Throws ContentError when the animator's object lacks something that its clips need.
    explicit AnimatorRun(Animator& animator);

    // Passes through all that happens in this time, in its order, and shows where that leads.
    void Advance(double seconds);
    // Code has told the animator something new.
    void Hear() { settled.reset(); }
    // Nothing moves, and nothing will until then: most buttons, most of the time.
    bool Rests() const { return still && settled == true && stateHooks->empty(); }
    // Puts everything back to how it was.
    void Clear() { mixer.Clear(); }

    const std::string& StateName() const { return State().name; }
    // How much of the state's clip is over, counting its rounds.
    double Progress() const;
    // Until the end of the state's clip.
    double SecondsLeft() const;

private:
    using Transition = AnimatorController::Transition;

    using Hooks = std::vector<std::unique_ptr<StateHook>>;

    // The clip that was played before, or what was seen: when a change came in the middle of another one, or where one
    // of the two states keeps something.
    struct Fading {
        const AnimationClip* clip;
        double time, speed;
        bool frozen;
        double passed, seconds;
    };

    const AnimatorController::State& State() const { return controller.states[state]; }
    // Whether a call has put another run into this one's place.
    bool Replaced() const { return animator.run.get() != this; }
    bool AtEnd() const { return !State().clip || time >= State().clip->seconds; }
    bool Holds(const Transition& transition) const;
    const Transition* FindTransition();

    // Goes on to whatever comes next in the clip, and takes the time that it needs.
    void Move(double& secondsLeft);
    void Follow(const Transition& transition, double secondsLeft);
    void Enter(size_t to);
    void CallDue();
    void Show();

    // Calls a hook of each that the present state has, as long as this run goes on.
    void CallHooks(void (StateHook::*hook)(Animator&));
    // Makes a call to somebody whose failure must not stop the animation.
    template <class Function>
    void Guard(Function call) const;

    Animator& animator;
    const AnimatorController& controller;
    ClipMixer mixer;
    // What this animator has of its own, by states. There are many cats, and each is in few states.
    std::map<size_t, std::vector<Call>> calls;
    std::map<size_t, Hooks> hooks;  // from when the state is entered first

    size_t state = 0;
    const Hooks* stateHooks = nullptr;
    bool begun = false;
    double time = 0;  // since the start of the clip, or of its present round
    double rounds = 0;
    size_t nextCall = 0;
    std::optional<Fading> fading;
    bool still = false;  // nothing changes until the next state
    // When no transition holds: whether the clip was at its end. None will until that changes, or code says something.
    std::optional<bool> settled;
};

}  // namespace engine
