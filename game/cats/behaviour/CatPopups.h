#pragma once
// What floats above a cat: its level, what it earned, the bubble of a visitor, and what the player can do with it.

#include <string_view>

#include "engine/core/Action.h"
#include "engine/core/Ref.h"

namespace engine {
class SceneObject;
}

namespace game {

class AlertPopup;
class HatMenu;
class RuredController;
class RuredLevel;

class CatPopups {
public:
    explicit CatPopups(RuredController& cat) : cat(cat) {}

    // The amounts that it just earned.
    void ShowEarned(int xp, int coins);

    // Its level: over a cat in the player's hand, until somebody hides it, or for so many seconds.
    void ShowLevel();
    void ShowLevelFor(float seconds);
    void HideLevel();
    // Something else floats there, or no longer does: the level gives way to all that does.
    void SetLevelShown(bool shown);

    // A button that chooses this cat for a hat.
    void ShowHatMenu(engine::Action<RuredController*> whenChosen);
    void HideHatMenu();
    game::HatMenu* HatMenu() const { return hatMenu.Get(); }

    // The bubble of a visitor, which asks to be touched.
    void ShowAlert(bool pulses);
    bool IsShowingAlert() const { return bool(alert); }

    // All that the player can do with it, round its head, until it closes by itself.
    void ShowCatMenu();
    void HideCatMenu();
    engine::SceneObject* CatMenu() const { return catMenu.Get(); }

    // A new object from this template, so high above the cat; none without a template.
    engine::SceneObject* Make(std::string_view popupTemplate, float height);

private:
    RuredLevel* MakeLevel(bool isCarried);
    // What it earned, or what its treat does.
    bool ShowsWords() const;

    RuredController& cat;
    engine::Ref<RuredLevel> level;
    engine::Ref<game::HatMenu> hatMenu;
    engine::Ref<AlertPopup> alert;
    engine::Ref<engine::SceneObject> catMenu;
};

}  // namespace game
