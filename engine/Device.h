#pragma once
// The device that the game runs on, and how the player holds it. A desktop counts as one held with its long side down;
// tests make it any other.

#include <string>

#include "engine/core/Build.h"

namespace engine {

struct Device {
    static Device& Current();

    enum class Orientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, FaceUp, FaceDown };

    Build::Platform platform = Build::platform;
    std::string model = "Desktop";
    Orientation orientation = Orientation::LandscapeLeft;
    int androidVersion = SystemAndroidVersion();  // as programs count it; 0 elsewhere

private:
    static int SystemAndroidVersion();
};
BOOST_DESCRIBE_ENUM(Device::Orientation, Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, FaceUp,
                    FaceDown)

}  // namespace engine
