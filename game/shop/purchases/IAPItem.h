#pragma once
// A product that costs real money, as the device's store lists it. What it brings, ProductRole says.

#include "game/app/device/Purchasing.h"

namespace game {

struct IAPItem {
    static constexpr auto required = {"friendlyID", "storeID", "price"};
    // The note that a lasting product was granted has a key of 64 characters at most.
    static constexpr size_t longestID = 34;

    std::string friendlyID;   // within the game
    std::string description;  // for designers
    Purchasing::ProductType productType = Purchasing::ProductType::Consumable;
    std::string storeID;                      // in the stores
    std::string discountStoreID;              // of the same thing for less; empty when there is no such offer
    std::string appleStoreID, googleStoreID;  // no product has one
    bool AppleAppStore = true, GooglePlay = true, AmazonApps = true;  // which stores offer it
    std::vector<std::string> subPurchases;                            // what becomes the player's together with it
    float price = 0;                                                  // in dollars, where no store says what it costs

    // What the player reads.
    std::string Description() const;
    const std::string& GetStoreID(bool discounted) const;
    // By their names. Empty for what isn't sold.
    std::vector<std::string> Stores() const;

    // All of content/catalogue/products.json.
    static const std::vector<IAPItem>& All();
    // By its friendlyID; null for an unknown one.
    static const IAPItem* Find(std::string_view id);
};
BOOST_DESCRIBE_STRUCT(IAPItem, (),
                      (friendlyID, description, productType, storeID, discountStoreID, appleStoreID, googleStoreID,
                       AppleAppStore, GooglePlay, AmazonApps, subPurchases, price))

}  // namespace game
