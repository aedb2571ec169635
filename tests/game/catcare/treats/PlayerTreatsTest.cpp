/*
 * Checks how the player's stock of treats is first filled, saved, read back and topped up by
 * rewards. The stock is shared through the fixture, and each test calls LoadTreats again to see
 * what a fresh read of the player preferences makes of it. That works without a separate save step
 * because a change to the stock is written at once.
 */
#include "game/catcare/treats/PlayerTreats.h"

#include "game/app/persist/JsonHelper.h"
#include "game/catcare/treats/TreatReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/economy/storage/StorageInfoPanel.h"
#include "tests/game/catcare/treats/TreatsFixture.h"

namespace game {

using namespace engine;

TEST_F(TreatsFixture, ANewPlayerHasSomeOfEachTreat) {
    std::vector<std::string> known, owned;
    for (const TreatItem& treat : TreatsManager::Treats()) known.push_back(treat.TreatId());
    for (const Treat& treat : Stock().TreatsCollection()) {
        owned.push_back(treat.name);
        EXPECT_EQ(treat.amount, 5);
    }
    EXPECT_EQ(owned, known);
    EXPECT_EQ(JsonHelper::FromCVNetJson<Treat>("PlayerTreats_Collection").size(), known.size()) << "saved at once";
    ASSERT_TRUE(*StorageInfoPanel::treats);
    EXPECT_EQ((*StorageInfoPanel::treats)()[0].count(), 5);

    // UpdateTreat sets an amount and doesn't add to it: 5 cookies become 2, not 7. A negative
    // amount ends as 0, and a name that isn't among the game's treats gets no entry.
    Stock().UpdateTreat("Cookie", 2);
    Stock().UpdateTreat("Catnip", -3);
    Stock().UpdateTreat("Stone", 7);
    Stock().LoadTreats();
    EXPECT_EQ(Stock().AmountOf("Cookie"), 2);
    EXPECT_EQ(Stock().AmountOf("Catnip"), 0);
    EXPECT_FALSE(Stock().GetTreat("Stone"));
    EXPECT_FALSE(Stock().GetTreat(""));
}

TEST_F(TreatsFixture, ATreatThatIsNewToTheGameCanBeBought) {
    // The save knows one treat only. Those it lacks get an entry with 0, not the 5 of a new
    // player.
    JsonHelper::SaveCVNetJson("PlayerTreats_Collection", std::vector<Treat>{{"Cupcake", 3}});
    Stock().LoadTreats();
    EXPECT_EQ(Stock().AmountOf("Cupcake"), 3);
    ASSERT_TRUE(Stock().GetTreat("Cookie"));
    EXPECT_EQ(Stock().AmountOf("Cookie"), 0);

    // A save that can't be read counts as empty, but its text is kept under a second key.
    CVPlayerPrefs::SetString("PlayerTreats_Collection", "crumbs");
    Stock().LoadTreats();
    EXPECT_EQ(Stock().AmountOf("Cupcake"), 0);
    EXPECT_EQ(CVPlayerPrefs::GetString("PlayerTreats_Collection_Unreadable"), "crumbs");
}

TEST_F(TreatsFixture, RewardsFillTheStock) {
    const auto reward = rewardFeatures->makeTreatReward({.identifier = "Jelly Mice", .amount = 4});
    ASSERT_TRUE(reward);
    EXPECT_EQ(TreatReward::GetTreatItem(static_cast<const TreatReward&>(*reward)), Item("Jelly Mice"));
    // The reward was made before this load, so it must find the stock when it is applied: 5 + 4 =
    // 9.
    Stock().LoadTreats();  // the house loads again meanwhile
    reward->ApplyWithParticles({100, 100, 0});
    EXPECT_EQ(Stock().AmountOf("Jelly Mice"), 9);
    EXPECT_FALSE(rewardFeatures->makeTreatReward({.identifier = "Stone", .amount = 4}));
}

}  // namespace game
