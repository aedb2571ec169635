#pragma once
// What the back key does in the house while no panel is open: it closes a wish's card, leads from a cat back to its
// room, and from anywhere else out of the game, after a question.

#include "engine/content/ComponentTypes.h"

namespace game {

class BackKey : public engine::Component {
public:
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(BackKey, (), (), (), ())

private:
    void OnPressed();
};

}  // namespace game
