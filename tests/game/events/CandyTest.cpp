// Candy: what cats find of it, and what it is worth in the end.

#include "game/events/candy/CandyManager.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

class CandyTest : public HouseFixture {
protected:
    CandyTest() { EnterHome(); }
    static CandyManager& Candy() { return *CandyManager::Instance(); }
};

TEST_F(CandyTest, TheBalanceIsSpentToTheLast) {
    EXPECT_EQ(Candy().CandyAmount, 0);
    EXPECT_TRUE(CVPlayerPrefs::HasKey("CandyManager_ItemsBoughtCount"));
    EXPECT_EQ(rewardFeatures->addCandy(57), 57);
    EXPECT_TRUE(Candy().CanSpendCandy(57));
    EXPECT_FALSE(Candy().CanSpendCandy(58));
    EXPECT_EQ(CandyManager::ConvertCandyToCoins(57), 570);
}

TEST_F(CandyTest, BeyondTheLastRowOfChancesTheLastOneCounts) {
    const LureChances& best = Candy().GetChancesForCandyLure(12);
    EXPECT_GT(best.largeLureChance, Candy().GetChancesForCandyLure(0).largeLureChance);
    EXPECT_EQ(&Candy().GetChancesForCandyLure(40), &best);
}

}  // namespace game
