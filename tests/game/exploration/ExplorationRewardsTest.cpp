// What cats find: how much of it, how often, and that nothing is lost or given twice.

#include <gmock/gmock.h>

#include "engine/data/JsonText.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/ChestReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/PendingReward.h"
#include "game/exploration/ExplorationRewards.h"
#include "game/exploration/FindNote.h"
#include "game/exploration/LocationManager.h"
#include "tests/game/house/HouseFixture.h"

namespace game {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;
using Kind = PlayerReward::Reward;

// Lets ExplorationRewards draw finds under fixed chances and checks the amounts, the limits and
// the ledger of pending rewards. The constructor sets the chances so low that a test has to raise
// those it is about, often to certainty. RandomisedRewards makes the finds of a whole trip, four
// at most in these tests, and enters them in the ledger, while the Get methods draw a single kind.
// Since a cat in the ledger is not found again, tests that expect the same cat on the next trip
// empty the ledger first.
class ExplorationRewardsTest : public HouseFixture {
protected:
    // Nothing is found but XP, until a test says so.
    ExplorationRewardsTest() {
        EnterHome();
        dive = PlayerKitties::Instance()->Dive();
        storyQuestions->allTutorialGroupsCompleted = [] { return false; };  // no material
        tuning.coinRewardChance = tuning.gemReward.percentage = tuning.hardwareReward.percentage = -1;
        tuning.chanceBeforeLevel9 = 0;
        tuning.furnitureRewardChance = -1;
        // High enough that the limits stay out of reach of the trips a test makes, sixty at most;
        // the test of the limits sets its own total of 1.
        tuning.commonCatFindTotal = tuning.rareCatFindTotal = tuning.furnitureFindTotal = 1000;
    }

    // The weekly challenge and an event let cats find their things on every trip.
    static void BeginEvents() {
        explorationFeatures->eventWithCandy = [] { return EventCategory::Easter; };
        // A chance of 1 makes candy certain, as the lines below do for the challenge item and the
        // ribbon, so these take three of the four places of a trip.
        explorationFeatures->candyChances = [](int) { return LureChances{.smallLureChance = 1}; };
        explorationFeatures->challengeIsOn = explorationFeatures->givesRibbons = [] { return true; };
        PlayerDataManager::Instance().rewardRateMinMax.ribbonChance = 1;
    }
    static LocationItem Place(const std::string& finds) { return engine::ReadJson<LocationItem>("{" + finds + "}"); }
    static std::vector<Kind> KindsOf(const Finds& finds) {
        std::vector<Kind> kinds;
        for (const auto& find : finds) kinds.push_back(find->GetRewardType());
        return kinds;
    }
    static LevelBands AtAllLevels(int value) {
        // Writes eight equal numbers as JSON and reads them back, so the level makes no
        // difference. As the upper bound isn't drawn, tests pass n and n + 1 to get exactly n.
        return engine::ReadJson<LevelBands>(engine::Json(std::vector<int>(8, value)).dump());
    }
    static const std::vector<PendingItem>& Ledger() { return PendingManager::Instance()->PendingItems(); }
    static void EmptyLedger() {
        // Removal destroys the item, so the identifier is passed as a copy and not as text inside
        // that item.
        while (!Ledger().empty())
            PendingManager::Instance()->RemovePendingItem(std::string(Ledger()[0].pendingIdentifier));
    }

    PlayerDataExploration& tuning = PlayerDataManager::Instance().exploration;
    CatRecord dive;
    ExplorationRewards rewards;
};

TEST_F(ExplorationRewardsTest, FishTreatsAndLuckEachAddCoins) {
    tuning.coinRewardChance = 100;
    tuning.minCoins = AtAllLevels(100);
    tuning.maxCoins = AtAllLevels(101);
    tuning.randomExplorationCoinBonuses = {{2, 1, 1, 1, 1, 1, 1}, {3, 1, 1, 1, 1, 1, 1}, {9}};
    tuning.randomExplorationCoinBonusMinimumWait = 1;
    dive->SetLuresChanceModifier(0.75f);
    dive->coinMultiplier = 2;
    // The parts are added to the 100 drawn, not multiplied with each other: 75 for the fish, 100
    // for the doubling by the treat and 200 for luck make 475. With a wait of 1 the luck skips the
    // next trip, which leaves 275.
    EXPECT_EQ(rewards.GetCoinReward(dive)->GetReward().amount, 475);
    EXPECT_EQ(rewards.GetCoinReward(dive)->GetReward().amount, 275) << "the next lucky trip lets wait for itself";
    EXPECT_EQ(rewards.GetCoinReward(dive)->GetReward().amount, 475);
    EXPECT_EQ(rewards.GetCoinReward(nullptr), nullptr);
}

TEST_F(ExplorationRewardsTest, XPAreRoundedToEvenNumbers) {
    dive->xpMultiplier = 1.5f;
    // Times 1.5 these are 7.5 and 4.5. Both halves go to the even neighbour, 8 and 4, where
    // rounding up would make the second 5.
    for (const auto& [drawn, xp] : {std::pair(5, 8), std::pair(3, 4)}) {
        tuning.minXP = AtAllLevels(drawn);
        tuning.maxXP = AtAllLevels(drawn + 1);
        EXPECT_EQ(rewards.GetXPReward(dive)->GetReward().amount, xp);
    }
}

TEST_F(ExplorationRewardsTest, FourFindsAreEnough) {
    BeginEvents();
    tuning.coinRewardChance = 100;
    dive->SetLuresChanceModifier(1);
    const LocationItem place = Place(R"("id": "Downtown", "locationKitties": [{"id": "R0007", "chance": 1}])");
    const Finds finds = rewards.RandomisedRewards(dive, &place);
    EXPECT_THAT(KindsOf(finds), ElementsAre(Kind::Coins, Kind::Candy, Kind::ChallengeItem, Kind::Ribbon));
    EXPECT_EQ(CVPlayerPrefs::GetInt("ExplorationManager_RareCatsFound"), 0) << "no cat was drawn";

    // The game is killed before they are given: the ledger makes each of them again.
    rewardFeatures->eventOfPurse = [] { return EventCategory::Easter; };
    rewardFeatures->addCandy = rewardFeatures->addRibbons = [](int amount) { return amount; };
    rewardFeatures->awardChallengeItems = [](int) {};
    ASSERT_EQ(Ledger().size(), 4u);
    for (size_t i = 0; i < 4; ++i) {
        const std::unique_ptr<BaseReward> again = MakePendingReward(Ledger()[i]);
        ASSERT_TRUE(again) << i;
        EXPECT_EQ(again->GetReward().amount, finds[i]->GetReward().amount);
    }
}

TEST_F(ExplorationRewardsTest, DrawsLotsForThePlacesThatAreLeft) {
    tuning.coinRewardChance = tuning.gemReward.percentage = 100;
    tuning.furnitureRewardChance = 1;
    const LocationItem place = Place(R"("id": "Downtown", "locationKitties": [{"id": "R0007", "chance": 1}],
        "locationFurniture": [{"id": "00046a", "chance": 0.05}, {"id": "00047a", "chance": 0.2},
                              {"id": "00048a", "chance": 0.5}])");
    std::map<Kind, int> counts;
    for (int i = 0; i < 60; ++i) {
        const Finds finds = rewards.RandomisedRewards(dive, &place);
        ASSERT_EQ(finds.size(), 4u);
        EXPECT_EQ(finds[0]->GetRewardType(), Kind::Coins);
        for (const auto& find : finds) ++counts[find->GetRewardType()];
        EmptyLedger();
    }
    // Coins are fixed, and cat, furniture, XP and gems compete for three places. With equal lots
    // each is left out of about one trip in four, so 45 of 60 is to be expected; below 60 shows
    // that a kind sometimes loses, above 30 that it isn't put far behind the others.
    for (const Kind kind : {Kind::Cat, Kind::Furniture, Kind::XP, Kind::Gems})
        EXPECT_TRUE(counts[kind] > 30 && counts[kind] < 60) << static_cast<int>(kind);
}

TEST_F(ExplorationRewardsTest, FishAddToTheLuckOfATreat) {
    dive->SetTreat("Cookie", 0);
    dive->SetLuresChanceModifier(1);
    // A chance of one in three becomes certain.
    const LocationItem place = Place(R"("id": "Downtown", "maximumChanceBonusPercentage": 0.5,
        "locationKitties": [{"id": "R0007", "chance": 0.334}])");
    // Twenty trips in a row have to bring the cat. At the bare chance of 0.334 that would happen
    // about once in three billion runs.
    for (int i = 0; i < 20; ++i) {
        ASSERT_THAT(KindsOf(rewards.RandomisedRewards(dive, &place)), ElementsAre(Kind::Cat, Kind::XP));
        EmptyLedger();
    }
}

TEST_F(ExplorationRewardsTest, TwoCatsDontFindTheSameOne) {
    const LocationItem place = Place(R"("id": "Downtown", "locationKitties": [{"id": "R0007", "chance": 1}])");
    EXPECT_THAT(KindsOf(rewards.RandomisedRewards(dive, &place)), ElementsAre(Kind::Cat, Kind::XP));
    // The cat found first is still in the ledger, which rules it out here despite its chance of 1.
    EXPECT_THAT(KindsOf(rewards.RandomisedRewards(dive, &place)), ElementsAre(Kind::XP));
}

TEST_F(ExplorationRewardsTest, WhatTheCatLeavesBehindIsNotThePlayers) {
    BeginEvents();  // three finds, which leave one place for a cat, a hat and XP
    dive->SetLuresChanceModifier(1);
    tuning.chanceBeforeLevel9 = 100;
    const LocationItem place = Place(R"("id": "Downtown", "locationHats": [{"id": "HAT0009", "chance": 1}])");
    const auto* hat = dynamic_cast<const ShopHatItem*>(ShopCatalogue::Find("HAT0009"));
    const size_t before = PlayerKitties::Instance()->CatCollection().size();
    size_t cats = 0;
    bool hasHat = false;
    for (int i = 1; i <= 12; ++i) {
        const Finds finds = rewards.RandomisedRewards(dive, &place);
        ASSERT_EQ(finds.size(), 4u);
        // The three event finds come first, so index 3 is the place that was drawn by lot.
        cats += finds[3]->GetRewardType() == Kind::Cat;
        hasHat |= finds[3]->GetRewardType() == Kind::Hat;
        // A cat that was drawn but lost the place must not be left in the collection, which
        // therefore grows by the cats given and not by the number drawn.
        EXPECT_EQ(PlayerKitties::Instance()->CatCollection().size(), before + cats);
        EXPECT_EQ(HatManager::Instance()->IsHatUnlocked(hat), hasHat);
        // The counts for the limits go up with each draw, whether the cat or the hat got the place
        // or not.
        EXPECT_EQ(CVPlayerPrefs::GetInt("ExplorationManager_CommonCatsFound"), i);
        EXPECT_EQ(CVPlayerPrefs::GetInt("ExplorationManager_HatsFound"), i);
    }
    EXPECT_TRUE(cats > 0 && hasHat);
}

TEST_F(ExplorationRewardsTest, LimitsEndAfterTheirTime) {
    tuning.rareCatFindTotal = tuning.rareCatFindCount = 1;
    tuning.rareCatFindDuration = 24;
    const LocationItem place = Place(R"("locationKitties": [{"id": "R0007", "chance": 1}])");
    EXPECT_TRUE(rewards.GetCatReward(place, 0));
    EXPECT_FALSE(rewards.GetCatReward(place, 0));
    engine::Time::SetUtc(engine::Time::UtcNow() + engine::TimeSpan::FromHours(23.9));
    rewards.CheckRewardDates();
    EXPECT_FALSE(rewards.GetCatReward(place, 0));
    // Together 24.1 hours, just past the 24 of the limit; at 23.9 the cat was still refused.
    engine::Time::SetUtc(engine::Time::UtcNow() + engine::TimeSpan::FromHours(0.2));
    rewards.CheckRewardDates();
    EXPECT_TRUE(rewards.GetCatReward(place, 0));
    // The limit was used up again by the cat above. Its start now lies 300 days ahead, and
    // CheckRewardDates takes that for an ended limit rather than wait for it.
    engine::Time::SetUtc(engine::Time::UtcNow() - engine::TimeSpan::FromDays(300));
    rewards.CheckRewardDates();
    EXPECT_TRUE(rewards.GetCatReward(place, 0)) << "the device's clock was wrong before";
    rewards.ToggleRewardsCooldown(false);
    rewards.CheckRewardDates();
    EXPECT_TRUE(rewards.GetCatReward(place, 0));
}

TEST_F(ExplorationRewardsTest, QuestsFindWhatTheyAskFor) {
    explorationFeatures->soughtFurniture = [] { return "00048a"; };
    explorationFeatures->soughtMaterial = [] { return "Planks"; };
    tuning.furnitureQuestBoost.specificPercentage = 100;
    tuning.hardwareQuestBoost = {101, 100};
    // The piece has a chance of 0.01 by itself; the boost of 100 for the sought one makes it
    // certain.
    const LocationItem place = Place(R"("id": "Downtown", "locationFurniture": [{"id": "00048a", "chance": 0.01}])");
    ASSERT_EQ(rewards.GetFurnitureRewards(place).size(), 1u);
    EXPECT_EQ(rewards.GetFurnitureRewards(place)[0]->RewardIdentifier(), "00048a");
    // Asked directly, the method gives material although the constructor set the percentage of
    // hardwareReward to -1. The reward carries the material's key, not its name.
    for (int i = 0; i < 5; ++i)
        EXPECT_EQ(ExplorationRewards::GetHardwareReward(&place)->RewardIdentifier(),
                  HardwareManager::Instance()->GetHardwareItemWithName("Planks")->MaterialKey());
}

TEST_F(ExplorationRewardsTest, TheIslandGivesOneChest) {
    const LocationItem* area = LocationManager::Instance()->GetLocationWithName("Shell Beach");
    std::vector<RuredChestType> kept;
    explorationFeatures->keepFoundChest = [&](RuredChestType chest) { kept.push_back(chest); };
    const Finds finds = rewards.RandomisedRewards(dive, area);
    // A trip to an area gives its chest and nothing else, not even the XP of other trips.
    ASSERT_THAT(KindsOf(finds), ElementsAre(Kind::Chest));
    EXPECT_THAT(kept, ElementsAre(dynamic_cast<const ChestReward&>(*finds[0]).ChestType()));
    ASSERT_EQ(Ledger().size(), 1u) << "until it is opened";
    EXPECT_EQ(ChestReward::TypeOf(Ledger()[0].identifier), kept[0]);
}

TEST_F(ExplorationRewardsTest, SumsUpOnlyWhatIsTheSameThing) {
    const auto find = [](Kind kind, const char* id) { return NoteFind<BaseReward>(kind, 4, id); };
    const Finds finds = {find(Kind::XP, "XP"),       find(Kind::Hardware, "Glass"),
                         find(Kind::Coins, "Coins"), find(Kind::Hardware, "Crystal"),
                         find(Kind::XP, "XP"),       find(Kind::Hardware, "Glass")};
    // XP come first in the list but last in the result, so the order is not that of first
    // appearance. Hardware is split by its identifier, Crystal alone and Glass twice, while finds
    // within a group keep their order.
    EXPECT_THAT(ExplorationRewards::OrganiseRewardsIntoCategories(finds),
                ElementsAre(ElementsAre(finds[2]), ElementsAre(finds[3]), ElementsAre(finds[1], finds[5]),
                            ElementsAre(finds[0], finds[4])));
}

}  // namespace game
