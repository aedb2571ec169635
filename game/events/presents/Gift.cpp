/*
 * Turns an entry of the tuning into a Gift, and a Gift into a picture or a reward. From reads the
 * kind by its name, CanBeGiven looks the thing up in its catalogue, and MakeReward passes that
 * check before it builds the reward class that fits the kind. A cat with an empty identifier is a
 * stranger: CanBeGiven accepts it, and the cat itself is created when the reward is made. The
 * draws at the end return identifiers, empty if nothing was found.
 */
#include "game/events/presents/Gift.h"

#include "engine/math/Rounding.h"
#include "game/catcare/treats/TreatReward.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/CoinReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/GemReward.h"
#include "game/economy/rewards/HardwareReward.h"
#include "game/ui/pictures/ParameterWrappers.h"

namespace game {

using Kind = PlayerReward::Reward;
using Made = std::unique_ptr<BaseReward>;

namespace {

// Null without a HardwareManager too, so that CanBeGiven then refuses the material.
const MaterialItem* MaterialOf(const Gift& gift) {
    const HardwareManager* materials = HardwareManager::Instance();
    return materials ? materials->GetHardwareItem(gift.identifier) : nullptr;
}

Made MakeCatGift(const std::string& identifier, const PlayerReward& value) {
    if (!identifier.empty()) return std::make_unique<CatReward>(value, RuredManager::Find(identifier));
    const CatRecord stranger = PlayerKitties::Instance()->CreateRured();
    if (!stranger) return nullptr;
    auto cat = std::make_unique<CatReward>(value, stranger);
    cat->IsCommon = true;
    // Has to be set here: a stranger's gift has no identifier, and MakeReward could only put the
    // name of the kind in its place.
    cat->SetPendingRewardInfo(stranger->catId, 1);
    return cat;
}

Made MakeGift(const Gift& gift, const PlayerReward& value) {
    // The cases below look their thing up again and pass it on unchecked; this line is why they
    // may expect to find it.
    if (!gift.CanBeGiven()) return nullptr;
    switch (gift.kind) {
        case Kind::Coins:
            return std::make_unique<CoinReward>(value);
        case Kind::Gems:
            return std::make_unique<GemReward>(value);
        case Kind::Treat:
            return std::make_unique<TreatReward>(value, gift.identifier);
        case Kind::Hardware:
            return std::make_unique<HardwareReward>(value, MaterialOf(gift));
        case Kind::Cat:
            return MakeCatGift(gift.identifier, value);
        case Kind::Furniture:
            return std::make_unique<FurnitureReward>(value, ItemManager::GetShopItem(gift.identifier), true);
        default:
            return nullptr;
    }
}

}  // namespace

std::optional<Gift> Gift::From(const DailyReward& reward) {
    const std::optional<Kind> kind = engine::EnumByName<Kind>(reward.reward);
    if (!kind) return std::nullopt;
    // isRandom counts for cats alone, and then wins over an identifier in the same entry. Other
    // kinds keep theirs.
    const bool isStranger = *kind == Kind::Cat && reward.isRandom;
    return Gift{*kind, reward.amount, isStranger ? "" : reward.identifier};
}

bool Gift::CanBeGiven() const {
    switch (kind) {
        case Kind::Coins:
        case Kind::Gems:
            return true;
        case Kind::Treat:
            return TreatsManager::GetTreatWithName(identifier);
        case Kind::Hardware:
            return MaterialOf(*this);
        case Kind::Cat:
            return identifier.empty() || RuredManager::Find(identifier);
        case Kind::Furniture:
            return ItemManager::GetShopItem(identifier);
        // A new kind needs a case here and in MakeGift; until it has both, MakeReward gives null
        // for it.
        default:
            return false;
    }
}

SpriteWrapper Gift::Picture() const {
    switch (kind) {
        case Kind::Coins:
            return SpriteWrapper("MainCoin");
        case Kind::Gems:
            return SpriteWrapper("MainGem");
        case Kind::Cat:
            return SpriteWrapper("Cats");
        case Kind::Furniture:
            return GetParameterWrapper(ItemManager::GetShopItem(identifier), asThumbnail);
        case Kind::Hardware:
            return GetParameterWrapper(MaterialOf(*this));
        case Kind::Treat:
            // Pictures are asked for without CanBeGiven, so an unknown treat ends at the fallback
            // picture.
            if (const TreatItem* treat = TreatsManager::GetTreatWithName(identifier))
                return SpriteWrapper(treat->ImageResourcePath());
            break;
        default:
            break;
    }
    return FallbackWrapper();
}

Made Gift::MakeReward(const std::string& source) const {
    // Cats and furniture come one at a time: an amount of 5 in the tuning still gives 1.
    const bool isSingle = kind == Kind::Cat || kind == Kind::Furniture;
    Made reward = MakeGift(*this, {kind, isSingle ? 1 : amount, source});
    // Fills the gap for rewards that brought no identifier of their own. 200 coins are entered as
    // the name of their kind, since the gift has no identifier either.
    if (reward && reward->RewardIdentifier().empty())
        reward->SetPendingRewardInfo(identifier.empty() ? std::string(engine::EnumName(kind)) : identifier,
                                     reward->GetReward().amount);
    return reward;
}

int Gift::RoundCoins(int coins) {
    // The division keeps the fraction: 270 becomes 2.7, then 3, and gives 300, where whole numbers
    // would give 200. Small amounts vanish: 40 gives 0.
    return 100 * engine::RoundToInt(coins / 100.0);
}

std::string Gift::DrawFurniture(int level, bool common) {
    ItemManager* items = ItemManager::Instance();
    if (!items) return "";
    ItemManager::Items omitted;
    for (ShopItem* item : items->ShopItems()) {
        const auto* furniture = dynamic_cast<const ShopFurnitureItem*>(item);
        // The draw takes a list of what to leave out, so whatever isn't furniture or is sold for
        // money goes into it.
        if (!furniture || furniture->IapItem()) omitted.push_back(item);
    }
    const ShopItem* drawn = items->GetRandomItem(level, common, omitted);
    return drawn ? drawn->ItemId() : "";
}

std::string Gift::DrawTreat() {
    const TreatItem* treat = TreatsManager::GetRandomItem();
    return treat ? treat->TreatId() : "";
}

}  // namespace game
