#pragma once
// A stray is at the door. Whether the player opens it or just closes this, the cat comes in: it has been paid for.

#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class RuredButton;

class VisitingPanel : public Panel {
public:
    static constexpr auto needs = {"closeButton", "goButton"};

    engine::Event<> onPanelShown, onPanelHidden;

    void OnGo();

    // For the introduction: the player has to open, and a hand shows how.
    void PrepareForFTU();
    void ReturnToNormal();

    Doing WhatPlayerDoes() const override { return Doing::MeetingCat; }
    void Hide() override;
    void OnShow() override;
    void OnHide() override;

protected:
    engine::Ref<RuredButton> closeButton, goButton;
    BOOST_DESCRIBE_CLASS(VisitingPanel, (Panel), (OnGo), (closeButton, goButton), ())

private:
    void TryShowHand();
    static engine::Task LookAtVisitor();

    bool closes = false, showHand = false, shouldPulseAlertNextShow = false;
    TapHand tutorialHand;
};

}  // namespace game
