#pragma once
// The ribbon across a room that was just renovated. A tap cuts it, and so does whoever enters the room: what floats
// over the room comes back, and the camera goes in.

#include <functional>

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"

namespace game {

class RoomManager;

class RevealPopup : public engine::Component {
public:
    // Cuts the ribbon. Once it is cut, nothing happens.
    void OnClicked();

    engine::SceneObject* Ribbon() const { return ribbon.Get(); }

    // Whether the introduction has shown how rooms are renovated. Without one, it has.
    static inline engine::PerRun<std::function<bool()>> hasCompletedRoomRenovation;
    static bool IsIntroductionOver();

    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::SceneObject> ribbon;
    bool hideRibbon = true;  // it is cut as soon as it appears
    BOOST_DESCRIBE_CLASS(RevealPopup, (), (OnClicked), (ribbon, hideRibbon), ())
};

}  // namespace game
