/*
 * Leads one animator through its controller's states. In each frame Advance takes turns between
 * following a transition that holds and letting the clip run up to its next call or its end, so
 * that conditions are looked at again at each such point. When the time is used up, Show hands the
 * result to the mixer and the hooks get OnUpdate. Calls and hooks run other code that may put
 * another run in this one's place, which is why Replaced is asked before going on.
 */
#include "engine/animation/AnimatorRun.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"

namespace engine {

namespace {

// Parts of a whole, each far from those before it. Chance is left to the game.
double AnyMoment() {
    // Counted from 0, the moments are about 0.618, 0.236, 0.854 and 0.472, so animators that start
    // one after another are spread over the clip.
    constexpr double goldenRatio = 0.6180339887;
    static PerRun<double> last;
    return *last = std::fmod(*last + goldenRatio, 1);
}

}  // namespace

AnimatorRun::AnimatorRun(Animator& animator)
    : animator(animator), controller(*animator.controller), mixer(controller.properties, animator.Object()) {
    ReferenceScope scope(animator.Object());
    for (size_t i = 0; i < controller.states.size(); ++i) {
        const AnimatorController::State& known = controller.states[i];
        // A state without a clip gets no entry in calls; CallDue turns back before it would look
        // for one.
        if (!known.clip) continue;
        for (const AnimationClip::Call& call : known.clip->calls)
            ReadValue(Json(call.method), calls[i].emplace_back(), Place(controller.name + "/" + known.name));
    }
}

double AnimatorRun::Progress() const {
    const AnimationClip* clip = State().clip;
    return clip && clip->seconds > 0 ? rounds + time / clip->seconds : 1;
}

double AnimatorRun::SecondsLeft() const {
    return AtEnd() || State().speed <= 0 ? 0 : (State().clip->seconds - time) / State().speed;
}

void AnimatorRun::Advance(double secondsLeft) {
    // Ways that lead round and round without taking time end here until the next frame.
    constexpr int mostChanges = 100;

    // What code said in this frame counts from now on, not from the last frame: the time up to now goes by first.
    bool decides = secondsLeft <= 0 || !begun;
    // A fade gets the whole frame at once. Follow takes off again what was still left at the
    // moment of a change.
    if (fading) fading->passed += secondsLeft;
    if (!std::exchange(begun, true)) Enter(0);
    for (int changes = 0; changes < mostChanges && !Replaced() && animator.Live();) {
        if (const Transition* next = decides ? FindTransition() : nullptr) {
            Follow(*next, secondsLeft);
            ++changes;
        } else if (secondsLeft > 0) {
            Move(secondsLeft);
            decides = true;
        } else {
            break;
        }
    }
    if (Replaced()) return;
    Show();
    if (animator.Live()) CallHooks(&StateHook::OnUpdate);
}

void AnimatorRun::CallHooks(void (StateHook::*hook)(Animator&)) {
    for (const auto& own : *stateHooks)
        if (!Replaced()) Guard([&] { (*own.*hook)(animator); });
}

template <class Function>
void AnimatorRun::Guard(Function call) const {
    try {
        call();
    } catch (const std::exception& error) {
        Log::Error("What the animation \"" + controller.name + "\" of '" + animator.Object().Path() +
                   "' called failed: " + error.what());
    }
}

// --- From state to state

bool AnimatorRun::Holds(const Transition& transition) const {
    return (!transition.atEnd || AtEnd()) &&
           std::all_of(transition.when.begin(), transition.when.end(),
                       [&](const Condition& condition) { return condition.Holds(animator.parameters); });
}

const AnimatorRun::Transition* AnimatorRun::FindTransition() {
    // An empty settled equals neither true nor false, so the search runs after Enter or Hear, and
    // again when the clip reaches its end.
    if (settled == AtEnd()) return nullptr;
    for (const Transition& transition : controller.anytime) {
        // Only a trigger starts the same state once more: it is used up then, while other conditions go on to hold.
        if (transition.to == state && !transition.usesTrigger) continue;
        if (Holds(transition)) return &transition;
    }
    for (const Transition& transition : State().next)
        if (Holds(transition)) return &transition;
    settled = AtEnd();
    return nullptr;
}

void AnimatorRun::Follow(const Transition& transition, double secondsLeft) {
    // Triggers are used up before the next search, so that the same one does not also set off a
    // transition of the new state.
    for (const Condition& condition : transition.when) {
        AnimatorParameter& parameter = animator.parameters[condition.Parameter()];
        if (parameter.type == AnimatorParameter::Type::Trigger) parameter.value = 0;
    }
    // If a frame of 0.1 seconds brings a change after 0.06, secondsLeft is 0.04: the old fade is
    // judged without it, and the new one starts with 0.04 already passed.
    const bool stillFades = fading && fading->passed - secondsLeft < fading->seconds;
    const bool freezes = stillFades || State().keeps || controller.states[transition.to].keeps;
    fading.reset();
    if (transition.fade > 0) {
        fading = {State().clip, time, State().speed, freezes, secondsLeft, transition.fade};
        if (freezes) mixer.PutShownBehind();
    }
    CallHooks(&StateHook::OnLeave);
    if (!Replaced()) Enter(transition.to);
}

void AnimatorRun::Enter(size_t to) {
    state = to;
    // Hooks are copied on the first visit only, so their fields keep their values for later ones.
    // Entries of a map stay in place, which keeps stateHooks valid while other states are added.
    const auto [own, isNew] = hooks.try_emplace(state);
    if (isNew)
        for (const AnimatorController::Hook& hook : State().hooks)
            own->second.push_back(hook.type->copy(*hook.original));
    stateHooks = &own->second;
    time = State().anyStart ? AnyMoment() * State().clip->seconds : 0;
    rounds = 0;
    nextCall = 0;
    still = false;
    settled.reset();
    State().keeps ? mixer.HoldShown() : mixer.LetHeldGo();
    // Comes after the fields above are set, so that a hook finds the new state at its start, and
    // before the clip's first calls.
    CallHooks(&StateHook::OnEnter);
    CallDue();
}

// --- Within a state

void AnimatorRun::Move(double& secondsLeft) {
    const AnimationClip* clip = State().clip;
    const double speed = State().speed;
    if (!clip || clip->seconds <= 0 || speed <= 0 || (AtEnd() && !clip->loops)) {
        secondsLeft = 0;
        return;
    }
    if (AtEnd()) {
        // Of many rounds at once, as after a long pause, only the last is played.
        const double skipped = std::max(0.0, std::floor(secondsLeft * speed / clip->seconds) - 1);
        // With 7 seconds left of a 2-second clip at speed 1, floor gives 3 and skipped is 2: 3
        // seconds remain, for one whole round and half of another, and rounds grows by 3.
        secondsLeft -= skipped * clip->seconds / speed;
        rounds += skipped + 1;
        time = 0;
        nextCall = 0;
    }
    const double next = nextCall < clip->calls.size() ? clip->calls[nextCall].time : clip->seconds;
    const double reached = time + secondsLeft * speed;
    // From 0.5 to a call at 0.8 at speed 2 takes 0.15 seconds, so 0.25 of 0.4 are left for the
    // next pass of Advance.
    secondsLeft = reached < next ? 0 : secondsLeft - (next - time) / speed;
    // Lands exactly on next, not just near it, since CallDue and AtEnd compare with that very
    // number.
    time = std::min(reached, next);
    CallDue();
}

void AnimatorRun::CallDue() {
    if (!State().clip) return;
    const std::vector<AnimationClip::Call>& due = State().clip->calls;
    while (!Replaced() && nextCall < due.size() && due[nextCall].time <= time) {
        // Counted on before it is made, so that a call that fails is not repeated.
        const Call& call = calls.at(state)[nextCall++];
        Guard([&] { call(); });
    }
}

void AnimatorRun::Show() {
    if (still) return;
    const AnimationClip* clip = State().clip;
    if (fading && fading->passed < fading->seconds) {
        // Unless frozen, the former clip plays on behind the new one at its own speed.
        if (!fading->frozen) mixer.PutBehind(fading->clip, fading->time + fading->passed * fading->speed);
        mixer.Show(clip, time, static_cast<float>(fading->passed / fading->seconds));
        return;
    }
    fading.reset();
    mixer.Show(clip, time);
    still = AtEnd() && !(clip && clip->loops);
    if (still) mixer.LetGo();
}

}  // namespace engine
