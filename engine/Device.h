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
    std::string processor = SystemProcessor();
    int systemMemory = SystemMemory();  // megabytes
    // Of the graphics card; 0 where the system doesn't tell.
    int graphicsDeviceId = static_cast<int>(SystemGraphics("device"));
    int graphicsVendorId = static_cast<int>(SystemGraphics("vendor"));
    int graphicsMemory = static_cast<int>(SystemGraphics("mem_info_vram_total") >> 20);  // megabytes
    // How the app came here.
    std::string installMode = "Desktop", installer = "none";
    int androidVersion = SystemAndroidVersion();  // as programs count it; 0 elsewhere

private:
    static std::string SystemProcessor();
    static int SystemMemory();
    static uint64_t SystemGraphics(const std::string& what);
    static int SystemAndroidVersion();
};
BOOST_DESCRIBE_ENUM(Device::Orientation, Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight, FaceUp,
                    FaceDown)

}  // namespace engine
