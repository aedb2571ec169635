/*
 * Covers the player's stock of hats and the rule for which cats may wear one. The stock has an
 * entry per hat of the catalogue, and its changes are saved as they are made, so a test can load
 * again at once.
 */
#include "game/app/persist/JsonHelper.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "tests/game/cats/CatsFixture.h"

namespace game {

TEST(HatManagerTest, KeepsHowManyHatsThePlayerHas) {
    CatsRun run;
    EXPECT_EQ(run.hats.Hats().size(), run.hats.HatItems().size());
    ShopHatItem* cowboy = run.hats.CowboyHat();
    run.hats.IncreaseHatOwned(cowboy);
    run.hats.RemoveHatOwned(cowboy);
    run.hats.RemoveHatOwned(cowboy);
    // One hat came and two went: the count stops at 0 and doesn't become -1.
    EXPECT_EQ(run.hats.GetHatOwnedCount(cowboy), 0);
    run.hats.IncreaseHatOwned(run.hats.HatItems().back());
    run.hats.IncreaseHatOwned(cowboy);
    run.hats.SetHatUnlocked(cowboy);
    // The last hat was added first, yet the list follows the order of the catalogue.
    EXPECT_EQ(run.hats.AllOwnedHats(), (std::vector{cowboy, run.hats.HatItems().back()}));
    run.hats.IncreaseHatOwned(nullptr);

    run.hats.Load();
    EXPECT_EQ(run.hats.GetHatOwnedCount(cowboy), 1);
    EXPECT_TRUE(run.hats.IsHatUnlocked(cowboy));
    const std::string stored = JsonHelper::DecompressIfPossible(CVPlayerPrefs::GetString("HatManager_HatItems"));
    EXPECT_TRUE(
        stored.starts_with(R"({"Items":[{"identifier":"HAT0001","ownedCount":1,"rewarded":false,"unlocked":true},)"))
        << stored;
}

TEST(HatManagerTest, OnlySomeCatsWearHats) {
    CatsRun run;
    const CatRecord dive = run.player.Dive(), common = CatsRun::MakeCat("C00001"), unknown = CatsRun::MakeCat("X1");
    unknown->rarity = Rarity::Rare;
    dive->SetHat("HAT0001");
    EXPECT_TRUE(HatManager::CanWearHat(dive.get(), false));
    // With true, Dive is turned down, who has a hat by now, but the bare common cat isn't.
    EXPECT_FALSE(HatManager::CanWearHat(dive.get(), true));
    EXPECT_TRUE(HatManager::CanWearHat(common.get(), true));
    // A rare cat whose id isn't in the catalogue gets no hat, nor does one whose attributes forbid
    // it, as KADino's do.
    EXPECT_FALSE(HatManager::CanWearHat(unknown.get(), false));
    EXPECT_FALSE(HatManager::CanWearHat(run.cats.GetRuredItem("KADino")->Attributes().get(), false));
}

}  // namespace game
