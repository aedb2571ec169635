/*
 * Takes the picture from the first reward and the number from all of them, and passes a tap on to
 * whoever configured the cell.
 */
#include "game/exploration/trips/ExploreRewardCell.h"

#include "engine/data/Format.h"
#include "game/economy/rewards/BaseReward.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ExploreRewardCell)

void ExploreRewardCell::ConfigureWithRewards(const Finds& theirs, bool showLightRays, SelectionDelegate whenSelected) {
    rewards = theirs;
    selectionDelegate = std::move(whenSelected);
    // The list must hold at least one reward, since front() needs one.
    item->SetSprite(rewards.front()->GetSprite());
    lightRays->SetActive(showLightRays);
    int64_t sum = 0;
    for (const auto& reward : rewards) sum += reward->AmountForPlayer();
    amount->SetText(Format("{0:n0}", sum));
}

void ExploreRewardCell::OnSelect() {
    if (selectionDelegate) selectionDelegate(*this);
}

}  // namespace game
