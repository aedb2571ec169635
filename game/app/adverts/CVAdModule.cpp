/*
 * Runs fetching and showing for the providers: derived classes do the work in FetchAd and ShowAd
 * and report back through the protected On methods. Two flags carry the state between request and
 * report.
 */
#include "game/app/adverts/CVAdModule.h"

#include "game/app/adverts/CVAdManager.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/modules/CoroutineHelper.h"

namespace game {

using namespace engine;

void CVAdModule::Fetch(bool forceFetch) {
    // All three must hold to skip: while no video is ready, a call asks again even if a fetch is
    // under way.
    if (AdAvailable() && !forceFetch && fetching) return;
    fetching = true;
    FetchAd();
}

void CVAdModule::OnFetchFailed() {
    fetching = false;
    CoroutineHelper::Instance().StartTask(FetchLater(this));
}

Task CVAdModule::FetchLater(Ref<CVAdModule> module) {
    constexpr float pause = 30;
    co_await GameSeconds(pause);
    // The module may be gone after the wait; the Ref tells, where a bare this would dangle.
    if (module) module->Fetch(false);
}

void CVAdModule::Show(const std::string& placement, Action<> onSuccess, Action<const std::string&> onFailure) {
    showing = true;
    placementID = placement;
    adWatchSuccessCallback = std::move(onSuccess);
    adWatchFailureCallback = std::move(onFailure);
    CVAnalytics::AdStart(placementID, Name());
    ShowAd();
}

void CVAdModule::OnAdWatchSuccess() {
    // Clears the flag first, so a second report ends here and listeners of onShown already find
    // this module idle.
    if (!std::exchange(showing, false)) return;
    CVAdManager::OnAdWatchComplete();
    CVAnalytics::AdComplete(placementID, Name());
    adWatchSuccessCallback.RunOnce();
}

void CVAdModule::OnAdWatchFailure(const std::string& error) {
    if (!std::exchange(showing, false)) return;
    CVAdManager::OnAdWatchComplete();
    adWatchFailureCallback.RunOnce(error);
}

}  // namespace game
