/*
 * Shows the popup empty, 3.5 units above a piece as the camera sees it.
 */
#include "game/house/placement/FurnitureEditPopup.h"

#include "engine/interface/Box.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/OnScreen.h"

namespace game {

using namespace engine;

void FurnitureEditPopup::ShowAbove(const FurnitureItem& item) {
    constexpr Vector3 aboveItem{0, 3.5f, 0};
    SetFill(0);
    Object().SetActive(true);
    Box& box = *Object().Get<Box>();
    const ScreenRoom room(box);
    // Worked out once per call: whoever moves the piece or the view has to call again.
    box.SetPosition(room.Keep(room.Of(item.Object().Position() + aboveItem), box.Size()));
}

REGISTER_COMPONENT(FurnitureEditPopup)

}  // namespace game
