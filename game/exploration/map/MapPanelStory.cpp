// How the story leads the player over the map.

#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

// Shared start of the forced steps. Callers lock everything first and then free the one thing they
// want tapped, because LockLocations(true) here would lock a place freed earlier. Until
// ReturnToNormal, home and the way back from the island stay shut; the back key does nothing on
// this panel anyway.
void MapPanel::Lock(std::string_view why, bool visit, bool island) {
    CVLog::Log("================" + std::string(why));
    homeButton->SetInteractable(false);
    returnToMapButton->SetInteractable(false);
    mysteryIslandButton->SetInteractable(island);
    visitButton->SetInteractable(visit);
    MapManager()->ZoomedLocation()->SetLockView(true);
    MapManager()->LockLocations(true);
}

void MapPanel::ShowHandOn(const RuredButton* button) {
    tutorialHand.TapOn(*button->Object().Get<Box>());
}

void MapPanel::LockAll(bool excludeMysteryIsland) {
    Lock("LOCK ALL", false, excludeMysteryIsland);
}

// Nobody finds it on the other map, and the way there is locked.
void MapPanel::ShowMapOf(int place) {
    // An index without a place changes nothing, and ShowIslandOf switches only if the place lies
    // on the map that isn't shown.
    if (const MapLocation* at = MapManager()->LocationAt(place)) ShowIslandOf(at->LocationItem());
}

void MapPanel::ForceTapLocation(const LocationItem* place) {
    Lock("FORCE TAP LOCATION", false);
    // A place that isn't known gives index 0, so the story then leads to the first place of the
    // town.
    const int index = MapManager()->IndexOf(place);
    ShowMapOf(index);
    MapManager()->UnlockLocation(index);
    MapManager()->PulseLocation(index, true);
    MapManager()->ShowFTUTapAtLocation(index);
}

void MapPanel::ForceVisit() {
    Lock("FORCE VISIT", true);
    visitButton->SetPulsing(true);
    // Place 0 answers too, but the hand points at the visit button.
    MapManager()->UnlockLocation(0);
    MapManager()->PulseLocation(0, true);
    ShowHandOn(visitButton.Get());
}

void MapPanel::ForceRush() {
    Lock("FORCE RUSH", false);
    ShowMapOf(0);
    // This lets place 0 answer by itself, so no UnlockLocation is needed after the lock.
    MapManager()->ForceRushAtLocation(0, true);
    MapManager()->PulseLocation(0, true);
    MapManager()->ShowFTUTapAtLocation(0);
}

void MapPanel::ReturnToNormal() {
    CVLog::Log("================RETURN TO NORMAL");
    for (RuredButton* button :
         {homeButton.Get(), returnToMapButton.Get(), mysteryIslandButton.Get(), visitButton.Get()}) {
        button->SetInteractable(true);
        button->SetPulsing(false);
    }
    // Has to follow the loop, which has just enabled this button with the others, even if the
    // island is still closed.
    mysteryIslandButton->SetInteractable(IslandIsOpen());
    game::MapManager& map = *MapManager();
    map.ZoomedLocation()->SetLockView(false);
    // ForceRush only ever forces place 0, whereas SoftRush may have marked another one, so the
    // loop below clears them all.
    map.ForceRushAtLocation(0, false);
    map.LockLocations(false);
    for (const Ref<MapLocation>& place : map.MapLocations()) {
        place->SetPulsing(false);
        place->SoftRush(false);
    }
}

// Locks nothing: the player is shown the place but may go elsewhere.
void MapPanel::SoftRush(const LocationItem* place) {
    ShowMapOf(MapManager()->IndexOf(place));
    MapManager()->PulseLocation(place, true);
    MapManager()->SoftRushAtLocation(place);
    MapManager()->ShowFTUTapAtLocation(place);
}

void MapPanel::ForceZoomedView(const LocationItem* place) {
    // Takes the same way as a tap of the player; an unknown place opens nothing.
    if (MapLocation* found = MapManager()->GetMapLocationFromLocationItem(place)) found->OnTap();
}

}  // namespace game
