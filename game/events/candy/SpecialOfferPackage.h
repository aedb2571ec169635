#pragma once
// What the offer of an event's pack shows: cats, furniture and hats. PurchaseManager gives them to the buyer.

#include <string>
#include <vector>

#include "engine/data/Fields.h"

namespace game {

class RuredItem;
class ShopItem;

class SpecialOfferPackage {
public:
    static constexpr auto required = {"ruredItems"};

    // The first one that holds this cat; none for a cat that comes with no pack.
    static const SpecialOfferPackage* Find(const RuredItem* cat);

    std::vector<const RuredItem*> RuredItems() const;
    std::vector<const ShopItem*> ShopItems() const;
    std::vector<const ShopItem*> ShopHatItems() const;
    bool ContainsRured(const RuredItem* cat) const;

    BOOST_DESCRIBE_CLASS(SpecialOfferPackage, (), (), (), (ruredItems, shopItems, shopHatItems))

private:
    std::vector<std::string> ruredItems, shopItems, shopHatItems;  // ids
};

}  // namespace game
