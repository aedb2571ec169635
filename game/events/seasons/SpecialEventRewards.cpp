/*
 * Turns a reward of an event into what the player gets or sees. Giving it at once tries an amount
 * first, then a cat, then a thing found while exploring, and the first that fits ends it. Giving
 * it through a cat needs the reward's giver in the current event, which also supplies the chance.
 * Nothing is remembered here: the managers of cats, items and hats are asked what the player owns.
 */
#include "game/events/seasons/SpecialEventRewards.h"

#include "game/cats/CatPictures.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/reveals/UnlockSpecialPanel.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/HatReward.h"
#include "game/economy/rewards/XPReward.h"
#include "game/events/seasons/SpecialEventManager.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

namespace {

using Kind = PlayerReward::Reward;

// Coins, gems and XP, which are added without any further ado; none for all others.
std::unique_ptr<BaseReward> AmountIn(const SpecialEventReward& reward) {
    switch (reward.GetEventRewardType()) {
        case Kind::Coins:
            return std::make_unique<CoinReward>(reward.GetReward());
        case Kind::Gems:
            return std::make_unique<GemReward>(reward.GetReward());
        case Kind::XP:
            return std::make_unique<XPReward>(reward.GetReward());
        default:
            return nullptr;
    }
}

// A cat that the player owns already isn't revealed again. A reward that names no cat gets a newly
// created one from PlayerKitties, and if that yields none, only the log hears of it.
void RevealCat(const RuredItem* cat) {
    if (RuredItem::IsOwned(cat)) return;
    const CatRecord newcomer = cat ? nullptr : PlayerKitties::Instance()->CreateRured();
    if (!cat && !newcomer) return CVLog::Log("not cats to give");
    UnlockSpecialPanel* reveal = UnlockSpecialPanel::New();
    if (!reveal) return;
    cat ? reveal->ConfigureRured(cat) : reveal->ConfigureRured(newcomer);
    reveal->Show();
}

// A hat goes before furniture. The panel is made only once there is something to put into it.
void RevealFind(const SpecialEventReward& reward) {
    const ShopHatItem* hat = reward.ShopHatItemReward();
    const ShopFurnitureItem* furniture = reward.FurnitureItemReward();
    UnlockSpecialPanel* reveal = hat || furniture ? UnlockSpecialPanel::New() : nullptr;
    if (!reveal) return;
    hat ? reveal->ConfigureHatItem(hat) : reveal->ConfigureShopItem(furniture);
    reveal->Show();
}

// Who gives a reward in the event that is on.
const SpecialEventRewardGiver* CurrentGiver(const SpecialEventReward* reward) {
    // The callers read the reward as soon as there is a giver, without testing it themselves. So
    // GetRewardGiver must find none for a null reward.
    const SpecialEvent* event = SpecialEventManager::CurrentSpecialEvent();
    return event ? event->GetRewardGiver(reward) : nullptr;
}

// A thing as a cat finds it.
template <class Reward, class Item>
std::unique_ptr<Reward> FindOf(const SpecialEventReward* reward, const Item* item) {
    const SpecialEventRewardGiver* giver = CurrentGiver(reward);
    if (!giver) return nullptr;
    // The last argument is true only for a giver of type Exploration, so a bought thing is told
    // apart from a found one.
    auto find = std::make_unique<Reward>(reward->GetReward(), item, giver->Type() == RewardGiverType::Exploration);
    find->Chance = giver->Chance();
    return find;
}

}  // namespace

// --- Choosing among them

SpecialEventRewards::Rewards SpecialEventRewards::GetPlayerRewardsFromRewardGivers(
    const SpecialEventRewardGiver::List& givers) {
    // The type None switches the filter off, so the null place is never compared.
    return GetRewardsForGiver(givers, RewardGiverType::None, nullptr);
}

SpecialEventRewards::Rewards SpecialEventRewards::GetRewardsForGiver(const SpecialEventRewardGiver::List& givers,
                                                                     RewardGiverType giverType,
                                                                     const LocationItem* rewardGiver) {
    Rewards rewards;
    for (const SpecialEventRewardGiver& giver : givers) {
        // Take one giver at place A, one at place B and one that sells, each with a reward.
        // Exploration with A yields one reward, Exploration without a place two, and Purchase all
        // three, as its type isn't compared. Places are compared by address, not by name.
        const bool isWanted = giverType != RewardGiverType::Exploration ||
                              (giver.Type() == giverType && (!rewardGiver || giver.RewardGiver() == rewardGiver));
        // Givers without a reward are left out, so the list holds no null. GetRewardsOfType relies
        // on that, since it reads each entry.
        if (isWanted && giver.SpecialEventReward()) rewards.push_back(giver.SpecialEventReward());
    }
    return rewards;
}

SpecialEventRewards::Rewards SpecialEventRewards::GetRewardsOfType(const Rewards& rewards, Kind type) {
    // Works on a copy, so the caller's list stays whole and can be filtered again for another
    // type.
    Rewards found = rewards;
    std::erase_if(found, [&](const SpecialEventReward* reward) { return reward->GetEventRewardType() != type; });
    return found;
}

// --- Giving them

void SpecialEventRewards::ApplyReward(const SpecialEventReward* reward) {
    if (!reward) return;
    if (const auto amount = AmountIn(*reward)) return amount->ApplyReward();
    if (reward->GetEventRewardType() == Kind::Cat) return RevealCat(reward->RuredItemReward());
    // Furniture and hats from any other source pass through without effect, and so do the
    // remaining kinds of reward.
    if (reward->GetReward().source == "Exploration") RevealFind(*reward);
}

void SpecialEventRewards::ApplyWithParticles(const SpecialEventReward* reward, const engine::Vector3& originScreenPos) {
    // Only amounts fly as particles. The rest, null included, goes the usual way through
    // ApplyReward, which sorts it out.
    const auto amount = reward ? AmountIn(*reward) : nullptr;
    amount ? amount->ApplyWithParticles(originScreenPos) : ApplyReward(reward);
}

std::unique_ptr<FurnitureReward> SpecialEventRewards::GenerateFurnitureReward(const SpecialEventReward* reward) {
    return FindOf<FurnitureReward>(reward, reward ? reward->FurnitureItemReward() : nullptr);
}

std::unique_ptr<HatReward> SpecialEventRewards::GenerateHatReward(const SpecialEventReward* reward) {
    return FindOf<HatReward>(reward, reward ? reward->ShopHatItemReward() : nullptr);
}

std::unique_ptr<CatReward> SpecialEventRewards::GenerateCatReward(const SpecialEventReward* reward) {
    const SpecialEventRewardGiver* giver = CurrentGiver(reward);
    if (!giver) return nullptr;
    // Doesn't go through FindOf, because a CatReward is built without the flag for exploring.
    auto find = std::make_unique<CatReward>(reward->GetReward(), reward->RuredItemReward());
    find->Chance = giver->Chance();
    return find;
}

// --- Showing them

SpriteWrapper SpecialEventRewards::GetSpecialEventRewardSprite(const SpecialEventReward* reward, SpriteRef fallback) {
    if (!fallback) fallback = SpriteManager::TransparentSprite();
    // The order matters only for the kind of picture: a cat is looked for first, then furniture or
    // a hat. Both get the fallback along, so it must have been settled before.
    if (const RuredItem* cat = reward ? reward->RuredItemReward() : nullptr)
        return GetParameterWrapper(cat, asThumbnail, fallback);
    if (const ShopItem* item = reward ? reward->ShopItemReward() : nullptr)
        return GetParameterWrapper(item, asThumbnail, fallback);
    return {fallback, LoadOrigins::Preloaded, SpriteManager::TransparentSprite()};
}

// Asks the manager that fits the thing, and a manager that isn't there counts as not collected.
// Whatever is neither a cat nor furniture ends at the hats, so for coins IsHatUnlocked is asked
// with null.
bool SpecialEventRewards::SpecialEventRewardWasCollected(const SpecialEventReward* reward) {
    if (!reward) return false;
    if (const RuredItem* cat = reward->RuredItemReward()) return RuredItem::IsOwned(cat);
    if (const ShopFurnitureItem* furniture = reward->FurnitureItemReward()) {
        const ItemManager* items = ItemManager::Instance();
        return items && items->GetItemOwned(furniture->ItemId());
    }
    HatManager* hats = HatManager::Instance();
    return hats && hats->IsHatUnlocked(reward->ShopHatItemReward());
}

}  // namespace game
