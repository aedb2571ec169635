/*
 * Plugs the advert manager into HudFeatures: one hook tells whether an advert is available, the
 * other shows one and hands on the caller's callback.
 */
#include "game/house/hud/Adverts.h"

#include "engine/core/Log.h"
#include "game/app/adverts/CVAdManager.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/Translation.h"

namespace game {

namespace {

// The player gets the same message whatever the error, which goes only to the log.
void OnAdvertFailed(const std::string& error) {
    engine::Log::Warning("Ad failed: " + error);
    MessagePanel::ShowMessage(MessagePanel::MessageType::Generic, {Translation::Get("Panels/Advert/Incomplete")});
}

}  // namespace

void OfferAdverts() {
    hudFeatures->advertReady = CVAdManager::AdAvailable;
    hudFeatures->showAdvert = [](engine::Action<> seen) {
        CVAdManager::ShowAd(Utils::AdPlacementIds::Default, std::move(seen), OnAdvertFailed);
    };
}

}  // namespace game
