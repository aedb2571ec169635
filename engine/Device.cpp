#include "engine/Device.h"

#include "engine/core/PerRun.h"

namespace engine {

Device& Device::Current() {
    static PerRun<Device> device;
    return *device;
}

std::string Device::SystemProcessor() {
    return std::to_string(SDL_GetCPUCount()) + " cores";
}

int Device::SystemMemory() {
    return SDL_GetSystemRAM();
}

int Device::SystemAndroidVersion() {
#ifdef __ANDROID__
    return SDL_GetAndroidSDKVersion();
#else
    return 0;
#endif
}

}  // namespace engine
