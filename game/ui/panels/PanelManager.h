#pragma once
// Knows all panels of a scene, which stand below it, and keeps the stack of those that are shown. Each newcomer covers
// others or not, as its show type says; the topmost one decides whether the game stands still, and gets the back key.
//
//     PanelManager::Instance()->ShowPanel<StorePanel>();
//     if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) hud->ShowXP();

#include "game/app/modules/Singleton.h"
#include "game/ui/panels/Panel.h"

namespace game {

class PanelManager : public Singleton<PanelManager> {
public:
    using PanelDelegate = engine::Event<Panel&>;
    // A panel came onto the stack, or left it.
    PanelDelegate onPanelShown, onPanelHidden;

    // What the back key does while no panel is shown. The house says it.
    engine::Action<> onBackPressedWithoutPanel;

    // --- The stack. The last one lies on top.

    const std::vector<engine::Ref<Panel>>& ActivePanels() const { return activePanels; }
    // None when the stack is empty.
    Panel* GetActivePanel() const { return activePanels.empty() ? nullptr : activePanels.back().Get(); }
    // Whether one of them is seen. Some are empty, and only keep others away.
    bool IsAnyPanelSeen(const Panel* but = nullptr) const;
    template <class T>
    bool IsPanelActive() const {
        return IsActive(PanelWith(GetPanel<T>()));
    }

    // --- Panels by their class, or by any component on the same object; none when there is none. Content and those
    // who can't know the class give its name.

    template <class T>
    T* GetPanel() const;
    engine::Component* GetPanel(std::string_view type) const;
    // The same; none in a scene without panels, too.
    template <class T>
    static T* Find() {
        const PanelManager* panels = Instance();
        return panels ? panels->GetPanel<T>() : nullptr;
    }
    static engine::Component* Find(std::string_view type) {
        const PanelManager* panels = Instance();
        return panels ? panels->GetPanel(type) : nullptr;
    }

    // For a panel that the scene lacks, nothing happens. `clearActive` hides all others first,
    // but for results that nobody has seen yet.
    template <class T>
    void ShowPanel(bool clearActive = false) {
        ShowPanel(PanelWith(GetPanel<T>()), clearActive);
    }
    void ShowPanel(std::string_view type, bool clearActive = false) {
        ShowPanel(PanelWith(GetPanel(type)), clearActive);
    }
    template <class T>
    void HidePanel() {
        HidePanel(PanelWith(GetPanel<T>()));
    }
    void HidePanel(std::string_view type) { HidePanel(PanelWith(GetPanel(type))); }
    // After so many seconds of game time.
    template <class T>
    void ShowPanelDelayed(float delay) {
        StartTask(ShowAfter(PanelWith(GetPanel<T>()), delay));
    }

    // Another copy of a panel, for code that needs several. It is off until it is shown, and GetPanel doesn't find it.
    template <class T>
    T* CreatePanelInstance(engine::SceneObject* parent = nullptr) const {
        const T* original = GetPanel<T>();
        return original ? Copy(original->Object(), parent).template Get<T>() : nullptr;
    }
    // Where such copies stand, and effects that belong to no panel.
    engine::SceneObject* ScalarParent() const { return scalarParent.Get(); }

    // --- For panels

    void ShowPanelInternal(Panel& newcomer);
    void RemoveActivePanel(Panel& panel);
    void PanelDidHide(Panel& panel);
    void ClearPanels(const Panel* current);

    void OnCreated() override;
    void OnFrame() override;

protected:
    engine::Ref<engine::SceneObject> scalarParent;

    BOOST_DESCRIBE_CLASS(PanelManager, (), (), (scalarParent), (activePanels))

private:
    static Panel* PanelWith(const engine::Component* component) {
        return component ? component->Object().Get<Panel>() : nullptr;
    }
    bool IsActive(const Panel* panel) const;
    void ShowPanel(Panel* panel, bool clearActive);
    static void HidePanel(Panel* panel) {
        if (panel) panel->Hide();
    }
    engine::SceneObject& Copy(const engine::SceneObject& panel, engine::SceneObject* parent) const;
    engine::Task ShowAfter(engine::Ref<Panel> panel, float delay);
    engine::Task RevealTop();
    void UpdateTimeScale();

    std::vector<engine::Ref<Panel>> loadedPanels, activePanels;
    std::vector<engine::Ref<Panel>> goingPanels;  // that were shown, and may still be seen
};

template <class T>
T* PanelManager::GetPanel() const {
    for (const engine::Ref<Panel>& panel : loadedPanels)
        if (T* found = panel ? panel->Object().template Get<T>() : nullptr) return found;
    return nullptr;
}

}  // namespace game
