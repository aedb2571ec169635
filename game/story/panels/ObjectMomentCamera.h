#pragma once
// A little stage outside the house on which a thing of the story turns slowly, and a camera that looks at it.

#include "game/app/modules/Singleton.h"

namespace engine {
class Animator;
class Camera;
}  // namespace engine

namespace game {

class ObjectMomentCamera : public Singleton<ObjectMomentCamera> {
public:
    static constexpr auto needs = {"stage", "objectPosition", "camera"};

    // In place of the one before. Where there is no such template, the stage stays empty.
    void ShowObject(const std::string& objectTemplate);
    void HideObject();

    engine::SceneObject* CurrentObject() const { return currentObject.Get(); }
    engine::Camera* ObjectCamera() const { return camera.Get(); }

    void OnCreated() override;

protected:
    engine::Ref<engine::SceneObject> stage, objectPosition;
    engine::Ref<engine::Animator> objectAnimator;
    engine::Ref<engine::Camera> camera;
    BOOST_DESCRIBE_CLASS(ObjectMomentCamera, (), (), (stage, objectPosition, objectAnimator, camera), ())

private:
    engine::Task RemoveObject();

    engine::Ref<engine::SceneObject> currentObject;
    engine::TaskHandle removing;
};

}  // namespace game
