#pragma once
// A bubble with a waving paw, over a cat that visits the house. A tap on it opens the cat's profile, where the player
// may let it stay.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"

namespace engine {
class Animator;
}

namespace game {

class AlertPopup : public engine::Component {
public:
    static constexpr auto needs = {"animator"};

    void Pulse(bool to);
    void OnSelect();
    // It goes.
    engine::Event<> onHide;

protected:
    engine::Ref<engine::Animator> animator;
    BOOST_DESCRIBE_CLASS(AlertPopup, (), (OnSelect), (animator), ())
};

}  // namespace game
