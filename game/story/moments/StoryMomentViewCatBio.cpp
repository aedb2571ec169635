#include "game/story/moments/StoryMomentViewCatBio.h"

#include "game/catcare/profile/NamePanel.h"
#include "game/catcare/profile/ProfilePanel.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/visits/AlertPopup.h"
#include "game/cats/visits/VisitingPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/widgets/RuredButton.h"

namespace game {

using namespace engine;

static const bool viewCatBioKnown = StoryMoment::Join<StoryMomentViewCatBio>();

namespace {

template <class T>
T* PanelForBio() {
    return PanelManager::Instance()->GetPanel<T>();
}

void LockHudForBio(bool lock) {
    if (HUDPanel* hud = MomentLocks::HUDPanelRef())
        lock ? hud->LockButtons(HUDPanel::AllButtons()) : hud->UnlockButtons(HUDPanel::AllButtons());
}

}  // namespace

void StoryMomentViewCatBio::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    LockHudForBio(true);
    auto* profile = PanelForBio<ProfilePanel>();
    if (!profile) return Complete();
    profile->LockClose();
    HouseController* house = HouseController::Instance();
    RoomSelectionManager* rooms = RoomSelectionManager::Instance();
    if (!forceRoomSelectionRoom.empty() && house && rooms) {
        house->SetCurrentRoom(house->GetRoom(roomId));
        rooms->ForceSingleRoomID = forceRoomSelectionRoom;
    }
    // A quick finger has opened it already. It wouldn't open again, and stay locked.
    if (PanelManager::Instance()->IsPanelActive<ProfilePanel>()) return OnProfileOpened();
    profile->SetOpenDelegate({this, &StoryMomentViewCatBio::OnProfileOpened});
    tapRoutine = StartTask(PointAtVisitor());
    // Somebody who is very quick has let the visitor stay before this begins, or has sent it away.
    if (firstMomentAfterRestart || FriendWithoutName() || HouseCats::GetVisitingCats().empty()) BeginAgain();
}

// The visitor went when the game ended, unless the player had let it stay.
void StoryMomentViewCatBio::BeginAgain() {
    auto* names = PanelForBio<NamePanel>();
    if (const CatRecord cat = FriendWithoutName(); cat && names) {
        TriggerMoment();
        return names->Configure(cat);
    }
    auto* visits = PanelForBio<VisitingPanel>();
    if (!visits) return;
    visits->PrepareForFTU();
    visits->Show();
}

// Nobody pays for two friends.
CatRecord StoryMomentViewCatBio::FriendWithoutName() const {
    if (profilePanelAction != ProfilePanelForceActions::AddToHome) return nullptr;
    for (const CatRecord& cat : PlayerKitties::Instance()->CatCollectionInHouse())
        if (cat->rarity == Rarity::Common && !cat->isVisiting) return cat;
    return nullptr;
}

// The bubble over the visitor, once the player sees it: it hides while he chooses a room. It opens the profile.
static Box* BubbleOfVisitor() {
    const MasterCamera* camera = MasterCamera::Instance();
    const RuredController* cat = camera && !camera->Moving() ? camera->CurrentRuredCamRured() : nullptr;
    const AlertPopup* bubble = cat ? cat->Object().GetInChildren<AlertPopup>() : nullptr;
    const RuredButton* button = bubble ? bubble->Object().GetInChildren<RuredButton>() : nullptr;
    return button ? button->Object().Get<Box>() : nullptr;
}

Task StoryMomentViewCatBio::PointAtVisitor() {
    co_await Until([] { return BubbleOfVisitor(); });
    hand = PointAt(BubbleOfVisitor());
}

// --- In the profile

void StoryMomentViewCatBio::OnProfileOpened() {
    // After a restart, the step may end before any profile has opened.
    if (!GoesOn()) return;
    KillUITap();
    TakeAway(hand);
    explaining.Stop();
    explaining = StartTask(Explain());
}

Task StoryMomentViewCatBio::Explain() {
    co_await RealSeconds(0.5f);
    if (dialogue.empty()) {
        ForceAction();
        co_return;
    }
    Say(DialogueCharacters::Dive, dialogue, {this, &StoryMomentViewCatBio::ForceAction}, true);
}

void StoryMomentViewCatBio::ForceAction() {
    auto* profile = PanelForBio<ProfilePanel>();
    if (profilePanelAction == ProfilePanelForceActions::AddToCollection) {
        profile->ForceAddToCollection();
    } else {
        profile->ForceAddToHouse();
        tapRoutine = StartTask(PointAtRoom());
    }
    if (auto* names = PanelForBio<NamePanel>(); names && forceRandomName) names->ForceRandom();
}

// Where the cat may live, while the player chooses a room.
Task StoryMomentViewCatBio::PointAtRoom() {
    const Ref<RoomManager> room = HouseController::FindRoom(forceRoomSelectionRoom);
    const RoomSelectionManager* rooms = RoomSelectionManager::Instance();
    if (!room || !rooms) co_return;
    for (;;) {
        co_await Until([rooms] { return rooms->IsSelectingRoom(); });
        hand = PointAtPlace(room->Centre() + Vector3(0, 1, 0));
        co_await Until([rooms] { return !rooms->IsSelectingRoom(); });
        TakeAway(hand);
    }
}

// --- The cat stays, and gets its name

void StoryMomentViewCatBio::TriggerMoment() {
    CVLog::Log("TriggerMoment called for cat bio view.");
    // Nobody asks for the name of a cat that waits in the collection.
    if (profilePanelAction == ProfilePanelForceActions::AddToCollection) {
        if (!completing.Running()) completing = StartTask(CompleteLater());
        return;
    }
    PanelManager::PanelDelegate& hidden = PanelManager::Instance()->onPanelHidden;
    hidden.Remove(this, &StoryMomentViewCatBio::OnPanelHidden);
    hidden.Add(this, &StoryMomentViewCatBio::OnPanelHidden);
}

void StoryMomentViewCatBio::OnPanelHidden(Panel& panel) {
    if (!panel.Object().Get<NamePanel>()) return;
    CVLog::Log("Name panel hidden, starting delay.");
    PanelManager::Instance()->onPanelHidden.Remove(this, &StoryMomentViewCatBio::OnPanelHidden);
    LockHudForBio(true);
    completing = StartTask(CompleteLater());
}

Task StoryMomentViewCatBio::CompleteLater() {
    CVLog::Log("Starting delay");
    co_await RealSeconds(completeDelayTime);
    LockHudForBio(false);
    CVLog::Log("Delay complete, triggering complete.");
    Complete();
}

void StoryMomentViewCatBio::TriggerComplete() {
    TakeAway(hand);
    // After a restart the cat may live there already, and nobody was asked for a room.
    EndForcedRoom(forceRoomSelectionRoom);
    StoryMoment::TriggerComplete();
    if (auto* visits = PanelForBio<VisitingPanel>()) visits->ReturnToNormal();
    if (auto* profile = PanelForBio<ProfilePanel>()) profile->ReturnToNormal();
}

}  // namespace game
