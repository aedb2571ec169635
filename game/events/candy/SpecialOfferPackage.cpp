/*
 * Looks up packs in the catalogue and turns their ids into cats and goods. Find goes from a cat to
 * the first pack that lists its id; the getters build a new list at each call, with pointers to
 * things that the catalogue or RuredManager found.
 */
#include "game/events/candy/SpecialOfferPackage.h"

#include "engine/content/ContentValue.h"
#include "engine/core/Contains.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"

namespace game {

namespace {

const engine::ContentValue<std::vector<SpecialOfferPackage>> offerPackages("catalogue/offer-packages");

// Ids that the catalogue doesn't know are dropped and the order is kept: three ids with one
// unknown give two goods. So the result may be shorter than the list of ids.
std::vector<const ShopItem*> GoodsOf(const std::vector<std::string>& ids) {
    std::vector<const ShopItem*> goods;
    for (const std::string& id : ids)
        if (const ShopItem* item = ShopCatalogue::Find(id)) goods.push_back(item);
    return goods;
}

}  // namespace

const SpecialOfferPackage* SpecialOfferPackage::Find(const RuredItem* cat) {
    const auto found =
        std::ranges::find_if(*offerPackages, [&](const SpecialOfferPackage& pack) { return pack.ContainsRured(cat); });
    // Points into the loaded list, so the caller doesn't own it. A null cat matches no pack and
    // gives null.
    return found == offerPackages->end() ? nullptr : &*found;
}

std::vector<const RuredItem*> SpecialOfferPackage::RuredItems() const {
    std::vector<const RuredItem*> cats;
    for (const std::string& id : ruredItems)
        if (const RuredItem* cat = RuredManager::Instance()->GetRuredItem(id)) cats.push_back(cat);
    return cats;
}

std::vector<const ShopItem*> SpecialOfferPackage::ShopItems() const {
    return GoodsOf(shopItems);
}

std::vector<const ShopItem*> SpecialOfferPackage::ShopHatItems() const {
    return GoodsOf(shopHatItems);
}

bool SpecialOfferPackage::ContainsRured(const RuredItem* cat) const {
    // Compared by id, not by address, because a pack holds its cats as text.
    return cat && engine::Contains(ruredItems, cat->CatId());
}

}  // namespace game
