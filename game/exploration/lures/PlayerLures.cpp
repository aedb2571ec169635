/*
 * Keeps one record of fish for each place and saves them all together as JSON under one key. The
 * house's loading step fills the collection, and UpdateLure then overwrites single records but
 * never adds one.
 */
#include "game/exploration/lures/PlayerLures.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/persist/JsonHelper.h"
#include "game/exploration/LocationManager.h"
#include "game/house/HouseSteps.h"

namespace game {

REGISTER_COMPONENT(PlayerLures)

namespace {

const std::string luresKey = "PlayerLures_Collection";

// The value is never read. It exists so that the step is joined when the program starts.
[[maybe_unused]] const bool luresJoined = StepList<HouseLoad>::Join(HouseLoad::Lures, [] {
    if (!PlayerLures::InstanceIsNull()) PlayerLures::Instance()->LoadLures();
});

LocationManager::Places AllPlaces() {
    const LocationManager* places = LocationManager::Instance();
    return places ? places->Locations() : LocationManager::Places();
}

}  // namespace

void PlayerLures::LoadLures() {
    luresCollection = JsonHelper::FromCVNetJson<Lures>(luresKey);
    // LocationManager must know its places by now. The save below creates the key, and from then
    // on only island areas are still added, so another place missed here would stay without a
    // record.
    if (!CVPlayerPrefs::HasKey(luresKey))
        for (const LocationItem* place : AllPlaces()) luresCollection.push_back({place->Id()});
    AddIslandLocations();
    SaveLures();
}

void PlayerLures::AddIslandLocations() {
    // The check for a record keeps an area from being added twice, also on a first start, when the
    // loop in LoadLures has just added them all.
    for (const LocationItem* place : AllPlaces())
        if (LocationManager::IsIslandArea(place) && !GetLure(place->Id())) luresCollection.push_back({place->Id()});
}

void PlayerLures::SaveLures() {
    JsonHelper::SaveCVNetJson(luresKey, luresCollection);
}

// The pointer leads into the collection: UpdateLure changes what it shows, and loading again may
// leave it dangling.
const Lures* PlayerLures::GetLure(std::string_view location) const {
    for (const Lures& lures : luresCollection)
        if (lures.location == location) return &lures;
    return nullptr;
}

void PlayerLures::UpdateLure(const Lures& lures) {
    for (Lures& known : luresCollection) {
        if (known.location != lures.location) continue;
        known = lures;
        return SaveLures();
    }
}

}  // namespace game
