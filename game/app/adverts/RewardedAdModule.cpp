/*
 * Passes calls on to RewardedVideos and turns what it calls back into the results the base class
 * works with. Configure has to come first, since it hands over the callbacks. Whether a video is
 * ready isn't stored here: AdAvailable asks the service each time.
 */
#include "game/app/adverts/RewardedAdModule.h"

#include "game/app/device/Outside.h"
#include "game/app/device/ServiceKeys.h"
#include "game/app/start/GDPR.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

void RewardedAdModule::Configure() {
    // The player may change his mind during the run, so the service is told again after a change.
    GDPR::onGDPRChanged->Add(this, &RewardedAdModule::TellConsent);
    // The service hears of the consent before it is initialised.
    TellConsent();
    CVLog::Log("Init Ad");
    RewardedVideos::Current().Initialise(ServiceKeys::Instance().rewardedVideos,
                                         {.availabilityChanged = {this, &RewardedAdModule::OnAvailabilityChanged},
                                          .rewarded = {this, &RewardedAdModule::OnRewarded},
                                          .showFailed = {this, &RewardedAdModule::OnShowFailed},
                                          .closed = {this, &RewardedAdModule::OnClosed}});
}

void RewardedAdModule::TellConsent() {
    RewardedVideos::Current().SetConsent(GDPR::HasAcceptedGDPR());
}

bool RewardedAdModule::AdAvailable() const {
    return RewardedVideos::Current().Ready();
}

void RewardedAdModule::ShowAd() {
    CVLog::Log("Show ad");
    RewardedVideos::Current().Show(placementID);
}

void RewardedAdModule::OnApplicationPause(bool paused) {
    RewardedVideos::Current().OnAppPaused(paused);
}

void RewardedAdModule::ShowTestSuite() {
    RewardedVideos::Current().CheckIntegration();
}

// --- What the service tells

void RewardedAdModule::OnAvailabilityChanged(bool available) {
    CVLog::Log(available ? "Init Ad : True" : "Init Ad : False");
    // FetchAd does nothing here, so this news takes the place of an answer to it.
    available ? OnFetchSuccess() : OnFetchFailed();
}

void RewardedAdModule::OnRewarded() {
    CVLog::Log("Ad watched");
    OnAdWatchSuccess();
}

void RewardedAdModule::OnShowFailed(const std::string& error) {
    // The error "no fill" gives "Ad failed to show: no fill"; without an error the colon goes too.
    CVLog::Log("Ad failed to show" + (error.empty() ? "" : ": " + error));
    OnAdWatchFailure(error);
}

// After a video that was watched this changes nothing.
void RewardedAdModule::OnClosed() {
    OnAdWatchFailure("The video was closed early");
}

}  // namespace game
