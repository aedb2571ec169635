/*
 * Builds the catalogue of furniture and hats from two content files when an accessor is first
 * called, and keeps it for the run. Furniture rows are grouped by kind, and hats form a plain
 * list. Both kinds of item go into one map of ids, so an id must be unique across the two files.
 * The content checks walk the same files again and depend on the lists keeping the order of the
 * rows.
 */
#include "game/economy/catalogue/ShopCatalogue.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/NeededTexts.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"

namespace game {

namespace {

template <class Item>
struct Entries {
    // Each item has its own allocation, so its address holds while the vectors grow. The list
    // below and the map of ids point to these objects.
    std::vector<std::unique_ptr<Item>> owned;
    std::vector<Item*> all;

    Item& Add() {
        all.push_back(owned.emplace_back(std::make_unique<Item>()).get());
        return *all.back();
    }
};

struct Catalogue {
    Entries<ShopFurnitureItem> furniture;
    Entries<ShopHatItem> hats;
    // The transparent comparison lets Find search with a string_view without building a string.
    std::map<std::string, ShopItem*, std::less<>> byId;

    Catalogue() {
        // Furniture is listed by its kind.
        const engine::ContentFile& file = engine::Templates::File("catalogue/furniture");
        const engine::Place top(file);
        for (const auto& [kind, rows] : file.json.items()) {
            FurnitureSubCategories subCategory;
            engine::ReadValue(engine::Json(kind), subCategory, top);
            // This is tested once per kind before its rows are read, so even a kind without rows
            // is reported.
            if (!HasShelf(subCategory))
                top.Field(kind).Fail(rows, "no shelf of the shop has this kind: the player would never see it again");
            for (size_t i = 0; i < rows.size(); ++i) {
                ShopFurnitureItem& item = furniture.Add();
                Read(item, rows[i], top.Field(kind).Item(i));
                // The kind comes from the key above the rows and not from the row itself. Without
                // this line the item would remain under Any, which has no shelf.
                item.SetSubCategory(subCategory);
            }
        }

        const engine::ContentFile& hatFile = engine::Templates::File("catalogue/hats");
        for (size_t i = 0; i < hatFile.json.size(); ++i)
            Read(hats.Add(), hatFile.json[i], engine::Place(hatFile).Item(i));
    }

private:
    template <class Item>
    void Read(Item& item, const engine::Json& row, const engine::Place& place) {
        engine::ReadValue(row, item, place);
        // The item must be read first, since its id is the key. When the id is taken, emplace
        // keeps the earlier entry, whose name then goes into the message.
        const auto [twin, isNew] = byId.emplace(item.ItemId(), &item);
        if (!isNew) place.Fail(row, "\"" + twin->second->ItemNameAsUniqueID() + "\" has this id already");
    }
};

engine::PerRun<std::shared_ptr<Catalogue>> catalogue;

void CheckFurniture() {
    // One iterator runs through the flat list across all kinds. If the first kind has two rows and
    // the second three, row 0 of the second kind meets item 2. This holds only while the
    // constructor adds items in the same order.
    auto item = ShopCatalogue::Furniture().begin();
    const engine::ContentFile& file = engine::Templates::File("catalogue/furniture");
    const engine::Place top(file);
    for (const auto& [kind, rows] : file.json.items())
        for (size_t i = 0; i < rows.size(); ++i, ++item)
            engine::NeedTexts(rows[i], top.Field(kind).Item(i), [&] { (*item)->ItemName(); });
}
void CheckHats() {
    const engine::ContentFile& file = engine::Templates::File("catalogue/hats");
    engine::NeedTexts(ShopCatalogue::Hats(), file.json, engine::Place(file), &ShopItem::ItemName);
}
// Initializing this constant registers the checks. The second is added only if the first Add
// returns true.
const bool catalogueKnown = engine::ContentCheck::Add("catalogue/furniture", CheckFurniture) &&
                            engine::ContentCheck::Add("catalogue/hats", CheckHats);

// The slot is filled only after the constructor has finished, so a half-read catalogue is never
// kept.
Catalogue& Read() {
    if (!*catalogue) *catalogue = std::make_shared<Catalogue>();
    return **catalogue;
}

}  // namespace

const std::vector<ShopFurnitureItem*>& ShopCatalogue::Furniture() {
    return Read().furniture.all;
}

const std::vector<ShopHatItem*>& ShopCatalogue::Hats() {
    return Read().hats.all;
}

// The pointer belongs to the catalogue, so callers must not delete it.
ShopItem* ShopCatalogue::Find(std::string_view itemId) {
    const auto found = Read().byId.find(itemId);
    return found == Read().byId.end() ? nullptr : found->second;
}

}  // namespace game
