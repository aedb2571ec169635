/*
 * Turns the ids that content lists for a place into catalogue items, cats and residents, and works
 * out how long a trip lasts and how well some fish suit the place. The lists are resolved anew at
 * each call and nothing is cached, so a caller that needs a list more than once should keep it.
 * Ids that lead to nothing are dropped silently, which is why a result can be shorter than the
 * list in content.
 */
#include "game/exploration/LocationItem.h"

#include "engine/core/Random.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/catalogue/ShopCatalogue.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/exploration/IslandLocationItem.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

namespace {

// An id that the catalogue lacks, or that belongs to another kind of item, comes out of the cast
// as null and is left out. So no item in the result is null.
template <class Item>
std::vector<Findable<Item>> InCatalogue(const std::vector<LocationItem::Find>& finds) {
    std::vector<Findable<Item>> found;
    for (const LocationItem::Find& find : finds)
        if (const auto* item = dynamic_cast<const Item*>(ShopCatalogue::Find(find.id)))
            found.push_back({item, find.chance});
    return found;
}

}  // namespace

std::string LocationItem::NameTerm() const {
    return Translation::MakeTerm("Locations/{0}/Name", {id});
}

std::string LocationItem::NameText() const {
    return Translation::Get(NameTerm());
}

std::string LocationItem::MapIconSpriteResourcePath(bool zoomed) const {
    return (zoomed ? "MapLocations/" : "MapIcons/") + id;
}

std::vector<const CharacterItem*> LocationItem::Characters() const {
    std::vector<const CharacterItem*> residents;
    if (const CharacterManager* people = CharacterManager::Instance()) residents = people->Characters();
    // Without a CharacterManager the list is still empty here, and nobody lives anywhere.
    std::erase_if(residents, [&](const CharacterItem* person) { return person->Location() != id; });
    return residents;
}

// --- What can be found

std::vector<Findable<RuredItem>> LocationItem::LocationKitties() const {
    std::vector<Findable<RuredItem>> found;
    for (const Find& find : locationKitties)
        if (const RuredItem* cat = RuredManager::Find(find.id)) found.push_back({cat, find.chance});
    return found;
}

std::vector<Findable<ShopFurnitureItem>> LocationItem::LocationFurniture() const {
    return InCatalogue<ShopFurnitureItem>(locationFurniture);
}

std::vector<Findable<ShopHatItem>> LocationItem::LocationHats() const {
    return InCatalogue<ShopHatItem>(locationHats);
}

std::vector<Findable<RuredItem>> LocationItem::LocationKittiesUnfound() const {
    std::vector<Findable<RuredItem>> cats = LocationKitties();
    // A cat counts as found as soon as PlayerKitties has attributes for its id.
    std::erase_if(cats,
                  [](auto& cat) { return PlayerKitties::GetCustomRuredAttributes(cat.item->CatId()) != nullptr; });
    return cats;
}

// --- A trip there

int LocationItem::MostCats() const {
    return PlayerDataManager::Instance().exploration.maxLimitOfCatsPerLocation;
}

int LocationItem::GetRandomVisitTime() const {
    // New players see their cats again soon. Later a trip takes from 10 minutes to 5 hours, wherever it leads.
    constexpr int lastShortLevel = 9, shortest = 600, longest = 18'000;
    const int level = PlayerLevel::Now();
    // At level 3 the default times of 30 and 60 give 90 to 179 seconds.
    return level > lastShortLevel ? engine::Random::Below(shortest, longest)
                                  : engine::Random::Below(minVisitTime * level, maxVisitTime * level);
}

// The player's level plays no part here, and the result counts minutes where the other places
// count seconds. Whoever calls this through the base class has to tell the two apart.
int IslandLocationItem::GetRandomVisitTime() const {
    return engine::Random::Below(minVisitTime, maxVisitTime);
}

// The average of how far each liked kind is supplied. A place that likes 2 salmon and 4 tuna,
// given 1 salmon and 8 tuna, gets 0.5 and 1, so 0.75.
float LocationItem::CalculateChance(const LureCombo& combo) const {
    float sum = 0, kinds = 0;
    const auto add = [&](int required, int supplied) {
        // A kind that the place doesn't like neither helps nor lowers the average, and is never
        // divided by.
        if (required <= 0) return;
        ++kinds;
        sum += std::clamp(static_cast<float>(supplied) / static_cast<float>(required), 0.f, 1.f);
    };
    add(locationLureCombo.mackerel, combo.mackerel);
    add(locationLureCombo.tuna, combo.tuna);
    add(locationLureCombo.salmon, combo.salmon);
    // A place that likes no fish at all gives 0 instead of dividing by zero.
    return kinds > 0 ? sum / kinds : 0;
}

}  // namespace game
