#pragma once
// A row of cards with the coins and the XP that something brought.

#include "engine/content/ComponentTypes.h"

namespace game {

class BaseReward;
class ResultCell;

class TreatRewardsContainer : public engine::Component {
public:
    // What is 0 gets no card.
    void Configure(int coins, int xp);
    // None without a reward.
    static ResultCell* CreateCell(const std::string& cell, engine::SceneObject* parent, const BaseReward* reward);
    void ClearCells();

    // From where rewards fly away.
    engine::SceneObject* AnchorPos() const { return anchorPos.Get(); }

    void OnDisabled() override { ClearCells(); }

protected:
    engine::Ref<engine::SceneObject> layoutGroup, anchorPos;
    std::string cellPrefab = "widgets/LevelCard";
    BOOST_DESCRIBE_CLASS(TreatRewardsContainer, (), (), (layoutGroup, anchorPos, cellPrefab), ())
};

}  // namespace game
