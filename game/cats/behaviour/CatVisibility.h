#pragma once
// Whether a cat is seen. A hidden one stands still, and no finger reaches it.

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

private:
    void SetShown(bool to);
    void ShowModels();

    RuredController& cat;
    bool isShown = true, isSeenFromAfar = false;
};

}  // namespace game
