#pragma once
// Leads through the map: knows its places, opens the card of one, and lets the story lock, highlight and force parts of
// it. Stands on the map's panel.
//
//     MapManager::ShowMap(park);

#include "engine/interface/Label.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/exploration/LocationItem.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class MapLocation;
class MapViewTouch;
class MapZoomedView;

class MapManager : public engine::Component {
public:
    // None in a scene without a map.
    static MapManager* Instance();

    // Opens the map, and the card of a place if one is given.
    static void ShowMap(const LocationItem* location);

    // It closes, and nothing on it changes any more.
    bool IsGoing() const;

    // The places of the town and then those of the island in the mist, as the player meets them.
    const std::vector<engine::Ref<MapLocation>>& MapLocations();
    MapLocation* GetMapLocationFromLocationItem(const LocationItem* item);
    // None for an index that no place has.
    MapLocation* LocationAt(int index);
    // 0 for an unknown place.
    int IndexOf(const LocationItem* location);

    // Opens the card of a place; nothing for none. The buttons on it that bring cats home may pulse.
    void ZoomToLocation(MapLocation* item, bool pulseRush = false);
    MapZoomedView* ZoomedLocation() const { return zoomedLocation.Get(); }
    MapViewTouch* MapTouch() const { return mapTouch.Get(); }
    // Whether places are open may have changed. The card of one that has closed goes.
    void UpdateMapLocations();
    // The player paid for it: closes the card that showed the cat.
    void CatWasBroughtHome();

    // The cat that was chosen before the map opened; none for most. Places with room for it pulse.
    const CatRecord& CurrentExplorerRured() const { return currentExplorerRured; }
    void SetCurrentExplorerRured(CatRecord cat) { currentExplorerRured = std::move(cat); }
    // It was sent, or lives elsewhere now. The map no longer shows it.
    void ForgetExplorer();

    // Says beside a place for so many seconds which level opens it.
    void ShowLevel(float seconds, const engine::Vector3& position, int level);
    void HideLevel();

    // --- For the story

    // Runs once, when the player leaves the map.
    engine::Event<> returnToHouseDelegate;
    bool LockWatchAd = false;

    void PulseLocation(const LocationItem* location, bool pulse);
    void PulseLocation(int index, bool pulse);
    // A hand taps on a place.
    void ShowFTUTapAtLocation(int index);
    void ShowFTUTapAtLocation(const LocationItem* location);
    void LockLocations(bool lock);
    void UnlockLocation(int index);
    // Only this place answers; its card opens with pulsing buttons that bring cats home.
    void ForceRushAtLocation(int index, bool force);
    // All places answer, and the card of this one opens with such buttons.
    void SoftRushAtLocation(const LocationItem* location);

    void OnCreated() override;

protected:
    engine::Ref<MapViewTouch> mapTouch;
    engine::Ref<MapZoomedView> zoomedLocation;
    engine::Ref<engine::Label> lockLevel;

    BOOST_DESCRIBE_CLASS(MapManager, (), (), (mapTouch, zoomedLocation, lockLevel), ())

private:
    engine::Task ShowLevelFor(float seconds);
    // The card may be open before the story wants a cat to hurry.
    void PulseRushOnCardOf(const MapLocation& location);

    std::vector<engine::Ref<MapLocation>> mapLocations;
    CatRecord currentExplorerRured;
    engine::TaskHandle lockLevelRoutine;
    TapHand tutorialHand;
};

}  // namespace game
