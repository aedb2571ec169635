#pragma once
// The furniture of one room, and its layout: what stands where, as it is kept for the next time.

#include "engine/content/ComponentTypes.h"
#include "engine/core/Present.h"
#include "game/house/furniture/FurnitureAttributes.h"

namespace game {

class FurnitureItem;
class RoomManager;
struct Footprint;

class RoomFurniture : public engine::Component {
public:
    // In the order in which it came, which is also that of the layout.
    std::vector<FurnitureItem*> LoadedItems() const { return Present(loadedItems); }
    // Which parts of the floor it takes up.
    std::vector<Footprint> Floors() const;

    // Doesn't save the room.
    void AddItemToRoom(FurnitureItem* item);
    // Sends its cats away. Saves the room, unless told not to. The object stays for the caller to destroy.
    void RemoveItemFromRoom(FurnitureItem* item, bool dontSave);
    // Removes and destroys everything.
    void ClearRoom(bool dontSave);

    // --- The layout

    // Furnishes the room as it was saved. Whoever wants another furniture gone clears the room first.
    void LoadItemsForRoom();
    // Furnishes it in another way, and keeps nothing of that.
    void LoadItemsForFriendsRoom(const std::vector<FurnitureAttributes>& layout);
    // While the player furnishes, a piece may lie on another one for a moment. Then all are saved where they last stood
    // side by side.
    void SaveItemsForRoom();
    // As it is saved at the moment.
    std::vector<FurnitureAttributes> GetFurnitureAttributes() const;
    // Where a piece stands, as a layout says it.
    static FurnitureAttributes CreateAttributes(const FurnitureItem& item);

    // The room begins: takes its furniture.
    void SetUpRoom(RoomManager& to);

protected:
    BOOST_DESCRIBE_CLASS(RoomFurniture, (), (), (), (GetFurnitureAttributes))

private:
    std::string Key() const;
    void Furnish(const std::vector<FurnitureAttributes>& layout);
    // No piece lies on another one.
    bool IsInOrder() const;
    void Settle();

    engine::Ref<RoomManager> room;
    std::vector<engine::Ref<FurnitureItem>> loadedItems;
    std::vector<std::pair<engine::Ref<FurnitureItem>, FurnitureAttributes>> settled;  // when all was last in order
    std::vector<FurnitureAttributes> unknownItems;  // perhaps of a newer version of the game
};

}  // namespace game
