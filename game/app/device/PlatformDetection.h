#pragma once
// Tells phones with a notch and televisions from other devices. The standard input is on everywhere.

#include "engine/content/References.h"
#include "engine/core/SceneObject.h"

namespace game {

class PlatformDetection : public engine::Component {
public:
    // False until the scene has a PlatformDetection.
    static bool IsTVInput();
    static bool IsIPhoneX();
    static bool IsIPhoneXR();
    static bool IsIPhoneXSMax();

    void UpdateEventSystem();
    void OnCreated() override { UpdateEventSystem(); }

protected:
    engine::Ref<engine::SceneObject> standardEventSystem, tvOSEventSystem;

    BOOST_DESCRIBE_CLASS(PlatformDetection, (), (standardEventSystem, tvOSEventSystem), (), ())
};

}  // namespace game
