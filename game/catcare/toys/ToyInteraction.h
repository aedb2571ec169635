#pragma once

#include "engine/content/ComponentTypes.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

// What a cat plays with in the toy home, and from where the player sees it. Each kind of toy is one of these.
class ToyInteraction : public engine::Component {
public:
    virtual void Configure(const CatRecord& attributes);
    // Goes back to the house.
    static void InteractionComplete();

    // Whether the player has found out how it is played with.
    bool Understood() const { return understood; }

protected:
    bool configured = false;  // the cat is there
    bool understood = false;
    engine::Ref<engine::SceneObject> cameraPos;
    BOOST_DESCRIBE_CLASS(ToyInteraction, (), (InteractionComplete), (cameraPos), (configured))
};

}  // namespace game
