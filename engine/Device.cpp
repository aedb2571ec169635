#include "engine/Device.h"

#include "engine/core/PerRun.h"

namespace engine {

Device& Device::Current() {
    static PerRun<Device> device;
    return *device;
}

int Device::SystemAndroidVersion() {
#ifdef __ANDROID__
    return SDL_GetAndroidSDKVersion();
#else
    return 0;
#endif
}

}  // namespace engine
