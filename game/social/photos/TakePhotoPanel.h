#pragma once
// A viewfinder before the house. The player goes on moving the view, with everything else out of the way, until he
// presses the shutter. The photo is stored at once, and PhotoPanel offers to decorate it.

#include "engine/interface/Box.h"
#include "game/house/hud/WithoutHud.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class TakePhotoPanel : public Panel {
public:
    // --- For the introduction

    // The next time, there is no way out but the shutter.
    void SetLockOnNextShow() { lockOnNextShow = true; }
    RuredButton* CameraButton() const { return camButton.Get(); }

    void OnTakePhoto();

    Doing WhatPlayerDoes() const override { return Doing::TakingPhotos; }
    void OnShow() override;
    void OnHide() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    engine::Ref<RuredButton> closeButton, camButton;
    engine::Ref<engine::Box> window;  // what is seen through it will be on the photo

    BOOST_DESCRIBE_CLASS(TakePhotoPanel, (Panel), (OnTakePhoto), (closeButton, camButton, window), (lockOnNextShow))

private:
    // Lets the player do nothing to the house but look around and carry cats, or all that he could before.
    void LockHouse(bool lock);

    std::optional<WithoutHud> withoutHud;
    bool lockOnNextShow = false;
};

}  // namespace game
