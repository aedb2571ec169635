#pragma once
// Hides presents in some trees of the garden, for a player who enters the house some hours after the last one.

#include "game/app/modules/Singleton.h"
#include "game/events/presents/Gift.h"

namespace game {

class TreeRewardsManager : public Singleton<TreeRewardsManager> {
public:
    bool CanPresentTreeRewards() const;
    void GenerateYardRewards();

    // Whether a thing of that name in the garden can carry something.
    static bool AcceptedTreeTypes(std::string_view name);
    // What a tree gives, by chance.
    static Gift DrawReward();

    void OnCreated() override;

protected:
    std::string yardRewardPrefab = "house/YardReward", treeParticles = "house/TreeParticles";
    engine::Ref<engine::SceneObject> externalTreesParent;
    BOOST_DESCRIBE_CLASS(TreeRewardsManager, (), (), (yardRewardPrefab, treeParticles, externalTreesParent), ())

private:
    // One for each place.
    std::vector<engine::SceneObject*> Trees() const;
};

}  // namespace game
