/*
 * Watches one cat and shows a badge once it has finished exploring. A tap first lets in the cats
 * that are ready, and only when there are none runs the action that was handed over with the cat.
 */
#include "game/exploration/map/MapButton.h"

#include "game/cats/CatPictures.h"
#include "game/exploration/ExplorationManager.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

REGISTER_COMPONENT(MapButton)

void MapButton::ConfigureWithRured(const CatRecord& kitty, CollectRewardsDelegate onCollect) {
    rured = kitty;
    collectRewardsDelegate = std::move(onCollect);
    ruredImage->SetSprite(GetParameterWrapper(kitty, asThumbnail, SpriteManager::TransparentSprite()));
}

void MapButton::OnFrame() {
    RuredButton::OnFrame();
    const bool isBack = rured && rured->HasFinishedExploring();
    // Compared first, so the badge is switched only when its state changes, not in each frame.
    if (collectBadge->ActiveSelf() != isBack) collectBadge->SetActive(isBack);
}

void MapButton::OnCollectExplorationRewards() {
    ExplorationManager& explorers = *ExplorationManager::Instance();
    // They present their finds. Nothing may cover those.
    if (!explorers.ExploringKittiesReadyToReturn(false).empty()) return explorers.ReturnExploringKittiesToHouse(false);
    collectRewardsDelegate();
}

}  // namespace game
