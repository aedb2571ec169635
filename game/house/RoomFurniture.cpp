/*
 * Turns a saved layout into furniture objects and the objects back into a layout. Furnish creates
 * the pieces, Settle remembers where each stood when all was in order, and SaveItemsForRoom writes
 * from that memory. Entries that the catalogue doesn't know are carried along and written back, so
 * saving doesn't lose them. SetUpRoom comes first, because the storage key and the size are taken
 * from the room.
 */
#include "game/house/RoomFurniture.h"

#include "engine/core/Log.h"
#include "engine/math/Rounding.h"
#include "game/app/persist/JsonHelper.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/GardenThings.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/RoomFurnitureLoader.h"
#include "game/house/placement/Footprint.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

namespace {

constexpr size_t mostItemsFromFriends = 200;

// Furniture turns in quarters. Saved angles are cut to whole degrees, which must not add up over many saves.
float NearestQuarter(int degrees) {
    // A saved 269 is 2.99 quarters, which rounds to 3 and gives 270 again.
    return 90 * Round(static_cast<float>(degrees) / 90);
}

// From 0 to 359. What lies under a whole degree by less than this does so by the way in which turns are kept.
int WholeDegrees(float yaw) {
    constexpr float tolerance = 0.001f;
    // Adding 360 lifts negative angles before the remainder is taken: -90 becomes 270. The
    // tolerance lets 89.9995 count as 90 instead of 89.
    return ToInt(std::fmod(yaw + 360 + tolerance, 360));
}

}  // namespace

void RoomFurniture::SetUpRoom(RoomManager& to) {
    room = &to;
    if (HouseController::Instance()) LoadItemsForRoom();
}

// --- Pieces

void RoomFurniture::AddItemToRoom(FurnitureItem* item) {
    if (item) loadedItems.push_back(item);
}

void RoomFurniture::RemoveItemFromRoom(FurnitureItem* item, bool dontSave) {
    if (!item) return;
    CVLog::Log("REMOVE ITEM FROM ROOM:" + (item->Data() ? item->Data()->ItemName() : ""), "yellow");
    item->PurgeInteractingKitties();
    std::erase(loadedItems, item);
    if (!dontSave) SaveItemsForRoom();
}

void RoomFurniture::ClearRoom(bool dontSave) {
    // Goes over a copy, since each removal takes the piece out of loadedItems. Unless dontSave is
    // set, the room is saved after every single piece.
    const std::vector<FurnitureItem*> items = LoadedItems();
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
        RemoveItemFromRoom(*item, dontSave);
        (*item)->Object().Destroy();
    }
    loadedItems.clear();
}

// --- The layout

std::string RoomFurniture::Key() const {
    return "Furniture_In_Room_" + room->Object().name;
}

void RoomFurniture::LoadItemsForRoom() {
    loadedItems.clear();
    if (!CVPlayerPrefs::HasKey(Key())) return;
    const auto layout = JsonHelper::TryFromCVNetJson<FurnitureAttributes>(Key());
    // A damaged layout raises the flag, yet the entries that could be read are still furnished.
    if (!layout || !layout->IsWhole()) ItemManager::House().lostLayout = true;
    Furnish(layout ? layout->Entries() : std::vector<FurnitureAttributes>());
    CVLog::Log("LOADING ROOM: " + CVPlayerPrefs::GetString(Key()));
}

void RoomFurniture::LoadItemsForFriendsRoom(const std::vector<FurnitureAttributes>& layout) {
    loadedItems.clear();
    std::vector<FurnitureAttributes> sound;
    const Vector2 size = room->RoomSize();
    for (const FurnitureAttributes& piece : layout) {
        // Only accepted pieces count towards the limit, so those outside the room don't use it up.
        if (sound.size() == mostItemsFromFriends) break;
        const Vector2 place(piece.x, piece.y);
        // Places run from 0 down to minus the room's size, borders included. In a room of 10 by 8,
        // (-3, -8) is kept, while (1, -2) and (-11, 0) are dropped.
        if (glm::all(glm::lessThanEqual(place, Vector2(0))) && glm::all(glm::greaterThanEqual(place, -size)))
            sound.push_back(piece);
    }
    Furnish(sound);
}

void RoomFurniture::Furnish(const std::vector<FurnitureAttributes>& layout) {
    unknownItems.clear();
    for (const FurnitureAttributes& piece : layout) {
        ShopFurnitureItem* data = RoomFurnitureLoader::GetFurnitureDataItemForId(piece.itemId);
        // The layout is flat: its y is the scene's z. CreateAttributes turns this round again.
        const Vector3 place(piece.x, 0, piece.y);
        if (data)
            AddItemToRoom(
                &RoomFurnitureLoader::CreateFurnitureItem(*data, &Object(), place, NearestQuarter(piece.rotation)));
        else
            unknownItems.push_back(piece);
    }
    Settle();
}

FurnitureAttributes RoomFurniture::CreateAttributes(const FurnitureItem& item) {
    const Vector3 place = item.Object().LocalPosition();
    return {item.ItemId(), RoundToInt(place.x), RoundToInt(place.z), WholeDegrees(ToEuler(item.Object().Rotation()).y)};
}

std::vector<FurnitureAttributes> RoomFurniture::GetFurnitureAttributes() const {
    return JsonHelper::FromCVNetJson<FurnitureAttributes>(Key());
}

std::vector<Footprint> RoomFurniture::Floors() const {
    std::vector<Footprint> floors;
    for (const FurnitureItem* item : LoadedItems()) floors.push_back(Footprint::Of(*item));
    return floors;
}

bool RoomFurniture::IsInOrder() const {
    const std::vector<Footprint> floors = Floors();
    // Each piece is compared only with those before it, so every pair is tested once.
    for (auto one = floors.begin(); one != floors.end(); ++one)
        if (std::any_of(floors.begin(), one, [&](const Footprint& other) { return one->Overlaps(other); }))
            return false;
    return true;
}

void RoomFurniture::Settle() {
    settled.clear();
    for (FurnitureItem* item : LoadedItems()) settled.emplace_back(item, CreateAttributes(*item));
    if (GardenThings* things = GardenThings::Of(*room)) things->MakeRoomFor(Floors());
}

void RoomFurniture::SaveItemsForRoom() {
    // Out of order, the older memory stays: a piece dragged from (-2, -3) onto another is still
    // saved at (-2, -3). One that was added since then has no entry there and is saved where it
    // stands.
    if (IsInOrder()) Settle();
    std::vector<FurnitureAttributes> layout;
    for (const FurnitureItem* item : LoadedItems()) {
        const auto last = std::ranges::find_if(settled, [&](const auto& piece) { return piece.first == item; });
        layout.push_back(last == settled.end() ? CreateAttributes(*item) : last->second);
    }
    // Unknown entries move behind all known ones, wherever they stood in the layout before.
    layout.insert(layout.end(), unknownItems.begin(), unknownItems.end());
    JsonHelper::SaveCVNetJson(Key(), layout);
}

REGISTER_COMPONENT(RoomFurniture)

}  // namespace game
