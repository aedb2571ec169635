#include "engine/Device.h"

#include "engine/core/PerRun.h"

namespace engine {

Device& Device::Current() {
    static PerRun<Device> device;
    return *device;
}

}  // namespace engine
