#pragma once
// Covers the screen while the game goes from one scene to another, and uncovers it a second after it has got there.

#include "engine/animation/Animator.h"
#include "game/app/attention/Occupation.h"
#include "game/app/modules/PersistentSingleton.h"

namespace game {

class SceneTransitionCanvas : public PersistentSingleton<SceneTransitionCanvas> {
public:
    void RunTransition();
    // Enters another scene as soon as the screen is covered; at once where there is no cover.
    static void GoTo(std::string_view scene);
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
    engine::Task EnterCovered(std::string scene);

    engine::TaskHandle hiding;
    Occupation comesIn;
};

}  // namespace game
