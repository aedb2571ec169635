#pragma once
// Whether a cat is seen. A hidden one stands still, and no finger reaches it.

#include "engine/animation/Tween.h"

namespace game {

class RuredController;

class CatVisibility {
public:
    explicit CatVisibility(RuredController& cat) : cat(cat) {}

    bool IsShown() const { return isShown; }
    void ShowCat() { SetShown(true); }
    void HideCat() { SetShown(false); }
    // Who looks at the whole house sees it also while it is hidden.
    void SetSeenFromAfar(bool seen);
    // The player looks at somebody behind it.
    void SetSeeThrough(bool to);
    bool IsSeeThrough() const { return isSeeThrough; }

private:
    void SetShown(bool to);
    void ShowModels();
    void SetOpacity(float to);

    RuredController& cat;
    bool isShown = true, isSeenFromAfar = false, isSeeThrough = false;
    float opacity = 1;
    engine::Tween fade;
};

}  // namespace game
