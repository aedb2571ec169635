/*
 * Decides whether the story's trip can start now, and begins a new round of chests where an area
 * needs it.
 */
#include "game/story/features/Sailing.h"

#include "game/cats/PlayerKitties.h"
#include "game/events/chests/RuredChestsManager.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"

namespace game {

// PlayerKitties must exist here, as it is used without a check.
bool Sailing::IsPossible() {
    if (PlayerKitties::Instance()->CatsAvailableForExploration().empty()) return false;
    const LocationManager* places = LocationManager::Instance();
    const ExplorationManager* explorers = ExplorationManager::Instance();
    // Without both managers nobody can be found over there, so a cat at home is enough.
    if (!places || !explorers) return true;
    return std::ranges::none_of(places->IslandLocations(),
                                [&](const LocationItem* area) { return explorers->IsAnybodyAt(*area); });
}

void Sailing::Open(const std::string& area) {
    const LocationManager* places = LocationManager::Instance();
    RuredChestsManager* chests = RuredChestsManager::Instance();
    if (!places || !chests) return;
    // One reason is enough; an open area with a free place keeps its round.
    if (places->IsLocationLocked(places->GetLocationWithName(area)) || !chests->HasFreePlace()) chests->ResetChests();
}

}  // namespace game
