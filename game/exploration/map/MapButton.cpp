#include "game/exploration/map/MapButton.h"

#include "game/cats/CatPictures.h"
#include "game/exploration/ExplorationManager.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

REGISTER_COMPONENT(MapButton)

void MapButton::ConfigureWithRured(const CatRecord& kitty, bool thumbnail, CollectRewardsDelegate onCollect) {
    collectRewardsDelegate = std::move(onCollect);
    ruredImage->SetSprite(GetParameterWrapper(kitty, thumbnail, SpriteManager::TransparentSprite()));
    collectBadge->SetActive(true);
}

void MapButton::OnCollectExplorationRewards() {
    ExplorationManager& exploring = *ExplorationManager::Instance();
    if (exploring.HasReturningKitties()) {
        collectBadge->SetActive(false);
        ClearRuredSprite();
        exploring.ReturnExploringKittiesToHouse(false);
    }
    collectRewardsDelegate();
}

}  // namespace game
