#pragma once
// Tells in each frame whether so many seconds are over, and then begins anew. For what need not be looked at all the
// time:
//
//     Interval look{0.3f};                                  // a member
//     if (look.IsOver(Time::RealDelta())) ShowNumbers();    // in OnFrame

namespace engine {

class Interval {
public:
    // `passed` says how much of the first one is over already: with all of it, the first frame is one of those.
    explicit Interval(float seconds, float passed = 0) : seconds(seconds), passed(passed) {}

    bool IsOver(float frame) {
        passed += frame;
        if (passed < seconds) return false;
        passed = 0;
        return true;
    }
    void Restart() { passed = 0; }
    // Doesn't wait for the rest.
    void Finish() { passed = seconds; }

private:
    float seconds, passed;
};

}  // namespace engine
