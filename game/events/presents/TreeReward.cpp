/*
 * Gives a tree its present and pays it out once. Carry stores the template of the popup, makes the
 * sparks under the tree and starts the bobbing. OnTapped undoes all of that, begins the next wait,
 * draws the gift and passes that one gift to both the popup and the payout, so what is shown is
 * what is given.
 */
#include "game/events/presents/TreeReward.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/content/Templates.h"
#include "engine/physics/Physics.h"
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
    Bob(Object());
    for (const Collider* dress : Physics::Colliders())
        if (dress->GetLayer() == Layer("TreeDress") && dress->Object().Position() == Object().Position())
            Bob(dress->Object());
}

// The size is noted before the tween starts, since a stopped tween may leave the part anywhere
// between 1 and 1.1 times its size.
void TreeReward::Bob(SceneObject& part) {
    const Vector3 atRest = part.LocalScale();
    bobbing.push_back({&part, atRest, ScaleTo(part, 1.1f * atRest, 0.5f).Ease(Ease::InOutSine).BackAndForth()});
}

bool TreeReward::OnTapped() {
    // The component stays on the tree afterwards, so a second tap gives nothing, and Trees()
    // passes over this tree.
    if (std::exchange(HasAddedReward, true)) return false;
    for (Bobbing& each : bobbing) {
        each.tween.Stop();
        // A dress belongs to another object and may be gone by now.
        if (each.part) each.part->SetLocalScale(each.atRest);
    }
    if (particleSystem) particleSystem->Destroy();
    // CanPresentTreeRewards asks this date: the wait counts from the latest tree tapped, not from
    // when the presents were hidden.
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
