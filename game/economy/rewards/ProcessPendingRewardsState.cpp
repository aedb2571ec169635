/*
 * Works through the ledger as one state in the house's chain. Execute takes an entry from Next,
 * marks it as tried, applies it and returns, so that the following one waits for another tick. The
 * pass lives in ledgerPass, outside the state object, and lasts when the state is entered again
 * halfway. Exit clears it and lets the chain go on.
 */
#include "game/economy/rewards/ProcessPendingRewardsState.h"

#include <set>

#include "game/economy/rewards/BaseReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/PendingReward.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"

namespace game {

namespace {

// Once through the ledger.
struct LedgerPass {
    engine::Ref<PendingManager> ledger;
    std::set<std::string> tried;
};
engine::PerRun<LedgerPass> ledgerPass;

// Initializing this joins the state to the chain when the program starts; nothing reads the value.
[[maybe_unused]] const bool pendingRewardsJoined =
    StateChain::Join<ProcessPendingRewardsState>(HouseState::ProcessPendingRewards);

}  // namespace

void ProcessPendingRewardsState::Enter() {
    // The house of another device may have come meanwhile. It still has to give what this one had given.
    if (ledgerPass->ledger != PendingManager::Instance()) *ledgerPass = {.ledger = PendingManager::Instance()};
    // Leaves at once when no entry is left to try, without waiting for a tick in which something
    // may be shown.
    if (!Next()) Exit();
}

void ProcessPendingRewardsState::Execute() {
    // Nobody would see a find come.
    if (!StateChain::MayShow()) return;
    while (const PendingItem* item = Next()) {
        // Marked before the try, because applying the reward takes the entry out of the ledger,
        // and item must not be read after that.
        ledgerPass->tried.insert(item->pendingIdentifier);
        // An entry that can't be made costs no tick: the loop goes straight on to the next one.
        if (ProcessReward(*item)) return;
    }
    Exit();
}

void ProcessPendingRewardsState::Exit() {
    *ledgerPass = {};
    StateChain::GoOnAfter(HouseState::ProcessPendingRewards);
}

const PendingItem* ProcessPendingRewardsState::Next() {
    const PendingManager* ledger = PendingManager::Instance();
    if (!ledger) return nullptr;
    for (const PendingItem& item : ledger->PendingItems())
        if (!ledgerPass->tried.contains(item.pendingIdentifier) && !ledger->IsHeld(item)) return &item;
    return nullptr;
}

bool ProcessPendingRewardsState::ProcessReward(const PendingItem& item) {
    const std::unique_ptr<BaseReward> reward = MakePendingReward(item);
    if (reward) reward->ApplyReward();
    return reward != nullptr;
}

}  // namespace game
