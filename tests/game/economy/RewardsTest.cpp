/*
 * Applies the separate reward classes in a real house and checks what reaches the purse, the
 * level, the stock and the screen. The fixture enters the home and then notes each cat that is to
 * be presented in a list, so a test can look at the request itself. Candy that flies is checked by
 * the newest storm on the particle manager, coins, gems, XP and materials by their balances. Hooks
 * in rewardFeatures take the place of the features that count candy and show cats.
 */
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/ChestReward.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/HardwareReward.h"
#include "game/economy/rewards/XPReward.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/house/RoomKitties.h"
#include "game/ui/rewards/ParticleStorms.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

class RewardsTest : public HouseFixture {
protected:
    RewardsTest() {
        EnterHome();
        rewardFeatures->showNewCat = [this](const NewCat& cat) { shown.push_back(cat); };
    }

    CatReward RareCat(std::string_view id) {
        return {{Kind::Cat, 1, ""}, RuredManager::Instance()->GetRuredItem(id), nullptr};
    }
    static void Fill(std::string_view room, bool full) {
        // No cat moves in: a room that counts 4 gets 4 places fewer, which leaves none, and 0 puts
        // it back.
        RoomKitties& cats = *Room(room).RoomKitties();
        cats.SetAdditionalCats(full ? -cats.TotalNumberOfCats() : 0);
    }

    std::vector<NewCat> shown;
};

TEST_F(RewardsTest, PayOnceWhatTheySay) {
    PlayerCurrency& purse = *PlayerCurrency::Instance();
    PlayerLevel& level = *PlayerLevel::Instance();
    const int coins = purse.Coins(), gems = purse.Gems();
    CoinReward({Kind::Coins, 50, "Exploration"}).ApplyReward();
    GemReward({Kind::Gems, 5, "Exploration"}).ApplyWithParticles({100, 100, 0});
    EXPECT_EQ(purse.Coins(), coins + 50);
    EXPECT_EQ(purse.Gems(), gems + 5);

    // 150 points must fit below the next level, or reaching it would take its points off the total
    // that is read here.
    level.AllLevelData()[1].pointsNeeded = 1000;
    XPReward({Kind::XP, 50, ""}).ApplyReward();
    EXPECT_EQ(level.XP(), 50);
    level.HasXPDoubler = true;
    XPReward({Kind::XP, 50, ""}).ApplyReward();
    EXPECT_EQ(level.XP(), 150);
}

TEST_F(RewardsTest, MaterialOfAPlaceNeedsThatPlace) {
    HardwareManager& materials = *HardwareManager::Instance();
    const MaterialItem* planks = materials.GetHardwareItem("Planks");
    const int before = materials.GetHardwareCount(planks);
    HardwareReward({Kind::Hardware, 3, ""}, planks, "").ApplyReward();
    EXPECT_EQ(materials.GetHardwareCount(planks), before);
    HardwareReward({Kind::Hardware, 3, ""}, planks).ApplyReward();
    HardwareReward({Kind::Hardware, 4, ""}, planks, "Harbour").ApplyReward();
    // 3 without a named place and 4 for the Harbour; the first reward added nothing.
    EXPECT_EQ(materials.GetHardwareCount(planks), before + 7);
}

TEST_F(RewardsTest, CandyCountsWhileThereIsAPurse) {
    int candy = 0;
    rewardFeatures->addCandy = [&](int amount) { return candy += amount; };
    CandyReward reward({Kind::Candy, 200, ""}, 7);
    reward.ApplyReward();
    EXPECT_EQ(candy, 0);
    // What was applied before there was a purse is lost, not kept for later: the total becomes 7,
    // not 14. It is the 7 that counts, not the 200 of the base data.
    rewardFeatures->eventOfPurse = [] { return EventCategory::Halloween; };
    reward.ApplyReward();
    EXPECT_EQ(candy, 7);
}

TEST_F(RewardsTest, EachSeasonsCandyFliesIntoThePurse) {
    const ParticleStorms& storms = *ParticleStorms::Instance();
    for (const auto& [season, candy] : {std::pair(EventCategory::Halloween, "Candy"),
                                        {EventCategory::Christmas, "CandyCane"},
                                        {EventCategory::Easter, "Egg"}}) {
        EXPECT_EQ(SpecialEventManager::GetCurrencyName(season), candy);
        CandyReward reward({Kind::Candy, 200, ""}, 7);
        reward.EventCategory = season;
        EXPECT_EQ(reward.GetSprite().Sprite()->Name(), std::string(candy) + "_Shadow");
        reward.ApplyWithParticles({100, 100, 0});
        // Storms of earlier seasons may still be flying, so the one just thrown is the last child.
        const SceneObject& thrown = *storms.Object().Children().back();
        EXPECT_EQ(thrown.GetInChildren<Particles>()->Shown()->Name(), candy);
        EXPECT_TRUE(thrown.Get<ParticleStorm>()->FliesTo(storms.candyTarget.Get())) << candy;
    }
}

TEST_F(RewardsTest, TheEggsOfEasterAndTheCandyOfChristmasFlyByTheirNames) {
    ParticleStorms& storms = *ParticleStorms::Instance();
    for (const auto& [spawn, candy] : {std::pair(&ParticleStorms::SpawnChristmasCandyStorm, "CandyCane"),
                                       {&ParticleStorms::SpawnEasterEggStorm, "Egg"}}) {
        (storms.*spawn)({100, 100}, 3, nullptr, nullptr);
        EXPECT_EQ(storms.Object().Children().back()->GetInChildren<Particles>()->Shown()->Name(), candy);
    }
}

TEST_F(RewardsTest, ACatMayGoWhereThereIsRoom) {
    CatReward cat = RareCat("R0001");
    EXPECT_EQ(cat.AddStates(), ButtonAddStates::HouseAndCollection);
    cat.ForceAddToHouse = true;
    EXPECT_EQ(cat.AddStates(), ButtonAddStates::House);

    // Full rooms leave a free cat only the collection. A forced cat keeps both choices, so a full
    // house doesn't leave it without a place.
    for (const RoomManager* room : House().RoomsRenovated()) Fill(room->RoomNumber(), true);
    EXPECT_EQ(cat.AddStates(), ButtonAddStates::HouseAndCollection);
    cat.ForceAddToHouse = false;
    EXPECT_EQ(cat.AddStates(), ButtonAddStates::Collection);

    for (const RoomManager* room : House().RoomsRenovated()) Fill(room->RoomNumber(), false);
    // Rooms are free again and the house is forced, so only this flag can rule the house out.
    cat.ForceAddToHouse = House().ftuReadyToRenovateFY02 = true;
    EXPECT_EQ(cat.AddStates(), ButtonAddStates::Collection);
}

TEST_F(RewardsTest, PresentsEachCatOfTheCatalogueOnce) {
    CatReward cat = RareCat("R0001");
    cat.ForceAddToRoom = "R01";
    cat.ApplyReward();
    ASSERT_EQ(shown.size(), 1u);
    EXPECT_EQ(shown[0].ruredItem, cat.RuredItem);
    EXPECT_EQ(shown[0].forceAddToRoom, "R01");
    // The hook only recorded the cat, so it is owned from here on, and that is what makes the
    // second apply silent.
    PlayerKitties::Instance()->AddRuredToCollection(cat.RuredItem, false, "");
    cat.ApplyReward();
    EXPECT_EQ(shown.size(), 1u);
}

TEST_F(RewardsTest, TheSpinHearsOfItsPrizeAlsoWhenTheRewardIsGone) {
    int told = 0;
    {
        // The block ends the reward's life before the callback runs. The recorded NewCat must
        // therefore carry its own hold on the listeners, and told lives outside the block.
        CatReward cat({Kind::Cat, 1, ""});
        cat.ForcedLuckySpinFtu = true;
        cat.OnCompletion.Add([&] { ++told; });
        cat.ApplyReward();
        ASSERT_EQ(shown.size(), 1u);
        EXPECT_EQ(shown[0].source, NewCatSource::LuckySpin);
        EXPECT_TRUE(shown[0].record) << "a new common cat";
    }
    shown[0].onCompletion.RunOnce();
    EXPECT_EQ(told, 1);
}

}  // namespace game
