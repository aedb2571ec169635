#pragma once

#include "game/app/adverts/CVAdModule.h"

namespace game {

// Lets the device's service play videos.
class RewardedAdModule : public CVAdModule {
public:
    std::string Name() const override { return "RewardedAdModule"; }
    void Configure() override;
    bool AdAvailable() const override;
    void OnApplicationPause(bool paused) override;
    void ShowTestSuite() override;

protected:
    // The service loads videos by itself.
    void FetchAd() override {}
    void ShowAd() override;

private:
    void TellConsent();
    void OnAvailabilityChanged(bool available);
    void OnRewarded();
    void OnShowFailed(const std::string& error);
    void OnClosed();
};

}  // namespace game
