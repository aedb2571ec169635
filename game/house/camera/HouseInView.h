#pragma once
// What there is to see of the house from a viewpoint. Near a room, that is what belongs to it alone, and the roof over
// a part of the garden; from afar, also what the player may do with rooms that are not done. MasterCamera offers the
// same under its own name.

#include <functional>

#include "engine/core/PerRun.h"
#include "game/house/camera/CameraNode.h"

namespace game {

class RoomManager;

class HouseInView {
public:
    using CameraNodeTypes = CameraNode::CameraNodeTypes;

    // Hides furniture and cats outside the current room, unless the whole house is seen.
    static void CatAndFurnitureVisibility(CameraNodeTypes nodeType);
    // Rubble in all rooms that are still locked. It is only seen with the whole house.
    static void ShowDebrisForLockedRooms(bool show);
    static bool CanShowRoof(const CameraNode* node, const RoomManager* room);

    // Whether the season's decorations are up. Without an answer they are not.
    static inline engine::PerRun<std::function<bool()>> canShowHouseDecorations;

protected:
    static void ShowOnlyCurrentRoom();
    // The room that the player leaves is seen until the view has arrived where he looks next.
    static void KeepLastRoomInSight();
    // Where the view has jumped, furniture doesn't grow and shrink: it stands there, or not.
    static void SkipAppearing();
    // The room in the middle of the whole house lives; none beside all rooms.
    static void RevealInTheMiddle(RoomManager* room);
    // Signs of rooms that may be renovated, or are under renovation.
    static void ShowRenovations(bool show);
    // They come and go within a moment, unless the view has jumped. The roof may come later, when it has arrived.
    static void UpdateRoofAndDecorationsVisibility(const CameraNode& node, bool roofComesLater, bool instant);
};

}  // namespace game
