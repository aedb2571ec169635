/*
 * Fills the card of one location with its cats, finds and resident, and sends new cats there.
 * ConfigureLocation prepares the card before it is shown, and OnEnabled then adds what needs an
 * open card, or fills it afresh when it comes back from being covered. A visit goes from the
 * button, by way of the selection panel unless a cat was chosen already, to OnCatSelectionMade,
 * which hands the cats to packLures. Most methods read currentLocation, which stays set until
 * Clear.
 */
#include "game/exploration/map/MapZoomedView.h"

#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "engine/interface/Label.h"
#include "game/app/util/IconAndText.h"
#include "game/cats/CatPictures.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapFeatures.h"
#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/exploration/map/MapPictures.h"
#include "game/exploration/map/MapViewTouch.h"
#include "game/exploration/trips/CatSelectionPanel.h"
#include "game/house/dialogue/CharacterItem.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapZoomedView)

namespace {

MapPanel* PanelOfMap() {
    return PanelManager::Instance()->GetPanel<MapPanel>();
}

}  // namespace

void MapZoomedView::ConfigureLocation(MapLocation* location, bool pulseRush) {
    if (!location) return;
    // The icons belong to the former location, or to an earlier filling of the same one, and would
    // otherwise pile up.
    ClearIcons();
    currentLocation = location;
    pulsesRush = pulseRush;
    // Tells OnEnabled that the card is fresh and needn't be filled a second time.
    isConfigured = true;
    const LocationItem& item = location->LocationItem();
    locationTitle->SetText(item.NameText());
    locationIcon->SetSprite(item.MapIconSpriteResourcePath(false));
    // The large picture follows the season, so its path gets an ending such as " at Christmas";
    // the icon above does without.
    locationImage->SetSprite(item.MapIconSpriteResourcePath(true) + MapPictures::SeasonAt(item.Id()));
    AddIcons();
    ShowFinds();
    ConfigureVisitButton();
}

// Each cat keeps its place. One that has finished meanwhile leaves its own empty.
void MapZoomedView::AddIcons() {
    const std::vector<CatRecord>& kitties = currentLocation->KittiesAtLocation();
    // Cats beyond the number of anchors get no icon: of five cats at three anchors, the first
    // three are shown.
    for (size_t i = 0; i < std::min(kitties.size(), ruredAnchors.size()); ++i) {
        if (kitties[i]->HasFinishedExploring()) continue;
        auto& icon = Templates::Make<MapRuredIcon>(ruredIconPrefab, ruredAnchors[i].Get());
        ruredIcons.emplace_back(&icon);
        icon.SetIcon(kitties[i]);
        // The pulse is asked for even if the card is still hidden; the icon then holds its hand
        // back until it is enabled.
        icon.PulseRush(pulsesRush);
    }
}

// --- What can be found

void MapZoomedView::ShowFinds() {
    for (MapFinds* finds : {rareCats.Get(), furniture.Get(), hats.Get(), chests.Get()}) {
        finds->Clear();
        // An island shows the chests alone, another place the three other lists. The comparison
        // switches each list on or off for both cases.
        finds->Object().SetActive(IsIsland() == (finds == chests.Get()));
    }
    const SpriteRef transparent = SpriteManager::TransparentSprite();
    if (IsIsland()) {
        for (const auto chest : {RuredChestType::Small, RuredChestType::Medium, RuredChestType::Large})
            if (rewardFeatures->closedChestPicture) chests->Add(rewardFeatures->closedChestPicture(chest), true);
        return chests->ShowTitle();
    }
    const LocationItem& place = currentLocation->LocationItem();
    PlayerKitties& player = *PlayerKitties::Instance();
    const RuredManager* cats = RuredManager::Instance();
    for (const auto& find : place.LocationKitties()) {
        const std::string& id = find.item->CatId();
        const bool owned = player.ContainsRuredId(id);
        // While this cat is to be hidden, it is listed only for a player who already has it.
        if (!owned && cats && cats->HideStCatrick() && id == PlayerKitties::StCatrickIdentifier) continue;
        rareCats->Add(GetParameterWrapper(find.item, asThumbnail, transparent), owned);
    }
    for (const auto& find : place.LocationFurniture())
        furniture->Add(GetParameterWrapper(find.item, asThumbnail, transparent),
                       ItemManager::Instance()->GetItemOwned(find.item));
    for (const auto& find : place.LocationHats())
        hats->Add(GetParameterWrapper(find.item, asThumbnail, transparent),
                  HatManager::Instance()->IsHatUnlocked(find.item));
    for (MapFinds* finds : {rareCats.Get(), furniture.Get(), hats.Get()}) finds->ShowTitle();
}

void MapZoomedView::ShowCharacter() {
    const auto residents = currentLocation->LocationItem().Characters();
    // Switching off the parent hides what surrounds the picture as well, so a place without
    // residents leaves no empty frame.
    characterImage->Object().Parent()->SetActive(!residents.empty());
    if (residents.empty()) return;
    characterImage->SetSprite(residents.front()->GetSpriteResourcePath(asThumbnail));
    characterName->SetText(residents.front()->Name());
}

// --- Sending cats

bool MapZoomedView::IsIsland() const {
    return LocationManager::IsIslandArea(&currentLocation->LocationItem());
}

int MapZoomedView::FreePlaces() const {
    return ExplorationManager::Instance()->FreePlacesAt(currentLocation->LocationItem());
}

void MapZoomedView::ConfigureVisitButton() {
    // A place without a level of its own counts as level 0 and so is open.
    const int level = LocationManager::Instance()->GetUnlockedLevel(&currentLocation->LocationItem()).value_or(0);
    const bool open = PlayerLevel::Now() >= level, hasRoom = FreePlaces() > 0;
    levelLockedIndicator->Object().SetActive(!open);
    levelLockedIndicator->SetText(Utils::IconAndText::UnlocksAtLevel(level, false));
    // Three states come out of this. At level 5, a place for level 8 shows its level and no
    // button; an open one with room shows the button; a full one shows the text about that,
    // whether open or not.
    visitButton->Object().SetActive(open && hasRoom);
    // The story's lock leaves the button in sight but dead, unlike a full or closed place, which
    // hides it.
    visitButton->SetInteractable(hasRoom && !lockVisitButton);
    // Before somebody has told what a trip is, nobody is away, and the button has only to wait for that.
    const bool waitsForReturn = lockVisitButton && PlayerKitties::Instance()->AreAnyKittiesExploring();
    const char* term = waitsForReturn ? "Panels/MapPanel/ZoomedView/VisitLater" : "Panels/MapPanel/ZoomedView/Visit";
    visitButton->Object().Get<Label>()->SetText(Translation::Get(term));
    locationFullText->Object().SetActive(!hasRoom);
}

void MapZoomedView::VisitButtonPressed() {
    if (!currentLocation) return;
    // A cat chosen before the map opened goes without the selection panel, and so without its
    // check.
    if (const CatRecord chosen = MapManager::Instance()->CurrentExplorerRured())
        return OnCatSelectionMade(std::vector{chosen});
    const bool oneByOne = FtuMode || !PlayerKitties::Instance()->DevErezuzuRizadiz();
    PanelOfMap()->KillHand();
    // Refers to the location's own item, not to something local, because configure uses it after
    // this method has returned.
    const LocationItem& place = currentLocation->LocationItem();
    CatSelectionPanel::SelectCats(
        {.title = Translation::Get("Panels/Common/Term/Select"),
         .maxSelect = oneByOne ? 1 : FreePlaces(),
         .isValid = CatSelectValidation,
         .configure = [&place](auto& cells) { CatSelectionPanel::CatSelectionConfigure(cells, place); },
         .onSelect = {this, &MapZoomedView::OnCatSelectionMade}});
}

bool MapZoomedView::CatSelectValidation(const CatRecord& kitty) {
    PlayerKitties& player = *PlayerKitties::Instance();
    // The test for nobody comes first, as it guards the two questions after it. Only a cat that is
    // placed and not already away may go.
    return kitty && !player.IsExploring(kitty) && player.IsPlaced(kitty);
}

void MapZoomedView::OnCatSelectionMade(const std::optional<std::vector<CatRecord>>& kitties) {
    // The answer comes later than the question, and the card may have been cleared in between.
    if (!currentLocation) return CVLog::Log("[MapZoomedView] OnCatSelectionMade(): currentLocation == null", "red");
    // No answer and an empty one both send nobody, and the card stays as it is.
    if (kitties && !kitties->empty()) Do(mapFeatures->packLures, *kitties, currentLocation->LocationItem());
}

// --- Showing

void MapZoomedView::OnEnabled() {
    MapCard::OnEnabled();
    if (!currentLocation) return;
    // It was covered, and much may have changed.
    if (!std::exchange(isConfigured, false)) {
        currentLocation->SetLocationKitties();
        ConfigureLocation(currentLocation.Get(), pulsesRush);
        // ConfigureLocation has just set the mark again. Left standing, it would make the next
        // return show old cats and finds.
        isConfigured = false;
    }
    // Calls a copy, so that the receiver may replace the delegate while it runs.
    if (const ZoomedViewDelete tell = zoomedViewDelegate) tell(true);
    PanelOfMap()->CardOpened();
    ShowCharacter();
    TryIntroducingLocation();
}

void MapZoomedView::TryIntroducingLocation() {
    lightRays->SetActive(false);
    const LocationItem& place = currentLocation->LocationItem();
    LocationManager& places = *LocationManager::Instance();
    std::vector<std::string>& introduced = places.IntroducedLocations();
    const bool isKnown = Contains(introduced, place.Id());
    // An unavailable place isn't noted as introduced, so it still gets its introduction once it
    // can be visited.
    if (isKnown || IsIsland() || !places.IsLocationAvailable(&place)) return;
    lightRays->SetActive(true);
    // The list is the manager's own, taken by reference, so this changes it directly and saving
    // follows. A place without residents is noted too: it gets its rays of light once, though
    // nobody speaks.
    introduced.push_back(place.Id());
    places.SaveIntroducedLocations();
    Introduce(place);
}

void MapZoomedView::Introduce(const LocationItem& place) {
    const auto residents = place.Characters();
    if (residents.empty()) return;
    const CharacterItem& resident = *residents.front();
    Do(rewardFeatures->say, Saying{std::string(EnumName(resident.DialogueCharacter())), resident.Introduction(), {}});
}

// --- Closing

void MapZoomedView::ClearIcons() {
    // An icon may have been destroyed by others, in which case its reference is empty.
    for (const Ref<MapRuredIcon>& icon : ruredIcons)
        if (icon) icon->Object().Destroy();
    ruredIcons.clear();
}

void MapZoomedView::ClosePanel() {
    // The lock holds back this way of closing only; Forget and OnDisabled clear the card
    // regardless.
    if (!lockView) Hide();
}

void MapZoomedView::Forget() {
    MapCard::Forget();
    if (currentLocation) Clear();
}

void MapZoomedView::OnDisabled() {
    MapCard::OnDisabled();
    // A card that is merely covered is still active by itself and keeps its location for
    // OnEnabled. One that was switched off itself is done with.
    if (!Object().ActiveSelf()) Clear();
}

void MapZoomedView::Clear() {
    ClearIcons();
    // Emptied before the delegate and the panel are told, so that whatever they call finds the
    // card without a location.
    currentLocation = nullptr;
    locationImage->SetSpriteAsTransparent();
    characterImage->SetSpriteAsTransparent();
    // Map and panel may already be gone when the card is cleared, hence both are asked for anew
    // and tested.
    if (MapManager* map = MapManager::Instance()) map->MapTouch()->LockGestures = false;
    if (const ZoomedViewDelete tell = zoomedViewDelegate) tell(false);
    if (MapPanel* panel = PanelOfMap()) panel->ConfigureEventsPanel();
}

// --- For the story

void MapZoomedView::SetLockView(bool to) {
    lockView = to;
    closeButton->SetInteractable(!to);
}

void MapZoomedView::PulseRush() {
    // Remembered as well as passed on, so that icons made by a later refill pulse too.
    pulsesRush = true;
    for (const Ref<MapRuredIcon>& icon : ruredIcons)
        if (icon) icon->PulseRush(true);
}

void MapZoomedView::SetVisitButtonLocked(bool locked) {
    lockVisitButton = locked;
    // Without a location there is nothing to judge the button by, and while the map is going it is
    // left alone. The lock is noted either way and counts at the next filling.
    if (currentLocation && !MapManager::Instance()->IsGoing()) ConfigureVisitButton();
}

}  // namespace game
