/*
 * Reads what the system tells of its processor, memory and graphics card, for the fields of a
 * Device while it is being made. What can't be read becomes a count of cores or 0.
 */
#include "engine/Device.h"

#include <cstdlib>
#include <fstream>

#include "engine/core/PerRun.h"

namespace engine {

Device& Device::Current() {
    static PerRun<Device> device;
    return *device;
}

std::string Device::SystemProcessor() {
    static const std::string name = [] {
        constexpr std::string_view title = "model name";
        std::ifstream about("/proc/cpuinfo");
        for (std::string line; std::getline(about, line);)
            if (const size_t colon = line.find(": "); line.starts_with(title) && colon != line.npos)
                return line.substr(colon + 2);
        // Reached when the file can't be opened or no line in it has that title.
        return std::to_string(SDL_GetCPUCount()) + " cores";
    }();
    return name;
}

int Device::SystemMemory() {
    return SDL_GetSystemRAM();
}

uint64_t Device::SystemGraphics(const std::string& what) {
    std::string number;
    std::ifstream("/sys/class/drm/card0/device/" + what) >> number;
    // A file that can't be opened leaves the text empty, and that becomes 0.
    return std::strtoull(number.c_str(), nullptr, 0);  // also "0x1002"
}

int Device::SystemAndroidVersion() {
#ifdef __ANDROID__
    return SDL_GetAndroidSDKVersion();
#else
    return 0;
#endif
}

}  // namespace engine
