/*
 * Makes, stores and reloads the week of presents, and decides whether the calendar is due.
 * OnCreated hooks the manager into the tuning data, which asks it for a generated week, and into
 * the reward features, which open the panel. A new week is drawn from the list of kinds and saved
 * at once, so later loads show the same presents. Days of a stored week that can't be used are
 * filled from a second stored week of substitutes, while the first stays untouched.
 */
#include "game/events/presents/DailyRewardsManager.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/persist/JsonHelper.h"
#include "game/app/tuning/PassiveRewardsTuning.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/events/presents/DailyRewardsPanel.h"
#include "game/events/presents/DailyRewardsState.h"
#include "game/events/presents/Gift.h"
#include "game/house/DataController.h"
#include "game/ui/debug/DebugMenu.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using engine::Random;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(DailyRewardsManager)

// As weeks are stored: with the number of each kind.
struct StoredDailyReward {
    Kind reward = Kind::Daily;  // no present; a kind that only a newer version of the game knows leaves it so
    std::string identifier;
    int32_t amount = 0;
    bool isRandom = true;
};
BOOST_DESCRIBE_STRUCT(StoredDailyReward, (), (reward, identifier, amount, isRandom))

namespace {
const std::string storedWeekKey = "DailyRewards_RandomisedRewards", substitutesKey = "DailyRewards_Substitutes";
const std::string forceNextKey = "DailyRewards_ForceNext";  // for engineers: the next start shows the calendar again

// The kind is stored as its enumerator, not as the name the week holds. A name that matches no
// enumerator is stored as Coins.
void KeepWeek(const std::string& key, const DailyRewardsManager::Week& week) {
    std::vector<StoredDailyReward> stored;
    for (const DailyReward& day : week)
        stored.push_back(
            {engine::EnumByName<Kind>(day.reward).value_or(Kind::Coins), day.identifier, day.amount, day.isRandom});
    JsonHelper::SaveCVNetJson(key, stored);
}

// A day that can't be read, or has a present that can't be given, is empty. So is the week when there is none.
std::vector<std::optional<DailyReward>> ReadWeek(const std::string& key) {
    std::vector<std::optional<DailyReward>> week;
    const auto stored = JsonHelper::TryFromCVNetJson<StoredDailyReward>(key);
    for (size_t i = 0; stored && i < stored->Size(); ++i) {
        // The place is added before the day is read, so an unusable day still takes up its index.
        // If the third of 7 can't be read, index 2 is empty and the others keep their days.
        std::optional<DailyReward>& reward = week.emplace_back();
        if (const auto& day = stored->At(i))
            reward = {std::string(engine::EnumName(day->reward)), day->identifier, day->amount, day->isRandom};
        const std::optional<Gift> gift = reward ? Gift::From(*reward) : std::nullopt;
        if (!gift || !gift->CanBeGiven()) reward.reset();
    }
    return week;
}

}  // namespace

void DailyRewardsManager::OnCreated() {
    Singleton::OnCreated();
    // The manager is looked up at each call instead of captured, as it may not exist then; the
    // answer is an empty week in that case.
    PlayerDataManager::Instance().dailyRewards.generatedWeek = [](bool makeNew) {
        DailyRewardsManager* manager = Instance();
        if (!manager) return Week();
        return makeNew ? manager->UpdateDailyRewards() : manager->LoadDailyRewards();
    };
    rewardFeatures->showDailyRewards = [] { PanelManager::Instance()->ShowPanel<DailyRewardsPanel>(); };
    rewardFeatures->endDailyRewards = DailyRewardsState::End;
    const auto forceAll = [this] {
        // Kept in memory only, so it lasts as long as this manager, unlike the stored key for the
        // next reward.
        debugForceAllDailyRewards = true;
        DebugMenu::Close();
    };
    DebugMenu::SetFunction("HouseController_ForceAllDaily", "Force All Daily Rewards", {this, forceAll});
    DebugMenu::SetFunction("HouseController_ForceNextDaily", "Force Next Daily Reward",
                           {this, [] {
                                CVPlayerPrefs::SetBool(forceNextKey, true);
                                PanelManager::Instance()->ShowPanel<DailyRewardsPanel>();
                                DebugMenu::Close();
                            }});
}

bool DailyRewardsManager::PresentDailyRewards() const {
    KeptWait& next = DataController::Instance()->dailyRewardLastCheckDate;
    const bool isForced = CVPlayerPrefs::HasKey(forceNextKey);
    // Removed as soon as it is read, so one request forces the calendar once.
    if (isForced) CVPlayerPrefs::DeleteKey(forceNextKey);
    if (isForced || debugForceAllDailyRewards) return true;
    // Once a wait has begun, it alone decides. The story and level conditions below count only for
    // a player whose wait never started.
    if (next.HasBegun()) return next.IsOver();
    // The introduction shows the first calendar. Some players have that behind them, and never saw one.
    return storyQuestions->allTutorialGroupsCompleted() &&
           PlayerLevel::Now() >= passiveRewardsTuning->levelToShowPresents;
}

DailyRewardsManager::Week DailyRewardsManager::LoadDailyRewards() {
    const auto stored = ReadWeek(storedWeekKey);
    // A missing week, or one of another length, is replaced as a whole. Gaps within a week of 7
    // don't lead here.
    if (stored.size() != daysOfWeek) return UpdateDailyRewards();
    const bool isWhole = std::ranges::all_of(stored, &std::optional<DailyReward>::has_value);
    // A whole week needs no substitutes, so blank days are enough: the loop overwrites each.
    // Otherwise just the gaps keep their substitute; with index 2 empty, six days come from the
    // stored week and one from the other.
    Week week = isWhole ? Week(daysOfWeek) : LoadSubstitutes();
    // Runs over the result, not the stored week: if no substitutes could be made, it is empty and
    // there is nothing to write into.
    for (size_t i = 0; i < week.size(); ++i)
        if (stored[i]) week[i] = *stored[i];
    return week;
}

// Unusable days are dropped while reading, so a single one makes the count fall short of 7 and a
// new set is drawn. Saving that set keeps the substitutes the same from one load to the next.
DailyRewardsManager::Week DailyRewardsManager::LoadSubstitutes() {
    Week week;
    for (const std::optional<DailyReward>& day : ReadWeek(substitutesKey))
        if (day) week.push_back(*day);
    if (week.size() == daysOfWeek) return week;
    week = GenerateRandomisedDailyRewards();
    KeepWeek(substitutesKey, week);
    return week;
}

DailyRewardsManager::Week DailyRewardsManager::UpdateDailyRewards() {
    const Week week = GenerateRandomisedDailyRewards();
    KeepWeek(storedWeekKey, week);
    // The substitutes belonged to the week that was just replaced. Left in place, they would fill
    // the gaps of the new one.
    CVPlayerPrefs::DeleteKey(substitutesKey);
    return week;
}

DailyRewardsManager::Week DailyRewardsManager::GenerateRandomisedDailyRewards() const {
    Week week;
    // Each entry stands for one day, so the list must have exactly 7. With any other length the
    // result is empty, and callers must cope with that.
    if (types.size() != daysOfWeek) {
        engine::Log::Error("Mismatch with types length and week count");
        return week;
    }
    for (const std::string& kind : types) week.push_back(GenerateReward(kind));
    return week;
}

DailyReward DailyRewardsManager::GenerateReward(const std::string& kind) {
    const PlayerDataDailyRewards& tuning = PlayerDataManager::Instance().dailyRewards;
    // Kinds without a line below, such as Cat, keep the amount of 1 and stay random; the calendar
    // shows such a cat as unknown.
    DailyReward reward{.reward = kind, .identifier = "", .amount = 1, .isRandom = true};
    if (kind == "Coins") reward.amount = Gift::RoundCoins(Random::Below(tuning.minCoins, tuning.maxCoins));
    if (kind == "Gems") reward.amount = Random::Below(tuning.minGems, tuning.maxGems);
    // Furniture is drawn for the level the player has when the week is made, not when the day is
    // collected.
    if (kind == "Furniture") reward.identifier = Gift::DrawFurniture(PlayerLevel::Now(), false);
    if (kind == "Treat") {
        reward.identifier = Gift::DrawTreat();
        reward.amount = Random::Below(tuning.minTreats, tuning.maxTreats);
    }
    return reward;
}

}  // namespace game
