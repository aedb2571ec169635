/*
 * Leads the player by a paw to a photo of a cat. PrepareMoment goes to the room of the named cat,
 * if there is one, and calls OnCameraNodeChange once by hand to place the first paw. Changes of
 * the camera then move it from the cat to the HUD's camera button, and OnPanelShown moves it on to
 * the shutter. tutorialHand is the paw on view and is taken away before the next is set; prevCam
 * keeps a repeated view from setting it anew.
 */
#include "game/story/moments/StoryMomentForcePhoto.h"

#include "game/cats/behaviour/HouseCats.h"
#include "game/house/camera/MasterCamera.h"
#include "game/netclient/transport/CVLog.h"
#include "game/quests/list/QuestPopupPanel.h"
#include "game/social/photos/TakePhotoPanel.h"
#include "game/story/moments/Listen.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

static const bool forcePhotoKnown = StoryMoment::Join<StoryMomentForcePhoto>();

void StoryMomentForcePhoto::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    // A camera that is in Placement right now counts as no change, so the paw waits for the next
    // view.
    prevCam = ViewType::Placement;
    // Without a catId there is no search and worldTapTarget stays unset, so no paw shows in the
    // room.
    if (!catId.empty() && !LookAtRoomOfCat()) {
        // The player would look for it for ever.
        CVLog::LogError(MomentId() + " finds no cat " + catId + " in the house");
        return Complete();
    }
    if (HUDPanel* hud = HUDPanelRef()) hud->ShowCameraButton(true);
    // A card that can't be closed would lie over the cat, and that of a new quest opens by itself.
    if (QuestPopupPanel* quests = QuestList()) quests->HideDetails(true);
    LockQuestCells();
    if (auto* photo = PanelManager::Instance()->GetPanel<TakePhotoPanel>()) photo->SetLockOnNextShow();
    ListenToAll(true);
    // The camera may stand in the right view already, and then no change would come to place the
    // paw.
    if (const MasterCamera* camera = Camera()) OnCameraNodeChange(camera->CurrentCamType());
}

bool StoryMomentForcePhoto::LookAtRoomOfCat() {
    RuredController* cat = HouseCats::Find(catId);
    MasterCamera* camera = Camera();
    if (!cat || !camera) return false;
    worldTapTarget = cat;
    if (camera->ShowsCat())
        camera->ReturnToRoom();
    else
        camera->EnterRoomCam(HouseCats::FindRoomWithCat(catId));
    // The player is held in this room, but the tap on a cat stays free, as it leads to the
    // close-up.
    camera->lockPlayerInRoom = true;
    camera->SetLockRuredTap(false);
    return true;
}

void StoryMomentForcePhoto::ListenToAll(bool on) {
    PanelManager& panels = *PanelManager::Instance();
    Listen(*MasterCamera::onCameraNodeTypeChanged, this, &StoryMomentForcePhoto::OnCameraNodeChange, on);
    Listen(panels.onPanelShown, this, &StoryMomentForcePhoto::OnPanelShown, on);
    Listen(panels.onPanelHidden, this, &StoryMomentForcePhoto::OnPanelHidden, on);
}

// --- The way to the photo

void StoryMomentForcePhoto::OnCameraNodeChange(ViewType type) {
    if (type == prevCam) return;
    RuredController* cat = Camera()->CurrentRuredCamRured();
    const bool isWanted = cat && cat->Attributes() && (catId.empty() || cat->Attributes()->catId == catId);
    // The paw still points at the right one, also for whoever goes there from another cat.
    if (type == ViewType::Rured && !isWanted) return;
    // Not reached for a wrong cat: going from the room to that cat and back gives the stored type
    // again, so the paw stays as it was.
    prevCam = type;
    TakeAway(tutorialHand);
    if (type == ViewType::Rured)
        PointAtCamera(*cat);
    else if (worldTapTarget)
        tutorialHand = PointAtThing(worldTapTarget->RuredFollowTarget());
}

// The wait lets others react to the same camera change first, so a menu they open is hidden too.
static Task HideMenuOf(Ref<RuredController> cat) {
    co_await EndOfFrame();
    if (cat) cat->Popups().HideCatMenu();
}

// Locks the other things to do in the close-up, so that the paw's button is what remains.
void StoryMomentForcePhoto::PointAtCamera(RuredController& cat) {
    MasterCamera& camera = *Camera();
    camera.LockGestures(true);
    camera.SetLockRuredTap(true);
    camera.lockPlayerInRoom = camera.lockRuredDrag = true;
    camera.SetLockPlayerInRured(true);
    StartTask(HideMenuOf(&cat));
    const HUDPanel* hud = HUDPanelRef();
    if (hud && hud->CameraButton()) tutorialHand = PointAt(hud->CameraButton()->Object().Get<Box>());
}

void StoryMomentForcePhoto::OnPanelShown(Panel& panel) {
    const auto* photo = panel.Object().Get<TakePhotoPanel>();
    if (!photo) return;
    TakeAway(tutorialHand);
    tutorialHand = PointAt(photo->CameraButton()->Object().Get<Box>());
}

void StoryMomentForcePhoto::OnPanelHidden(Panel& panel) {
    if (!panel.Object().Get<TakePhotoPanel>()) return;
    TakeAway(tutorialHand);
    PanelManager::Instance()->onPanelHidden.Remove(this, &StoryMomentForcePhoto::OnPanelHidden);
}

// Gestures and cats stay locked: the photo's panel frees them when it goes.
void StoryMomentForcePhoto::TriggerComplete() {
    TakeAway(tutorialHand);
    if (MasterCamera* camera = Camera()) {
        // Frees what LookAtRoomOfCat and PointAtCamera have locked to hold the player in place.
        camera->SetLockPlayerInRured(false);
        camera->lockPlayerInRoom = false;
    }
    ListenToAll(false);
    UnlockQuestCells();
    StoryMoment::TriggerComplete();
}

}  // namespace game
