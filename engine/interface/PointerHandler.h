#pragma once
// What a component that fingers can touch answers. An event goes to the widget under the finger first, and from
// there upwards until one component takes it, by returning true.

#include "engine/interface/Pointer.h"

namespace engine {

class PointerHandler {
public:
    virtual ~PointerHandler() = default;

    // Comes before all else of a press: who takes this keeps the press for itself, as a list does that glides until
    // then. It presses nothing, and ends without a click, but it may become a drag.
    virtual bool OnPointerCatch(const Pointer&) { return false; }
    virtual bool OnPointerDown(const Pointer&) { return false; }
    // Goes to the one that took OnPointerDown, when the finger is lifted or another widget took its drag.
    virtual bool OnPointerUp(const Pointer&) { return false; }
    // The finger was lifted over the widget on which it came down, and no other widget took its drag.
    virtual bool OnPointerClick(const Pointer&) { return false; }

    // The finger moved far enough to mean it. Who takes this gets the two others, wherever the finger goes.
    virtual bool OnBeginDrag(const Pointer&) { return false; }
    virtual bool OnDrag(const Pointer&) { return false; }
    virtual bool OnEndDrag(const Pointer&) { return false; }
    // Something was dragged here and let go.
    virtual bool OnDrop(const Pointer&) { return false; }
    virtual bool OnWheel(const Pointer&) { return false; }

    // A pressing finger came onto the widget or something below it, or left them. All on the way up hear of it.
    virtual void OnPointerEnter(const Pointer&) {}
    virtual void OnPointerExit(const Pointer&) {}

    // Sends an event to the first that takes it, from an object upwards, and returns where that was; none if nowhere.
    using Hook = bool (PointerHandler::*)(const Pointer&);
    static SceneObject* SendUp(SceneObject* from, Hook hook, const Pointer& pointer);
    // The same for one object alone.
    static bool Send(SceneObject* to, Hook hook, const Pointer& pointer);
};

}  // namespace engine
