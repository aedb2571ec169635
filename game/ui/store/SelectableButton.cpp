#include "game/ui/store/SelectableButton.h"

namespace game {

// Also before it was ever switched on.
engine::Skin* SelectableButton::Background() {
    if (!backgroundImage) backgroundImage = Object().Get<engine::Skin>();
    return backgroundImage.Get();
}

void SelectableButton::Select(bool selected) {
    if (engine::Skin* background = Background()) background->SetState(selected ? "selected" : "");
}

}  // namespace game
