#pragma once
// How a cat eats a treat that the player gave it, and what the player sees of its joy.

#include "engine/core/Task.h"
#include "game/cats/behaviour/OwnScene.h"

namespace engine {
class SceneObject;
}

namespace game {

class RuredTreat;

class CatTreat : public OwnScene {
public:
    explicit CatTreat(RuredController& cat);

    // `instant` leaves out the way there.
    void MoveToTreat(RuredTreat* treat, bool instant);
    // The one that waits for it; none otherwise.
    RuredTreat* GetTreat() const;

    // Its animation tells when it begins to eat, has eaten it up, and has enjoyed that.
    void TasteTreat();
    void HideTreat();
    void End();

    // Round a cat whose treat still works.
    void ShowAura();
    void HideAura();

private:
    void Perform() override;
    engine::Task Begin();
    void ShowHearts();

    engine::Ref<engine::SceneObject> aura, hearts;
};

}  // namespace game
