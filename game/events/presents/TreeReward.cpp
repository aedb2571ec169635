#include "game/events/presents/TreeReward.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/content/Templates.h"
#include "engine/staging/Camera.h"
#include "engine/staging/ScreenPoints.h"
#include "game/economy/rewards/BaseReward.h"
#include "game/events/presents/TreeRewardsManager.h"
#include "game/events/presents/YardReward.h"
#include "game/house/DataController.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TreeReward)

void TreeReward::Carry(const std::string& sparks, std::string popup) {
    yardReward = std::move(popup);
    particleSystem = &Templates::Make(sparks, &Object());
    bobbing = ScaleTo(Object(), 1.1f, 0.5f).Ease(Ease::InOutSine).BackAndForth();
}

bool TreeReward::OnTapped() {
    if (std::exchange(HasAddedReward, true)) return false;
    bobbing.Stop();
    Object().SetLocalScale(Vector3(1));
    if (particleSystem) particleSystem->Destroy();
    DataController::Instance()->lastTreeTrewardsCollectedDate.Begin();

    const Gift gift = TreeRewardsManager::DrawReward();
    const Camera* camera = Camera::Main();
    auto& popup = Templates::Make<YardReward>(yardReward, &Object());
    popup.ConfigureRewards(gift);
    if (const auto reward = gift.MakeReward("Reward_Yard"))
        reward->ApplyWithParticles(camera ? PointOnScreen(*camera, popup.Object().Position()) : Vector3(0));
    return true;
}

}  // namespace game
