#pragma once
// Something that the player can buy, find or be given: an entry of a catalogue. Entries last for the whole run, so
// everybody may keep pointers to them. What the player owns is recorded elsewhere.

#include "game/economy/availability/iAvailabilityItemChecking.h"
#include "game/economy/catalogue/ItemCategories.h"
#include "game/economy/catalogue/ShopItemCost.h"

namespace game {

class ShopItem : public iAvailabilityItemChecking {
public:
    static constexpr auto required = {"itemId", "itemName"};

    const std::string& ItemId() const { return itemId; }
    const std::string& ItemNameAsUniqueID() const { return itemName; }  // for reports
    const ShopItemCost& ItemCost() const { return itemCost; }
    // What a cat gets on top for using it: percents for furniture, a factor for hats.
    float CoinMultiplier() const { return coinMultiplier; }
    float XpMultiplier() const { return xpMultiplier; }
    virtual ItemCategories ItemCategory() const = 0;

    // The name that the player reads.
    std::string ItemName() const;
    virtual std::string NameTerm() const = 0;

    virtual std::string GetSpriteResourcePath(bool thumbnail) const;
    std::string SpriteThumbnailResourcePath() const { return GetSpriteResourcePath(true); }
    std::string SpriteResourcePath() const { return GetSpriteResourcePath(false); }

    // --- Whether the player may have it

    int MinimumLevel() const { return minimumLevel; }
    // Needs a higher level. What a daily reward gave too early can be used, as long as a copy waits to be placed.
    bool ItemLocked() const;
    // How many copies one player may own.
    virtual int Quantity() const;
    // How many stand in all rooms of the house.
    int GetCount() const;

    // By exploring, instead of being bought; or at the end of a story.
    virtual bool IsFindable() const { return false; }
    virtual bool StoryQuestFindable() const { return false; }
    bool PriorityUnlock() const { return priorityUnlock; }  // named first among what a level opens
    bool IsSpecialEventItem() const { return !specialEventId.empty(); }
    const std::string& SpecialEventId() const { return specialEventId; }
    bool IsRuredAdventuresItem() const { return ruredAdventuresItem; }

    // --- What changes while the game runs, and begins anew with each start

    // The id of the place on the map where it is found; the map's places set it.
    const std::string& Location() const { return location; }
    void SetLocation(std::string id) { location = std::move(id); }
    // Bears the badge "new".
    bool IsNew() const { return isNew; }
    void SetIsNew(bool to) { isNew = to; }
    void DailyRewardUnlocked() { dailyRewardUnlocked = true; }
    bool IsDailyRewardUnlocked() const { return dailyRewardUnlocked; }

    BOOST_DESCRIBE_CLASS(ShopItem, (iAvailabilityItemChecking), (),
                         (itemId, itemName, itemCost, coinMultiplier, xpMultiplier, quantity, minimumLevel,
                          priorityUnlock, specialEventId, ruredAdventuresItem),
                         ())

protected:
    // The part of an id by which texts name it: colours of one thing share it.
    std::string UniqueTranslationKey() const { return itemId.substr(0, 5); }
    static std::string PicturePath(std::string_view folder, bool thumbnail, const std::string& picture);

    std::string itemId, itemName;
    ShopItemCost itemCost;
    float coinMultiplier = 0, xpMultiplier = 0;
    int quantity = 1;
    int minimumLevel = 0;
    bool priorityUnlock = false;
    std::string specialEventId;
    bool ruredAdventuresItem = false;

private:
    std::string location;
    bool isNew = false, dailyRewardUnlocked = false;
};

}  // namespace game
