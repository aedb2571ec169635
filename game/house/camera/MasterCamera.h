#pragma once
// Through this the player sees the house: all of it, a room, or a cat. It chooses the viewpoint. CameraRig moves there,
// and HouseInView shows what is seen from it; CameraGestures turns what fingers do into movement, and CameraTaps into
// the choice of what to look at.

#include <functional>

#include "engine/core/Event.h"
#include "engine/core/Interval.h"
#include "engine/core/PerRun.h"
#include "game/house/camera/CameraGestures.h"
#include "game/house/camera/CameraRig.h"
#include "game/house/camera/CameraTaps.h"
#include "game/house/camera/HouseInView.h"
#include "game/house/camera/SeenCats.h"
#include "game/house/camera/SeenFurniture.h"

namespace game {

class RoomManager;
class RuredController;

// For a way of the camera: camera.EnterRoomCam(&room, instantly).
constexpr bool instantly = true;

class MasterCamera : public engine::Component, public CameraRig, public HouseInView {
public:
    using CameraNodeTypes = game::CameraNode::CameraNodeTypes;
    static constexpr auto needs = {"defaultPanNode", "camFollowObject", "mainCam", "cameraFollow", "hideWalls"};

    // None outside the house.
    static MasterCamera* Instance();

    // --- Where to look. It takes half a second, or none with `instantly`. Nothing happens while the camera is locked
    // or the player is choosing a room.
    //
    // From a room that is furnished, only the furnishing itself leads away. Others are refused, with an error in the
    // log: they have opened something that doesn't belong there, and should have waited in the line of Arrivals.h.

    // The whole house.
    void EnterPanCam(bool instant = false);
    void ReturnToPan(bool instant = false) { EnterPanCam(instant); }
    void EnterRoomCam(RoomManager* room, bool instant = false);
    // To the room that was shown last, or the living room.
    void ReturnToRoom(bool instant = false);
    // Follows a cat. Its room becomes the current one, also with `ignoreRoom`.
    void EnterRuredCam(RuredController* kitty, bool instant = false, bool ignoreRoom = false);
    // A room while it is furnished.
    void EnterFurnitureCam(RoomManager* room, bool instant = false);
    // Any viewpoint.
    void SetCamNode(game::CameraNode* node, bool instant);

    // Moves the view of the whole house over a place. In any other view nothing happens.
    void SetPassiveCamPosition(const engine::Vector3& position, bool instant = false);
    // The same, over where the camera of a room looks from.
    void SetPassiveCamPosition(const RoomManager& room, bool instant = false);
    // Shows the whole house, and this room in its middle.
    engine::Task CenterOnRoom(RoomManager* room);
    void ResetDefaultCamNodePosition();
    // Turns as far as the viewpoint allows it.
    void ForceCameraYRotation(float eulerAngle);
    // The player has moved the view, and needs what stands at this place. In the view of the whole house, the nearest
    // room comes to its middle. A room is seen again as its viewpoint shows it; nobody hears of a new one.
    void BringBack(const engine::Vector3& place);
    // The next room that is entered must be this one. The way to any other leads to the whole house.
    void SetForceRoomSelection(std::string roomId) { forceRoomSelect = std::move(roomId); }

    // While the player furnishes it. ItemPlacement says so.
    engine::Ref<RoomManager> furnishedRoom;

    // --- What it looks at

    game::CameraNode* CameraNode() const { return cameraNode.Get(); }
    CameraNodeTypes CurrentCamType() const { return cameraNode ? cameraNode->CameraType() : CameraNodeTypes::Pan; }
    // The whole house, a room, a cat, or a room that is furnished. All are false in a scene without this camera.
    static bool ShowsHouse() { return Shows(CameraNodeTypes::Pan); }
    static bool ShowsRoom() { return Shows(CameraNodeTypes::Room); }
    static bool ShowsCat() { return Shows(CameraNodeTypes::Rured); }
    static bool ShowsFurnishing() { return Shows(CameraNodeTypes::Placement); }
    // Near enough to hear and to touch cats.
    static bool IsClose() { return ShowsRoom() || ShowsCat(); }
    // The cat that it follows; none in other views.
    RuredController* CurrentRuredCamRured() const { return currentRuredCamRured.Get(); }
    engine::SceneObject* MansionOverlay() const { return mansionOverlay.Get(); }
    // The cat that a finger means; none where no cat is near.
    RuredController* CatAt(const engine::Vector2& finger) const { return seenCats.At(finger); }
    // Whether it is on a cat itself.
    bool IsOnCat(const engine::Vector2& finger) const { return seenCats.Under(finger); }
    // All furniture that a finger may mean. The first is what it touches.
    const std::vector<SeenFurniture::Touched>& FurnitureUnder(const engine::Vector2& finger) {
        return seenFurniture.Under(finger, *mainCam);
    }
    // The room whose floor or wall is seen there in the view of the whole house; none beside all rooms.
    RoomManager* RoomAt(const engine::Vector2& point) const;
    // On its way to another viewpoint.
    bool Moving() const { return moving; }

    // --- Gestures

    // Whether a finger moves the view at the moment.
    bool PanningActive() const { return gestures.IsPanning(); }
    // All of them, until they are unlocked.
    void LockGestures(bool lockGestures) { gestures.Lock(lockGestures); }
    void LockTap() { gestures.LockTap(); }
    void LockPinch() { gestures.LockPinch(); }
    void LockRotate() { gestures.LockRotate(); }
    void LockPan() { gestures.LockPan(); }
    // They are recognized, but nothing happens.
    bool PauseGestures() const { return gestures.ArePaused(); }
    void SetPauseGestures(bool pause) { gestures.Pause(pause); }
    void ResetGestures() { gestures.Reset(); }

    // Moves the view as a finger that goes so many pixels would, also while a cat or furniture is dragged.
    void MovePanCam(const engine::Vector2& deltaTranslation);
    void MoveRoomPlacementCam(const engine::Vector2& deltaTranslation);
    // Chooses what lies under the last tap.
    void Tap() { taps.Tap(gestures.LastTap()); }
    void TapInFlight() { taps.TapInFlight(gestures.LastTap()); }

    // --- Locks of the story and of panels

    bool lockCamera = false;             // it stays at its viewpoint
    bool lockPlayerInRoom = false;       // a tap beside all things doesn't lead back to the whole house
    bool lockPlayerInPan = false;        // a tap on a room doesn't lead into it
    bool lockRuredDrag = false;          // cats can't be dragged
    bool lockSuitcaseTouch = false;      // suitcases can't be opened
    bool ignoreNextShowCatMenu = false;  // the next menu of a cat stays closed
    // A tap beside the cat doesn't lead back to its room.
    bool LockPlayerInRured() const { return lockPlayerInRured; }
    void SetLockPlayerInRured(bool lock);
    // Cats can't be tapped: what lies behind them is.
    bool LockRuredTap() const { return lockRuredTap; }
    void SetLockRuredTap(bool lock);

    // --- What others do about it

    static inline engine::PerRun<engine::Event<CameraNodeTypes>> onCameraNodeTypeChanged;
    static inline engine::PerRun<engine::Event<>> zoomedToRoomDelegate;
    // It begins to follow a cat; it ceases to; the player tapped the cat that it follows, to see its menu.
    engine::Event<RuredController&> onRuredEntered, onRuredLeft, onRuredMenu;
    // A tap that closes the drawer at the side of the screen.
    engine::Event<> onTapBesideDrawer;

    // Whether the player holds a piece of furniture, and taps don't count. Without an answer: no.
    static inline engine::PerRun<std::function<bool()>> isHoldingFurniture;

    void OnCreated() override;
    void OnFrame() override;
    void OnDestroyed() override;

protected:
    engine::Ref<game::CameraNode> defaultPanNode;
    engine::Ref<engine::SceneObject> mansionOverlay;
    engine::LayerMask roomSelectionMask;
    std::string zoomInSoundName = "room zoom in", zoomOutSoundName = "room zoom out";
    BOOST_DESCRIBE_CLASS(MasterCamera, (CameraRig), (),
                         (defaultPanNode, mansionOverlay, roomSelectionMask, zoomInSoundName, zoomOutSoundName),
                         (CurrentCamType, moving))

private:
    static bool Shows(CameraNodeTypes view) { return Instance() && Instance()->CurrentCamType() == view; }

    bool StaysWhereItIs() const;
    // Keeps the cat that it follows in view.
    void RideAlong();

    // --- The steps of a change of viewpoint

    void EnterRoomOf(const game::CameraNode& node);
    void FollowCatOf(const game::CameraNode& node);
    // Back in the view of the whole house, the player still looks at this room.
    void KeepInMiddle(const game::CameraNode& room);
    void OpenCatMenu(RuredController& cat);
    static engine::Task TellLeft(engine::Ref<RuredController> cat);
    void TellArrived(CameraNodeTypes before);
    void PlayCameraChangeSound(CameraNodeTypes before, CameraNodeTypes after);
    void MoveComplete();

    engine::Ref<game::CameraNode> cameraNode;
    engine::Ref<RuredController> currentRuredCamRured;
    SeenCats seenCats;
    SeenFurniture seenFurniture;
    engine::Ref<RoomManager> lastRoom;  // whose view was entered last
    engine::Vector3 defaultCamNodeResetPos{};
    std::string forceRoomSelect;
    bool moving = false;
    bool fliesDown = false;  // from the whole house to a cat, through where the roof will be
    engine::Interval roomCheck{0.2f};

    CameraGestures gestures{*this};
    CameraTaps taps{*this};
    bool lockPlayerInRured = false, lockRuredTap = false;
};

}  // namespace game
