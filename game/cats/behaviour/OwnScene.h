#pragma once
// A scene that is a cat's own. What it is about stands in the house (see CatScenes.h), and as long as it does, the cat
// comes back to it, wherever a hand or another scene cut it short.

#include "engine/core/Ref.h"
#include "engine/math/Vector.h"
#include "game/cats/behaviour/Whereabouts.h"

namespace game {

class CatScene;
class RuredController;

class OwnScene {
public:
    virtual ~OwnScene() = default;

    // Lets the cat go back to what waits for it. False when nothing does, or the cat is about it already.
    bool GoBack();
    // The cat is there, and begins.
    void Run();
    // Moves what waits.
    void Shift(const engine::Vector3& way);
    // Nothing waits any more.
    void Clear();

protected:
    // `walk` is what the cat does on its way there, and `scene` what it does then. `blocker` is a template for the
    // SceneBlocker; without one, nothing can stand before the cat.
    OwnScene(RuredController& cat, CurrentActions walk, CurrentActions scene, const char* blocker = nullptr);

    // `instant` leaves out the way there. What waited until now would wait for ever, and goes.
    void GoTo(CatScene& place, bool instant);
    // The cat stands there, and nothing else keeps it.
    virtual void Perform() = 0;

    RuredController& cat;
    engine::Ref<CatScene> waiting;

private:
    const CurrentActions walk, scene;
    const char* blocker;
};

}  // namespace game
