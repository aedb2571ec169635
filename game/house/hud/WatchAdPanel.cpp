#include "game/house/hud/WatchAdPanel.h"

#include "game/app/adverts/CVAdManager.h"
#include "game/cats/visits/RuredSpawner.h"
#include "game/economy/PlayerCurrency.h"
#include "game/house/hud/HudFeatures.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

REGISTER_COMPONENT(WatchAdPanel)

// A video may become ready, or gems may arrive, while the player still thinks about it.
void WatchAdPanel::OnFrame() {
    hurryButton->SetInteractable(PlayerCurrency::Instance()->CanSpendGems(GemCost));
    watchButton->SetInteractable(CVAdManager::AdAvailable());
}

void WatchAdPanel::OnHurry() {
    if (PlayerCurrency::Instance()->SpendGems(GemCost, "", "watchAdGems"))
        LetCatVisit();
    else
        CVLog::Log("Not enough gems");
}

void WatchAdPanel::OnWatch() {
    Do(hudFeatures->showAdvert, engine::Action<>(this, &WatchAdPanel::LetCatVisit));
}

void WatchAdPanel::LetCatVisit() {
    Hide();
    RuredSpawner::Instance()->ForceCatVisit();
}

}  // namespace game
