#pragma once
// The map of the town, from which cats go exploring. It fills the screen, so the house behind it isn't drawn.
//
// An island lies apart in the mist. It opens into a map of its own.

#include "game/exploration/map/FindableItemsPanel.h"
#include "game/exploration/map/GuidedMap.h"

namespace game {

class MapButton;
class MapChests;
class MapVisitCatCell;

class MapPanel : public GuidedMap {
public:
    // --- Opening and closing

    // With the card of a place. An open map opens the card, too, as soon as nothing covers it. While a story leads over
    // the map, it stays closed.
    void ShowWithLocation(const LocationItem* place);
    // Who lives at the place that the last level has opened introduces it.
    void ShowWithUnlockedCharacter();
    void ShowMysteryIsland();
    // Back to what has led here: the house, or a shop.
    void CloseMap();
    // Whoever else closes it needs the house. The screens that have led here close, too, but not what the player was
    // given, nor a cat that he meets.
    void Hide() override;

    void OnMysteryIsland();
    void HideMysteryIsland();
    void ShowIslandOf(const LocationItem& place) override;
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

    // --- Its parts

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
    engine::Ref<MapButton> returningCatsButton;
    engine::Ref<engine::Label> mysteryIslandNotification, candyAmount;
    engine::Ref<MapVisitCatCell> visitCatCell;
    engine::Ref<MapChests> chestHud;
    engine::Ref<FindableItemsPanel> findableItemsPanel;
    engine::Ref<engine::SceneObject> town, islandMap, eventsPanel, eventFinds, candyBar, giftBoxProgressBar, overlay;

    BOOST_DESCRIBE_CLASS(MapPanel, (GuidedMap),
                         (CloseMap, OnMysteryIsland, HideMysteryIsland, ToggleFindableItems, HideFindableItemsPanel,
                          ShowCoinShop, ShowGemShop, ShowNextLevelUnlocks, ShowCandyStore),
                         (returningCatsButton, mysteryIslandNotification, candyAmount, visitCatCell, chestHud,
                          findableItemsPanel, town, islandMap, eventsPanel, eventFinds, candyBar, giftBoxProgressBar,
                          overlay),
                         ())

private:
    // Fades it in over the town, or out again.
    void ShowIsland(bool island);
    void PutAwayCovered();
    void ShowNextToComeHome();
    // In a list, or where they are if all are on the island.
    void ShowWhoIsAway();
    // The cat that was chosen before its place; none takes the cell away.
    void ShowExplorer(const CatRecord& cat);
    void ConfigureCandyBar();
    // What belongs to a season that ends meanwhile goes with it.
    void FollowSeason();

    const LocationItem* location = nullptr;  // whose card opens next
    bool isOpen = false, showCharacterIntro = false, showsIsland = false;
    engine::Action<> mysteryIslandDelegate;
    CatRecord nextToComeHome;
    int lastExploring = 0, lastCandy = -1;
    bool ledToEvent = false;
};

}  // namespace game
