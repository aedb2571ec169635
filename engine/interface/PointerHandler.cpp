/*
 * Offers an event to the live components of one object, in their order, until one takes it; SendUp
 * repeats that from parent to parent.
 */
#include "engine/interface/PointerHandler.h"

namespace engine {

bool PointerHandler::Send(SceneObject* to, Hook hook, const Pointer& pointer) {
    // An object that isn't shown takes nothing, and SendUp goes on with its parent.
    if (!to || !to->Shown()) return false;
    // The answer may add components.
    for (size_t i = 0; i < to->Components().size(); ++i) {
        Component& component = *to->Components()[i];
        if (!component.Live()) continue;
        if (auto* handler = As<PointerHandler>(&component))
            if ((handler->*hook)(pointer)) return true;
    }
    return false;
}

SceneObject* PointerHandler::SendUp(SceneObject* from, Hook hook, const Pointer& pointer) {
    for (SceneObject* at = from; at; at = at->Parent())
        if (Send(at, hook, pointer)) return at;
    return nullptr;
}

}  // namespace engine
