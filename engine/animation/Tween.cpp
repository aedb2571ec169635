/*
 * Sets up and controls a running tween through a reference that may be empty; the calls then do
 * nothing. Tweens owns the tween itself.
 */
#include "engine/animation/Tween.h"

#include "engine/animation/Tweens.h"

namespace engine {

Tween::Tween(std::unique_ptr<detail::RunningTween> start) : running(start.get()) {
    Tweens::Add(std::move(start));
}

Tween Tween::Ease(engine::Ease ease) const {
    if (running) running->ease = ease;
    return *this;
}

Tween Tween::InRealTime() const {
    // The begin was counted on the other clock and has to be taken anew.
    if (running) running->realTime = true, running->Reschedule();
    return *this;
}

Tween Tween::After(float seconds) const {
    if (running) running->delay = seconds, running->Reschedule();
    return *this;
}

Tween Tween::Repeat(int times) const {
    if (running) running->ways = times, running->backAndForth = false;
    return *this;
}

Tween Tween::BackAndForth(int times) const {
    // There and back are two ways, so 3 times are 6, and endless stays 0.
    if (running) running->ways = 2 * times, running->backAndForth = true;
    return *this;
}

Tween Tween::Then(Action<> action) const {
    if (running) running->then.push_back(std::move(action));
    return *this;
}

Tween Tween::Then(Tween next) const {
    // If this one has already ended, next does not wait and keeps the begin it has.
    if (Running() && next.running) {
        running->followers.push_back(next.running);
        next.running->previous = running;
    }
    return next;
}

void Tween::Finish() const {
    if (running) running->Finish();
}

void Tween::Stop() const {
    if (running) running->Stop();
}

}  // namespace engine
