#pragma once
// The map of the town, from which cats go exploring. It fills the screen, so the house behind it isn't drawn.
//
// An island lies apart in the mist. It opens into a map of its own.

#include "game/exploration/map/FindableItemsPanel.h"
#include "game/ui/panels/Panel.h"
#include "game/ui/widgets/RuredButton.h"
#include "game/ui/widgets/TapHand.h"

namespace game {

class LevelBar;
class LocationItem;
class MapButton;
class MapChests;
class MapManager;
class MapVisitCatCell;

class MapPanel : public Panel {
public:
    // --- Opening and closing

    // With the card of a place. An open map opens the card, too, as soon as nothing covers it.
    void ShowWithLocation(const LocationItem* place);
    // Who lives at the place that the last level has opened introduces it.
    void ShowWithUnlockedCharacter();
    void ShowMysteryIsland();
    void CloseMap();

    void OnMysteryIsland();
    void HideMysteryIsland();
    // The one on which a place lies.
    void ShowIslandOf(const LocationItem& place);
    // Runs once, when the island is next seen.
    void SetMysteryIslandDelegate(engine::Action<> whenSeen) { mysteryIslandDelegate = std::move(whenSeen); }

    // --- Events and chests

    void ConfigureEventsPanel();
    void ToggleFindableItems();
    void HideFindableItemsPanel();
    void UpdateChestCells() const { Do(mapFeatures->refreshChests); }
    void ShowChestHUD(bool show, bool reset);
    // What would lie beside the card of a place goes until it is closed.
    void CardOpened();

    void ClearVisitCell();

    // --- For the story. Each locks all but what it names, until ReturnToNormal.

    void LockAll(bool excludeMysteryIsland);
    void ForceTapLocation(const LocationItem* place);
    void ForceVisit();
    void ForceRush();
    void ReturnToNormal();
    // Whoever went to the island now would not come back.
    bool IslandIsLocked() const { return !returnToMapButton->Interactable() && !mysteryIslandButton->Interactable(); }
    // Shows how to bring a cat home, and locks nothing.
    void SoftRush(const LocationItem* place);
    // As if the player tapped on the place.
    void ForceZoomedView(const LocationItem* place);
    void KillHand() { tutorialHand.Remove(); }

    // --- Its parts

    game::MapManager* MapManager() const;
    RuredButton* MysteryIslandButton() const { return mysteryIslandButton.Get(); }
    engine::SceneObject* IslandMap() const { return islandMap.Get(); }
    engine::SceneObject* EventsPanel() const { return eventsPanel.Get(); }
    engine::SceneObject* Overlay() const { return overlay.Get(); }

    // --- What its buttons open

    void ShowCoinShop();
    void ShowGemShop();
    void ShowNextLevelUnlocks();
    void ShowCandyStore();

    void OnBackPressed() override {}
    void OnShow() override;
    void OnHide() override;
    void OnEnabled() override;
    void OnFrame() override;

protected:
    engine::Ref<LevelBar> levelBar;
    engine::Ref<RuredButton> homeButton, returnToMapButton, mysteryIslandButton, visitButton;
    engine::Ref<MapButton> returningCatsButton;
    engine::Ref<engine::Label> mysteryIslandNotification, candyAmount;
    engine::Ref<MapVisitCatCell> visitCatCell;
    engine::Ref<MapChests> chestHud;
    engine::Ref<FindableItemsPanel> findableItemsPanel;
    engine::Ref<engine::SceneObject> town, islandMap, eventsPanel, candyBar, giftBoxProgressBar, overlay;

    BOOST_DESCRIBE_CLASS(MapPanel, (Panel),
                         (CloseMap, OnMysteryIsland, HideMysteryIsland, ToggleFindableItems, HideFindableItemsPanel,
                          ShowCoinShop, ShowGemShop, ShowNextLevelUnlocks, ShowCandyStore),
                         (levelBar, homeButton, returnToMapButton, mysteryIslandButton, visitButton,
                          returningCatsButton, mysteryIslandNotification, candyAmount, visitCatCell, chestHud,
                          findableItemsPanel, town, islandMap, eventsPanel, candyBar, giftBoxProgressBar, overlay),
                         ())

private:
    static bool IslandIsOpen();
    void ShowIsland(bool island);
    void ShowReturningCats();
    // The cat that was chosen before its place; none takes the cell away.
    void ShowExplorer(const CatRecord& cat);
    void ConfigureCandyBar();
    // What stays open while the story leads: the buttons to other maps and home, and the one that sends cats.
    void Lock(std::string_view why, bool visit, bool island = false);
    void ShowMapOf(int place);
    void ShowHandOn(const RuredButton* button);

    const LocationItem* location = nullptr;  // whose card opens next
    bool isOpen = false, showCharacterIntro = false;
    engine::Action<> mysteryIslandDelegate;
    TapHand tutorialHand;
    int lastExploring = 0, lastCandy = -1;
};

}  // namespace game
