/*
 * Turns a ledger entry back into a reward that can be applied. Make picks the class by the entry's
 * type, and helpers such as MakeHat look up the thing by its identifier first. Null means that the
 * thing or its feature isn't there, and goes up to the caller as it is. A reward that could be
 * made gets the id of the old grant before it is handed out.
 */
#include "game/economy/rewards/PendingReward.h"

#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/ChestReward.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/EventRewards.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/HardwareReward.h"
#include "game/economy/rewards/HatReward.h"
#include "game/economy/rewards/PendingManager.h"
#include "game/economy/rewards/XPReward.h"

namespace game {

namespace {

using Made = std::unique_ptr<BaseReward>;

Made MakeCat(const PendingItem& item, const PlayerReward& value) {
    // Without this hook no cat is made, common or not.
    if (!rewardFeatures->showNewCat) return nullptr;
    auto cat = std::make_unique<CatReward>(value);
    // The ids of common cats begin so. Whoever found one has added it to the collection already.
    cat->IsCommon = item.identifier.starts_with("C");
    // An id such as "C7" takes its attributes from PlayerKitties and never reaches the
    // RuredManager below.
    if (cat->IsCommon) cat->Rured = PlayerKitties::GetCustomRuredAttributes(item.identifier);
    if (cat->IsCommon) return cat;
    cat->RuredItem = RuredManager::Find(item.identifier);
    // An id that the RuredManager doesn't know gives null, not a cat with an empty RuredItem.
    return cat->RuredItem ? std::move(cat) : nullptr;
}

Made MakeCandy(const PendingItem& item, const PlayerReward& value) {
    const std::optional<EventCategory> event = Ask(rewardFeatures->eventOfPurse, {});
    if (!rewardFeatures->addCandy) return nullptr;
    auto candy = std::make_unique<CandyReward>(value, item.amount);
    candy->EventCategory = event.value_or(EventCategory::None);
    return candy;
}

Made MakeHardware(const PendingItem& item, const PlayerReward& value) {
    const HardwareManager* materials = HardwareManager::Instance();
    const MaterialItem* hardware = materials ? materials->GetHardwareItem(item.identifier) : nullptr;
    // The constructor without a location is needed here: the entry keeps no place, and with an
    // empty location HardwareReward would add nothing.
    return hardware ? std::make_unique<HardwareReward>(value, hardware) : nullptr;
}

Made MakeFurniture(const PendingItem& item, const PlayerReward& value) {
    // The cast gives null both for an unknown id and for a shop item that is no furniture.
    const auto* furniture = dynamic_cast<const ShopFurnitureItem*>(ItemManager::GetShopItem(item.identifier));
    // The last argument is foundExploring. It makes ApplyReward open the reveal, whichever source
    // the entry names.
    return furniture ? std::make_unique<FurnitureReward>(value, furniture, true) : nullptr;
}

Made MakeHat(const PendingItem& item, const PlayerReward& value) {
    const HatManager* hats = HatManager::Instance();
    const ShopHatItem* hat = hats ? hats->GetHatWithId(item.identifier) : nullptr;
    return hat ? std::make_unique<HatReward>(value, hat, true) : nullptr;
}

Made Make(const PendingItem& item) {
    using Reward = PlayerReward::Reward;
    // Things that are counted take the stored amount, while a chest, cat, hat or piece of
    // furniture is always one. Gems with an amount of 5 become {Gems, 5, ""}, and a hat becomes
    // {Hat, 1, ""} whatever amount was stored. The ledger keeps no source for reports, so that
    // stays empty.
    const PlayerReward many{item.rewardType, item.amount, ""}, one{item.rewardType, 1, ""};
    switch (item.rewardType) {
        case Reward::Coins:
            return std::make_unique<CoinReward>(many);
        case Reward::Gems:
            return std::make_unique<GemReward>(many);
        case Reward::XP:
            return std::make_unique<XPReward>(many);
        case Reward::Candy:
            return MakeCandy(item, many);
        case Reward::Ribbon:
            // The amount goes in twice: the one in the PlayerReward is for show, the second is
            // what ApplyReward gives.
            return rewardFeatures->addRibbons ? std::make_unique<RibbonReward>(many, item.amount) : nullptr;
        case Reward::ChallengeItem:
            return rewardFeatures->awardChallengeItems ? std::make_unique<ChallengeItemReward>(many, item.amount)
                                                       : nullptr;
        case Reward::Hardware:
            return MakeHardware(item, many);
        case Reward::Treat:
            // The hook gets the whole entry and builds the reward itself, so the amounts prepared
            // above are not used.
            return rewardFeatures->makeTreatReward ? rewardFeatures->makeTreatReward(item) : nullptr;
        case Reward::Chest:
            if (!rewardFeatures->revealChest) return nullptr;
            return std::make_unique<ChestReward>(one, ChestReward::TypeOf(item.identifier), true);
        case Reward::Cat:
            return MakeCat(item, one);
        case Reward::Furniture:
            return MakeFurniture(item, one);
        case Reward::Hat:
            return MakeHat(item, one);
        // Room, Keepsake, Toy, scrapbook, Location and Daily end here. A new type that goes into
        // the ledger needs a case above, or its entries are never given.
        default:
            return nullptr;
    }
}

}  // namespace

std::unique_ptr<BaseReward> MakePendingReward(const PendingItem& item) {
    Made reward = Make(item);
    // The ledger finds its entries by this id. Under any other, the entry would not be matched
    // with the new reward, and would stay to be given again.
    if (reward) reward->OverrideUniqueIdentifier(item.pendingIdentifier);
    return reward;
}

}  // namespace game
