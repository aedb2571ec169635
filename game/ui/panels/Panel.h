#pragma once
// A screen, a popup or an overlay. The next one takes these steps; CloseAppPanel is the smallest example:
//
// 1. content/panels/ThingPanel.json arranges its widgets. A question or a notice starts from "use": "widgets/Popup" and
//    puts its parts into "Frame/Content". Letters and colours come from the theme, by the names of styles and looks.
// 2. The class ThingPanel has a field for each widget that it changes: `itemTitle` finds "ItemTitle" by itself, and
//    `needs` (ComponentTypes.h) makes sure that it is there. A button's "click" names the method that answers it.
// 3. Texts stand in content/texts. "TranslatedLabel" shows one that never changes; names that players typed go through
//    AsTyped (RichText.h), or tags in them would count.
// 4. The scene lists it below its PanelManager:  "ThingPanel": {"use": "panels/ThingPanel"}
// 5. `./test --panels FOLDER Thing` draws it. A PanelPicture beside its tests fills it as the game does.
//
// It appears through Show and goes through Hide, never by being switched on or off. PanelManager says what happens to
// the others meanwhile.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "game/app/attention/Occupation.h"

namespace game {

class RuredButton;

class Panel : public engine::Component {
public:
    enum class PanelShowType {
        // Covers all Normal panels below it, which come back afterwards, and hides those that are EnabledButHidden.
        Normal,
        // Stands there from the start, harms no other panel, and never hides.
        AlwaysShow,
        // Stands there from the start, and is a Normal panel once it is shown.
        EnabledButHidden,
        // Lies above the others without changing anything for them, nor the speed of the game.
        Modal,
    };
    BOOST_DESCRIBE_NESTED_ENUM(PanelShowType, Normal, AlwaysShow, EnabledButHidden, Modal)

    // Shows it at the end of this frame. While it is shown, or still goes, nothing happens.
    void Show();
    // Starts to hide it. With an animator that knows the trigger "Close" it goes at the end of that animation.
    virtual void Hide();
    // Ends that: it is no longer seen. PanelHideListener calls it when the animation is over.
    virtual void HideComplete();
    // Hides it, and runs the action a frame after it has gone. A later action replaces an earlier one.
    void HideThenDo(engine::Action<> action);

    // --- Hooks

    // The back key, while no other panel lies above. It presses the X, the button "CloseButton" or "Close", and does
    // nothing where that is locked or hidden. A panel without one hides.
    virtual void OnBackPressed();
    // It has appeared. Not again when a panel that covered it goes.
    virtual void OnShow() {}
    // It went, a frame ago.
    virtual void OnHide() {}

    // Tells that it went and is no longer seen. Whatever the panel borrowed to show itself can be taken back.
    engine::Event<> poolScopeEvent;

    // What the player does with it. Nothing that comes by itself disturbs him from Show until it has gone.
    virtual Doing WhatPlayerDoes() const { return Doing::ReadingScreen; }

    PanelShowType ShowType() const { return panelShowType; }
    // Whether the game stands still while this is the topmost panel that isn't Modal.
    bool PauseTime() const { return pauseTime; }
    // It is still seen on its way out, or something else follows it at once.
    bool IsGoing() const { return isHiding && (Object().ActiveSelf() || hideAction); }

    void OnDestroyed() override;

protected:
    bool pauseTime = false;
    bool hideWithAnimation = true;
    PanelShowType panelShowType = PanelShowType::Normal;
    // Each a bank and a group of sounds in it, "Sounds/menu close".
    std::string appearSound, disappearSound;

    // The player is done with it. Only a panel that goes in a way of its own has to say so.
    void FreePlayer() { occupation = {}; }

    // From Show until a frame after it went.
    bool isBeingPresented = false;

    BOOST_DESCRIBE_CLASS(Panel, (), (Show, Hide),
                         (pauseTime, hideWithAnimation, panelShowType, appearSound, disappearSound), (isBeingPresented))

private:
    static engine::Task Appear(engine::Ref<Panel> panel);
    static engine::Task Disappear(engine::Ref<Panel> panel);
    // Lets a panel that is on its way out answer no finger, nor let one through to what lies behind it. Fingers go on
    // through one that never took any.
    void SetShielded(bool to);

    bool isHiding = false;
    Occupation occupation;
    engine::TaskHandle appearing;
    engine::Action<> hideAction;
    engine::Ref<engine::SceneObject> shield;
};

}  // namespace game
