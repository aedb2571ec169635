/*
 * Dresses one card for a reward: Configure chooses picture, colours, number and rarity badge by
 * the reward's kind, and the helpers look into the concrete reward classes where the kind alone
 * doesn't tell enough. The cell keeps no link to the reward, so Configure has to run again if the
 * reward changes. Celebrate is separate and only throws sparks.
 */
#include "game/exploration/trips/ExplorationCell.h"

#include "engine/data/Format.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/CatReward.h"
#include "game/economy/rewards/FurnitureReward.h"
#include "game/economy/rewards/HatReward.h"
#include "game/exploration/trips/TripFeatures.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;
using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(ExplorationCell)

namespace {

// The piece of furniture or the hat that it stands for, if any.
const ShopItem* FoundItem(const BaseReward& reward) {
    if (const auto* furniture = dynamic_cast<const FurnitureReward*>(&reward)) return furniture->ShopItem();
    const auto* hat = dynamic_cast<const HatReward*>(&reward);
    return hat ? hat->HatItem() : nullptr;
}

SpriteWrapper PictureOf(const BaseReward& reward) {
    if (reward.GetRewardType() == Kind::Cat)
        return SpriteWrapper(std::string(PlayerKitties::UnknownCatSilhouetteSpriteResourcePath));
    if (reward.GetRewardType() == Kind::XP)
        return {SpriteManager::GetPreloadedSprite("Star", SpriteManager::TransparentSprite()), LoadOrigins::Preloaded};
    const ShopItem* item = FoundItem(reward);
    // A reward that is neither furniture nor a hat has no item here and falls back on its own
    // sprite.
    return item ? GetParameterWrapper(item, inFull, SpriteManager::TransparentSprite()) : reward.GetSprite();
}

Rarity RarityOf(const BaseReward& reward) {
    const auto* cat = dynamic_cast<const CatReward*>(&reward);
    // The item's rarity goes first, then that of the cat record; a reward that isn't a cat, or
    // carries neither, counts as Common and so gets no badge.
    if (cat && cat->RuredItem) return cat->RuredItem->Attributes()->rarity;
    return cat && cat->Rured ? cat->Rured->rarity : Rarity::Common;
}

std::string ColorsOfFind(const BaseReward& reward) {
    switch (reward.GetRewardType()) {
        case Kind::Coins:
            return "sunTile coinReward";
        case Kind::Gems:
            return "lilacTile gemReward";
        case Kind::XP:
            return "roseTile deep:#B93C66";
        case Kind::Cat:
            return "skyTile " + std::string(EnumName(RarityOf(reward)));
        case Kind::Hardware:
            return "leafTile deep:#1F7D4B";
        default:
            break;
    }
    const ShopItem* item = FoundItem(reward);
    if (!item) return "peachTile coinReward";
    // A piece that a quest asks for stands out, and one that the story asks for even more so.
    const bool isSought = reward.GetRewardType() == Kind::Furniture && tripFeatures->seeksFurniture &&
                          tripFeatures->seeksFurniture(*item);
    // Hats never count as sought, nor does anything while seeksFurniture is unset; these keep the
    // colours of the item.
    if (!isSought) return TileColors(*item);
    return Ask(tripFeatures->storyGoesOn, false) ? "tint:#4D99DA" : "tint:#C864DA";
}

}  // namespace

void ExplorationCell::Configure(const BaseReward& reward) {
    const Kind kind = reward.GetRewardType();
    const int number = reward.AmountForPlayer();
    itemImage->SetSprite(PictureOf(reward));
    amount->SetText(Format("{0:n0}", number));
    // A single cat, hat or piece of furniture speaks for itself, but one coin still shows 1. Three
    // of the same piece show 3, and zero is hidden for every kind.
    const bool isSingleThing = number == 1 && (kind == Kind::Cat || kind == Kind::Furniture || kind == Kind::Hat);
    const bool showsNumber = number > 0 && !isSingleThing;
    amount->Object().SetActive(showsNumber);
    // The last margin grows from 20 to 52 when there is a number, to leave room for it.
    itemImage->OwnBox().SetMargins(24, 18, 24, showsNumber ? 52 : 20);
    card->SetColors(ColorsOfFind(reward));

    const Rarity rarity = RarityOf(reward);
    lightRays->SetActive(kind == Kind::Cat);
    rarityBadge->Object().SetActive(rarity != Rarity::Common);
    // For Common the former sprite may stay, as the badge is hidden.
    if (rarity != Rarity::Common) rarityBadge->SetSprite(GetParameterWrapper(rarity));
}

void ExplorationCell::Celebrate() {
    constexpr int count = 24;
    sparks->Burst({0, 0}, count);
}

}  // namespace game
