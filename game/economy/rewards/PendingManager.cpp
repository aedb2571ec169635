/*
 * Keeps the list of rewards that still have to be given, and stores it as JSON whenever an entry
 * is added or removed. Beside it, held leads from a grant's unique id to the live reward object.
 * That map is not stored, so after a restart an entry counts as held only once a reward with its
 * id is noted or passed to LeaveTo.
 */
#include "game/economy/rewards/PendingManager.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "game/app/persist/JsonHelper.h"
#include "game/economy/rewards/BaseReward.h"

namespace game {

REGISTER_COMPONENT(PendingManager)

namespace {
const std::string PREFS_KEY = "PendingManager_PendingItems";
}

PendingManager::PendingManager() = default;
PendingManager::~PendingManager() = default;

void PendingManager::OnCreated() {
    Singleton::OnCreated();
    LoadPendingItems();
}

bool PendingManager::LoadPendingItems() {
    const bool stored = CVPlayerPrefs::HasKey(PREFS_KEY);
    pendingItems = JsonHelper::FromCVNetJson<PendingItem>(PREFS_KEY);
    return stored;
}

void PendingManager::SavePendingItems() {
    CVPlayerPrefs::SetString(PREFS_KEY, JsonHelper::ToJson(pendingItems));
}

void PendingManager::AddPendingItem(const BaseReward& reward, PendingType rewardSource) {
    const std::string& pendingIdentifier = reward.UniqueIdentifier();
    if (pendingIdentifier.empty() || reward.RewardIdentifier().empty()) return;
    // This comes before the check for duplicates, so that a reward made anew takes over an entry
    // that is already in the list.
    LeaveTo(reward);
    if (IsNoted(reward)) return;
    pendingItems.push_back({pendingIdentifier, reward.RewardIdentifier(), reward.RewardAmount(), rewardSource,
                            reward.GetRewardType(), engine::Time::Now().Text()});
    SavePendingItems();
}

void PendingManager::LeaveTo(const BaseReward& reward) {
    held[reward.UniqueIdentifier()] = &reward;
}

bool PendingManager::IsNoted(const BaseReward& reward) const {
    return std::ranges::count(pendingItems, reward.UniqueIdentifier(), &PendingItem::pendingIdentifier) > 0;
}

bool PendingManager::IsHeld(const PendingItem& item) const {
    // Finding the id is not enough: the Ref tests false once its reward is gone, and the entry may
    // then be made again.
    const auto reward = held.find(item.pendingIdentifier);
    return reward != held.end() && reward->second;
}

void PendingManager::RemovePendingItem(const std::string& pendingIdentifier) {
    const auto found = std::ranges::find(pendingItems, pendingIdentifier, &PendingItem::pendingIdentifier);
    if (found == pendingItems.end()) return;
    // Done before the list loses the entry, since the id passed in may be a reference into that
    // very entry.
    held.erase(pendingIdentifier);
    pendingItems.erase(found);
    SavePendingItems();
}

void PendingManager::RemovePendingItemsOfType(PendingType pendingType) {
    // The number of erased entries decides: nothing is written when no entry has this type.
    if (std::erase_if(pendingItems, [&](const PendingItem& item) { return item.rewardSource == pendingType; }))
        SavePendingItems();
}

}  // namespace game
