/*
 * Keeps one host behind a reference that is checked at each call, and builds a new object for it
 * whenever that reference is empty.
 */
#include "game/app/modules/CoroutineHelper.h"

#include "engine/core/PerRun.h"
#include "engine/core/SceneObject.h"

namespace game {

namespace {
engine::PerRun<engine::Ref<CoroutineHelper>> host;
}

CoroutineHelper& CoroutineHelper::Instance() {
    if (!*host) {
        engine::SceneObject& object = engine::SceneObject::Create("CoroutineHelper");
        object.KeepAcrossScenes();
        *host = &object.Add<CoroutineHelper>();
    }
    return **host;
}

}  // namespace game
