#pragma once

#include "game/economy/catalogue/ShopItem.h"

namespace game {

// A hat in the catalogue. Who has how many of it, the hat manager knows.
class ShopHatItem : public ShopItem {
public:
    ItemCategories ItemCategory() const override { return ItemCategories::Hat; }
    std::string NameTerm() const override { return "ShopItems/Hats/" + itemId + "/Name"; }
    std::string GetSpriteResourcePath(bool thumbnail) const override {
        return PicturePath("HatItemImages", thumbnail, itemId);
    }

    const std::string& ImageName() const { return imageName; }
    int Duration() const { return duration; }                     // hours; without effect
    bool ExplorationReward() const { return explorationReward; }  // found while exploring
    bool QuestReward() const { return questReward; }
    float XpPercent() const { return xpMultiplier * 100; }

    static bool IsHatOwned(const ShopHatItem* hat);

    BOOST_DESCRIBE_CLASS(ShopHatItem, (ShopItem), (), (), (imageName, duration, explorationReward, questReward))

private:
    std::string imageName;
    int duration = 0;
    bool explorationReward = false, questReward = false;
};

}  // namespace game
