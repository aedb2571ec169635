#pragma once
// What the player has or has not: keepsakes, toys, pages of the scrapbook, and open places on the map, each kind a
// list of ids. PlayerInventory makes and loads them.

#include "game/app/persist/Inventory.h"

namespace game {

template <class Kind>
class CollectedIds : public Inventory<std::string> {
public:
    CollectedIds() { instance = this; }
    ~CollectedIds() override {
        if (instance == this) instance = nullptr;
    }
    // The newest one; none without a player inventory.
    static CollectedIds* Instance() { return instance; }

private:
    static inline CollectedIds* instance = nullptr;
};

class KeepsakeInventory : public CollectedIds<KeepsakeInventory> {};
class ToyInventory : public CollectedIds<ToyInventory> {};
class LocationInventory : public CollectedIds<LocationInventory> {};
class ScrapbookInventory : public CollectedIds<ScrapbookInventory> {};

}  // namespace game
