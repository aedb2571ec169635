#pragma once
// Keeps the lists of what the player has collected, and gives a new player the first keepsakes and places on the map.

#include "game/app/modules/BetterSingleton.h"
#include "game/app/persist/ObservablePref.h"
#include "game/economy/inventory/CollectedIds.h"

namespace game {

class PlayerInventory : public BetterSingleton<PlayerInventory> {
public:
    const std::vector<std::string>& Keepsakes() { return lists->keepsakes.GetItems(); }
    const std::vector<std::string>& Scraps() { return lists->scraps.GetItems(); }
    const std::vector<std::string>& Toys() { return lists->toys.GetItems(); }
    const std::vector<std::string>& Locations() { return lists->locations.GetItems(); }

    // Each is kept once. An empty id is ignored.
    void AddKeepsake(const std::string& key);
    void AddToy(const std::string& key);
    void AddLocation(const std::string& key);
    void AddScrapbook(const std::string& key);

    // From when on the map introduces the character of a new place; the largest date when none is due.
    ObservablePrefDateTime& ShowMapCharacterDate() { return showMapCharacterDate; }

    // Adds what a new player starts with.
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(PlayerInventory, (), (), (), ())

protected:
    void Initialize() override;

private:
    struct Lists {
        KeepsakeInventory keepsakes;
        ToyInventory toys;
        LocationInventory locations;
        ScrapbookInventory scraps;
    };
    std::unique_ptr<Lists> lists;
    ObservablePrefDateTime showMapCharacterDate;
};

}  // namespace game
