/*
 * Keeps the picture, name and cats of one place in step with the game. Enabling runs
 * ConfigureLocation, which reads the cats and then whether the place is open, and ShowPictures
 * draws the outcome. OnFrame settles the pulsing and looks again for cats that have left. A tap
 * goes on to MapManager, which opens the card, unless a level, a lock or the chests stand in the
 * way.
 */
#include "game/exploration/map/MapLocation.h"

#include "engine/core/Contains.h"
#include "engine/core/Time.h"
#include "game/app/util/IconAndText.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPictures.h"
#include "game/house/HouseController.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapLocation)

void MapLocation::SetLocation(const game::LocationItem& item, std::string folder) {
    locationItem = &item;
    pictures = std::move(folder);
    Object().name = item.Id();
}

// --- Bringing it up to date

void MapLocation::ConfigureLocation() {
    LocationManager& places = *LocationManager::Instance();
    SetLocationKitties();
    locationName->SetText(locationItem->NameText());
    UnlockDetails();
    lightRays->SetActive(places.IsLocationAvailable(locationItem) && !LocationManager::IsIslandArea(locationItem) &&
                         !Contains(places.IntroducedLocations(), locationItem->Id()));
}

void MapLocation::SetLocationKitties() {
    const ExplorationManager* exploring = ExplorationManager::Instance();
    // Without an ExplorationManager the list is empty, and the icon is still brought up to date.
    kittiesAtLocation = exploring ? exploring->GetExploringCatsForLocation(locationItem) : std::vector<CatRecord>();
    ruredIcon->SetIconAsCounter(kittiesAtLocation);
}

void MapLocation::UnlockDetails() {
    // Kept before isNew is worked out again, so that the dusk shows just at the change from not
    // new to new.
    const bool wasNew = isNew;
    const LocationManager& places = *LocationManager::Instance();
    const bool isLocked = places.IsLocationLocked(locationItem);
    PlayerInventory* player = PlayerInventory::InstanceIsNull() ? nullptr : PlayerInventory::Instance();
    // Once it was seen open, it isn't new any more, also when an area of the island closes and opens again.
    if (player && !isLocked && places.IsLocationAvailable(locationItem)) player->AddLocation(locationItem->Id());
    // An area of the island can close again, so it follows its lock. A place of the town is open
    // once it is in the player's list, which is why AddLocation comes first. With no player, a
    // place of the town stays as it was.
    if (LocationManager::IsIslandArea(locationItem))
        isUnlocked = !isLocked;
    else if (player)
        isUnlocked = Contains(player->Locations(), locationItem->Id());
    isNew = isUnlocked && !HouseController::GetLocationVisited(locationItem->Id());
    // A missing level compares as less than 0, so a place without one opens without dusk.
    ShowPictures(isNew && !wasNew && places.GetUnlockedLevel(locationItem) > 0);
}

// Over a place that opens lies the dusk for a last moment.
void MapLocation::ShowPictures(bool opensNow) {
    const std::string season = MapPictures::SeasonAt(locationItem->Id());
    const std::string open = pictures + locationItem->Id() + season;
    const std::string closed = pictures + locationItem->Id() + " closed" + season;
    zoneImage->SetSprite(isUnlocked ? open : closed);
    if (opensNow) dusk->SetSprite(closed);
    dusk->Object().SetActive(opensNow);
    fireflies->SetActive(!isUnlocked);

    nameButton->Object().SetActive(isUnlocked);
    levelTag->Object().SetActive(!isUnlocked);
    if (isUnlocked) return;
    const std::optional<int> level = LocationManager::Instance()->GetUnlockedLevel(locationItem);
    // A missing level is less than any number. With the player at 5, a place for level 7 names its
    // level, while one for level 5, or one without a level, shows the lock.
    const bool opensByLevel = level > PlayerLevel::Now();
    levelTag->SetText(opensByLevel ? Utils::IconAndText::UnlocksAtLevel(level, false) : "<sprite name=\"Lock\">");
}

void MapLocation::OnFrame() {
    constexpr double secondsBetweenLooks = 1;
    const MapManager* map = MapManager::Instance();
    if (map && map->IsGoing()) return;
    // With a cat chosen, the open places that still have room pulse to invite it.
    const bool wantsCat = map && map->CurrentExplorerRured() && isUnlocked &&
                          ExplorationManager::Instance()->FreePlacesAt(*locationItem) > 0;
    const bool pulses = storyPulse || isNew || wantsCat;
    for (RuredButton* button : {locationButton.Get(), nameButton.Get()})
        if (button->Pulsing() != pulses) button->SetPulsing(pulses);

    // While the list is empty no look is taken, so a cat that sets out for here appears only when
    // ConfigureLocation or SetLocationKitties is called from elsewhere.
    if (kittiesAtLocation.empty() || Time::Real() < nextUpdateCheck) return;
    nextUpdateCheck = Time::Real() + secondsBetweenLooks;
    SetLocationKitties();
}

void MapLocation::OnDisabled() {
    // ShowPictures sets the sprites again when the place is next enabled.
    for (ManagedImage* image : {zoneImage.Get(), dusk.Get()})
        if (image) image->SetSpriteAsTransparent();
}

// --- A tap

void MapLocation::OnTap() {
    LocationManager::IsIslandArea(locationItem) ? IslandTapped() : IconTapped();
}

void MapLocation::IconTapped() {
    constexpr float secondsOfBubble = 2.5f;
    lightRays->SetActive(false);
    MapManager& map = *MapManager::Instance();
    const std::optional<int> level = LocationManager::Instance()->GetUnlockedLevel(locationItem);
    // A level in the way stops the card only until the tutorials are done; afterwards closed
    // places open theirs too. A missing level is never greater, so *level has a value here.
    if (!storyQuestions->allTutorialGroupsCompleted() && level > PlayerLevel::Now())
        return map.ShowLevel(secondsOfBubble, locationButton->Object().Position(), *level);
    map.ZoomToLocation(this, forceRush || softRush);
}

void MapLocation::IslandTapped() {
    lightRays->SetActive(false);
    if (LocationManager::Instance()->IsLocationLocked(locationItem)) return;
    // If nobody has filled in canFindChest, the card opens.
    if (Ask(mapFeatures->canFindChest, true))
        return MapManager::Instance()->ZoomToLocation(this, forceRush || softRush);
    Do(rewardFeatures->say,
       Saying{"Dive", Translation::Get("Panels/MapPanel/MapLocation/RefreshOrBuyChests/Text"), {}});
}

void MapLocation::SetInteractable(bool to) {
    // The icon of the cats has a button of its own, which has to be locked along with the other
    // two.
    for (RuredButton* button : {locationButton.Get(), nameButton.Get(), ruredIcon->Object().Get<RuredButton>()})
        button->SetInteractable(to);
}

}  // namespace game
