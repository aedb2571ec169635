#pragma once
// Lets the player furnish the room that is shown: place a piece that is on offer, or move and turn what stands there.
// All pieces of the room lie on mats meanwhile (ItemPlacementGuide), and the room is saved when the player is done or
// leaves the game.
//
//     ItemPlacement::Instance()->EditAllFurnitureItems(nullptr);

#include "engine/core/Event.h"
#include "engine/core/Present.h"
#include "game/house/placement/FurnishingHud.h"
#include "game/house/placement/FurnitureDrag.h"
#include "game/house/placement/ItemPlacementGuide.h"

namespace game {

class ShopFurnitureItem;

class ItemPlacement : public engine::Component {
public:
    enum class EditModes { None, Placing, Editing, SwappingRooms };
    BOOST_DESCRIBE_NESTED_ENUM(EditModes, None, Placing, Editing, SwappingRooms)

    // None outside the house.
    static ItemPlacement* Instance();

    EditModes CurrentEditMode() const { return currentEditMode; }
    bool IsFurnishing() const { return currentEditMode == EditModes::Placing || currentEditMode == EditModes::Editing; }
    // One for each piece, that of the piece on offer last.
    std::vector<ItemPlacementGuide*> PlacementGuides() const;
    ItemPlacementGuide* CurrentlySelectedFurniture() const { return currentlySelectedFurniture.Get(); }
    // That of the piece on offer.
    ItemPlacementGuide* NewItem() const { return newItem.Get(); }
    // Whether the player has placed a new piece already, since he began.
    bool HasPlaced() const { return hasPlaced; }
    // Whether a finger holds a piece.
    bool Dragging() const { return drag.IsOn(); }

    // --- Beginning. Nothing happens while the whole house is shown, or the player furnishes already.

    // A piece is on its way to a room. What has offered it is covered from now on.
    static void Expect();
    // Offers a piece in the current room. `purchaseMode` says that it comes from the store.
    void PlaceFurnitureItem(ShopFurnitureItem* item, bool purchaseMode);
    // Whether the player may ask for what comes next: the story hasn't locked it, and he neither chooses a cat nor
    // takes photos.
    bool MayEdit() const;
    // Lets the player move what stands in the current room.
    void EditAllFurnitureItems(FurnitureItem* initiallySelectedItem);

    // --- What the player does with a piece

    void Select(ItemPlacementGuide* guide);
    void RotateSelected();
    // Puts it into storage, or takes back the offer.
    void RemoveItem(ItemPlacementGuide* guide);
    // The same for the chosen one, and goes on with any other.
    void PutSelectedAway();
    // Takes back the offer alone.
    void CancelPurchase();
    // The same, and goes on with another of the kind if there is one.
    void DeclineOffer();

    // Takes a piece out into storage, or off the offer, and offers it again in the room that the player chooses.
    void SwapFurnituresRoom(ItemPlacementGuide* guide);
    // What is on offer belongs to the room from now on.
    void PlaceNewItem();
    // Offers a piece beside those that were placed before.
    void Offer(ShopFurnitureItem& item);

    // --- Ending

    // The room is saved and lived in again. What is on offer doesn't stay.
    void Done();
    void ResetFurnitureEditMode();
    // Runs once, when the player is done. None takes back the one before, unless that belongs to something found, which
    // may go through several rooms until it has its place.
    void SetCompletionDelegate(engine::Action<> action);

    // --- Whether it may stay so

    // Looks at all pieces again. It happens by itself when one was moved.
    void FurnitureChanged();
    // None overlaps another.
    bool AllValidPositionsCheck() const;
    // The same for those of the room. The one on offer may.
    bool IsRoomInOrder() const;
    // A lesson lets nothing be put away. So what the player leaves on another piece goes back, or he would be stuck.
    void KeepLessonInOrder();
    // May the piece on offer be bought where it stands?
    bool CanPlaceNewItem() const { return newItem && AllValidPositionsCheck(); }
    // Both need that the story lets go of the piece; to change rooms, this one must be in order, too.
    bool CanSwapRoom() const;
    bool CanPutAway() const;

    // --- Locks of the story and of panels

    bool ForceBuyNextShow = false;            // the next piece on offer can only be bought
    bool LockFurnitureRemoval = false;        // nothing leaves the room
    bool LockFurnitureDone = false;           // the player can't end it
    bool LockFurnitureAdd = false;            // no way to the store, until the player is done
    bool LockInteractionOnPlacement = false;  // no cat comes to look at a new piece
    bool LockFurnitureEditing = false;        // the story's alone: what stands in the room stays there
    bool ShowHandOnDone = false, ShowHandOnBuy = false;

    // --- What it tells

    engine::Event<FurnitureItem*> onItemPlaced;  // a new piece belongs to the room
    engine::Event<> onEditModeEntered, onFurnitureMoved, onFurniturePlacement;
    engine::Event<> onFurniturePlaced;  // half a second after the player was done
    engine::Action<> onDonePressed;     // runs once

    void OnCreated() override;
    void OnFrame() override;
    void OnAppPaused(bool paused) override;
    void OnAppQuit() override;
    void OnDestroyed() override;

protected:
    std::string placementGuidePrefab = "house/PlacementGuide";
    BOOST_DESCRIBE_CLASS(ItemPlacement, (), (), (placementGuidePrefab), (currentEditMode))

private:
    bool MayBegin() const;
    void Begin(EditModes mode);
    ItemPlacementGuide& CreatePlacementGuide(FurnitureItem& item, ItemPlacementGuide::PlacementMode mode);
    static bool IsSeen(const FurnitureItem& item);
    // One that is left, of this kind if there is one. An empty room has been furnished.
    void ChooseAnother(std::string_view kind = {});
    // A button that waits for a room in order was touched.
    void ShowWhatIsInTheWay();
    // The piece of a lesson must be placed, and the player can put nothing away for it. What lies under it goes into
    // storage.
    void MakeRoomForLesson();
    void CentreOnFurnitureItem(const FurnitureItem& item);
    // The player may not come back to this. What he has moved so far stays, unless a piece lies on another one.
    void SaveSoFar() const;
    // Saves the room and puts mats and buttons away.
    void FinaliseItems(EditModes next);
    void SendCatTo(FurnitureItem& item);
    engine::Task RaiseDust(Footprint floor);
    // Over the other rooms of the house, not the gardens, while this one is furnished.
    static void UpdateVeils();
    engine::Task ReturnTo(engine::Ref<RoomManager> room);
    // What led the player here is seen again, unless he goes on.
    void Uncover();
    engine::Task UncoverLater();
    engine::Task CompleteLater();
    void Complete();

    EditModes currentEditMode = EditModes::None;
    std::vector<engine::Ref<ItemPlacementGuide>> placementGuides;
    engine::Ref<ItemPlacementGuide> currentlySelectedFurniture, newItem;
    bool onlyChangesRooms = false;  // the piece on offer stood in another room before
    bool hasPlaced = false;
    bool comesFromShelf = false;  // it came from the shop or the inventory, where the player may go on
    bool locksVisits = false;     // nobody else did before
    engine::Action<> onCompleteCallback;

    FurnitureDrag drag{*this};
    FurnishingHud hud{*this};
};

}  // namespace game
