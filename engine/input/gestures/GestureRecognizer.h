#pragma once
// Looks for one kind of gesture in what the fingers do. Add it to `Gestures` to let it watch them.

#include <vector>

#include "engine/Screen.h"
#include "engine/core/Event.h"
#include "engine/input/Touch.h"

namespace engine {

class LastTap;

class GestureRecognizer : public Referable {
public:
    // The gesture was made, or, if it is one that lasts, went on.
    Event<> onRecognized;
    // The fingers of a gesture that lasts left the screen.
    Event<> onCompleted;

    bool Enabled() const { return enabled; }
    void SetEnabled(bool to) { enabled = to; }
    // Forgets what the fingers did so far. A gesture under way ends without a word.
    virtual void Reset() = 0;

    // The middle of the fingers that make it.
    Vector2 Focus() const { return focus; }

protected:
    friend class Gestures;

    // The fingers of this frame, and how far the wheel was turned.
    struct Hand {
        std::vector<Touch> fingers;
        std::vector<int64_t> claimed;  // those that came down on the interface
        Vector2 wheel{0, 0};
        Vector2 pointer{0, 0};
        float pixelsPerCentimetre = 63;
        const LastTap* lastTap = nullptr;
    };
    virtual void Watch(const Hand& hand) = 0;

    // Whether it also sees fingers that came down on the interface.
    virtual bool SeesInterface() const { return false; }

    Vector2 focus{0, 0};

private:
    bool enabled = true;
};

}  // namespace engine
