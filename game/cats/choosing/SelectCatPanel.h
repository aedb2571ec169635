#pragma once
// Asks the player for a cat of the room in view. A tap on one is the answer:
//
//     panel.SetCatSelectionDelegate([](RuredController* cat) { if (cat) GiveTreat(*cat); });
//     panel.Show();

#include "engine/input/gestures/TapRecognizer.h"
#include "engine/interface/Label.h"
#include "game/ui/panels/Panel.h"

namespace game {

class HUDPanel;
class RuredButton;
class RuredController;

class SelectCatPanel : public Panel {
public:
    static constexpr auto needs = {"closeButton", "changeRoomButton"};

    using CatSelectionDelegate = engine::Action<RuredController*>;
    using HatRoomChangeDelegate = engine::Action<>;

    // Gets the cat, or none when the player doesn't want to choose. It stays until another one takes its place.
    void SetCatSelectionDelegate(CatSelectionDelegate delegate) { catSelectionDelegate = std::move(delegate); }
    // Runs once, however the panel closes.
    void SetClosedDelegate(engine::Action<> delegate) { closedDelegate = std::move(delegate); }
    void SetCancelEnabled(bool enabled);
    // With an action there is a button for another room.
    void AllowRoomChange(HatRoomChangeDelegate delegate);

    void Cancel();
    void ChangeRoomPressed();

    // While it is set, taps choose nothing. A button over a cat does so when it took the tap.
    bool BlockConfigureTap = false;

    // For the introduction: the player has to choose.
    void ConfigureForFTU();
    void ReturnToNormal();

    Doing WhatPlayerDoes() const override { return Doing::ChoosingCat; }
    void Hide() override;
    void OnShow() override;
    void OnCreated() override;
    void OnFrame() override;

protected:
    engine::Ref<RuredButton> closeButton, changeRoomButton;
    engine::Ref<engine::SceneObject> prompt;
    engine::Ref<engine::Label> words;
    BOOST_DESCRIBE_CLASS(SelectCatPanel, (Panel), (Cancel, ChangeRoomPressed),
                         (closeButton, changeRoomButton, prompt, words), (BlockConfigureTap))

private:
    void OnTap();
    static HUDPanel* Hud();

    CatSelectionDelegate catSelectionDelegate;
    HatRoomChangeDelegate hatRoomChangeDelegate;
    engine::Action<> closedDelegate;
    engine::TapRecognizer tapRecognizer;
    bool isChoosing = false, wasLockingInRoomBeforeShow = false;
};

}  // namespace game
