/*
 * Asks the interface which objects lie under the pointer and judges by that list. Nothing is kept
 * between calls, so an answer holds for the moment of the question.
 */
#include "game/ui/widgets/InputHelper.h"

#include "engine/Engine.h"

namespace game {

using namespace engine;

namespace {

std::vector<SceneObject*> TouchedObjects() {
    Engine& engine = Engine::Current();
    return engine.interface.At(engine.input.PointerPosition());
}

// Climbs from the object through its parents. Past the root the pointer is null, which means no.
bool IsInDrawer(const SceneObject* object) {
    while (object && object->name != "SlidingDrawer") object = object->Parent();
    return object;
}

}  // namespace

const std::vector<Touch>& InputHelper::touches() {
    return Engine::Current().input.Touches();
}

bool InputHelper::IsPointerOverEventObject() {
    return !TouchedObjects().empty();
}

bool InputHelper::IsPointerOverUIObject() {
    return IsPointerOverEventObject();
}

bool InputHelper::IsPointerOverSlidingDrawer() {
    return std::ranges::any_of(TouchedObjects(), IsInDrawer);
}

}  // namespace game
