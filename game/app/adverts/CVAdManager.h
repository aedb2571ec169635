#pragma once
// Videos of others, for which the player gets something. Time stands still and all is silent while one plays.
//
//     CVAdManager::ShowAd(Utils::AdPlacementIds::Default, giveTreats, [](const std::string& error) { ... });

#include <memory>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/app/adverts/CVAdModule.h"

namespace game {

namespace Utils {
// From where a video is asked for, as those who play them know it.
struct AdPlacementIds {
    static constexpr auto Default = "DefaultRewardedVideo", ReturnCat = "ReturnCat";
};
}  // namespace Utils

class CVAdManager : public engine::Component {
public:
    static constexpr auto SHOW_AD_ERROR_NO_ADS = "ShowAds() was called but there were no ads available to show";
    static constexpr auto SHOW_AD_ERROR_NO_PROVIDERS =
        "ShowAds() was called but there were no providers available to show";

    // Makes the manager and who plays videos, unless it is there. The game does so before the first scene.
    static void Init();
    // Another one who plays them, behind those that are there.
    static void AddProvider(std::unique_ptr<CVAdModule> provider);

    // Who offers one asks this first. No screen switches videos off.
    static bool AdsEnabled();
    static void SetAdsEnabled(bool enabled);
    static bool AdAvailable();
    static bool AdProviderAvailable();
    // The name of who has one ready; "N//A" for nobody.
    static std::string GetProvider();

    static void Fetch(bool forceFetch = false);
    // One of the two actions runs, once. While one is shown already, nothing happens.
    static void ShowAd(const std::string& placementID, engine::Action<> onSuccess,
                       engine::Action<const std::string&> onFailure);
    // For engineers: lets one of them say what is wrong.
    static void ShowTestSuite(size_t providerIndex);

    static bool IsShowing();
    // A video is over, and time goes on, as all that was heard does. Whoever else holds it can do so now.
    static inline engine::PerRun<engine::Event<>> onShown;

    // --- For who plays them

    static void OnAdWatchStart();
    static void OnAdWatchComplete();

    void OnAppPaused(bool paused) override;

private:
    static std::vector<std::unique_ptr<CVAdModule>>& Providers();
    static CVAdModule* Ready();

    std::vector<std::unique_ptr<CVAdModule>> adProviders;
};

}  // namespace game
