/*
 * Turns an id into the thing that a quest is about and leads the player there. Of sets one of four
 * members, and the other methods branch on which one it is. Show, ShowWhereToGet and ShowOwned
 * hand furniture on to one another, depending on whether it stands in a room. Steps that open
 * another screen go through LeaveMap, which lets an open map close first.
 */
#include "game/quests/list/QuestFind.h"

#include "engine/core/Log.h"
#include "game/catcare/GoToCat.h"
#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/economy/ItemManager.h"
#include "game/economy/ItemPictures.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/economy/materials/HardwareManager.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/exploration/LocationManager.h"
#include "game/exploration/map/MapPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/EnterForDeed.h"
#include "game/house/camera/WithoutCatMenu.h"
#include "game/house/hud/HUDPanel.h"
#include "game/shop/inventory/InventoryPanel.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

using namespace engine;

namespace {

RoomManager* RoomWithFurniture(const std::string& itemId) {
    const HouseController* house = HouseController::Instance();
    // A missing house counts as one without rooms, so the search finds nothing and the result is
    // null.
    const std::vector<RoomManager*> rooms = house ? house->AllRooms() : std::vector<RoomManager*>();
    const auto found = std::find_if(rooms.begin(), rooms.end(),
                                    [&](const RoomManager* room) { return room->GetFurnitureWithId(itemId); });
    return found == rooms.end() ? nullptr : *found;
}

// The screens that have led to the map close with it, and one of them may be wanted next.
void LeaveMap(Action<> next) {
    auto* map = PanelManager::Find<MapPanel>();
    // Without an open map the next step runs at once, otherwise after the map has hidden. What it
    // captures must therefore outlive the caller.
    if (!map || !map->Object().ActiveSelf()) return next();
    Afterimages::LetFollow(*map);
    map->HideThenDo(std::move(next));
}

void ShowCat(const CatRecord& cat) {
    // Works for as long as it is in scope, so FindCat has to be called within the same block.
    const WithoutCatMenu itWouldHideTreats;  // for which the cat may wait
    PlayerKitties::Instance()->FindCat(cat);
}

void ShowMaterials() {
    // The storage panel of the HUD is the second choice, for when Open reports that it showed
    // nothing.
    if (InventoryShopBasePanel::Open(InventoryShelf::Materials)) return;
    if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) hud->ShowStoragePanel();
}

}  // namespace

std::optional<QuestFind> QuestFind::Of(const std::string& id) {
    if (id.empty()) return std::nullopt;
    const LocationManager* places = LocationManager::Instance();
    const HardwareManager* materials = HardwareManager::Instance();
    QuestFind find;
    // The assignments within the conditions are intended. Each miss leaves null behind, so a find
    // that is returned has a single member set. The order decides where an id fits twice: a shop
    // item goes before a cat.
    if ((find.item = ItemManager::GetShopItem(id))) return find;
    if ((find.cat = PlayerKitties::GetCustomRuredAttributes(id))) return find;
    if (places && (find.place = places->GetLocationWithName(id))) return find;
    if (materials && (find.material = materials->GetHardwareItemWithName(id))) return find;
    return std::nullopt;
}

SpriteWrapper QuestFind::Picture() const {
    if (item) return SpriteWrapper(item->SpriteThumbnailResourcePath());
    if (cat) return GetParameterWrapper(cat, asThumbnail);
    // A find made by Of has one member set, so with no item, cat or place it must be the material.
    return SpriteWrapper(place ? place->MapIconSpriteResourcePath(false) : material->ImageResourcePath());
}

bool QuestFind::LeadsOn(RuredQuest::Ways way) const {
    if (way == RuredQuest::Ways::Get || way == RuredQuest::Ways::Fetch) return item;
    if (way == RuredQuest::Ways::Explore) return place;
    // A cat without a home gives nowhere to go. A material gets false here and in the cases above.
    return item || place || (cat && cat->HasHome());
}

void QuestFind::Show() const {
    if (place) return Do(rewardFeatures->showMapAt, place->Id());
    if (cat && PlayerKitties::Instance()->IsExploring(cat)) return GoToCat(*cat);
    RoomManager* room = item ? RoomWithFurniture(item->ItemId()) : nullptr;
    // ShowOwned comes back to Show just when the piece stands in a room, and here it doesn't, so
    // the two can't call each other endlessly.
    if (item && !room) return ItemManager::Instance()->IsFreeItem(item) ? ShowOwned() : ShowWhereToGet();
    if (material) return LeaveMap(ShowMaterials);
    // What is left is furniture in a room or a cat that isn't exploring. Both are seen in the
    // house, so the map has to go.
    PanelManager::Instance()->HidePanel<MapPanel>();
    room ? EnterForDeed(room) : ShowCat(cat);
}

// Some things are found, others are bought.
void QuestFind::ShowWhereToGet() const {
    const bool isFound = item->IsFindable();
    // A findable piece with a known location is shown on the map. One without a location merely
    // closes the map, and one that is bought leads to the store.
    if (isFound && !item->Location().empty()) return Do(rewardFeatures->showMapAt, item->Location());
    // Captures the item and not this find, which may be gone by the time the map has closed.
    LeaveMap([item = item, isFound] {
        if (!isFound) Do(rewardFeatures->showStoreAt, *item);
    });
}

void QuestFind::ShowOwned() const {
    if (RoomWithFurniture(item->ItemId())) return Show();
    LeaveMap([item = item] {
        // The store has nothing that is found, or belongs to a season.
        const bool isInStore = !item->IsFindable() && !item->IsSpecialEventItem();
        const auto* piece = dynamic_cast<const ShopFurnitureItem*>(item);
        auto* inventory = PanelManager::Find<InventoryPanel>();
        // The inventory opens for a furniture piece that the store doesn't have. Without such a
        // piece or without the panel, the store is shown after all.
        if (isInStore || !piece || !inventory) return Do(rewardFeatures->showStoreAt, *item);
        inventory->ShowWithSelectedItem(*piece);
    });
}

}  // namespace game
