#pragma once

#include <functional>
#include <string>

namespace game {

// What the house tells about the furniture that stands in its rooms. It installs this when it exists; until then
// there is none.
struct FurnitureInHouse {
    // How many copies of an item stand there.
    std::function<int(const std::string&itemId)> inRenovatedRooms, inAllRooms;
    // Takes one copy out of the first room that has one, saves that room, and removes its scene object. False when no
    // room has any.
    std::function<bool(const std::string& itemId)> takeOut;
    // A room can't say any more what stood there.
    bool lostLayout = false;

    int CountInRenovatedRooms(const std::string& itemId) const {
        return inRenovatedRooms ? inRenovatedRooms(itemId) : 0;
    }
    int CountInAllRooms(const std::string& itemId) const { return inAllRooms ? inAllRooms(itemId) : 0; }
    bool TakeOut(const std::string& itemId) const { return takeOut && takeOut(itemId); }
};

}  // namespace game
