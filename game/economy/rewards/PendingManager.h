#pragma once
// The ledger of rewards that were decided and not given yet. It survives the end of the game: what a returning cat has
// found is not lost when the player leaves before looking at it.

#include <map>
#include <vector>

#include "game/app/modules/Singleton.h"
#include "game/economy/rewards/PlayerReward.h"

namespace game {

class BaseReward;
struct PendingItem;

class PendingManager : public Singleton<PendingManager> {
public:
    // Who decided on the reward. The numbers are kept in stored data.
    enum class PendingType { Exploration, LuckySpin, DailyReward, PassiveReward };
    BOOST_DESCRIBE_NESTED_ENUM(PendingType, Exploration, LuckySpin, DailyReward, PassiveReward)

    PendingManager();
    ~PendingManager() override;

    // In the order in which they came.
    const std::vector<PendingItem>& PendingItems() const { return pendingItems; }

    // Notes a reward by the unique id of its grant, once. Without an id of either kind nothing is noted.
    void AddPendingItem(const BaseReward& reward, PendingType rewardSource);
    // Whether there is an entry with the reward's unique id.
    bool IsNoted(const BaseReward& reward) const;
    // Leaves that entry, if there is one, to a reward that was made anew.
    void LeaveTo(const BaseReward& reward);
    // Whether that very reward still exists: who has it will apply it.
    bool IsHeld(const PendingItem& item) const;
    void RemovePendingItem(const std::string& pendingIdentifier);
    void RemovePendingItemsOfType(PendingType pendingType);

    // False when nothing is stored.
    bool LoadPendingItems();
    void SavePendingItems();

    void OnCreated() override;

    BOOST_DESCRIBE_CLASS(PendingManager, (), (), (), (pendingItems))

private:
    std::vector<PendingItem> pendingItems;
    std::map<std::string, engine::Ref<const BaseReward>> held;  // those noted since the game started
};

// A reward that waits.
struct PendingItem {
    std::string pendingIdentifier;  // of this one grant
    std::string identifier;         // of the thing: an item, a cat, a material, or a currency's word
    int32_t amount = 0;
    PendingManager::PendingType rewardSource = PendingManager::PendingType::Exploration;
    PlayerReward::Reward rewardType = PlayerReward::Reward::Coins;
    std::string date;  // when it was noted, in local time
};
BOOST_DESCRIBE_STRUCT(PendingItem, (), (pendingIdentifier, identifier, amount, rewardSource, rewardType, date))

}  // namespace game
