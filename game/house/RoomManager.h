#pragma once
// A room of the house, or a part of the garden: which one it is, where it lies, and what belongs to it.
//
// A room hangs from its corner of largest x and z: it reaches from there by its size towards smaller x and z. Seen from
// the front of the house, that corner is the near left one.

#include "engine/content/ComponentTypes.h"
#include "engine/draw/stage/Bounds.h"
#include "game/app/persist/ObservablePref.h"

namespace game {

enum class Rarity;
class CameraNode;
class CollectableItem;
class FurnitureItem;
class RoomFurniture;
class RoomInfoPanel;
class RoomKeepsake;
class RoomKitties;
class RoomSelectionOverlay;
class RoomShape;
class RoomUnlock;
class RenovateInfo;
class RevealPopup;
class RoomCountPopup;
class RuredController;
class Suitcase;

class RoomManager : public engine::Component {
public:
    using Parts = engine::ComponentList<RoomShape, game::RoomFurniture, game::RoomKitties, game::RoomKeepsake,
                                        game::RoomUnlock, game::RoomSelectionOverlay, game::RenovateInfo>;

    // Opens the room to whoever has so many cats of this level, whatever the player's own level is.
    struct CatLevelUnlock {
        int numberOfCats = 0, levelRequired = 0;
        BOOST_DESCRIBE_CLASS(CatLevelUnlock, (), (numberOfCats, levelRequired), (), ())
    };

    // --- Which room it is

    const std::string& RoomNumber() const { return roomNumber; }
    std::string Name() const;  // as the player reads it
    bool IsOutsideRoom() const { return roomNumber.starts_with("FY"); }
    bool IsInsideRoom() const { return roomNumber.find('R') != std::string::npos; }

    // --- Where it lies

    engine::Vector2 RoomSize() const { return roomSize; }  // along x and z
    engine::Vector3 Centre() const;                        // of its floor
    // The room up to a height of 3. Without its walls, it is a little narrower on each side.
    engine::Bounds GetBounds(bool subtractWallWidth) const;
    // Any place on the floor, away from the walls.
    engine::Vector3 GetRandomLocation() const;
    // Which floors the agents of this room may walk on.
    int NavMeshMask() const { return 1 << (Object().SiblingIndex() % 32); }
    // The place on its floor that is nearest to another.
    engine::Vector3 GetClosestDragPos(const engine::Vector3& position) const;
    // The height of its floor; the offset keeps what lies flat on it from flickering.
    float GroundHeight(bool addZFlightOffset) const;

    // --- What belongs to it

    CameraNode* RoomCameraNode() const { return roomCameraNode.Get(); }
    CameraNode* RoomFurniturePlacementNode() const { return roomFurniturePlacementNode.Get(); }
    game::RoomFurniture* RoomFurniture() const { return roomFurniture.Get(); }
    game::RoomKitties* RoomKitties() const { return roomKitties.Get(); }
    game::RoomKeepsake* RoomKeepsake() const { return roomKeepsake.Get(); }
    game::RoomUnlock* RoomUnlock() const { return roomUnlock.Get(); }
    game::RoomSelectionOverlay* RoomSelectionOverlay() const { return roomSelectionOverlay.Get(); }
    game::RenovateInfo* RenovateInfo() const { return renovateInfo.Get(); }
    game::RoomInfoPanel* RoomInfoPanel() const { return roomInfoPanel.Get(); }
    engine::SceneObject* Grid() const { return grid.Get(); }
    void ShowGrid(bool show);

    // --- The suitcase with its keepsake

    engine::SceneObject* KeepsakeAnchor() const;  // where it stands
    Suitcase* KeepsakeSuitcase() const;           // none once it was opened
    void CheckKeepsakeStatus();
    Suitcase& AddKeepsakeSuitcase(bool isOpen, const CollectableItem* keepsake);

    // --- Furniture

    std::vector<FurnitureItem*> GetLoadedFurniture() const;
    FurnitureItem* GetFurnitureWithId(std::string_view furnitureId) const;
    // Any piece that has room for another cat, but for one kind; none when there is none.
    FurnitureItem* GetRandomUnusedProp(std::string_view ignoreItemId) const;

    // --- Cats

    std::vector<RuredController*> GetAllCatsWithRarity(Rarity rarity) const;
    bool IsCatInRoom(std::string_view catId) const;
    // All that live here, also those that are away at the moment.
    int GetTotalKittiesFromRoom() const;
    bool IsFullRoom() const;
    bool HasAvailableRoom() const { return IsRenovated() && !IsFullRoom(); }
    // The player may buy more places for it.
    bool CanExpand() const;
    void AllowAdditionalCats();  // offers them
    // While a cat looks for a home: how full the room is.
    void ShowRoomCountPopup(bool show);
    std::string RoomCountDescription() const;  // for engineers
    ObservablePrefInt& AdditionalNumberOfCats() { return *additionalNumberOfCats; }
    void SetSleepingKitties();

    // --- Renovation

    bool IsRenovated() const;
    // Whether the player's cats have opened it by their levels.
    bool CanUnlockRoomWithCatLevels() const;
    // Shows what may be done with the room: nothing yet, renovate it, wait, or live in it.
    void CheckRenovatedStatus();
    // Shows or hides the signs of that, which only belong into the view of the whole house.
    void UpdateRenovationVisibilty(bool active);
    void UpdateBadgeVisibility();
    // The light over a room that may be renovated, or is locked, or lies beside one that is being furnished. It gives
    // way while the player chooses a room.
    void UpdateOverlay(bool wholeHouseIsSeen);
    // The player tapped the room while it was not renovated.
    void LockedRoomTapped();
    // The ribbon across a room that is done.
    game::RevealPopup* RevealPopup() const { return revealPopup.Get(); }
    // Hangs it up. The room is to be celebrated, too, if that is to be shown.
    void ShowRevealPopup(bool show);
    // The camera came in, also to follow a cat or to furnish.
    void Entered();

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    std::string roomNumber;
    engine::Vector2 roomSize{9, 8};
    std::vector<CatLevelUnlock> catLevelUnlock;  // only the first one counts
    engine::Ref<engine::SceneObject> grid, groundMesh;
    BOOST_DESCRIBE_CLASS(RoomManager, (), (), (roomNumber, roomSize, catLevelUnlock, grid, groundMesh),
                         (IsRenovated, GetTotalKittiesFromRoom))

private:
    bool CanShowInfoPanel() const;
    // Three rooms have a cat of their own, who moves in when they are renovated.
    void AddHeroCat();

    engine::Ref<CameraNode> roomCameraNode, roomFurniturePlacementNode;
    engine::Ref<game::RoomFurniture> roomFurniture;
    engine::Ref<game::RoomKitties> roomKitties;
    engine::Ref<game::RoomKeepsake> roomKeepsake;
    engine::Ref<game::RoomUnlock> roomUnlock;
    engine::Ref<game::RoomSelectionOverlay> roomSelectionOverlay;
    engine::Ref<game::RenovateInfo> renovateInfo;
    engine::Ref<game::RoomInfoPanel> roomInfoPanel;
    engine::Ref<game::RevealPopup> revealPopup;
    engine::Ref<RoomCountPopup> roomCountPopup;  // from its first use on
    std::unique_ptr<ObservablePrefInt> additionalNumberOfCats;
};

}  // namespace game
