/*
 * Fills one cell of a present: Configure chooses the picture by the kind of reward, writes the
 * amount and decides whether that number is seen.
 */
#include "game/events/gifts/GiftBoxCell.h"

#include "engine/content/ComponentTypes.h"
#include "engine/data/Format.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/HatReward.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using Kind = PlayerReward::Reward;

REGISTER_COMPONENT(GiftBoxCell)

namespace {

// Coins, gems and ribbons use preloaded pictures, and a hat its item's full picture; other kinds
// bring their own.
SpriteWrapper PictureInGift(const BaseReward& reward) {
    const auto preloaded = [](const char* name) {
        return SpriteWrapper(SpriteManager::GetPreloadedSprite(name, SpriteManager::TransparentSprite()),
                             LoadOrigins::Preloaded);
    };
    switch (reward.GetRewardType()) {
        case Kind::Coins:
            return preloaded("MainCoin");
        case Kind::Gems:
            return preloaded("MainGem");
        case Kind::Ribbon:
            return preloaded("Ribbon");
        case Kind::Hat: {
            const auto* hat = dynamic_cast<const HatReward*>(&reward);
            // A reward that isn't a HatReward, or has no item, gets an empty picture.
            return hat && hat->HatItem() ? GetParameterWrapper(hat->HatItem(), inFull) : SpriteWrapper();
        }
        default:
            return reward.GetSprite();
    }
}

}  // namespace

bool GiftBoxCell::IsObjectReward(Kind type) {
    return type == Kind::Cat || type == Kind::Furniture || type == Kind::Hat || type == Kind::Chest;
}

void GiftBoxCell::Configure(const BaseReward& reward) {
    const int amount = reward.GetReward().amount;
    giftImage->SetSprite(PictureInGift(reward));
    giftAmount->SetText(engine::Format("{0:n0}", amount));
    // More than 1 shows the number. A single gem shows "1", a single hat nothing, and 0 is hidden
    // for both.
    giftAmount->Object().SetActive(amount > 1 || (amount == 1 && !IsObjectReward(reward.GetRewardType())));
}

}  // namespace game
