#pragma once
// Fits the box of a screen's content to the device: away from a phone's notch and from a television's edges.

#include "engine/interface/Box.h"
#include "game/app/device/OrientationChecker.h"

namespace game {

class UIDeviceScaling : public engine::Component {
    using Orientation = engine::Device::Orientation;

public:
    void AdjustForTV();
    void AdjustForMobile();
    void AdjustForIphoneX();
    void AdjustForIphoneX(Orientation newOrientation);
    // The default for an orientation in which the game is never shown, such as lying flat.
    Orientation GetSupportedOrientationOrDefault(Orientation orientation) const;
    void UpdateOrientation(Orientation newOrientation) { AdjustForIphoneX(newOrientation); }

    void OnFirstFrame() override;

protected:
    float tvBufferSize = 60;  // in units of the canvas, and so is the next
    float iPhoneXNotchSize = 71;
    bool scaleDownUIonTablet = true;
    std::vector<Orientation> supportedOrientations = {Orientation::LandscapeLeft, Orientation::LandscapeRight};
    Orientation defaultOrientation = Orientation::LandscapeLeft;

    BOOST_DESCRIBE_CLASS(UIDeviceScaling, (),
                         (tvBufferSize, iPhoneXNotchSize, scaleDownUIonTablet, supportedOrientations,
                          defaultOrientation),
                         (), ())

private:
    void SetMargins(float left, float top, float right, float bottom);
};

}  // namespace game
