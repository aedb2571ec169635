/*
 * Fills a cell with the amount and the picture of one reward. PictureOfReward chooses by the type
 * of the reward: a preloaded sprite for coins, gems and XP, or the path that the item itself names
 * for hardware and furniture. Whatever has no picture ends as an empty wrapper, which Configure
 * shows as a transparent image.
 */
#include "game/quests/list/QuestRewardCell.h"

#include "engine/data/Format.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopItem.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

REGISTER_COMPONENT(QuestRewardCell)

// None for what has no picture here.
static SpriteWrapper PictureOfReward(const Reward::QuestReward& reward) {
    using Types = Reward::CurrencyTypes;
    const auto preloaded = [](const char* name) {
        return SpriteWrapper(SpriteManager::GetPreloadedSprite(name), LoadOrigins::Preloaded);
    };
    switch (reward.type) {
        case Types::Coin:
            return preloaded("Coin_Shadow");
        case Types::Gem:
            return preloaded("Gem_Shadow");
        case Types::XP:
            return preloaded("Star_Shadow");
        case Types::Hardware: {
            const HardwareManager* materials = HardwareManager::Instance();
            // A missing manager and an unknown id end the same way, in an empty wrapper.
            const MaterialItem* material = materials ? materials->GetHardwareItem(reward.itemId) : nullptr;
            return material ? SpriteWrapper(material->ImageResourcePath()) : SpriteWrapper();
        }
        case Types::Furniture: {
            const ShopItem* item = ItemManager::GetShopItem(reward.itemId);
            return item ? SpriteWrapper(item->SpriteThumbnailResourcePath()) : SpriteWrapper();
        }
        default:
            return {};
    }
}

void QuestRewardCell::Configure(const Reward::QuestReward& reward) {
    amount->SetText(engine::Format("{0:n0}", reward.AmountForPlayer()));
    SpriteWrapper picture = PictureOfReward(reward);
    // The image is set in either case, as a cell that is configured again would otherwise keep its
    // former picture.
    picture.Sprite() ? rewardImage->SetSprite(std::move(picture)) : rewardImage->SetSpriteAsTransparent();
}

}  // namespace game
