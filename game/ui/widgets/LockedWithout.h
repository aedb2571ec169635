#pragma once
// Locks the button on its object while the scene has no such panel, whatever else unlocks buttons:
//
//     "Shop": {"use": "widgets/HudTile", "LockedWithout": {"panel": "StorePanel"}}

#include "engine/content/ComponentTypes.h"

namespace game {

class LockedWithout : public engine::Component {
public:
    void OnFirstFrame() override;

protected:
    std::string panel;
    engine::Ref<engine::SceneObject> lock;  // seen while it is locked; without one, the button isn't seen at all

    BOOST_DESCRIBE_CLASS(LockedWithout, (), (), (panel, lock), ())
};

}  // namespace game
