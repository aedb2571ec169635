#pragma once
// A button that can be the chosen one among several, and shows it: a cell, a tab.

#include "engine/interface/Skin.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

class SelectableButton : public RuredButton {
public:
    virtual void Select(bool selected);

protected:
    // None when there is none.
    engine::Skin* Background();

    engine::Ref<engine::Skin> backgroundImage;  // that of its own object if content names none

    BOOST_DESCRIBE_CLASS(SelectableButton, (RuredButton), (), (backgroundImage), ())
};

}  // namespace game
