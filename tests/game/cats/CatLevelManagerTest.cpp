/*
 * Checks the arithmetic of cat levels against worked numbers: the points a level asks for, by
 * rarity, and the bonus it adds to an amount, first with the game's own tuning and then with a
 * table of one level.
 */
#include "tests/game/cats/CatsFixture.h"

#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"

namespace game {

TEST(CatLevelManagerTest, EachLevelNeedsMorePoints) {
    CatsRun run;
    ASSERT_EQ(run.levels.MaxLevel(), 20);
    std::vector<int> common, others;
    for (int level : {0, 1, 2, 3, 4, 5, 6, 20, 21}) {
        common.push_back(run.levels.CalculateXPRequiredForLevel(level, Rarity::Common));
        others.push_back(run.levels.CalculateXPRequiredForLevel(level, Rarity::Hero));
    }
    // Common cats need 10 points for level 1 and 15 more per level after it, so level 20 needs 10
    // + 19 * 15 = 295. Heroes need half as much again, with 37.5 rounded up to 38. Level 21 is
    // past the last and gives 0.
    EXPECT_EQ(common, (std::vector{0, 10, 25, 40, 55, 70, 85, 295, 0}));
    EXPECT_EQ(others, (std::vector{0, 15, 38, 60, 83, 105, 128, 443, 0}));
    EXPECT_EQ(run.levels.CalculateXPRequiredForLevel(1, static_cast<Rarity>(7)), -1);

    storyQuestions->hasCompletedCatLevels = [] { return false; };
    EXPECT_EQ(run.levels.CalculateXPRequiredForLevel(1, Rarity::Hero), 3);
    EXPECT_EQ(run.levels.CalculateXPRequiredForLevel(2, Rarity::Hero), 38);
    EXPECT_EQ(run.levels.CalculateXPRequiredForLevel(1, Rarity::Rare), 15);
}

TEST(CatLevelManagerTest, EachLevelBringsMore) {
    CatsRun run;
    for (int level = 2; level <= run.levels.MaxLevel(); ++level)
        EXPECT_GT(run.levels.GetCatLevel(level)->xpAndCoinBonus, run.levels.GetCatLevel(level - 1)->xpAndCoinBonus);
    const int coins = PlayerDataManager::Instance().furniture.baseCoins;
    EXPECT_GT(run.levels.GetAdjustedBonus(2, coins), coins) << "the first one is felt on any furniture";
}

TEST(CatLevelManagerTest, ABonusIsRoundedToTheNearestNumber) {
    CatsRun run;
    run.levels.catLevels = {{1, 0.1f, {}}};
    // Halves go to the even neighbour: 137.5 becomes 138, but 16.5 becomes 16. Level 2 has no
    // entry here, so the amount stays as it is.
    EXPECT_EQ(run.levels.GetAdjustedBonus(1, 125), 138);
    EXPECT_EQ(run.levels.GetAdjustedBonus(1, 15), 16);
    EXPECT_EQ(run.levels.GetAdjustedBonus(2, 15), 15);
}

}  // namespace game
