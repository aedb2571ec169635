#pragma once
// Follows every finger over the interface and tells the widgets below it.

#include <functional>

#include "engine/input/Input.h"
#include "engine/interface/LastTap.h"
#include "engine/interface/Pointer.h"

namespace engine {

class Pointers {
public:
    // Finds the topmost object at a point of the screen; none where there is none.
    using Finder = std::function<SceneObject*(Vector2)>;
    explicit Pointers(Finder find) : find(std::move(find)) {}

    // How many pixels a finger moves before it drags. 0: more on finer screens, 12 of them at 420 dots per inch.
    int dragThreshold = 0;

    // For so many seconds of real time from now, widgets hear of no finger, nor later of one that came or lay on them
    // meanwhile. What lies behind them doesn't, either. 0 ends it.
    void IgnoreFor(float seconds);
    // The same for an offer that has come by itself. What it ignores is the first of two quick taps nonetheless: the
    // second one isn't meant for the offer, either.
    void IgnoreForOffer(float seconds);

    // Noted by whoever did what a tap wanted.
    LastTap lastTap;

    // Sends the events of this frame.
    void Run(const Input& input, const Screen& screen);

private:
    struct Finger {
        Pointer pointer;
        std::vector<Ref<SceneObject>> entered;  // what it is on, the topmost first
        Ref<SceneObject> presser, dragger;      // who took its press and its drag
        bool caught = false;                    // its press went to OnPointerCatch
        bool ignored = false;                   // until it is lifted
        bool ignoredForOffer = false;           // lifting it is noted as a first tap
        double since = 0;                       // it came down then, in real time
    };

    void Begin(Finger& finger);
    void Move(Finger& finger, float threshold);
    void End(Finger& finger);
    // Lets go of what it holds, without a click.
    void Ignore(Finger& finger);
    // The same for fingers that are no longer on the screen, though nobody has lifted them.
    void ForgetLost(const Input& input);
    // Whether it has lain on something while another one chose something else: what it would click may have changed.
    bool IsOutdated(const Finger& finger) const;
    // Tells those that the finger came to or left.
    void MoveOver(SceneObject* over, Finger& finger);

    Finder find;
    std::vector<Finger> fingers;
    double ignoredUntil = 0, offerIgnoresUntil = 0, lastClick = -1;  // in real time
};

}  // namespace engine
