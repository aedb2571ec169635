/*
 * Decides when the login button and its reward badge are seen, and plays their exit after a login.
 * A press closes facebookConnectButtonClickable and starts the login; its answer runs ShowResult,
 * which opens the flag again and refreshes both. Successful logins from elsewhere come through
 * onAuthenticationComplete and refresh at once, unless a press of this button is still being
 * played out.
 */
#include "game/ui/start/FacebookConnect.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/content/ComponentTypes.h"
#include "engine/content/Templates.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/start/FacebookLogin.h"
#include "game/app/util/Names.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(FacebookConnect)

bool FacebookConnect::ShowFacebookConnectButton() {
    const FacebookLogin* facebook = FacebookLogin::Current();
    return facebook && facebook->IsInitialised() && !facebook->DeviceFacebookLoginOptIn() && !facebook->IsLoggedIn();
}

bool FacebookConnect::CanShowFacebookConnectReward() {
    // The order matters: the first test is false without a FacebookLogin, so the dereference
    // behind it isn't reached with null.
    return ShowFacebookConnectButton() && !FacebookLogin::Current()->HasCollectedFirstLoginReward();
}

void FacebookConnect::OnEnabled() {
    Refresh();
    FacebookLogin* facebook = FacebookLogin::Current();
    if (!facebook) return;
    // Removed first, so that there is one subscription however often the object is enabled.
    facebook->onAuthenticationComplete.Remove(this, &FacebookConnect::OnFacebookAuthenticationComplete);
    facebook->onAuthenticationComplete.Add(this, &FacebookConnect::OnFacebookAuthenticationComplete);
}

void FacebookConnect::Refresh() {
    facebookConnectButton->SetActive(ShowFacebookConnectButton());
    facebookConnectReward->SetActive(CanShowFacebookConnectReward());
}

void FacebookConnect::OnFacebookAuthenticationComplete(bool success) {
    // While its own login is under way, ShowResult lets badge and button go one after the other.
    if (success) {
        if (facebookConnectButtonClickable) Refresh();
        return;
    }
    // The player may try once more.
    const FacebookLogin& facebook = *FacebookLogin::Current();
    facebookConnectButton->SetActive(facebook.IsInitialised());
    facebookConnectReward->SetActive(facebook.IsInitialised() && !facebook.HasCollectedFirstLoginReward());
}

void FacebookConnect::ConnectToFacebookPressed() {
    FacebookLogin* facebook = FacebookLogin::Current();
    // The exchange closes the flag and tests its former value in one step, so a second press
    // during the login or the exit ends here. Without a FacebookLogin the flag stays as it was.
    if (!facebook || !std::exchange(facebookConnectButtonClickable, false)) return;
    // Asked before the login, since after a successful one the player is logged in and the answer
    // would be no.
    const bool firstLogin = CanShowFacebookConnectReward();
    facebook->UserLogin(FacebookLogin::UserLoginOrigin::SplashScreen,
                        {this, [this, firstLogin](bool success) {
                             FacebookLogin::Current()->FirstLoginGift(true);
                             StartTask(ShowResult(success, firstLogin));
                         }});
}

Task FacebookConnect::ShowResult(bool success, bool firstLogin) {
    if (success && firstLogin) co_await ExplodeReward();
    co_await GameSeconds(facebookConnectRewardHideDelay);
    facebookConnectReward->SetActive(false);
    co_await GameSeconds(facebookConnectButtonHideDelay);
    facebookConnectButton->SetActive(false);
    facebookConnectButtonClickable = true;
    co_await GameSeconds(0.5f);
    // ExplodeReward shrinks the badge and stops its animator. Both are put back while it is
    // hidden, so that it is whole when Refresh shows it again.
    facebookConnectReward->SetLocalScale(Vector3(1));
    facebookConnectRewardAnimator->SetEnabled(true);
    Refresh();
}

// The badge turns into coins.
Task FacebookConnect::ExplodeReward() {
    const Ref<SceneObject> burst = &Templates::Make(coinBurst, facebookConnectReward->Parent());
    co_await EndOfFrame();
    CVAudioManager::Play("Facebook Coinsplosion", Utils::SoundLibraries::Sounds);
    co_await GameSeconds(particleDestructionDelay);
    burst->Destroy();
    facebookConnectRewardAnimator->SetEnabled(false);
    // Shrinks for as long as ShowResult waits next, so the badge has gone when it is switched off.
    ScaleTo(*facebookConnectReward, 0, facebookConnectRewardHideDelay);
}

}  // namespace game
