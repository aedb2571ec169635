#pragma once
// As long as it lives, the camera comes close to cats as it does from afar: also who was with another cat before sees
// no menu.

#include <utility>

#include "game/house/camera/MasterCamera.h"

namespace game {

class WithoutCatMenu {
public:
    WithoutCatMenu() : hidNext(camera && std::exchange(camera->ignoreNextShowCatMenu, true)) {}
    ~WithoutCatMenu() {
        if (camera) camera->ignoreNextShowCatMenu &= hidNext;
    }
    WithoutCatMenu(const WithoutCatMenu&) = delete;
    WithoutCatMenu& operator=(const WithoutCatMenu&) = delete;

private:
    const engine::Ref<MasterCamera> camera = MasterCamera::Instance();
    const bool hidNext;
};

}  // namespace game
