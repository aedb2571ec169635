/*
 * Takes a panel from Show to OnHide. Show starts Appear, which at the end of the frame switches
 * the panel on, puts it on the manager's stack and calls OnShow. Hide takes it off the stack and
 * either triggers the closing animation or calls HideComplete directly. HideComplete switches it
 * off and starts Disappear, which a frame later resets the state, runs hideAction and calls
 * OnHide. The flags isBeingPresented and isHiding turn away repeated calls.
 */
#include "game/ui/panels/Panel.h"

#include "engine/animation/Animator.h"
#include "engine/interface/Group.h"
#include "engine/interface/TouchArea.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/PlaySound.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

// Tasks of panels run on the manager, since a panel that is switched off would end its own.

void Panel::Show() {
    if (isBeingPresented) return;
    isBeingPresented = true;
    occupation = Occupation(WhatPlayerDoes());
    appearing = PanelManager::Instance()->StartTask(Appear(this));
}

Task Panel::Appear(Ref<Panel> panel) {
    co_await EndOfFrame();
    if (!panel || panel->Object().Going()) co_return;
    panel->Object().SetActive(true);
    PanelManager::Instance()->ShowPanelInternal(*panel);
    PlaySound(panel->appearSound);
    panel->OnShow();
}

void Panel::Hide() {
    if (panelShowType == PanelShowType::AlwaysShow || isHiding) return;
    isHiding = true;
    // Should it have been on its way, nobody sees it.
    appearing.Stop();
    PanelManager& manager = *PanelManager::Instance();
    manager.RemoveActivePanel(*this);
    // No closing animation would play on an inactive object, so nothing would call HideComplete
    // later.
    if (!Object().ActiveInHierarchy()) return HideComplete();

    PlaySound(disappearSound);
    auto* animator = Object().Get<Animator>();
    const bool isGone = !hideWithAnimation || manager.Object().Get<Afterimages>()->HasGivenWay(*this);
    if (isGone || !animator || !animator->HasParameter("Close", AnimatorParameter::Type::Trigger))
        return HideComplete();
    SetShielded(true);
    animator->SetTrigger("Close");
}

void Panel::HideComplete() {
    SetShielded(false);
    Object().SetActive(false);
    poolScopeEvent();
    PanelManager::Instance()->StartTask(Disappear(this));
}

Task Panel::Disappear(Ref<Panel> panel) {
    // Read before the wait, because Show may set the flag during it. If it was false here and is
    // true afterwards, the panel has been asked for anew: its flag and occupation stay, and OnHide
    // is left out.
    const bool wasOpen = panel->isBeingPresented;
    co_await NextFrame();
    if (!panel) co_return;
    panel->isHiding = false;
    // Whoever makes room puts away what isn't open, too, and it may be the very panel that is wanted next.
    const bool opensNow = !wasOpen && panel->isBeingPresented;
    if (!opensNow) {
        panel->isBeingPresented = false;
        panel->FreePlayer();
    }
    PanelManager::Instance()->PanelDidHide(*panel);
    // An action that calls Show, like the one of DescriptionPanel, needs isBeingPresented cleared
    // by now, or Show would return at once.
    panel->hideAction.RunOnce();
    if (!opensNow) panel->OnHide();
}

void Panel::HideThenDo(Action<> action) {
    // Stored before Hide, which returns early for a panel already on its way out; Disappear then
    // still finds the action.
    hideAction = std::move(action);
    Hide();
}

void Panel::OnBackPressed() {
    for (const char* name : {"CloseButton", "Close"})
        for (const SceneObject* found : Object().FindByEnd(name))
            if (auto* x = found->Get<RuredButton>()) {
                if (found->ActiveInHierarchy() && x->Interactable()) x->OnClick();
                return;
            }
    Hide();
}

void Panel::SetShielded(bool to) {
    if (shield) shield->Destroy();
    const auto* group = Object().Get<Group>();
    if (!to || (group && !group->Touchable())) return;
    shield = &SceneObject::Create("Shield", Object().Parent());
    // With the panel at index 3 the shield asks for 4, directly after it among the siblings.
    shield->SetSiblingIndex(Object().SiblingIndex() + 1);
    shield->Add<TouchArea>();
}

void Panel::OnDestroyed() {
    if (PanelManager* manager = PanelManager::Instance()) manager->RemoveActivePanel(*this);
}

}  // namespace game
