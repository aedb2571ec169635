#pragma once
// The ribbon across a room that was just renovated. A tap cuts it, and so does whoever enters the room: what floats
// over the room comes back, and the camera goes in.

#include "engine/content/ComponentTypes.h"

namespace game {

class RoomManager;

class RevealPopup : public engine::Component {
public:
    // Cuts the ribbon. Once it is cut, nothing happens.
    void OnClicked();

    engine::SceneObject* Ribbon() const { return ribbon.Get(); }

    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::SceneObject> ribbon;
    bool hideRibbon = true;  // it is cut as soon as it appears
    BOOST_DESCRIBE_CLASS(RevealPopup, (), (OnClicked), (ribbon, hideRibbon), ())
};

}  // namespace game
