/*
 * Gathers what can be seen in the rooms, then holds it against the records of cats and items.
 * LookInto must have gone through all rooms before the two comparisons begin, as they read the
 * cats and pieces it has counted. Each mismatch becomes a line of one shared text, so a single
 * call tells everything it finds.
 */
#pragma once
// Whether each cat and each piece of furniture is where the records say. Holds whenever the player's hands are free.

#include <map>
#include <set>
#include <string>

#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemManager.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/Footprint.h"

namespace game {

class HouseOrder {
public:
    // What is out of order, a line each; empty when nothing is.
    static std::string Disorder() {
        HouseOrder order;
        for (RoomManager* room : HouseController::Instance()->AllRooms()) order.LookInto(*room);
        order.CompareCats();
        order.CompareFurniture();
        return order.disorder;
    }

private:
    void Note(const std::string& line) { disorder += "\n  " + line; }

    void LookInto(RoomManager& room) {
        const RoomKitties& cats = *room.RoomKitties();
        // A cat without attributes has no id to compare and is passed over.
        for (const RuredController* cat : cats.KittiesInRoom())
            if (cat->Attributes()) seenCats.emplace(cat->Attributes()->catId, room.RoomNumber());
        if (room.GetTotalKittiesFromRoom() > cats.Places()) Note("too many cats: " + room.RoomCountDescription());
        std::vector<Footprint> floors;
        for (const FurnitureItem* item : room.GetLoadedFurniture()) {
            const Footprint floor = Footprint::Of(*item);
            // Each piece is held only against those before it, so of two that overlap the later
            // one is named, and once.
            const bool overlaps = std::ranges::any_of(floors, [&](auto& other) { return floor.Overlaps(other); });
            if (overlaps || !Footprint::OfFloor(room).Holds(floor))
                Note(item->ItemId() + " stands in the way in " + room.RoomNumber());
            floors.push_back(floor);
            // Pieces in a room that isn't renovated must stand properly too, but don't count as
            // placed items.
            if (room.IsRenovated()) ++placedItems[item->ItemId()];
        }
        // One footprint was kept for each loaded piece, so their number stands for the furniture
        // that is really there.
        if (room.RoomFurniture()->GetFurnitureAttributes().size() != floors.size())
            Note("the furniture of " + room.RoomNumber() + " isn't kept");
    }

    void CompareCats() {
        std::set<std::string> known;
        for (const CatRecord& cat : PlayerKitties::Instance()->CatCollection()) {
            if (!known.insert(cat->catId).second) Note(cat->catId + " is there twice");
            const bool isHere = (cat->placed || cat->isVisiting) && !cat->exploring;
            const auto seen = seenCats.find(cat->catId);
            // The bool counts as 0 or 1, so a cat found in two rooms, with a count of 2, is noted
            // as well. Past this test a cat that is here has exactly one entry, which makes it
            // right to read its room below.
            if (seenCats.count(cat->catId) != isHere)
                Note(cat->catId + (isHere ? " isn't seen" : " is seen"));
            else if (isHere && seen->second != cat->roomNumber)
                Note(cat->catId + " is in " + seen->second + ", and belongs to " + cat->roomNumber);
        }
        // By now the set holds the whole collection, so an id that can't be added belongs to a cat
        // at home or to one lent before.
        for (const CatRecord& lent : PlayerKitties::Instance()->KittiesOnVisitingQuests)
            if (!known.insert(lent->catId).second) Note(lent->catId + " is lent and at home");
    }

    void CompareFurniture() {
        for (const Item& item : ItemManager::Instance()->FurnitureItems()) {
            // An item that stands nowhere gets 0 here. With 3 owned, 2 placed and 2 seen all is
            // well; with 1 owned, 2 placed and 2 seen it is noted, as more stand than the player
            // has.
            const int seen = placedItems[item.identifier];
            if (item.placedCount != seen || item.ownedCount < seen)
                Note(engine::Format("{0}: {1} owned, {2} placed, {3} seen", item.identifier, item.ownedCount,
                                    item.placedCount, seen));
        }
    }

    std::string disorder;
    std::multimap<std::string, std::string> seenCats;  // and their rooms
    std::map<std::string, int> placedItems;
};

}  // namespace game
