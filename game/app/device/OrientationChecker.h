#pragma once
// Looks now and then whether the player turned the device or the screen changed its size.

#include "engine/Device.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/math/Vector.h"

namespace game {

class OrientationChecker : public engine::Component {
    using Orientation = engine::Device::Orientation;

public:
    static constexpr float CheckDelay = 0.5f;  // seconds of game time

    static inline engine::PerRun<engine::Event<engine::Vector2>> OnResolutionChange;
    // Tells only of orientations that are supported; lying flat is none.
    static inline engine::PerRun<engine::Event<Orientation>> OnOrientationChange;

    // All are, when none is named.
    bool IsOrientationSupported(Orientation orientation) const;

    void OnFirstFrame() override { StartTask(CheckForChange()); }

protected:
    std::vector<Orientation> supportedOrientations = {Orientation::LandscapeLeft, Orientation::LandscapeRight};

    BOOST_DESCRIBE_CLASS(OrientationChecker, (), (supportedOrientations), (), ())

private:
    engine::Task CheckForChange();
};

}  // namespace game
