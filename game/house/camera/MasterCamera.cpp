/*
 * Leads the camera between the whole house, a room, a cat and the placing of furniture, and tells
 * the rest of the game. The Enter methods ask whether the camera may leave, set the current room
 * and hand a viewpoint to SetCamNode; the room comes first because SetCamNode hides furniture and
 * greets the room by it. SetCamNode settles roof, cat and sound, places the target, then jumps or
 * glides. A glide ends in MoveComplete, which makes up for what had to wait. Meanwhile moving and
 * fliesDown tell OnFrame and the helpers what to hold back.
 */
#include "game/house/camera/MasterCamera.h"

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/interface/OverlappingThings.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/General.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/HideWalls.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {

PerRun<Ref<MasterCamera>> masterCamera;

// In front of a place, so that the view of the whole house, which looks down from afar, has it in its middle.
constexpr Vector3 inFront{0, 0, 7};
// From where the player has looked into a room.
constexpr Vector3 behindRoom{0, 0, -6};

// The cat that open screens are about; none without one.
void SelectCat(const RuredController* cat) {
    if (PlayerKitties::InstanceIsNull()) return;
    PlayerKitties& kitties = *PlayerKitties::Instance();
    // A cat without attributes counts as none.
    kitties.SelectedRured = cat && cat->Attributes() ? kitties.GetRured(cat->Attributes()->catId) : nullptr;
}

}  // namespace

MasterCamera* MasterCamera::Instance() {
    return masterCamera->Get();
}

void MasterCamera::OnCreated() {
    *masterCamera = this;
    EnterPanCam();
    // Kept before KeepInMiddle and SetPassiveCamPosition shift this viewpoint, so that
    // ResetDefaultCamNodePosition can undo them.
    defaultCamNodeResetPos = defaultPanNode->CameraPosition().Position();
    gestures.Begin();
    *OverlappingThings::findMeant = [](const Vector2& finger) -> SceneObject* {
        // The camera is looked up anew for each finger. Once it is gone, no cat is meant.
        const RuredController* cat = Instance() ? Instance()->CatAt(finger) : nullptr;
        return cat ? &cat->Object() : nullptr;
    };
}

void MasterCamera::OnDestroyed() {
    // Another camera may have taken the place already, and must keep it.
    if (*masterCamera == this) *masterCamera = nullptr;
}

void MasterCamera::OnFrame() {
    // The cat that it followed has gone while it had to stay.
    if (!cameraNode) return EnterPanCam(instantly);
    if (CurrentCamType() != CameraNodeTypes::Pan) seenCats.Remember(*mainCam, *cameraNode);
    // The cat may walk on while the view comes down to it.
    if (CurrentCamType() == CameraNodeTypes::Rured && (!moving || fliesDown)) RideAlong();
    if (moving) return;
    // The room in the middle is looked for only now and then, and not on the way, when it would
    // change with each room passed.
    if (CurrentCamType() == CameraNodeTypes::Pan && roomCheck.IsOver(Time::Delta()))
        RevealInTheMiddle(RoomAt(Utils::General::ScreenCenter()));
}

void MasterCamera::RideAlong() {
    // Whoever speaks takes up the lower part of the screen. The cat's face stays above that. And what floats above its
    // ears stays below a hint.
    constexpr float ofSpeech = 0.2f, ofHint = -0.085f;
    const PanelManager* panels = PanelManager::Instance();
    const bool somebodySpeaks = panels && panels->IsPanelActive<DialoguePanel>();
    const float away = glm::length(Vector2(cameraNode->CameraHeight(), cameraNode->CameraDistance()));
    // The height of what is seen at the cat's distance. At a distance of 5 and a field of view of
    // 60 degrees that is about 5.77, so speech lowers the view by about 1.15 and a hint raises it
    // by about 0.49.
    const float seenHeight = 2 * away * std::tan(glm::radians(mainCam->fieldOfView / 2));
    const float partOfScreen = somebodySpeaks ? ofSpeech : StoryMomentReminder::Seen() ? ofHint : 0;
    cameraNode->LookLower(partOfScreen * seenHeight);
    camFollowObject->SetPosition(cameraNode->CameraPosition().Position());
}

// --- Entering a view

bool MasterCamera::StaysWhereItIs() const {
    if (furnishedRoom) {
        Log::Error("The camera stays in " + furnishedRoom->RoomNumber() +
                   ", which the player furnishes. Whoever wants to lead it away has come too early.");
        return true;
    }
    // These refuse without a message. The Enter methods ask before they touch the current room,
    // and SetCamNode asks again for whoever comes to it directly.
    return lockCamera || Utils::General::IsSelectingRoom();
}

void MasterCamera::EnterPanCam(bool instant) {
    if (StaysWhereItIs()) return;
    SelectCat(nullptr);
    HouseController* house = HouseController::Instance();
    // With no current room, KeepLastRoomInSight takes the room just left for one to be kept in
    // sight.
    if (house) house->SetCurrentRoom(nullptr);
    ShowDebrisForLockedRooms(true);
    SetCamNode(defaultPanNode.Get(), instant);
    if (house) house->SetSeenFromAfar(true);
    // SetCamNode has done this once, but the whole house has been made visible since, and
    // furniture may have begun to grow.
    if (instant) SkipAppearing();
    ShowRenovations(true);
}

void MasterCamera::EnterRoomCam(RoomManager* room, bool instant) {
    HouseController* house = HouseController::Instance();
    // Without a house of the player's own, only finished rooms open.
    if (!room || StaysWhereItIs() || (!house && !room->IsRenovated())) return;
    // From the whole house, the player finds the one room that is open to him.
    if (!forceRoomSelect.empty() && room->RoomNumber() != forceRoomSelect)
        return CurrentCamType() == CameraNodeTypes::Pan ? void() : EnterPanCam(instant);
    // The wish is fulfilled. Attempts at other rooms, turned away above, leave it standing.
    forceRoomSelect.clear();

    SelectCat(nullptr);
    if (house) house->SetCurrentRoom(room);
    SetCamNode(room->RoomCameraNode(), instant);
    GiveStoryCue("ZoomedToRoom");
    (*zoomedToRoomDelegate)();
    // A lesson may have led back to the whole house at once, whose signs the player needs.
    if (CurrentCamType() != CameraNodeTypes::Room) return;
    ShowOnlyCurrentRoom();
    ShowDebrisForLockedRooms(false);
    ShowRenovations(false);
}

void MasterCamera::ReturnToRoom(bool instant) {
    if (StaysWhereItIs()) return;
    HouseController* house = HouseController::Instance();
    if (!house) return EnterPanCam(instant);
    // From the whole house there is no current room to return to, so the default one steps in. If
    // there is none either, the way leads to the whole house.
    if (!house->CurrentRoom()) house->SetCurrentRoom(house->DefaultRoom());
    RoomManager* room = house->CurrentRoom();
    room && room->RoomCameraNode() ? EnterRoomCam(room, instant) : EnterPanCam(instant);
    // Asked anew, because EnterPanCam clears it.
    if (house->CurrentRoom()) ShowOnlyCurrentRoom();
}

void MasterCamera::EnterRuredCam(RuredController* kitty, bool instant, bool ignoreRoom) {
    if (!kitty || StaysWhereItIs()) return;
    HouseController* house = HouseController::Instance();
    if (house && !ignoreRoom && kitty->Room() && kitty->Room()->IsRenovated()) house->SetCurrentRoom(kitty->Room());
    SelectCat(kitty);
    // The player may come straight from the whole house, whose signs would be large here.
    ShowRenovations(false);
    // If the cat has no viewpoint, the camera stays where it is.
    SetCamNode(kitty->Object().GetInChildren<game::CameraNode>(true), instant);
}

void MasterCamera::EnterFurnitureCam(RoomManager* room, bool instant) {
    if (!room || StaysWhereItIs()) return;
    SelectCat(nullptr);
    if (HouseController* house = HouseController::Instance()) house->SetCurrentRoom(room);
    SetCamNode(room->RoomFurniturePlacementNode(), instant);
    ShowRenovations(false);
}

// --- A change of viewpoint

void MasterCamera::SetCamNode(game::CameraNode* node, bool instant) {
    if (!node || StaysWhereItIs()) return;
    // Set before anything else, because the helpers below ask for it. A jump clears it again
    // further down.
    moving = true;
    // This also happens on the way from one cat to the next. The listeners hear of it at once, the
    // cat itself a frame later.
    if (currentRuredCamRured) {
        onRuredLeft(*currentRuredCamRured);
        StartTask(TellLeft(currentRuredCamRured));
    }
    const CameraNodeTypes before = CurrentCamType(), type = node->CameraType();
    // A change of mind on the way down is still a flight down: if the player picks a second cat
    // before the first is reached, the view before is already that of a cat, but fliesDown still
    // holds.
    fliesDown = !instant && type == CameraNodeTypes::Rured && (before == CameraNodeTypes::Pan || fliesDown);
    UpdateRoofAndDecorationsVisibility(*node, fliesDown, instant);

    // EnterRoomOf and FollowCatOf need the view that is being left, so cameraNode is replaced only
    // after them.
    if (type == CameraNodeTypes::Room) EnterRoomOf(*node);
    if (type == CameraNodeTypes::Rured) {
        FollowCatOf(*node);
    } else {
        currentRuredCamRured = nullptr;
        cameraFollow->SetStandardFollow();
    }
    // The very first view comes without a sound.
    if (cameraNode) PlayCameraChangeSound(cameraNode->CameraType(), type);
    cameraNode = node;
    (*onCameraNodeTypeChanged)(type);

    PlaceTarget(*node, type != CameraNodeTypes::Pan);
    if (instant) {
        JumpTo(*node);
        // Cleared before furniture is hidden below, so that ShowOnlyCurrentRoom ends the view from
        // afar at once. After a glide, MoveComplete sees to that.
        moving = false;
    } else {
        GlideTo(*node, {this, &MasterCamera::MoveComplete});
        KeepLastRoomInSight();
    }
    CatAndFurnitureVisibility(type);
    if (instant) SkipAppearing();
    const HouseController* house = HouseController::Instance();
    RoomManager* room = house && type != CameraNodeTypes::Pan ? house->CurrentRoom() : nullptr;
    if (room) room->Entered();
    if (type == CameraNodeTypes::Rured) TellArrived(before);
}

// --- What others make of it. A lesson may end with that, and look elsewhere at once: so it hears of it last.

Task MasterCamera::TellLeft(Ref<RuredController> cat) {
    co_await NextFrame();
    // The cat may have gone within that frame.
    if (cat) cat->RuredCamExit();
}

void MasterCamera::TellArrived(CameraNodeTypes before) {
    if (!HouseController::Instance() || !currentRuredCamRured || !currentRuredCamRured->Room()) return;
    // The cue may lead the camera elsewhere, so the cat is asked for once more after it.
    GiveStoryCue("EnterRuredCam");
    // The first tap comes close to a cat, the second one opens its menu.
    if (before == CameraNodeTypes::Rured && currentRuredCamRured) OpenCatMenu(*currentRuredCamRured);
}

void MasterCamera::EnterRoomOf(const game::CameraNode& node) {
    RoomManager* room = node.Object().GetInParents<RoomManager>(true);
    const bool fromAfar = cameraNode && cameraNode->CameraType() == CameraNodeTypes::Pan;
    // What the player has turned lasts from a room to its cats and back. Coming from the whole
    // house or from another room, he starts afresh.
    if (fromAfar || !(lastRoom == room)) ForgetRoomView();
    lastRoom = room;
    if (fromAfar) KeepInMiddle(node);
}

void MasterCamera::KeepInMiddle(const game::CameraNode& room) {
    // The next way out then has this room in its middle, at the height that view had before: a
    // room viewpoint at (10, 3, 4) and a height of 20 give (10, 20, -2).
    Vector3 place = room.CameraPosition().Position() + behindRoom;
    place.y = defaultPanNode->CameraPosition().Position().y;
    defaultPanNode->CameraPosition().SetPosition(place);
}

void MasterCamera::FollowCatOf(const game::CameraNode& node) {
    // From afar, it would still be over other rooms when it is down.
    fliesDown ? cameraFollow->SetStandardFollow() : cameraFollow->SetSlowFollow();
    const CameraNodeTypes before = CurrentCamType();
    RuredController* cat = node.Object().GetInParents<RuredController>(true);
    currentRuredCamRured = cat;
    if (!cat) return;
    cat->RuredCamEnter();
    onRuredEntered(*cat);

    HouseController* house = HouseController::Instance();
    RoomManager* room = cat->Room();
    if (!house || !room) return;
    // Compared before the current room is set below. Only the step from this room to one of its
    // cats stores the player's view; from cat to cat, the one stored before stays.
    if (house->CurrentRoom() != room)
        ForgetRoomView();
    else if (before == CameraNodeTypes::Room)
        RememberRoomView();

    house->SetCurrentRoom(room);
    if (room->RoomCameraNode()) KeepInMiddle(*room->RoomCameraNode());
}

void MasterCamera::OpenCatMenu(RuredController& cat) {
    // An alert is asked for first, so that it doesn't use up the one menu that is to be skipped.
    if (!cat.Popups().IsShowingAlert() && !std::exchange(ignoreNextShowCatMenu, false)) onRuredMenu(cat);
}

void MasterCamera::PlayCameraChangeSound(CameraNodeTypes before, CameraNodeTypes after) {
    using enum CameraNodeTypes;
    // From a room to a cat goes in, from a cat to its room goes out. From cat to cat, or back from
    // placing furniture, there is no sound.
    const bool in = (before == Pan && after != Pan) || (before == Room && after == Rured);
    const bool out = (before == Room && after != Rured) || (before == Rured && after != Rured);
    if (in || out) CVAudioManager::Play(in ? zoomInSoundName : zoomOutSoundName, Utils::SoundLibraries::Sounds);
}

void MasterCamera::MoveComplete() {
    moving = false;
    // Taken before the return below, or a wish from this flight would open a menu after a later
    // one.
    const bool wantsMenu = taps.WantsMenu();
    if (CurrentCamType() == CameraNodeTypes::Pan) return;
    // What the flight down has put off follows now: the slow follow, the roof, and a look at once
    // at what the roof hides.
    if (std::exchange(fliesDown, false)) {
        cameraFollow->SetSlowFollow();
        UpdateRoofAndDecorationsVisibility(*cameraNode, false, false);
        hideWalls->LookAtOnce();
    }
    if (wantsMenu && ShowsCat() && currentRuredCamRured) OpenCatMenu(*currentRuredCamRured);
    ShowOnlyCurrentRoom();
    if (HouseController* house = HouseController::Instance()) house->DisableInfoPanelsOutsideRoom(house->CurrentRoom());
}

void MasterCamera::BringBack(const Vector3& place) {
    const HouseController* house = HouseController::Instance();
    if (!house || lockCamera) return;
    const RoomManager* room = house->RoomNearest(place);
    // The whole house glides over to the nearest room. In a room, the view is only set straight if
    // the place belongs to that room, and other views stay as they are.
    if (CurrentCamType() == CameraNodeTypes::Pan && room) SetPassiveCamPosition(*room);
    if (CurrentCamType() != CameraNodeTypes::Room || room != house->CurrentRoom()) return;
    // Forgotten first, or the target would go back to where the player had turned it.
    ForgetRoomView();
    PlaceTarget(*cameraNode, true);
    GlideTo(*cameraNode, {});
}

// --- The view of the whole house

void MasterCamera::SetPassiveCamPosition(const Vector3& position, bool instant) {
    if (CurrentCamType() != CameraNodeTypes::Pan) return;
    // For a place at (4, 2, 10) the viewpoint comes to (4, 2, 3). The height is that of the place,
    // unlike in KeepInMiddle.
    defaultPanNode->CameraPosition().SetPosition(position - inFront);
    // The view may have been entered by another viewpoint of this kind than the default one.
    if (cameraNode) cameraNode->CameraPosition().SetPosition(position - inFront);
    PlaceTarget(*defaultPanNode, instant);
    if (!instant) return GlideTo(*defaultPanNode, {this, &MasterCamera::MoveComplete});
    CVLog::Log("Snapping Back to Room", "red");
    JumpTo(*defaultPanNode);
    // In this view, that ends a flight under way and drops a wish for a menu.
    MoveComplete();
}

void MasterCamera::SetPassiveCamPosition(const RoomManager& room, bool instant) {
    // The room must have a viewpoint of its own.
    SetPassiveCamPosition(room.RoomCameraNode()->CameraPosition().Position(), instant);
}

Task MasterCamera::CenterOnRoom(RoomManager* room) {
    ReturnToPan();
    if (!room) co_return;
    const Ref<RoomManager> still = room;
    // The room may go while this waits, hence the reference. If the view has changed by then,
    // SetPassiveCamPosition does nothing.
    co_await EndOfFrame();
    if (still) SetPassiveCamPosition(*still);
}

void MasterCamera::ResetDefaultCamNodePosition() {
    // This shifts only the viewpoint; the camera goes there when the whole house is next entered.
    defaultPanNode->CameraPosition().SetPosition(defaultCamNodeResetPos);
}

void MasterCamera::ForceCameraYRotation(float eulerAngle) {
    if (cameraNode) TurnTarget(eulerAngle, *cameraNode);
}

// --- Moved by fingers

void MasterCamera::MovePanCam(const Vector2& deltaTranslation) {
    if (cameraNode) MoveTarget(deltaTranslation, *cameraNode);
}

void MasterCamera::MoveRoomPlacementCam(const Vector2& deltaTranslation) {
    const HouseController* house = HouseController::Instance();
    const RoomManager* room = house ? house->CurrentRoom() : nullptr;
    // The limits are those of the room's placement viewpoint, whichever one the camera was last
    // sent to.
    if (room && room->RoomFurniturePlacementNode()) MoveTarget(deltaTranslation, *room->RoomFurniturePlacementNode());
}

RoomManager* MasterCamera::RoomAt(const Vector2& point) const {
    const std::optional<RayHit> hit = Touched(point, roomSelectionMask);
    // What is touched is a part of the room, so the room is looked for above it. Other things that
    // are hit give none.
    return hit ? hit->collider->Object().GetInParents<RoomManager>() : nullptr;
}

// --- Locks

void MasterCamera::SetLockPlayerInRured(bool lock) {
    lockPlayerInRured = lock;
    CVLog::Log(lock ? "LockPlayerInRured  set to True" : "LockPlayerInRured  set to False", "green");
}

void MasterCamera::SetLockRuredTap(bool lock) {
    lockRuredTap = lock;
    CVLog::Log(lock ? "LockRuredTap  set to True" : "LockRuredTap  set to False", "green");
}

REGISTER_COMPONENT(MasterCamera)

}  // namespace game
