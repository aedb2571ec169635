#pragma once
// Knows all places of the map and of the island, which of them are open to the player, and where the player was
// already.
//
//     const LocationItem* park = LocationManager::Instance()->GetLocationWithName("Waverly Park");

#include <optional>
#include <string_view>

#include "engine/content/ComponentTypes.h"
#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/exploration/LocationItem.h"

namespace game {

class CustomRuredAttributes;

class LocationManager : public engine::Component {
public:
    using Places = std::vector<const LocationItem*>;

    // The first one of the house; none without a house.
    static LocationManager* Instance() { return instance->Get(); }

    // --- The places. They are known as soon as this exists. The areas of the island stand at the end.

    const Places& Locations() const { return locations; }
    Places LocationsWithoutMysteryIslandAreas() const;
    Places IslandLocations() const;
    static bool IsIslandArea(const LocationItem* location);

    // None for an empty or unknown name, and where nothing matches. Island areas only have a name.
    const LocationItem* GetLocationWithName(std::string_view name) const;
    const LocationItem* FindLocationForRareCat(const CustomRuredAttributes* kitty) const;

    // --- Which are open

    // The player's level that opens a place: 0 for one that always was.
    std::optional<int> GetUnlockedLevel(const LocationItem* location) const;
    bool IsLocationAvailable(const LocationItem* location) const;

    // Areas of the island close after each visit. An area that was locked twice needs to be unlocked twice.
    const std::vector<std::string>& LockedLocations() const { return lockedLocations; }
    bool IsLocationLocked(const LocationItem* location) const;
    void SetIslandLockState(const std::string& location, bool lockLocation);
    // All others are open then.
    void LockOnly(std::vector<std::string> areas);
    engine::Event<> onLocksChanged;  // the map shows it

    // --- Which were introduced: each resident speaks once. SaveIntroducedLocations keeps what others add.

    std::vector<std::string>& IntroducedLocations() { return introducedLocations; }
    void SaveIntroducedLocations();

    void OnCreated() override;
    void OnFirstFrame() override;

    BOOST_DESCRIBE_CLASS(LocationManager, (), (), (), (lockedLocations, introducedLocations))

private:
    void SaveLockedLocations();
    void LoadLockedLocations();
    void LoadIntroducedLocations();

    Places locations;
    std::vector<std::string> lockedLocations, introducedLocations;

    static inline engine::PerRun<engine::Ref<LocationManager>> instance;
};

}  // namespace game
