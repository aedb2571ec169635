/*
 * Builds result cards from a template and hangs them under the layout group. Configure starts from
 * an empty row each time, so a second call replaces the cards; disabling the component empties it
 * too.
 */
#include "game/catcare/treats/TreatRewardsContainer.h"

#include "engine/content/Templates.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/ResultCell.h"
#include "game/economy/rewards/XPReward.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreatRewardsContainer)

void TreatRewardsContainer::Configure(int coins, int xp) {
    ClearCells();
    const CoinReward coinReward({PlayerReward::Reward::Coins, coins, ""});
    const XPReward xpReward({PlayerReward::Reward::XP, xp, ""});
    if (coins > 0) CreateCell(cellPrefab, layoutGroup.Get(), &coinReward);
    if (xp > 0) CreateCell(cellPrefab, layoutGroup.Get(), &xpReward);
}

ResultCell* TreatRewardsContainer::CreateCell(const std::string& cell, SceneObject* parent, const BaseReward* reward) {
    // A missing template gives null rather than an error, so callers of CreateCell must check the
    // result.
    if (!reward || !Templates::Exists(cell)) return nullptr;
    auto& made = Templates::Make<ResultCell>(cell, parent);
    made.ConfigureCell(*reward, 0);
    return &made;
}

void TreatRewardsContainer::ClearCells() {
    for (SceneObject* cell : layoutGroup->Children()) cell->Destroy();
}

}  // namespace game
