/*
 * Keeps one object at a time on a small stage. The place it stands on turns without end from
 * OnCreated on, so whatever ShowObject makes below it turns too. HideObject leaves the clearing to
 * a task that waits a moment.
 */
#include "game/story/panels/ObjectMomentCamera.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/content/Templates.h"
#include "engine/core/Log.h"
#include "engine/staging/Camera.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ObjectMomentCamera)

void ObjectMomentCamera::OnCreated() {
    constexpr float secondsForATurn = 10;
    Singleton::OnCreated();
    stage->SetActive(false);
    RotateBy(*objectPosition, {0, 360, 0}, secondsForATurn).Ease(Ease::Linear).Repeat();
}

void ObjectMomentCamera::ShowObject(const std::string& objectTemplate) {
    // A removal still waiting would otherwise switch the stage off and destroy the new object.
    removing.Stop();
    if (currentObject) currentObject->Destroy();
    stage->SetActive(true);
    if (Templates::Exists(objectTemplate))
        currentObject = &Templates::Make(objectTemplate, objectPosition.Get());
    else
        Log::Error("There is nothing to show at " + objectTemplate);
}

void ObjectMomentCamera::HideObject() {
    if (objectAnimator) objectAnimator->SetTrigger("Hide");
    removing = StartTask(RemoveObject());
}

Task ObjectMomentCamera::RemoveObject() {
    // Leaves the "Hide" animation a moment before the stage goes off.
    co_await RealSeconds(0.3f);
    stage->SetActive(false);
    if (currentObject) currentObject->Destroy();
}

}  // namespace game
