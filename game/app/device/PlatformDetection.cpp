/*
 * Finds out what kind of device the game runs on when the component is created, and keeps the
 * answers in flags that the static methods read. UpdateEventSystem takes them from the device's
 * model, platform and screen size, and a further call works out all four anew.
 */
#include "game/app/device/PlatformDetection.h"

#include "engine/Device.h"
#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"

namespace game {

using namespace engine;

namespace {

struct Flags {
    bool isTVInput = false, isIPhoneX = false, isIPhoneXR = false, isIPhoneXSMax = false;
};
PerRun<Flags> flags;

// In either orientation.
bool IsIPhoneOf(int shortSide, int longSide) {
    // The sides are compared by length, so 1125 by 2436 and 2436 by 1125 both match. The flags
    // really stand for screen sizes: every iPhone with exactly these pixels counts.
    const Screen& screen = Engine::Current().screen;
    return Device::Current().platform == Build::Platform::IPhone &&
           std::min(screen.width, screen.height) == shortSide && std::max(screen.width, screen.height) == longSide;
}

}  // namespace

void PlatformDetection::UpdateEventSystem() {
    // Without a standard event system, the other one is left as it is.
    if (standardEventSystem) {
        standardEventSystem->SetActive(true);
        if (tvOSEventSystem) tvOSEventSystem->SetActive(false);
    }
    std::string model = Device::Current().model;
    // Lower case lets the search below find "AFT" too, anywhere in the model. The letter is
    // unsigned because tolower isn't defined for negative values.
    std::ranges::transform(model, model.begin(), [](unsigned char letter) { return std::tolower(letter); });
    *flags = {.isTVInput = model.find("aft") != std::string::npos,
              .isIPhoneX = IsIPhoneOf(1125, 2436),
              .isIPhoneXR = IsIPhoneOf(828, 1792),
              .isIPhoneXSMax = IsIPhoneOf(1242, 2688)};
}

bool PlatformDetection::IsTVInput() {
    return flags->isTVInput;
}
bool PlatformDetection::IsIPhoneX() {
    return flags->isIPhoneX;
}
bool PlatformDetection::IsIPhoneXR() {
    return flags->isIPhoneXR;
}
bool PlatformDetection::IsIPhoneXSMax() {
    return flags->isIPhoneXSMax;
}

REGISTER_COMPONENT(PlatformDetection)

}  // namespace game
