/*
 * Hides presents in the garden once the house has loaded, and decides what each of them contains.
 * The load step asks for the story lock and the wait, then GenerateYardRewards picks from the free
 * trees and puts a TreeReward on each one chosen. Taps come back through onTreeTapped to that
 * component, which calls DrawReward only then, so a present has no content until it is opened.
 */
#include "game/events/presents/TreeRewardsManager.h"

#include "engine/core/Random.h"
#include "engine/math/Rounding.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/CVExtensions.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/events/presents/TreeReward.h"
#include "game/house/DataController.h"
#include "game/house/HouseSteps.h"
#include "game/house/camera/TreeTaps.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(TreeRewardsManager)

namespace {

const PlayerDataYardRewards& YardTuning() {
    return PlayerDataManager::Instance().yardRewards;
}

[[maybe_unused]] const bool yardRewardsJoined = StepList<HousePostLoad>::Join(HousePostLoad::YardRewards, [] {
    TreeRewardsManager* trees = TreeRewardsManager::Instance();
    if (trees && !storyLocks->lockYardRewards && trees->CanPresentTreeRewards()) trees->GenerateYardRewards();
});

}  // namespace

void TreeRewardsManager::OnCreated() {
    Singleton::OnCreated();
    *onTreeTapped = [](SceneObject& tree) {
        // A tree without a present, or with one already given, answers false.
        auto* reward = tree.Get<TreeReward>();
        return reward && reward->OnTapped();
    };
}

bool TreeRewardsManager::CanPresentTreeRewards() const {
    return storyQuestions->isFreePlayMomentOrCompletedFTU() &&
           DataController::Instance()->lastTreeTrewardsCollectedDate.IsOver();
}

bool TreeRewardsManager::AcceptedTreeTypes(std::string_view name) {
    return name.starts_with("Tree_Fancy") || name.starts_with("Tree_Forest");
}

std::vector<SceneObject*> TreeRewardsManager::Trees() const {
    std::vector<SceneObject*> trees;
    if (!externalTreesParent) return trees;
    // Trees are only gathered here and get their components later, so the garden does not change
    // while it is being visited. The visit hands out const objects, but the caller must add to
    // them, hence the cast.
    externalTreesParent->Visit(
        [&](SceneObject const& object) {
            // Objects that stand at exactly the same position count as one tree, and the first one
            // found is taken.
            const auto isThere = [&](const SceneObject* tree) { return tree->Position() == object.Position(); };
            if (AcceptedTreeTypes(object.name) && !object.Get<TreeReward>() && std::ranges::none_of(trees, isThere))
                trees.push_back(const_cast<SceneObject*>(&object));
            return true;
        },
        false);
    return trees;
}

// A chosen tree leaves the list, so none carries two presents, and with three trees and five draws
// the loop ends after three presents at the latest.
void TreeRewardsManager::GenerateYardRewards() {
    std::vector<SceneObject*> trees = Trees();
    for (int draw = 0; draw < YardTuning().totalYardRewards && !trees.empty(); ++draw)
        if (Random::Below(100) >= YardTuning().showRewardChance)
            CVExtensions::RemoveRandom(trees)->Add<TreeReward>().Carry(treeParticles, yardRewardPrefab);
}

Gift TreeRewardsManager::DrawReward() {
    const PlayerDataYardRewards& tuning = YardTuning();
    // In whole percents: as floats, a tenth and six tenths are a little more than seven.
    const int hardware = RoundToInt(tuning.yardHardwareChance * 100.0);
    // This limit includes the hardware. With chances of 0.1 and 0.6 the limits are 10 and 70:
    // rolls 0 to 9 give hardware, 10 to 69 coins, 70 to 99 gems. If the two chances add up to 1 or
    // more, there are no gems.
    const int coins = RoundToInt((tuning.yardHardwareChance + tuning.yardCoinChance) * 100.0);
    const int roll = Random::Below(100);
    if (roll >= coins) return {Kind::Gems, Random::Below(tuning.yardGemMinRange, tuning.yardGemMaxRange), ""};
    const HardwareManager* materials = HardwareManager::Instance();
    // Without a HardwareManager these rolls fall through to the coins below.
    if (roll < hardware && materials) return {Kind::Hardware, 1, materials->GetRandomItem()->MaterialKey()};
    return {Kind::Coins, Random::Below(tuning.yardCoinMinRange, tuning.yardCoinMaxRange), ""};
}

}  // namespace game
