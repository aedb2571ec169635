#pragma once
// What the map asks quests, events and chests, and what others do for it. Each fills in its own lines when it starts:
//
//     mapFeatures->packLures = [](const auto& cats, const LocationItem& place) { luresPanel->Configure(cats, place); };
//
// What nobody has filled in yet is left out: nobody can be sent, no event is on, and the island in the mist is closed.

#include <memory>
#include <string>
#include <vector>

#include "engine/core/PerRun.h"
#include "game/app/util/Feature.h"
#include "game/cats/CustomRuredAttributes.h"

namespace game {

class CharacterItem;
class LocationItem;
class RuredItem;
class ShopFurnitureItem;
class ShopHatItem;

// What an event lets the player find: one of these, and who gives it.
struct EventFind {
    const RuredItem* cat = nullptr;
    const ShopFurnitureItem* furniture = nullptr;
    const ShopHatItem* hat = nullptr;
    const LocationItem* foundAt = nullptr;  // else it is bought
};

// The places for chests that cats can bring from the island: so many hold one, and so many were not bought.
struct ChestSlots {
    int found = 0, locked = 0, total = 0;
};

struct MapFeatures {
    using Cats = std::vector<CatRecord>;

    // --- Sending cats

    // Lets the player give cats fish for the road, and sends them.
    std::function<void(const Cats&, const LocationItem&)> packLures;

    // Lists who is away, and where.
    std::function<void()> showExplorers;

    // --- Quests

    // Who of the town sent the cat on its trip; nobody for most.
    std::function<const CharacterItem*(const CustomRuredAttributes&)> whoSent;
    std::function<void(const RuredItem&)> introduceCat;

    // --- Events

    std::function<bool()> showsEvent;    // one is on that the player's level has opened
    std::function<bool()> leadsToEvent;  // and the player was told of it
    std::function<bool()> showsGiftBox;  // and it has one to fill
    std::function<int()> eventCandy;     // how much of it the player has
    std::function<std::vector<EventFind>()> eventFinds;
    std::function<bool()> offerEventCat;  // false where there is none to offer any more

    // --- The chests of the island

    std::function<ChestSlots()> chestSlots;
    std::function<bool()> canFindChest;         // in this round
    std::function<std::string()> timeToChests;  // until the next round
    std::function<bool()> chestsAreDue;
    std::function<void()> resetChests, refreshChests;
};
inline engine::PerRun<MapFeatures> mapFeatures;

}  // namespace game
