/*
 * Turns the rows of the product catalogue into a list that the rest of the game looks products up
 * in. All reads the catalogue when it is first asked, and Find searches what All returns. Each row
 * passes CheckProduct before it joins the list, so a product always has a role, a store id and
 * parts that came earlier. The registered content check calls All as well, and so applies the same
 * rules.
 */
#include "game/shop/purchases/IAPItem.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/NeededTexts.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/ReadValue.h"
#include "game/shop/purchases/ProductRole.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;
using ProductType = Purchasing::ProductType;

namespace {

// The pointer leads into the vector itself, so it holds only until the vector grows or goes.
const IAPItem* FindProduct(const std::vector<IAPItem>& items, std::string_view id) {
    const auto found = std::find_if(items.begin(), items.end(), [&](const IAPItem& it) { return it.friendlyID == id; });
    return found == items.end() ? nullptr : &*found;
}

// What would cost players something that they have paid for.
void CheckProduct(const IAPItem& item, const std::vector<IAPItem>& above, const Json& row, const Place& place) {
    const ProductRole* role = ProductRole::Find(item.friendlyID);
    // The key of a granted lasting product starts with IAP_Non_Consumables_Purchased_, which has
    // 30 letters; 34 more make 64.
    if (item.friendlyID.size() > IAPItem::longestID)
        place.Fail(row, "an id has " + std::to_string(IAPItem::longestID) + " letters at most");
    // role is used below without another test, which relies on Fail not coming back.
    if (!role) place.Fail(row, "nobody knows what \"" + item.friendlyID + "\" brings");
    if (FindProduct(above, item.friendlyID)) place.Fail(row, "\"" + item.friendlyID + "\" stands above already");
    if (item.storeID.empty()) place.Fail(row, "no store could find it without a storeID");
    const ProductType type = role->IsConsumable() ? ProductType::Consumable : ProductType::NonConsumable;
    if (item.productType != type) place.Fail(row, "\"" + item.friendlyID + "\" must be " + std::string(EnumName(type)));
    // A product isn't in the list yet while it is checked, so it can name neither itself nor a
    // later one. Parts therefore never form a circle, and OwnedProducts::Add, which follows them
    // recursively, comes to an end.
    for (const std::string& part : item.subPurchases)
        if (!FindProduct(above, part)) place.Fail(row, "\"" + part + "\" must stand above what it is a part of");
}

std::vector<IAPItem> ReadProducts() {
    const ContentFile& file = Templates::File("catalogue/products");
    const Place top(file);
    std::vector<IAPItem> items;
    for (size_t i = 0; i < file.json.size(); ++i) {
        const Place place = top.Item(i);
        IAPItem item;
        ReadValue(file.json[i], item, place);
        // Must come before push_back: with the item already in the list, each product would be
        // found as its own duplicate.
        CheckProduct(item, items, file.json[i], place);
        NeedTexts(file.json[i], place, [&] { item.Description(); });
        items.push_back(std::move(item));
    }
    // The other direction of the check: CheckProduct wants a role for each product, this wants a
    // product for each role.
    for (const ProductRole& role : ProductRole::All())
        if (!FindProduct(items, role.id)) top.Fail(file.json, "\"" + std::string(role.id) + "\" is missing");
    return items;
}

PerRun<std::optional<std::vector<IAPItem>>> allProducts;
[[maybe_unused]] const bool productsKnown = ContentCheck::Add("catalogue/products", [] { IAPItem::All(); });

}  // namespace

const std::vector<IAPItem>& IAPItem::All() {
    // Find hands out pointers into this list, so it must not be changed once it is filled.
    if (!*allProducts) *allProducts = ReadProducts();
    return **allProducts;
}

const IAPItem* IAPItem::Find(std::string_view id) {
    return FindProduct(All(), id);
}

std::string IAPItem::Description() const {
    // The text comes from the translations, as IAP/pileOfCoins/Description for pileOfCoins, and
    // not from the description field.
    return Translation::Get("IAP/{0}/Description", {friendlyID});
}

const std::string& IAPItem::GetStoreID(bool discounted) const {
    // Comes back empty for a product without a discount; the normal id doesn't step in, so the
    // caller has to look first.
    if (discounted) return discountStoreID;
    return googleStoreID.empty() ? storeID : googleStoreID;
}

std::vector<std::string> IAPItem::Stores() const {
    std::vector<std::string> stores;
    if (AppleAppStore) stores.emplace_back("AppleAppStore");
    if (GooglePlay) stores.emplace_back("GooglePlay");
    if (AmazonApps) stores.emplace_back("AmazonApps");
    return stores;
}

}  // namespace game
