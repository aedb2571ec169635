/*
 * Narrows the map to what the story wants touched. ForceTapLocation, ForceVisit and ForceRush
 * first shut the map through Lock, then open their target, make it pulse and point the tutorial
 * hand at it, so the order of their steps matters. Places go by their index in MapManager, which
 * sits on the same object. ReturnToNormal gives back the buttons, the card and the places
 * together.
 */
#include "game/exploration/map/GuidedMap.h"

#include "game/app/util/AnytimeStory.h"
#include "game/app/util/StoryQuestions.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

game::MapManager* GuidedMap::MapManager() const {
    return Object().Get<game::MapManager>();
}

bool GuidedMap::IslandIsOpen() {
    // chestSlots is only tested for having been filled in, not called. Until then the island stays
    // shut, whatever the story says.
    return mapFeatures->chestSlots &&
           (storyQuestions->hasCompletedMysteryIsland() || CurrentAnytimeStory() == "MysteryIsland");
}

void GuidedMap::Lock(std::string_view why, bool visit, bool island) {
    CVLog::Log("================" + std::string(why));
    homeButton->SetInteractable(false);
    returnToMapButton->SetInteractable(false);
    mysteryIslandButton->SetInteractable(island);
    visitButton->SetInteractable(visit);
    MapManager()->ZoomedLocation()->SetLockView(true);
    MapManager()->LockLocations(true);
}

void GuidedMap::LockAll(bool excludeMysteryIsland) {
    Lock("LOCK ALL", false, excludeMysteryIsland);
}

// Nobody finds it on the other map, and the way there is locked.
void GuidedMap::ShowMapOf(int place) {
    if (const MapLocation* at = MapManager()->LocationAt(place)) ShowIslandOf(at->LocationItem());
}

void GuidedMap::ForceTapLocation(const LocationItem* place) {
    Lock("FORCE TAP LOCATION", false);
    // IndexOf gives 0 for a place it can't find, so the first place is the target then. Unlocking
    // has to follow Lock, which shuts all places.
    const int index = MapManager()->IndexOf(place);
    ShowMapOf(index);
    MapManager()->UnlockLocation(index);
    MapManager()->PulseLocation(index, true);
    MapManager()->ShowFTUTapAtLocation(index);
}

void GuidedMap::ForceVisit() {
    Lock("FORCE VISIT", true);
    visitButton->SetPulsing(true);
    MapManager()->UnlockLocation(0);
    MapManager()->PulseLocation(0, true);
    PointAtVisitButton();
}

void GuidedMap::PointAtVisitButton() {
    tutorialHand.TapOn(*visitButton->Object().Get<Box>());
}

void GuidedMap::ForceRush() {
    Lock("FORCE RUSH", false);
    ShowMapOf(0);
    // Shuts all places once more and opens place 0, so no UnlockLocation is needed here.
    MapManager()->ForceRushAtLocation(0, true);
    MapManager()->PulseLocation(0, true);
    MapManager()->ShowFTUTapAtLocation(0);
}

void GuidedMap::ReturnToNormal() {
    CVLog::Log("================RETURN TO NORMAL");
    for (RuredButton* button :
         {homeButton.Get(), returnToMapButton.Get(), mysteryIslandButton.Get(), visitButton.Get()}) {
        button->SetInteractable(true);
        button->SetPulsing(false);
    }
    // Overrules the loop above, which has just opened this button along with the others.
    mysteryIslandButton->SetInteractable(IslandIsOpen());
    game::MapManager& map = *MapManager();
    map.ZoomedLocation()->SetLockView(false);
    // Taking back the rush leaves every place but the first locked, so LockLocations(false) has to
    // come after it.
    map.ForceRushAtLocation(0, false);
    map.LockLocations(false);
    for (const Ref<MapLocation>& place : map.MapLocations()) {
        place->SetPulsing(false);
        place->SoftRush(false);
    }
}

void GuidedMap::SoftRush(const LocationItem* place) {
    ShowMapOf(MapManager()->IndexOf(place));
    MapManager()->PulseLocation(place, true);
    MapManager()->SoftRushAtLocation(place);
    MapManager()->ShowFTUTapAtLocation(place);
}

void GuidedMap::ForceZoomedView(const LocationItem* place) {
    // Calls the tap handler directly, so it works even while the buttons of the place are locked.
    if (MapLocation* found = MapManager()->GetMapLocationFromLocationItem(place)) found->OnTap();
}

}  // namespace game
