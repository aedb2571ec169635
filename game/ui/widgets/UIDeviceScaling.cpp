/*
 * Sets the margins of its object's Box on the first frame, by the kind of device: equal ones on
 * four sides for television input, none on most devices, and room for the notch on the iPhones it
 * asks about. Only these last go on to follow changes of orientation.
 */
#include "game/ui/widgets/UIDeviceScaling.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Contains.h"
#include "engine/interface/Canvas.h"
#include "game/app/device/PlatformDetection.h"

namespace game {

using namespace engine;

void UIDeviceScaling::OnFirstFrame() {
    // Canvases show more of both directions on a tablet, and follow a window whose shape changes.
    if (!scaleDownUIonTablet)
        if (Canvas* canvas = Object().GetInParents<Canvas>(true)) canvas->SetHeightMatch(1);

    if (PlatformDetection::IsTVInput()) return AdjustForTV();
    if (!PlatformDetection::IsIPhoneX() && !PlatformDetection::IsIPhoneXR() && !PlatformDetection::IsIPhoneXSMax())
        return AdjustForMobile();
    AdjustForIphoneX();
    OrientationChecker::OnOrientationChange->Add(this, &UIDeviceScaling::UpdateOrientation);
}

void UIDeviceScaling::AdjustForTV() {
    SetMargins(tvBufferSize, tvBufferSize, tvBufferSize, tvBufferSize);
}

void UIDeviceScaling::AdjustForMobile() {
    SetMargins(0, 0, 0, 0);
}

void UIDeviceScaling::AdjustForIphoneX() {
    AdjustForIphoneX(Device::Current().orientation);
}

void UIDeviceScaling::AdjustForIphoneX(Orientation newOrientation) {
    const float notch = iPhoneXNotchSize;
    // With the default settings Portrait is not in the list, so it becomes LandscapeLeft and gives
    // 71 on the left and on the right.
    switch (GetSupportedOrientationOrDefault(newOrientation)) {
        case Orientation::Portrait:
            return SetMargins(0, notch, 0, 0);
        case Orientation::PortraitUpsideDown:
            return SetMargins(0, 0, 0, notch);
        default:
            // Both sides get the margin, so turning from one landscape to the other moves nothing.
            return SetMargins(notch, 0, notch, 0);
    }
}

UIDeviceScaling::Orientation UIDeviceScaling::GetSupportedOrientationOrDefault(Orientation orientation) const {
    // An empty list supports every orientation.
    const bool supported = supportedOrientations.empty() || Contains(supportedOrientations, orientation);
    return supported ? orientation : defaultOrientation;
}

void UIDeviceScaling::SetMargins(float left, float top, float right, float bottom) {
    if (Box* box = Object().Get<Box>()) box->SetMargins(left, top, right, bottom);
}

REGISTER_COMPONENT(UIDeviceScaling)

}  // namespace game
