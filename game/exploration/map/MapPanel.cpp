#include "game/exploration/map/MapPanel.h"

#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "engine/data/Format.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/AnytimeStory.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/RuredManager.h"
#include "game/economy/inventory/PlayerInventory.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/exploration/ExplorationManager.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapButton.h"
#include "game/exploration/map/MapChests.h"
#include "game/exploration/map/MapLocation.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapViewTouch.h"
#include "game/exploration/map/MapVisitCatCell.h"
#include "game/exploration/map/MapZoomedView.h"
#include "game/house/HouseController.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(MapPanel)

namespace {

HUDPanel* HudBelow() {
    return PanelManager::Instance()->GetPanel<HUDPanel>();
}

void ShowQuests(bool show) {
    if (const Component* quests = PanelManager::Find("QuestPopupPanel")) quests->Object().SetActive(show);
}

const LocationItem* PlaceOfExplorer(const CatRecord& cat) {
    return LocationManager::Instance()->GetLocationWithName(cat->location);
}

// Who is back, or the next one. The list of all who are away leaves out the island, so its cats come last.
CatRecord NextToComeHome() {
    const ExplorationManager* explorers = ExplorationManager::Instance();
    if (!explorers || explorers->ExploringCats().empty()) return nullptr;
    return *std::ranges::min_element(explorers->ExploringCats(), {}, [](const CatRecord& cat) {
        const bool isListed = cat->HasFinishedExploring() || !LocationManager::IsIslandArea(PlaceOfExplorer(cat));
        return std::pair(!isListed, cat->Trip().Left());
    });
}

}  // namespace

// --- Opening and closing

void MapPanel::ShowWithLocation(const LocationItem* place) {
    location = place;
    Show();
}

void MapPanel::ShowWithUnlockedCharacter() {
    if (!PlayerInventory::InstanceIsNull()) PlayerInventory::Instance()->ShowMapCharacterDate() = DateTime::Max();
    showCharacterIntro = true;
    Show();
}

void MapPanel::ShowMysteryIsland() {
    Show();
    OnMysteryIsland();
}

void MapPanel::OnShow() {
    isOpen = true;
    HouseController::UpdateQuestPanelSiblingIndex(this, true);
    // A story that leads over the map has already said whether it goes there.
    if (!IsLed()) mysteryIslandButton->SetInteractable(IslandIsOpen());
    if (HUDPanel* hud = HudBelow()) {
        hud->ShowRuredVisitTimer(false);
        hud->ShowMapPanel();
    }
    const LocationManager& places = *LocationManager::Instance();
    if (std::exchange(showCharacterIntro, false) && !PlayerLevel::InstanceIsNull())
        if (const LocationItem* newest = places.GetLocationWithName(PlayerLevel::Instance()->GetUnlockedLocation()))
            MapZoomedView::Introduce(*newest);
    GiveStoryCue("RuredExplorationShown");
    ShowExplorer(MapManager()->CurrentExplorerRured());
    ShowChestHUD(PlayerLevel::Now() >= PlayerDataManager::Instance().ftu.levelToShowMysteryIslandStoryMoment, false);
    ConfigureEventsPanel();

    const RuredManager* cats = RuredManager::Instance();
    if (!cats || cats->HideStCatrick() || !storyQuestions->isFreePlayMomentOrCompletedFTU()) return;
    // Who follows somebody to his place would not get away from its card while a story leads over the map.
    if (!CurrentAnytimeStory().empty()) return;
    for (const RuredItem* cat : cats->KittiesToIntroduce()) Do(mapFeatures->introduceCat, *cat);
}

// Also when what covered it has gone.
void MapPanel::OnEnabled() {
    ConfigureEventsPanel();
}

void MapPanel::CloseMap() {
    if (HUDPanel* hud = HudBelow()) hud->ShowButtons();
    MapManager()->SetCurrentExplorerRured(nullptr);
    const Event<> whenHome = std::exchange(MapManager()->returnToHouseDelegate, {});
    whenHome();
    Panel::Hide();
}

void MapPanel::Hide() {
    const PanelManager& panels = *PanelManager::Instance();
    if (!panels.IsPanelActive<MapPanel>()) return Panel::Hide();
    for (const Ref<Panel>& screen : std::vector(panels.ActivePanels())) {
        if (screen == this) break;
        const bool isCovered = !screen->Object().ActiveSelf();
        if (isCovered && screen->WhatPlayerDoes() == Doing::ReadingScreen) screen->Hide();
    }
    Panel::Hide();
}

void MapPanel::OnHide() {
    // Whoever needs the house puts the map away, also where nobody has opened it: its places are still new then.
    if (!std::exchange(isOpen, false)) return;
    // The list of who is away belongs to it, and would come back over the house.
    PanelManager::Instance()->HidePanel("ReturningExplorationCatsPanel");
    game::MapManager& map = *MapManager();
    if (HUDPanel* hud = HudBelow()) hud->ShowRuredVisitTimer(true);
    map.SetCurrentExplorerRured(nullptr);
    map.ZoomedLocation()->Forget();
    if (!PlayerInventory::InstanceIsNull())
        for (const std::string& id : PlayerInventory::Instance()->Locations())
            HouseController::SetLocationVisited(id, true);
    location = nullptr;
    map.HideLevel();
    HouseController::UpdateQuestPanelSiblingIndex(nullptr, false);
    ShowQuests(true);
    if (HouseController* house = HouseController::Instance()) house->UpdateRoomInfo();
}

void MapPanel::OnFrame() {
    if (IsGoing()) return;  // as it is
    ShowNextToComeHome();
    // While a story leads over the map, nobody could close the card.
    if (const LocationItem* place = std::exchange(location, nullptr); place && !IsLed())
        MapManager()->ZoomToLocation(MapManager()->GetMapLocationFromLocationItem(place));
    const int exploring = static_cast<int>(ExplorationManager::Instance()->ExploringMysteryIslandCats().size());
    if (std::exchange(lastExploring, exploring) != exploring) {
        mysteryIslandNotification->Object().SetActive(exploring > 0);
        mysteryIslandNotification->SetText(std::to_string(exploring));
    }
    ConfigureCandyBar();
    FollowSeason();
}

// --- The island in the mist

void MapPanel::OnMysteryIsland() {
    ShowIsland(true);
    mysteryIslandDelegate.RunOnce();
    GiveStoryCue("MI2_LureIntro");
    ConfigureEventsPanel();
}

void MapPanel::HideMysteryIsland() {
    ShowIsland(false);
    ConfigureEventsPanel();
}

void MapPanel::ShowIslandOf(const LocationItem& place) {
    const bool isArea = LocationManager::IsIslandArea(&place);
    if (isArea != showsIsland) isArea ? OnMysteryIsland() : HideMysteryIsland();
}

void MapPanel::ShowIsland(bool island) {
    constexpr float seconds = 0.2f;
    showsIsland = island;
    returnToMapButton->Object().SetActive(island);
    town->SetActive(true);
    islandMap->SetActive(true);
    // Fingers mean the one that comes, however little of it is seen yet.
    MapManager()->MapTouch()->SetEnabled(!island);
    Group& all = *islandMap->Get<Group>();
    all.SetTouchable(island);
    Tweens::Stop(all);
    const Tween fade = FadeTo(all, island ? 1.f : 0.f, seconds).InRealTime().Then({this, &MapPanel::PutAwayCovered});
    if (!Object().ActiveInHierarchy()) fade.Finish();
}

void MapPanel::PutAwayCovered() {
    (showsIsland ? town : islandMap)->SetActive(false);
}

// --- Cats

// It looks out of the button that leads to all who are away, until it is back, or lent for a wish beside the map.
void MapPanel::ShowNextToComeHome() {
    const CatRecord next = NextToComeHome();
    if (std::exchange(nextToComeHome, next) == next) return;
    returningCatsButton->Object().SetActive(next != nullptr);
    if (next) returningCatsButton->ConfigureWithRured(next, {this, &MapPanel::ShowWhoIsAway});
}

void MapPanel::ShowWhoIsAway() {
    // Cats are sent from there and called home, also one for which the story waits.
    if (IsLed()) return;
    const LocationItem* place = PlaceOfExplorer(nextToComeHome);
    if (!LocationManager::IsIslandArea(place)) return Do(mapFeatures->showExplorers);
    MapManager()->ZoomToLocation(MapManager()->GetMapLocationFromLocationItem(place));
}

void MapPanel::ShowExplorer(const CatRecord& cat) {
    visitCatCell->Object().SetActive(cat != nullptr);
    visitCatCell->SetCat(cat);
}

void MapPanel::ClearVisitCell() {
    ShowExplorer(nullptr);
}

// --- Events and chests

void MapPanel::ConfigureEventsPanel() {
    const bool showsCard = MapManager()->ZoomedLocation()->CurrentLocation() != nullptr;
    const bool showsFinds = findableItemsPanel->Object().ActiveSelf();
    const bool isFree = !showsIsland && !showsCard, showsEntry = isFree && !showsFinds;
    // Whoever explains the season points at its entry alone.
    const bool isExplained = overlay->ActiveSelf();
    eventsPanel->SetActive(isExplained || (showsEntry && Ask(mapFeatures->showsEvent, false)));
    eventFinds->SetActive(!isExplained && showsEntry && Ask(mapFeatures->leadsToEvent, false));
    giftBoxProgressBar->SetActive(isFree && Ask(mapFeatures->showsGiftBox, false));
    // They lie above the map, and would lie over these, too.
    ShowQuests(!showsCard && !showsFinds);
}

void MapPanel::ConfigureCandyBar() {
    if (MapManager()->ZoomedLocation()->CurrentLocation()) return;
    const bool shows = Ask(hudFeatures->showsEventCandy, false);
    if (candyBar->ActiveSelf() != shows) candyBar->SetActive(shows);
    const int candy = Ask(mapFeatures->eventCandy, 0);
    if (std::exchange(lastCandy, candy) != candy) candyAmount->SetText(Format("{0:n0}", candy));
}

void MapPanel::FollowSeason() {
    const bool leads = Ask(mapFeatures->leadsToEvent, false);
    if (std::exchange(ledToEvent, leads) && !leads) HideFindableItemsPanel();
}

void MapPanel::CardOpened() {
    HideFindableItemsPanel();
    candyBar->SetActive(false);
    // Whoever comes back without having chosen a cat is led on.
    if (visitButton->Pulsing()) PointAtVisitButton();
}

void MapPanel::ToggleFindableItems() {
    if (findableItemsPanel->Object().ActiveSelf()) return HideFindableItemsPanel();
    findableItemsPanel->Object().SetActive(true);
    ConfigureEventsPanel();
}

void MapPanel::HideFindableItemsPanel() {
    findableItemsPanel->Hide();
    ConfigureEventsPanel();
}

void MapPanel::ShowChestHUD(bool show, bool reset) {
    chestHud->Show(show, reset);
}

// --- What its buttons open

void MapPanel::ShowCoinShop() {
    if (HUDPanel* hud = HudBelow()) hud->ShowCoinShop();
}
void MapPanel::ShowGemShop() {
    if (HUDPanel* hud = HudBelow()) hud->ShowGemShop();
}
void MapPanel::ShowNextLevelUnlocks() {
    if (HUDPanel* hud = HudBelow()) hud->OnShowNextLevelUnlocks();
}
void MapPanel::ShowCandyStore() {
    if (HUDPanel* hud = HudBelow()) hud->ShowCandyStorePanel();
}

}  // namespace game
