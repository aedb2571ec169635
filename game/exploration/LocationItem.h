#pragma once
// A place that cats explore: how long they stay away, which fish it likes, and what can be found there. Places last for
// the whole run, so everybody may keep pointers to them.
//
//     float chance = place.CalculateChance({.salmon = 1, .tuna = 5, .mackerel = 4});

#include <string>
#include <vector>

#include "engine/data/Fields.h"

namespace game {

class CharacterItem;
class RuredItem;
class ShopFurnitureItem;
class ShopHatItem;

// Something to be found at a place, and how likely that is, from 0 to 1.
template <class Item>
struct Findable {
    const Item* item = nullptr;
    float Chance = 0;
};

class LocationItem {
public:
    static constexpr auto required = {"id"};

    // How many fish of each kind.
    struct LureCombo {
        int32_t salmon = 0, tuna = 0, mackerel = 0;

        int TotalLures() const { return salmon + tuna + mackerel; }
    };
    // A line of the lists of what can be found, as content has it.
    struct Find {
        std::string id;
        float chance = 0;
        static constexpr auto required = {"id", "chance"};
    };

    virtual ~LocationItem() = default;

    const std::string& Id() const { return id; }
    std::string NameTerm() const;
    std::string NameText() const;
    // Its landmark alone, or the large picture of its card.
    std::string MapIconSpriteResourcePath(bool zoomed) const;
    // Who lives there. The first one introduces the place.
    std::vector<const CharacterItem*> Characters() const;

    // --- What can be found, in the order of the catalogue

    std::vector<Findable<RuredItem>> LocationKitties() const;
    std::vector<Findable<ShopFurnitureItem>> LocationFurniture() const;
    std::vector<Findable<ShopHatItem>> LocationHats() const;
    // Whom the player doesn't have yet.
    std::vector<Findable<RuredItem>> LocationKittiesUnfound() const;
    // From 0 to 1: how much more likely special finds are here with all the fish that the place likes.
    float MaximumChanceBonusPercentage() const { return maximumChanceBonusPercentage; }

    // --- A trip there

    // How many cats may be there at the same time.
    virtual int MostCats() const;
    // How long it takes, by chance: seconds, for an area of the island minutes.
    virtual int GetRandomVisitTime() const;
    const LureCombo& LocationLureCombo() const { return locationLureCombo; }
    // How well some fish are what the place likes, from 0 to 1: each kind counts alike, and more than enough is enough.
    float CalculateChance(const LureCombo& combo) const;

    BOOST_DESCRIBE_CLASS(LocationItem, (), (), (),
                         (id, minVisitTime, maxVisitTime, locationLureCombo, maximumChanceBonusPercentage,
                          locationKitties, locationFurniture, locationHats))

protected:
    std::string id;
    int32_t minVisitTime = 30, maxVisitTime = 60;  // the upper end is out of reach

private:
    LureCombo locationLureCombo;
    float maximumChanceBonusPercentage = 0;
    std::vector<Find> locationKitties, locationFurniture, locationHats;
};
BOOST_DESCRIBE_STRUCT(LocationItem::LureCombo, (), (salmon, tuna, mackerel))
BOOST_DESCRIBE_STRUCT(LocationItem::Find, (), (id, chance))

}  // namespace game
