/*
 * Shows a badge while its promise holds, and takes it away after a login, with a burst of coins if
 * that was the first. Show stores the callbacks that HideIE runs later, so it comes first. Both
 * work on the same animator object and effect, which Restore brings back to their resting state.
 */
#include "game/social/friends/FacebookFirstLoginGiftbox.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FacebookFirstLoginGiftbox)

void FacebookFirstLoginGiftbox::Show(std::function<bool()> isAvailable, Action<> whenComplete, Action<> whenReset) {
    isFirstLoginAvailable = std::move(isAvailable);
    onLoginComplete = std::move(whenComplete);
    onLoginReset = std::move(whenReset);
    Restore();
    ShowIfAvailable();
}

void FacebookFirstLoginGiftbox::Restore() {
    if (coinExplosionEffect) coinExplosionEffect->Destroy();
    anim->Object().SetLocalScale(Vector3(1));
    anim->SetEnabled(true);
}

void FacebookFirstLoginGiftbox::ShowIfAvailable() {
    if (isFirstLoginAvailable) anim->Object().SetActive(isFirstLoginAvailable());
}

Task FacebookFirstLoginGiftbox::HideIE(bool success, bool firstLogin) {
    SceneObject& badge = anim->Object();
    if (success && firstLogin) {
        PlayFacebookConnectCoinExplosion();
        co_await RealSeconds(coinExplosionDestructionDelay);
        if (coinExplosionEffect) coinExplosionEffect->Destroy();
        anim->SetEnabled(false);
        ScaleTo(badge, 0, hideGiftboxDelay).InRealTime();
    }
    // Every outcome passes here; without a burst the badge just goes. With the default delays
    // onLoginComplete runs 0.6 + 0.1 + 0.25 = 0.95 seconds after a burst starts, otherwise after
    // 0.35.
    co_await RealSeconds(hideGiftboxDelay);
    badge.SetActive(false);
    co_await RealSeconds(onLoginCompleteCallbackDelay);
    onLoginComplete();
    co_await RealSeconds(0.5f);
    Restore();
    onLoginReset();
    // Asked again only now, since the login may have used up the promise.
    ShowIfAvailable();
}

void FacebookFirstLoginGiftbox::PlayFacebookConnectCoinExplosion() {
    coinExplosionEffect = &Templates::Make(coinExplosionPrefab, coinExplosionAnchor.Get());
    CVAudioManager::Play("Facebook Coinsplosion", Utils::SoundLibraries::Sounds);
}

}  // namespace game
