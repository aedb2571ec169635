/*
 * Takes the finds before it opens, since opening hands them to the container, and applies them
 * once the player claims them.
 */
#include "game/exploration/trips/CatExplorationRewardsPanel.h"

#include "game/economy/rewards/BaseReward.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CatExplorationRewardsPanel)

void CatExplorationRewardsPanel::ShowWithRewards(std::vector<Finds> theirs) {
    rewards = std::move(theirs);
    Show();
}

void CatExplorationRewardsPanel::OnShow() {
    container->ShowWithCategorisedRewards(rewards);
}

void CatExplorationRewardsPanel::OnClaimRewards() {
    // The member is emptied before anything is applied, so a second press finds nothing left to
    // give.
    for (const Finds& kind : std::exchange(rewards, {}))
        for (const auto& reward : kind) reward->ApplyWithParticles(Object().Position());
    Hide();
}

void CatExplorationRewardsPanel::OnHide() {
    container->ClearRewards();
}

}  // namespace game
