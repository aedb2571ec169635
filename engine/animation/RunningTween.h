#pragma once
// A change that is under way: when it began, how long it takes, and what follows it. Code holds it as a Tween.

#include <vector>

#include "engine/animation/Ease.h"
#include "engine/core/Action.h"

namespace engine::detail {

class RunningTween : public Referable {
public:
    explicit RunningTween(Referable& target, float seconds);

    // Takes the value there is now as its start.
    virtual void Begin() = 0;
    // Sets the value: 0 is the start, 1 the end, and some ways go beyond.
    virtual void Show(float part) = 0;

    // Shows where it stands at this moment, and ends it when its time is over.
    void Advance();
    // Goes to the end at once.
    void Finish();
    // Leaves the value where it is and calls nobody.
    void Stop();
    // Its clock, or its delay, is another one now.
    void Reschedule() { begin = Now() + delay; }

    Ref<Referable> target;
    engine::Ease ease = engine::Ease::OutQuad;
    float seconds = 0, delay = 0;
    int ways = 1;  // from one end to the other; 0: endless
    bool backAndForth = false, realTime = false;
    std::vector<Action<>> then;

    // Those that wait for its end, and the one whose end it waits for.
    std::vector<Ref<RunningTween>> followers;
    Ref<RunningTween> previous;

    bool ended = false;

private:
    double Now() const;
    double EndTime() const;
    void End(double when);

    double begin = 0;
    bool begun = false;
};

}  // namespace engine::detail
