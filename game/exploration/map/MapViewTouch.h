#pragma once
// Notes where on the map the player tapped last, within the bounds in which the map could be moved: the map itself
// fills every screen and stays where it is.

#include "engine/input/gestures/TapRecognizer.h"
#include "engine/interface/Box.h"

namespace game {

class MapViewTouch : public engine::Component {
public:
    // While a card lies above the map.
    bool LockGestures = false;

    void OnFirstFrame() override;
    void OnEnabled() override { LockGestures = false; }
    void OnDisabled() override { Object().SetLocalScale(engine::Vector3(1)); }
    void OnDestroyed() override;

    BOOST_DESCRIBE_CLASS(MapViewTouch, (), (), (), (LockGestures))

private:
    void OnTap();
    // How far the map reaches beyond the window, to each side.
    engine::Vector2 Reach() const;

    engine::TapRecognizer tap;
    engine::Vector2 targetPosition{0, 0};
};

}  // namespace game
