#pragma once
// Tells on the map about the chests of the island: when there are new ones, and with blinking lights that cats could
// find more.

#include "engine/interface/Label.h"

namespace game {

class MapChests : public engine::Component {
public:
    // With `reset`, all chests are new.
    void Show(bool show, bool reset);

    void OnFrame() override;

protected:
    engine::Ref<engine::Label> chestTime;
    engine::Ref<engine::SceneObject> lightsGroup;

    BOOST_DESCRIBE_CLASS(MapChests, (), (), (chestTime, lightsGroup), ())

private:
    static bool LightsBlink();
    void Blink();

    float lightTime = 0, lightDisplayTime = 0.5f;
};

}  // namespace game
