#pragma once
// Lies around the open card of a wish, over all of the house, and closes it. Whoever taps a button of the HUD that he
// sees there means that: it is pressed by the same tap. What floats over the rooms isn't, since it may cost something.

#include "game/ui/widgets/RuredButton.h"

namespace game {

class BesideCard : public RuredButton {
public:
    void Clicked(const Pointer& pointer) override;

private:
    // None where the player sees no button of the HUD.
    RuredButton* ButtonBelow(engine::Vector2 point) const;

    BOOST_DESCRIBE_CLASS(BesideCard, (RuredButton), (), (), ())
};

}  // namespace game
