#pragma once
// Whether the store offers a piece of furniture to the player, and what its cell and its preview show. Of() asks the
// house; from there on it is a plain value.
//
//     cell.Show(FurnitureOffer::Of(sofa).Cell());

#include "engine/core/PerRun.h"
#include "game/economy/catalogue/ShopItemCost.h"
#include "game/shop/store/OfferViews.h"

namespace game {

class ShopFurnitureItem;

struct FurnitureOffer {
    // --- The piece

    ShopItemCost cost;
    float xp = 0;  // percent
    int minimumLevel = 1;
    int quantity = 1;  // so many copies can be owned
    bool isNew = false;
    bool isLocked = false;                        // by the player's level
    bool isEarlyGift = false;                     // a daily reward, which may come before that level
    bool isOfEvent = false, isFromStory = false;  // where it comes from,
    bool isFindable = false;                      // or that exploring brings it,
    std::string place, placePicture;              // and from where: the place's name and picture

    // --- The player

    int level = 1;
    int owned = 0, placed = 0;  // copies
    bool canExplore = false;
    bool isWanted = false;  // a quest asks for it
    std::string story;      // the name of the story that brings it, if the player knows it

    static FurnitureOffer Of(const ShopFurnitureItem& item);

    // What quests answer. Without them, nothing is wanted.
    static inline engine::PerRun<std::function<bool(const ShopFurnitureItem&)>> isWantedByQuest;
    static inline engine::PerRun<std::function<std::string(const ShopFurnitureItem&)>> storyWith;

    // --- What follows

    int InStorage() const { return std::max(0, owned - placed); }
    // Found by exploring, and not yet.
    bool IsToBeFound() const { return owned == 0 && (isFindable || !place.empty()); }
    // The player has all copies there are, and all of them stand in rooms.
    bool IsSoldOut() const { return owned >= quantity && InStorage() == 0; }
    // First what waits in storage, then what is cheap; at the end what higher levels open.
    bool ComesBefore(const FurnitureOffer& other) const;

    OfferCellView Cell() const;
    OfferPreviewView Preview() const;

private:
    std::string Badge() const;
    std::string WhereFound() const;
    OfferPreviewView::Button Button() const;
};

}  // namespace game
