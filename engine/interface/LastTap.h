#pragma once
// The last tap that did something. Children tap twice, and people in a bus: the second tap comes soon after the first
// at the same place, and hits whatever that one has brought there. It is meant for what the first one hit, or for
// nothing.

#include <cstdint>

#include "engine/core/SceneObject.h"

namespace engine {

class LastTap {
public:
    static LastTap& Current();

    // Whatever did what a tap wanted. `widget` may be tapped again at once; none is the house, and all else that is
    // none. Of several in a frame, the first widget was under the finger: the others heard of its tap, too.
    void Note(Vector2 place, const SceneObject* widget = nullptr);
    // The tap of this frame has paid for something. Nobody pays twice with two quick ones.
    void NotePayment() { hasPaid |= isNew; }
    bool HasPaid() const { return hasPaid; }
    // Whether a tap now is the second one, wherever it is, or there.
    bool IsRepeated() const;
    bool IsRepeatedAt(Vector2 place) const;
    // Whether that is what the first one hit.
    bool WasOn(const SceneObject* hit) const { return wasOnWidget ? hit && widget == hit : !hit; }

    // In each frame, before its taps. The time for a second one begins with the frame after the tap: the one that opens
    // a screen may take longer on a phone.
    void OnFrame();

private:
    Vector2 place{0, 0};  // on the screen, in pixels
    Ref<const SceneObject> widget;
    bool wasOnWidget = false;  // which may be gone
    bool isNew = false;        // made in this frame
    bool hasPaid = false;
    double since = -1;  // in real time; none yet
};

}  // namespace engine
