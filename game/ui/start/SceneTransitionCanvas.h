#pragma once
// Covers the screen while the game goes from one scene to another, and uncovers it a second after it has got there.

#include "engine/animation/Animator.h"
#include "game/app/modules/PersistentSingleton.h"

namespace game {

class SceneTransitionCanvas : public PersistentSingleton<SceneTransitionCanvas> {
public:
    void RunTransition();
    // Whether the player sees the cover, or a part of it.
    static bool Covers() { return !InstanceIsNull() && Instance()->animator->Object().ActiveSelf(); }

protected:
    void Initialize() override;
    bool DestroyGameObject() const override { return true; }

    engine::Ref<engine::Animator> animator;

    BOOST_DESCRIBE_CLASS(SceneTransitionCanvas, (), (), (animator), ())

private:
    void OnSceneLoaded(const std::string&);
    engine::Task Hide();

    engine::TaskHandle hiding;
};

}  // namespace game
