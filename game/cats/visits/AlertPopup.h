#pragma once
// A bubble with a waving paw, over a cat that visits the house. A tap on it opens the cat's profile, where the player
// may let it stay. It can't be seen while he furnishes or chooses a room, since the cat would want a room as well.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"

namespace engine {
class Animator;
}

namespace game {

class AlertPopup : public engine::Component {
public:
    static constexpr auto needs = {"animator", "bubble"};

    void Pulse(bool to);
    void OnSelect();
    void OnFrame() override;
    // It goes.
    engine::Event<> onHide;

protected:
    engine::Ref<engine::Animator> animator;
    engine::Ref<engine::SceneObject> bubble;
    BOOST_DESCRIBE_CLASS(AlertPopup, (), (OnSelect), (animator, bubble), ())
};

}  // namespace game
