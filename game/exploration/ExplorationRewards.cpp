/*
 * Draws what a cat brings home and keeps count of limited finds. RandomisedRewards is the way in:
 * an island area gives its chest alone, other trips first get coins and the finds that need a
 * place, then fill up from a shuffled pool. Only finds that survive the cut are made real by Keep
 * and written to the ledger. Rare cats, common cats and furniture are counted as they are drawn,
 * and CheckRewardDates sets these counts back.
 */
#include "game/exploration/ExplorationRewards.h"

#include <map>

#include "engine/core/Random.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/HardwareReward.h"
#include "game/economy/rewards/HatReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/XPReward.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/FindNote.h"
#include "game/exploration/LocationManager.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

using engine::Random;

namespace {

using Kind = PlayerReward::Reward;

const PlayerDataExploration& Tuning() {
    return PlayerDataManager::Instance().exploration;
}

// True for one draw more than the percentage says.
bool Rolls(int percentage) {
    return Random::Below(100) <= percentage;
}

bool IsLucky(float chance, float boost) {
    // The boost is a share of the chance, not something added to it. A chance of 0.1 with a boost
    // of 0.5 becomes 0.1 + 0.05 = 0.15, and a boost of 1 doubles it.
    return Random::Value() <= chance + chance * boost;
}

// Returning nullptr_t lets a caller log the reason and return an empty find in one statement.
std::nullptr_t NoLuck(const char* why) {
    CVLog::Log(why);
    return nullptr;
}

// Another cat has found it, and the player has not met it yet.
bool WaitsInLedger(const std::string& catId) {
    const PendingManager* ledger = PendingManager::Instance();
    if (!ledger) return false;
    const std::vector<PendingItem>& items = ledger->PendingItems();
    return std::any_of(items.begin(), items.end(), [&](const PendingItem& item) {
        return item.rewardType == Kind::Cat && item.identifier == catId;
    });
}

bool CanBeFound(const RuredItem& cat) {
    // The ledger is asked first, so a cat that waits there for the player isn't brought a second
    // time. Only the cat with StCatrickIdentifier has to pass further tests.
    if (WaitsInLedger(cat.CatId())) return false;
    if (cat.CatId() != PlayerKitties::StCatrickIdentifier) return true;
    const ExplorationManager* explorers = ExplorationManager::Instance();
    if (RuredManager::Instance()->HideStCatrick() || !explorers) return false;
    if (!explorers->CanFindStCatrick())
        CVLog::LogError(engine::Format("St. Catrick can't be found yet. Cats still to be sent out: {0}",
                                       explorers->SendsUntilStCatrick()));
    return explorers->CanFindStCatrick();
}

std::shared_ptr<FurnitureReward> MakeFurnitureFind(const ShopFurnitureItem* item) {
    return NoteFind<FurnitureReward>(Kind::Furniture, 1, item->ItemId(), item, true);
}

}  // namespace

// --- A trip

Finds ExplorationRewards::RandomisedRewards(const CatRecord& kitty, const LocationItem* location) {
    Finds finds;
    const auto add = [&](const Find& find) {
        if (find) finds.push_back(find);
    };
    if (LocationManager::IsIslandArea(location)) {
        // The chest is the whole yield of an island area; coins, pool and limits are not touched.
        add(GetChestReward(kitty, *location));
        return finds;
    }
    // A treat may have ended on the way.
    if (kitty) kitty->SetMultipliers();
    add(GetCoinReward(kitty));
    // Without a place, as for a cat that found its area empty, only coins and the pool remain.
    if (location) {
        add(GetCandyReward(kitty));
        add(GetChallengeItemReward(kitty));
        add(GetRibbonReward(kitty));
    }
    // The finds so far have precedence, and the pool gets the places left. If the maximum were 5
    // with 2 finds made, a pool of 6 would be shuffled and cut to 3. A pool that fits keeps its
    // order.
    if (finds.size() < MaxRewardsFoundThroughExploration) {
        Finds pool = DrawPool(kitty, location);
        const size_t remaining = MaxRewardsFoundThroughExploration - finds.size();
        if (pool.size() > remaining) {
            Random::Shuffle(pool);
            pool.resize(remaining);
        }
        // Keep unlocks hats and creates common cats, so it must not run for finds that were cut.
        // Limits, however, were already counted while drawing.
        for (const Find& find : pool)
            if (Keep(*find)) finds.push_back(find);
    }
    // Has to follow Keep, which gives a common cat the id that belongs in its entry.
    NoteInLedger(finds);
    return finds;
}

void ExplorationRewards::NoteInLedger(const Finds& finds) {
    PendingManager* ledger = PendingManager::Instance();
    if (!ledger) return;
    for (const Find& find : finds)
        if (find) ledger->AddPendingItem(*find, PendingManager::PendingType::Exploration);
}

Finds ExplorationRewards::DrawPool(const CatRecord& kitty, const LocationItem* location) {
    Finds pool;
    const auto add = [&](const Find& find) {
        if (find) pool.push_back(find);
        // Tells the caller whether something was found, which decides below whether a common cat
        // is tried.
        return find != nullptr;
    };
    const float bonus = location ? location->MaximumChanceBonusPercentage() : 0;
    const float fish = kitty ? kitty->LuresChanceModifier() : 1;
    // The luck of a treat at most doubles the chance of a cat. What the fish do comes on top.
    const float luckyBonus = std::min(1.f, bonus * (kitty ? kitty->luckMultiplier : 1));
    // At most one cat comes from the pool, and a common one only when no rare one was found. With
    // a bonus of 0.6 and a luck of 2, 1.2 is capped at 1; fish of 1.5 make the boost 1.5, and a
    // chance of 0.1 becomes 0.25.
    if (!location || !add(GetCatReward(*location, luckyBonus * fish))) add(GetCommonCatReward());
    if (location) {
        for (const Find& piece : GetFurnitureRewards(*location)) add(piece);
        // The hat's boost takes the bonus of the place and the fish, but not the luck of a treat.
        add(GetHatReward(*location, bonus * fish));
    }
    add(GetXPReward(kitty));
    add(GetGemReward());
    if (ExplorationManager::HardwareRewardsEnabled()) add(GetHardwareReward(location));
    return pool;
}

bool ExplorationRewards::Keep(BaseReward& find) {
    if (const auto* hat = dynamic_cast<HatReward*>(&find)) HatManager::Instance()->SetHatUnlocked(hat->HatItem());
    auto* cat = dynamic_cast<CatReward*>(&find);
    if (!cat || !cat->IsCommon) return true;
    // The cat is created only now that the find is certain, and the find gets its id. If none can
    // be created, false drops the find.
    cat->Rured = PlayerKitties::Instance()->CreateRured();
    if (cat->Rured) cat->SetPendingRewardInfo(cat->Rured->catId, 1);
    return cat->Rured != nullptr;
}

Finds ExplorationRewards::HatsFirst(Finds finds) {
    // Stable, so hats and other finds each keep the order in which they were found.
    std::ranges::stable_partition(
        finds, [](const auto& find) { return find && find->GetRewardType() == PlayerReward::Reward::Hat; });
    return finds;
}

std::vector<Finds> ExplorationRewards::OrganiseRewardsIntoCategories(const Finds& finds) {
    // Finds of the same type and identifier share a group. Two finds of one hat and one of coins
    // make two groups. The map sorts them by type, then identifier, so the order of finding
    // survives only within a group.
    std::map<std::pair<Kind, std::string>, Finds> things;
    for (const Find& find : finds)
        if (find) things[{find->GetRewardType(), find->RewardIdentifier()}].push_back(find);
    std::vector<Finds> groups;
    for (auto& [thing, group] : things) groups.push_back(std::move(group));
    return groups;
}

// --- Coins

ExplorationRewards::Find ExplorationRewards::GetCoinReward(const CatRecord& kitty) {
    if (!kitty) return nullptr;
    if (!Rolls(Tuning().coinRewardChance)) return NoLuck("Player FAILED rolled to receive a coin reward");
    const MinMaxPair<int> range = Tuning().BaseCoinRange(PlayerLevel::Now());
    // Rolled only after the coin chance was passed, so trips without coins don't use up the wait
    // for the next bonus.
    const float bonus = GetCoinBonusRollMultiplier();
    const auto drawn = static_cast<float>(Random::Below(range.min, range.max));
    // Each factor adds to what was drawn, not to what the others have made of it.
    float coins = drawn;
    // With 100 drawn and factors 2, 1.5 and 1, the sum is 100 + 100 + 50 + 0 = 250, where
    // multiplying would give 300. A factor of 1 adds nothing.
    for (const float factor : {bonus, kitty->LuresChanceModifier(), kitty->coinMultiplier})
        coins += factor * drawn - drawn;
    const int amount = static_cast<int>(std::floor(coins));
    return NoteFind<CoinReward>(Kind::Coins, amount, "Coins");
}

float ExplorationRewards::GetCoinBonusRollMultiplier() {
    // After a bonus the next coin finds go without one. A wait of 3 gives three finds a plain 1,
    // and the fourth rolls again.
    if (repeatExplorationWaitCount > 0) {
        repeatExplorationWaitCount -= 1;
        return 1;
    }
    int multiplier = 1;
    // All bonuses are rolled and the last one that hits counts, so their order in the tuning
    // decides between several hits.
    for (const RepeatExplorationCoinBonus& bonus : Tuning().randomExplorationCoinBonuses) {
        if (Random::Value() > bonus.GetChanceForLevel(PlayerLevel::Now())) continue;
        multiplier = bonus.multiplier;
        repeatExplorationWaitCount = Tuning().randomExplorationCoinBonusMinimumWait;
    }
    if (multiplier == 1) CVLog::Log("Unsucessful bonus rolls");
    return static_cast<float>(multiplier);
}

// --- Cats

ExplorationRewards::Find ExplorationRewards::GetCatReward(const LocationItem& location, float boost) {
    if (rareCats.found >= Tuning().rareCatFindTotal) return NoLuck("Rare cat found limit reached");
    // The first cat that can be found and is lucky ends the search, so cats earlier in the list
    // have the better odds. Each rare cat found begins the wait.
    for (const Findable<RuredItem>& cat : location.LocationKittiesUnfound()) {
        if (!CanBeFound(*cat.item) || !IsLucky(cat.Chance, boost)) continue;
        rareCats.Add(true);
        return NoteFind<CatReward>(Kind::Cat, 1, cat.item->CatId(), cat.item);
    }
    return nullptr;
}

ExplorationRewards::Find ExplorationRewards::GetCommonCatReward() {
    constexpr int lastEasyLevel = 8;
    const int chance =
        PlayerLevel::Now() > lastEasyLevel ? Tuning().chanceFromLevel9Onwards : Tuning().chanceBeforeLevel9;
    // Unlike Rolls, this compares strictly: with a chance of 30, draws below 30 succeed. Levels up
    // to and including 8 use the earlier chance.
    if (Random::Below(100) >= chance || commonCats.found >= Tuning().commonCatFindTotal)
        return NoLuck("Common cat found limit reached");
    // The wait begins with the cat that fills the limit. For a total of 3, that is when 2 have
    // been found and this one is the third.
    commonCats.Add(commonCats.found + 1 == Tuning().commonCatFindTotal);
    // Has no record or id yet. Keep fills them in if the find survives the cut.
    auto cat = std::make_shared<CatReward>(PlayerReward{Kind::Cat, 1, findSource});
    cat->IsCommon = true;
    return cat;
}

// --- Things

Finds ExplorationRewards::GetFurnitureRewards(const LocationItem& location) {
    Finds found;
    const auto add = [&](const ShopFurnitureItem* piece) {
        found.push_back(MakeFurnitureFind(piece));
        // The count is read before Add raises it, so the first piece starts no wait, and the
        // second and later ones do.
        furniture.Add(furniture.found >= 1);
    };
    std::vector<Findable<ShopFurnitureItem>> pieces = location.LocationFurniture();
    const std::string sought = Ask(explorationFeatures->soughtFurniture, "");
    for (const Findable<ShopFurnitureItem>& piece : pieces) {
        if (piece.item->ItemId() != sought) continue;
        // The piece that a quest looks for is rolled before the limit is checked, so a full count
        // can't block the quest. It still counts, and a second piece may follow by chance.
        if (Rolls(Tuning().furnitureQuestBoost.specificPercentage)) add(piece.item);
        break;
    }
    if (furniture.found >= Tuning().furnitureFindTotal) {
        CVLog::Log("Furniture found limit reached");
        return found;
    }
    if (Random::Value() > Tuning().furnitureRewardChance) return found;

    // How rare a piece it is to be.
    constexpr float mediumDraws = 0.286f;
    const float low = Tuning().furnitureLowFindChance, medium = Tuning().furnitureMediumFindChance;
    const float draw = Random::Value();
    // One draw picks the class of rarity. With low 0.1 and medium 0.3, a draw of 0.05 wants pieces
    // with a chance up to 0.1, a draw of 0.2 those above 0.1 and up to 0.3, and a draw of 0.5 the
    // rest.
    const auto isWanted = [&](float chance) {
        if (draw <= low) return chance <= low;
        return draw <= mediumDraws ? chance > low && chance <= medium : chance > medium;
    };
    std::erase_if(pieces, [&](auto& piece) { return !isWanted(piece.Chance); });
    // When the place has no piece of the drawn class, nothing is found; no other class is tried
    // instead.
    if (!pieces.empty()) add(Random::Pick(pieces).item);
    return found;
}

ExplorationRewards::Find ExplorationRewards::GetHatReward(const LocationItem& location, float boost) {
    if (!storyQuestions->hasCompletedLuckySpin() || !storyQuestions->hasCompletedHatsFtu()) return nullptr;
    for (const Findable<ShopHatItem>& hat : location.LocationHats()) {
        // A hat above the player's level is passed over even when lucky, and the search goes on
        // with the next.
        if (!IsLucky(hat.Chance, boost) || PlayerLevel::Now() < hat.item->MinimumLevel()) continue;
        hats.Add(hats.found >= 1);
        return NoteFind<HatReward>(Kind::Hat, 1, hat.item->ItemId(), hat.item, true);
    }
    return nullptr;
}

ExplorationRewards::Find ExplorationRewards::GetXPReward(const CatRecord& kitty) {
    const int level = PlayerLevel::Now();
    const int drawn = Random::Below(Tuning().minXP.At(level), Tuning().maxXP.At(level));
    const float factor = kitty ? kitty->xpMultiplier : 1;
    // Rounds to the nearest whole number, by default halves to the even one: 5 drawn at 1.5 gives
    // 7.5 and so 8, but 3 gives 4.5 and so 4.
    return NoteFind<XPReward>(Kind::XP, static_cast<int>(std::nearbyint(static_cast<float>(drawn) * factor)), "XP");
}

ExplorationRewards::Find ExplorationRewards::GetGemReward() {
    if (!Rolls(Tuning().gemReward.percentage)) return nullptr;
    return NoteFind<GemReward>(Kind::Gems, Tuning().gemReward.Value(), "Gems");
}

ExplorationRewards::Find ExplorationRewards::GetHardwareReward(const LocationItem* location) {
    const HardwareManager* materials = HardwareManager::Instance();
    if (!materials) return nullptr;
    const std::string sought = Ask(explorationFeatures->soughtMaterial, "");
    const QuestOddsBoost& boost = Tuning().hardwareQuestBoost;
    // A material that is looked for raises the chance of finding any at all. A percentage of 10
    // with a findBoost of 15 rolls against 25.
    if (!Rolls(Tuning().hardwareReward.percentage + (sought.empty() ? 0 : boost.findBoost))) return nullptr;
    const MaterialItem* material = nullptr;
    if (!sought.empty() && Rolls(boost.specificPercentage)) material = materials->GetHardwareItemWithName(sought);
    // Takes over when nothing is sought, the roll for the sought material failed, or its name is
    // unknown.
    if (!material) material = materials->GetRandomItem();
    if (!material) return nullptr;
    const int count = Tuning().hardwareReward.Value();
    const std::string& key = material->MaterialKey();
    return location ? NoteFind<HardwareReward>(Kind::Hardware, count, key, material, location->Id())
                    : NoteFind<HardwareReward>(Kind::Hardware, count, key, material);
}

// --- Limits

void ExplorationRewards::Count::Add(bool startsWaiting) {
    found += 1;
    if (startsWaiting) date.Begin();
}

engine::TimeSpan ExplorationRewards::WaitOf(int PlayerDataExploration::*hours) {
    // A null member pointer means no wait at all, 0 hours.
    return engine::TimeSpan::FromHours(hours ? Tuning().*hours : 0);
}

void ExplorationRewards::CheckRewardDates() {
    // The limits here are the FindCount values, while drawing stops at the FindTotal values.
    // Whoever tunes one has to look at the other.
    CheckLimit(rareCats, Tuning().rareCatFindCount);
    CheckLimit(commonCats, Tuning().commonCatFindCount);
    CheckLimit(furniture, Tuning().furnitureFindCount);
}

void ExplorationRewards::CheckLimit(Count& count, int limit) {
    if (count.found == 0) return;
    const bool isOver = count.date.HasBegun() && count.date.IsOver();
    // With the cooldown on, a count is reset only when it has reached the limit and its wait is
    // over: 2 found of 3 stay 2, however long ago. With it off, any count goes back to 0 at the
    // next check.
    if (toggleCooldown && (count.found < limit || !isOver)) return;
    // Held until the end of the method, so that both changes below happen under it.
    const ByItself clockDoesIt;
    count.found = 0;
    count.date.Clear();
}

}  // namespace game
