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
    Kind reward = Kind::Coins;
    std::string identifier;
    int32_t amount = 0;
    bool isRandom = true;
};
BOOST_DESCRIBE_STRUCT(StoredDailyReward, (), (reward, identifier, amount, isRandom))

namespace {
const std::string storedWeekKey = "DailyRewards_RandomisedRewards";
const std::string forceNextKey = "DailyRewards_ForceNext";  // for engineers: the next start shows the calendar again
}  // namespace

void DailyRewardsManager::OnCreated() {
    Singleton::OnCreated();
    PlayerDataManager::Instance().dailyRewards.generatedWeek = [](bool makeNew) {
        DailyRewardsManager* manager = Instance();
        if (!manager) return Week();
        return makeNew ? manager->UpdateDailyRewards() : manager->LoadDailyRewards();
    };
    rewardFeatures->showDailyRewards = [] { PanelManager::Instance()->ShowPanel<DailyRewardsPanel>(); };
    rewardFeatures->endDailyRewards = DailyRewardsState::End;
    const auto forceAll = [this] {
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
    if (isForced) CVPlayerPrefs::DeleteKey(forceNextKey);
    if (isForced || debugForceAllDailyRewards) return true;
    if (next.HasBegun()) return next.IsOver();
    // The introduction shows the first calendar. Some players have that behind them, and never saw one.
    return storyQuestions->allTutorialGroupsCompleted() &&
           PlayerLevel::Now() >= passiveRewardsTuning->levelToShowPresents;
}

DailyRewardsManager::Week DailyRewardsManager::LoadDailyRewards() {
    const auto stored = JsonHelper::TryFromCVNetJson<StoredDailyReward>(storedWeekKey);
    if (!stored || stored->Size() != daysOfWeek) return UpdateDailyRewards();
    // A day that can't be read gets another present, and the others stay.
    Week week = stored->IsWhole() ? Week(daysOfWeek) : GenerateRandomisedDailyRewards();
    for (size_t i = 0; i < week.size(); ++i)
        if (const auto& day = stored->At(i))
            week[i] = {std::string(engine::EnumName(day->reward)), day->identifier, day->amount, day->isRandom};
    if (!stored->IsWhole()) KeepWeek(week);
    return week;
}

DailyRewardsManager::Week DailyRewardsManager::UpdateDailyRewards() {
    const Week week = GenerateRandomisedDailyRewards();
    KeepWeek(week);
    return week;
}

void DailyRewardsManager::KeepWeek(const Week& week) {
    std::vector<StoredDailyReward> stored;
    for (const DailyReward& day : week)
        stored.push_back(
            {engine::EnumByName<Kind>(day.reward).value_or(Kind::Coins), day.identifier, day.amount, day.isRandom});
    JsonHelper::SaveCVNetJson(storedWeekKey, stored);
}

DailyRewardsManager::Week DailyRewardsManager::GenerateRandomisedDailyRewards() const {
    Week week;
    if (types.size() != daysOfWeek) {
        engine::Log::Error("Mismatch with types length and week count");
        return week;
    }
    for (const std::string& kind : types) week.push_back(GenerateReward(kind));
    return week;
}

DailyReward DailyRewardsManager::GenerateReward(const std::string& kind) {
    const PlayerDataDailyRewards& tuning = PlayerDataManager::Instance().dailyRewards;
    DailyReward reward{.reward = kind, .identifier = "", .amount = 1, .isRandom = true};
    if (kind == "Coins") reward.amount = Gift::RoundCoins(Random::Below(tuning.minCoins, tuning.maxCoins));
    if (kind == "Gems") reward.amount = Random::Below(tuning.minGems, tuning.maxGems);
    if (kind == "Furniture") reward.identifier = Gift::DrawFurniture(PlayerLevel::Now(), false);
    if (kind == "Treat") {
        reward.identifier = Gift::DrawTreat();
        reward.amount = Random::Below(tuning.minTreats, tuning.maxTreats);
    }
    return reward;
}

}  // namespace game
