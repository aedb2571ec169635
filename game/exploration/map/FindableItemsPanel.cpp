/*
 * Shows what an event lets cats find, as a card of the map with separate lists for cats, furniture
 * and hats. The finds come from a hook in mapFeatures each time the card is enabled, and the cells
 * are cleared when it is disabled. Selecting a cell leads to the place of the find or, if it has
 * none, to an offer or the candy store.
 */
#include "game/exploration/map/FindableItemsPanel.h"

#include "game/cats/CatPictures.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/exploration/map/MapManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/ui/pictures/SpriteManager.h"

namespace game {

REGISTER_COMPONENT(FindableItemsPanel)

void FindableItemsPanel::OnEnabled() {
    MapCard::OnEnabled();
    if (mapFeatures->eventFinds) PopulateFindableItems(mapFeatures->eventFinds());
}

void FindableItemsPanel::OnDisabled() {
    MapCard::OnDisabled();
    ClearItems();
    // If the object's own flag is still on, something else disabled the card, such as a parent,
    // and the events panel is left as it is. The map may be gone by now, hence the check below.
    if (Object().ActiveSelf()) return;
    if (MapManager* map = MapManager::Instance()) map->Object().Get<MapPanel>()->ConfigureEventsPanel();
}

void FindableItemsPanel::PopulateFindableItems(const std::vector<EventFind>& finds) {
    // Filling again replaces the old cells instead of adding to them.
    ClearItems();
    const SpriteRef transparent = SpriteManager::TransparentSprite();
    for (const EventFind& find : finds) {
        // A find goes into one list at most: cat comes before furniture, and furniture before hat.
        // One with none of the three gets no cell.
        MapFindableCell* cell = nullptr;
        if (find.cat)
            cell = &eventCats->Add(GetParameterWrapper(find.cat, asThumbnail, transparent),
                                   PlayerKitties::Instance()->ContainsRuredId(find.cat->CatId()));
        else if (find.furniture)
            cell = &eventFurniture->Add(GetParameterWrapper(find.furniture, asThumbnail, transparent),
                                        ItemManager::Instance()->GetItemOwned(find.furniture));
        else if (find.hat)
            cell = &eventHats->Add(GetParameterWrapper(find.hat, asThumbnail, transparent),
                                   HatManager::Instance()->IsHatUnlocked(find.hat));
        // The find is captured by copy, because the cell's delegate runs long after the list
        // passed in may be gone.
        if (cell) cell->SetSelectionDelegate([find] { SelectionDelegate(find); });
    }
    for (MapFinds* kind : {eventCats.Get(), eventFurniture.Get(), eventHats.Get()}) kind->ShowTitle();
}

void FindableItemsPanel::ClearItems() {
    for (MapFinds* kind : {eventCats.Get(), eventFurniture.Get(), eventHats.Get()}) kind->Clear();
}

void FindableItemsPanel::SelectionDelegate(const EventFind& find) {
    MapPanel& map = *MapManager::Instance()->Object().Get<MapPanel>();
    if (find.foundAt) return map.ShowWithLocation(find.foundAt);
    // The store opens when the hook declines, and also when no hook is set, since the answer is
    // then false.
    if (!Ask(mapFeatures->offerEventCat, false)) map.ShowCandyStore();
}

}  // namespace game
