#pragma once
// A badge that promises coins for the first login. It bursts into coins when the player has logged in.

#include "engine/animation/Animator.h"
#include "engine/content/References.h"

namespace game {

class FacebookFirstLoginGiftbox : public engine::Component {
public:
    // Seen for as long as there is something to promise. The actions run when HideIE comes near its end, and at it.
    void Show(std::function<bool()> isFirstLoginAvailable, engine::Action<> onLoginComplete,
              engine::Action<> onLoginReset);
    bool IsShown() const { return anim->Object().ActiveSelf(); }
    // For a task of somebody who stays when the badge goes.
    engine::Task HideIE(bool success, bool firstLogin);
    void PlayFacebookConnectCoinExplosion();

protected:
    engine::Ref<engine::Animator> anim;
    std::string coinExplosionPrefab;  // a template
    engine::Ref<engine::SceneObject> coinExplosionAnchor;
    float coinExplosionDestructionDelay = 0.6f, hideGiftboxDelay = 0.1f, onLoginCompleteCallbackDelay = 0.25f;

    BOOST_DESCRIBE_CLASS(FacebookFirstLoginGiftbox, (), (),
                         (anim, coinExplosionPrefab, coinExplosionAnchor, coinExplosionDestructionDelay,
                          hideGiftboxDelay, onLoginCompleteCallbackDelay),
                         ())

private:
    void ShowIfAvailable();
    // As it was before it burst, also when the player left in the middle of that.
    void Restore();

    std::function<bool()> isFirstLoginAvailable;
    engine::Action<> onLoginComplete, onLoginReset;
    engine::Ref<engine::SceneObject> coinExplosionEffect;
};

}  // namespace game
