#pragma once
// A card that was in a chest. It lies there with its back to the player until it is turned over. The animation of the
// chest says when.

#include "game/events/cards/RuredCardCell.h"

namespace game {

class RevealedCard : public engine::Component {
public:
    void Rise();
    void TurnOver();

    RuredCardCell& Cell() const { return *face; }

protected:
    engine::Ref<RuredCardCell> face;
    engine::Ref<engine::Animator> animator;
    BOOST_DESCRIBE_CLASS(RevealedCard, (), (Rise, TurnOver), (face, animator), ())
};

}  // namespace game
