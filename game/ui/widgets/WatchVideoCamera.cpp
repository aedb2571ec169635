/*
 * Switches its button, and a second one if there is one, by whether a video can be shown, and asks
 * for the video in OnPlay.
 */
#include "game/ui/widgets/WatchVideoCamera.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "game/app/adverts/CVAdManager.h"

namespace game {

REGISTER_COMPONENT(WatchVideoCamera)

bool WatchVideoCamera::CanShowAds() const {
    return canShowAds && CVAdManager::AdAvailable();
}

// Looks often for what is missing, and now and then whether it is still there.
void WatchVideoCamera::OnFrame() {
    constexpr float interval = 0.3f;
    uiUpdateDelay += engine::Time::Delta();
    if (uiUpdateDelay < interval) return;
    const bool can = CanShowAds();
    // Reset only when there is a video: without one the next frame looks again, with one it takes
    // another 0.3 seconds.
    if (can) uiUpdateDelay = 0;
    Button().SetInteractable(can);
    if (playButton) playButton->SetInteractable(can);
}

void WatchVideoCamera::OnPlay() {
    CVAdManager::ShowAd(Utils::AdPlacementIds::Default, playDelegate,
                        [](const std::string&) { engine::Log::Error("[WatchVideoCamera] OnPlay() failed"); });
}

}  // namespace game
