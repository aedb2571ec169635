/*
 * Ties the one stored candy balance to the code that adds to it, reads it or turns it into coins.
 * Rewards and exploration reach it through function slots that OnCreated fills. Those look the
 * manager up at each call and have a fallback answer for when there is none.
 */
#include "game/events/candy/CandyManager.h"

#include "game/app/persist/ObservableNames.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/ExplorationFeatures.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(CandyManager)

namespace {

using Balance = Observable<int32_t>;
[[maybe_unused]] const bool balanceOffered = ObservableNames::Offer("CandyManager", "CandyAmount", typeid(Balance), [] {
    CandyManager* candy = CandyManager::Instance();
    // The cast to Balance comes before the one to void, because a void pointer has to be turned
    // back into exactly the type it was made from.
    return candy ? static_cast<void*>(static_cast<Balance*>(&candy->CandyAmount)) : nullptr;
});

}  // namespace

void CandyManager::OnCreated() {
    Singleton::OnCreated();
    ItemsBoughtCount.Save();
    rewardFeatures->addCandy = [](int amount) {
        CandyManager* candy = Instance();
        return candy ? (candy->CandyAmount += amount).Value() : 0;
    };
    explorationFeatures->candyChances = [](int step) {
        const CandyManager* candy = Instance();
        return candy ? candy->GetChancesForCandyLure(step) : LureChances{.smallLureChance = 1};
    };
    DebugMenu::SetFunction("Add10000Candy", "Add 10,000 Candy", {this, [this] { CandyAmount += 10000; }});
}

const LureChances& CandyManager::GetChancesForCandyLure(int index) const {
    static const LureChances onlySmall{.smallLureChance = 1};
    // Clamping needs at least one row. With three rows, index 5 reads row 2 and index -1 reads row
    // 0.
    if (candyLures.empty()) return onlySmall;
    return candyLures[static_cast<size_t>(std::clamp(index, 0, static_cast<int>(candyLures.size()) - 1))];
}

void CandyManager::ResetCandyAmount() {
    const ByItself clockDoesIt;
    CandyAmount = 0;
}

int CandyManager::ConvertCandyToCoins(int candyAmount) {
    // Multiplied in 64 bits: 3,000,000 candy at a rate of 1,000 makes 3,000,000,000, which is cut
    // to 2,147,483,647 instead of wrapping round.
    const int64_t coins = int64_t{candyAmount} * PlayerDataManager::Instance().candy.coinConversionRate;
    return static_cast<int>(std::min<int64_t>(coins, std::numeric_limits<int32_t>::max()));
}

}  // namespace game
