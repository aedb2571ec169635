#include "game/ui/panels/PanelManager.h"

#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/OverHouse.h"
#include "game/ui/widgets/LooseWindow.h"

namespace game {

using namespace engine;
using ShowType = Panel::PanelShowType;

REGISTER_COMPONENT(PanelManager)

namespace {

bool CoversOthers(const Ref<Panel>& panel) {
    return panel->ShowType() == ShowType::Normal || panel->ShowType() == ShowType::EnabledButHidden;
}

// It is still seen, and will show what it covers once it has gone.
bool RevealsOthers(const Ref<Panel>& panel) {
    return panel && panel->IsGoing() && panel->ShowType() != ShowType::Modal;
}

// The topmost of those that cover others; none if that is the house.
Panel* TopScreen(const std::vector<Ref<Panel>>& stack) {
    const auto top = std::find_if(stack.rbegin(), stack.rend(), CoversOthers);
    return top == stack.rend() ? nullptr : top->Get();
}

struct BackKeyPress {
    bool waits = false;   // until a screen has gone, or for the frame after a touch
    bool closes = false;  // the screen that goes
    double until = 0;     // in real time: one that goes at once counts as going as long as others do
};
PerRun<BackKeyPress> backKey;

// What that opens or closes is seen only after this frame.
bool IsFingerLifted() {
    return std::ranges::any_of(Engine::Current().input.Touches(),
                               [](const Touch& touch) { return touch.phase == Touch::Phase::Ended; });
}

}  // namespace

void PanelManager::OnCreated() {
    Singleton::OnCreated();
    Object().Add<Afterimages>();
    for (Panel* panel : Object().GetAllInChildren<Panel>(true)) {
        loadedPanels.emplace_back(panel);
        const ShowType type = panel->ShowType();
        panel->Object().SetActive(type == ShowType::AlwaysShow || type == ShowType::EnabledButHidden);
    }
    // The scene before may have ended under a panel that paused the game.
    UpdateTimeScale();
    CVAdManager::onShown->Add(this, &PanelManager::UpdateTimeScale);
}

void PanelManager::OnFrame() {
    std::erase_if(goingPanels, [](const Ref<Panel>& panel) { return !panel || !panel->IsGoing(); });
    // Who presses it again on the way from a friend doesn't mean the house, which he doesn't see yet.
    const bool isForPanels = !LooseWindow::TakesBackKey() && !Occupation::Is(Doing::ComingIn);
    const bool pressed = isForPanels && Engine::Current().input.BackPressed();
    backKey->waits &= isForPanels;
    // Two quick presses are one. After a finger has closed a screen, the key is heard as soon as that has gone.
    const bool isGoing = !goingPanels.empty() || Time::Real() < backKey->until;
    backKey->closes &= isGoing;
    if (isGoing || IsFingerLifted()) {
        backKey->waits |= pressed && !backKey->closes;
        return;
    }
    Panel* top = GetActivePanel();
    const bool isCovered = top && !top->Object().ActiveInHierarchy();
    if (!pressed && (!backKey->waits || isCovered)) return;
    *backKey = {.closes = true};
    if (!top) return onBackPressedWithoutPanel();
    top->OnBackPressed();
    constexpr double secondsToGo = 0.16;
    if (!IsActive(top)) backKey->until = Time::Real() + secondsToGo;
}

// --- The stack

void PanelManager::ShowPanelInternal(Panel& newcomer) {
    if (CoversOthers(&newcomer)) {
        auto& afterimages = *Object().Get<Afterimages>();
        // What goes may take others with it.
        const std::vector<Ref<Panel>> below = activePanels, going = goingPanels;
        for (const Ref<Panel>& panel : below)
            if (panel->ShowType() == ShowType::Normal) afterimages.Cover(*panel);
        // It would lie across a screen that is still on its way out.
        if (newcomer.Object().Get<OverHouse>())
            for (const Ref<Panel>& panel : going)
                if (panel && panel->IsGoing() && panel->Object().ActiveInHierarchy()) afterimages.Replace(*panel);
        afterimages.Appear(newcomer);
        for (auto panel = below.rbegin(); panel != below.rend(); ++panel) {
            if ((*panel)->ShowType() == ShowType::Normal) (*panel)->Object().SetActive(false);
            if ((*panel)->ShowType() == ShowType::EnabledButHidden) (*panel)->Hide();
        }
    }
    activePanels.emplace_back(&newcomer);
    onPanelShown(newcomer);
    UpdateTimeScale();
}

void PanelManager::RemoveActivePanel(Panel& panel) {
    if (!std::erase(activePanels, Ref(&panel))) return;
    goingPanels.emplace_back(&panel);
    Object().Get<Afterimages>()->Leave(panel, CoversOthers(&panel) ? TopScreen(activePanels) : nullptr);
    onPanelHidden(panel);
    UpdateTimeScale();
}

void PanelManager::PanelDidHide(Panel& panel) {
    if (panel.ShowType() != ShowType::Modal) StartTask(RevealTop());
}

Task PanelManager::RevealTop() {
    co_await EndOfFrame();
    // A screen that is still on its way out reveals it in the end, and what follows it may come first.
    if (std::ranges::any_of(goingPanels, RevealsOthers)) co_return;
    // What lies above without covering anything doesn't keep a covered panel away either.
    Panel* top = TopScreen(activePanels);
    if (!top) co_return;
    if (!top->Object().ActiveSelf()) {
        auto& afterimages = *Object().Get<Afterimages>();
        top->Object().SetActive(true);
        // The player has seen it behind the one that went: it doesn't open again.
        if (afterimages.WasSeen(*top))
            for (Animator* animator : top->Object().GetAllInChildren<Animator>()) animator->Skip("Opening");
        afterimages.Appear(*top);
    }
    top->Show();
}

void PanelManager::ClearPanels(const Panel* current) {
    for (const Ref<Panel>& panel : std::vector(activePanels)) {
        // Nobody has seen yet what it brings.
        if (panel == current || panel->WhatPlayerDoes() == Doing::ReadingResult) continue;
        if (current) Object().Get<Afterimages>()->Cover(*panel);
        // Switched off before, it goes without a sound or an animation.
        panel->Object().SetActive(false);
        panel->Hide();
    }
}

void PanelManager::UpdateTimeScale() {
    const auto decides = [](const Ref<Panel>& panel) { return panel->ShowType() != ShowType::Modal; };
    const auto top = std::find_if(activePanels.rbegin(), activePanels.rend(), decides);
    const bool pauses = top != activePanels.rend() && (*top)->PauseTime();
    // A panel may come or go while a video is seen.
    Time::SetScale(pauses || CVAdManager::IsShowing() ? 0 : 1);
}

bool PanelManager::IsAnyPanelSeen(const Panel* but) const {
    return std::ranges::any_of(activePanels, [but](const Ref<Panel>& panel) {
        if (!panel || panel == but || !panel->Object().ActiveInHierarchy()) return false;
        const auto* overHouse = panel->Object().Get<OverHouse>();
        return !overHouse || !overHouse->IsEmpty();
    });
}

bool PanelManager::IsActive(const Panel* panel) const {
    return panel && Contains(activePanels, panel);
}

// --- Panels by their class

Component* PanelManager::GetPanel(std::string_view type) const {
    for (const Ref<Panel>& panel : loadedPanels) {
        if (!panel) continue;
        for (const auto& component : panel->Object().Components())
            if (component->Type().name == type) return component.get();
    }
    return nullptr;
}

void PanelManager::ShowPanel(Panel* panel, bool clearActive) {
    if (!panel) return;
    if (clearActive) ClearPanels(panel);
    OverHouse::Delays(*panel) ? panel->HideThenDo({panel, &Panel::Show}) : panel->Show();
}

Task PanelManager::ShowAfter(Ref<Panel> panel, float delay) {
    co_await GameSeconds(delay);
    if (panel) panel->Show();
}

SceneObject& PanelManager::Copy(const SceneObject& panel, SceneObject* parent) const {
    SceneObject& copy = Templates::Copy(panel, parent ? parent : ScalarParent());
    copy.SetActive(false);
    return copy;
}

}  // namespace game
