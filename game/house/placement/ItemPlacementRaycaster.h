#pragma once
// Opens the furnishing of a room for a finger that rests on a piece of furniture, and shows how long it still has to.

#include "engine/content/ComponentTypes.h"

namespace game {

class FurnitureEditPopup;
class FurnitureItem;

class ItemPlacementRaycaster : public engine::Component {
public:
    // No finger rests on furniture; it does, but may be on its way; it holds the piece.
    enum class EditHoldStates { Null, Waiting, Holding };
    BOOST_DESCRIBE_NESTED_ENUM(EditHoldStates, Null, Waiting, Holding)

    static constexpr auto needs = {"editPopup"};

    void EditTouchStarted(FurnitureItem& item);
    void EditTouchExited();

    void OnFirstFrame() override;
    void OnFrame() override;

protected:
    engine::Ref<FurnitureEditPopup> editPopup;
    BOOST_DESCRIBE_CLASS(ItemPlacementRaycaster, (), (), (editPopup), (editHoldState, editHoldTime))

private:
    // The piece on which the only finger rests, as long as the player may furnish.
    static FurnitureItem* Touched();
    void Hold();

    EditHoldStates editHoldState = EditHoldStates::Null;
    float editHoldTime = 0;
    engine::Ref<FurnitureItem> editHeldItem;
    bool fingerIsUsedUp = false;  // it has to be lifted before it can hold anything again
};

}  // namespace game
