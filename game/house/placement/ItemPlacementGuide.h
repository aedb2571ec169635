#pragma once
// The felt mat below a piece of furniture while the player furnishes a room. Its colour says whether the piece may stay
// there, and it keeps the piece in the room. The piece is at its new place at once; what is seen of it glides there,
// and the mat follows.

#include "engine/content/ComponentTypes.h"
#include "engine/math/Color.h"
#include "game/house/placement/Footprint.h"

namespace engine {
class ModelView;
}

namespace game {

class ItemPlacementGuide : public engine::Component {
public:
    static constexpr auto needs = {"mat"};

    // The piece on offer, or one that belongs to the room.
    enum class PlacementMode { Purchase, Edit };
    BOOST_DESCRIBE_NESTED_ENUM(PlacementMode, Purchase, Edit)

    void Configure(FurnitureItem& furniture, PlacementMode placementMode, RoomManager& itsRoom);

    FurnitureItem* Item() const { return item.Get(); }
    PlacementMode ItemPlacementMode() const { return mode; }
    void SetItemPlacementMode(PlacementMode to) { mode = to; }
    Footprint Floor() const { return Footprint::Of(*item); }

    // Whether the piece may stay where it is, or the one that lies below it.
    bool IsValid() const { return !inTheWay; }
    FurnitureItem* InTheWay() const { return inTheWay.Get(); }
    void SetInTheWay(FurnitureItem* other);

    bool Selected() const { return selectedItem; }
    void SelectItem();
    void DeselectItem();

    // --- Moving the piece. Each keeps it in the room, and sends the cats on it and below it away.

    // To the free or taken place that is nearest. False when it is there already.
    bool MoveTo(const engine::Vector3& wanted);
    // By a quarter.
    void Rotate();
    // Back to where it was when the guide came, or when it was last told to keep its place.
    void ResetPosition();
    void KeepPosition();
    // The finger lifts it, or has let go.
    void Lift();
    void PutDown();
    // It falls onto its place, as it does when it was bought.
    void Drop();

    // The player is done with the piece.
    void CleanUpSelf();

    void OnFrame() override;

protected:
    engine::Ref<engine::ModelView> mat;
    BOOST_DESCRIBE_CLASS(ItemPlacementGuide, (), (), (mat), (IsValid, selectedItem))

private:
    void ShowMat();
    void PaintMat(const engine::Color& to);
    engine::Color WantedColor() const;
    void Follow();
    void Moved();

    engine::Ref<FurnitureItem> item;
    engine::Ref<RoomManager> room;
    PlacementMode mode = PlacementMode::Edit;
    engine::Ref<FurnitureItem> inTheWay;
    bool selectedItem = false, lifted = false;
    engine::Vector3 furnitureStartPosition{0};
    engine::Quaternion furnitureStartRotation{1, 0, 0, 0};

    // How far what is seen is still away from its place.
    engine::Vector3 itemBehind{0}, matBehind{0};
    float height = 0;
    engine::Color color;
};

}  // namespace game
