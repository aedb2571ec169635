#pragma once
// What the store shows of a thing, decided. Texts are translated; an empty one isn't seen.

#include <string>

namespace game {

// In the grid.
struct OfferCellView {
    std::string price;
    std::string level;  // that opens it
    std::string xp;     // what a cat gets on top
    std::string badge;  // a picture
    bool isSilhouette = false, isFaded = false, isNew = false;
    bool isFound = false;  // by exploring, instead of being bought
    bool isGift = false;   // the player has it, and it never had a price
};

// Large, with its button.
struct OfferPreviewView {
    struct Button {
        std::string text;
        std::string colors = "go";
        bool isSeen = true, isLive = true;
    };
    std::string whereFound, placePicture;
    std::string level, xp, badge;
    bool isSilhouette = false, isNew = false;
    Button button;
};

constexpr const char* soldOutBadge = "ShopBadges/Icon_SoldOut";
constexpr const char* outOfStockBadge = "ShopBadges/Icon_OutOfStock";

}  // namespace game
