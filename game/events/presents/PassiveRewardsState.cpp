#include "game/events/presents/PassiveRewardsState.h"

#include "game/app/util/General.h"
#include "game/app/util/StoryQuestions.h"
#include "game/events/presents/PassiveRewardsManager.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"
#include "game/ui/rewards/ParticleStorms.h"

namespace game {

namespace {
const bool passiveRewardsStateJoined = StateChain::Join<PassiveRewardsState>(HouseState::PassiveRewards);
}

void PassiveRewardsState::Enter() {
    const PassiveRewardsManager* manager = PassiveRewardsManager::Instance();
    house->showPassiveRewards = manager && manager->CanPresentPassiveRewards();
}

void PassiveRewardsState::Execute() {
    if (house->showPassiveRewards) {
        // Nobody is torn out of a screen or a room that is being furnished, and bubbles of last time come first.
        if (!StateChain::MayShow()) return;
        house->showPassiveRewards = false;
        if (!storyLocks->lockPassiveRewards) PassiveRewardsManager::Instance()->CheckPassiveRewardsCollectionDate();
    } else if (!Utils::General::IsCollectingPassiveRewards() && !ParticleStorms::BringPresents()) {
        // What follows would cover the purses before the last bubble's coins are there.
        Exit();
    }
}

void PassiveRewardsState::Exit() {
    StateChain::GoOnAfter(HouseState::PassiveRewards);
}

}  // namespace game
