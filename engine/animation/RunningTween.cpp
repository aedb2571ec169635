/*
 * Runs one tween against its clock, from its delay to its end, and then starts those that wait for
 * it. Advance does nothing while a previous tween is set; End clears that link and gives each
 * follower its begin.
 */
#include "engine/animation/RunningTween.h"

#include <cmath>
#include <limits>

#include "engine/core/Log.h"
#include "engine/core/Time.h"

namespace engine::detail {

RunningTween::RunningTween(Referable& target, float seconds) : target(&target), seconds(seconds) {
    Reschedule();
}

double RunningTween::Now() const {
    return realTime ? Time::Real() : Time::Game();
}

double RunningTween::EndTime() const {
    // Endless only if it takes time: with 0 seconds the end is the begin, so Advance ends it
    // before it would divide by seconds.
    if (ways == 0 && seconds > 0) return std::numeric_limits<double>::infinity();
    return begin + double(seconds) * ways;
}

void RunningTween::Advance() {
    if (ended || previous) return;
    if (!target) return Stop();
    const double now = Now();
    if (now < begin) return;
    if (now >= EndTime()) return End(EndTime());

    if (!begun) Begin();
    begun = true;
    const double waysDone = (now - begin) / seconds;
    const double whole = std::floor(waysDone);
    const float part = static_cast<float>(waysDone - whole);
    // With 2 seconds a way, 2.5 seconds after begin are 1.25 ways: the second way leads back, so
    // 0.75 is eased instead of 0.25.
    const bool onWayBack = backAndForth && std::fmod(whole, 2) == 1;
    Show(Eased(ease, onWayBack ? 1 - part : part));
}

void RunningTween::Finish() {
    if (ended) return;
    if (previous) previous->Finish();
    // Asked again, because what follows the previous tween may have ended this one.
    if (!ended) target ? End(Now()) : Stop();
}

void RunningTween::Stop() {
    if (ended) return;
    // Set first, since previous and followers call each other's Stop and would go round forever.
    ended = true;
    if (previous) previous->Stop();
    for (const Ref<RunningTween>& follower : followers)
        if (follower) follower->Stop();
}

void RunningTween::End(double when) {
    ended = true;
    if (!begun) Begin();
    Show(backAndForth ? 0 : 1);
    for (const Ref<RunningTween>& follower : followers) {
        if (!follower) continue;
        follower->previous = nullptr;
        // Counts from the exact end, not from the frame that noticed it, so a chain loses no time;
        // another clock has to start from its own now.
        follower->begin = (follower->realTime == realTime ? when : follower->Now()) + follower->delay;
    }
    for (const Action<>& action : then) {
        try {
            action();
        } catch (const std::exception& error) {
            Log::Error(std::string("What was to follow a tween failed: ") + error.what());
        }
    }
}

}  // namespace engine::detail
