// What waits in a room for the player: a keepsake in a suitcase, and a ribbon to cut once the room is renovated.

#include "engine/content/Templates.h"
#include "game/app/persist/Inventory.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/economy/level/PlayerLevel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/finds/KeepsakesManager.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/reveal/RevealPanel.h"
#include "game/house/reveal/RevealPopup.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

// --- The keepsake

const CollectableItem* RoomManager::Keepsake() const {
    const KeepsakesManager* manager = KeepsakesManager::Instance();
    return manager ? manager->GetCollectableWithID(keepsake) : nullptr;
}

bool RoomManager::HasKeepsakeToFind() const {
    if (!Keepsake()) return false;
    const game::Inventory<std::string>* found = KeepsakesManager::Instance()->Inventory();
    return !found || !found->ContainsItem(keepsake);
}

void RoomManager::CheckKeepsakeStatus() {
    // One that is being opened stays as it is.
    if (!keepsakeSuitcase && HasKeepsakeToFind()) AddKeepsakeSuitcase(false, Keepsake());
}

Suitcase& RoomManager::AddKeepsakeSuitcase(bool isOpen, const CollectableItem* inside) {
    if (keepsakeSuitcase) keepsakeSuitcase->Object().Destroy();
    const KeepsakesManager& manager = *KeepsakesManager::Instance();
    SceneObject& made =
        Templates::Make(isOpen ? manager.OpenSuitcasePrefab() : manager.ClosedSuitcasePrefab(), &Object());
    made.SetPosition((keepsakeAnchor ? *keepsakeAnchor : roomCameraNode->CameraPosition()).Position());
    keepsakeSuitcase = made.Get<Suitcase>();
    keepsakeSuitcase->Configure(*this, inside);
    if (isOpen) GiveQuestCue("KeepsakeFound");
    return *keepsakeSuitcase;
}

// --- The ribbon

void RoomManager::ShowRevealPopup(bool show) {
    if (!revealPopup) return;
    if (show && storyQuestions->allTutorialGroupsCompleted()) HouseController::Instance()->AddNewRoom(*this);
    revealPopup->Object().SetActive(true);
    if (roomInfoPanel) roomInfoPanel->HideUntilEntered();
}

void RoomManager::Celebrate() {
    if (RevealPanel* panel = PanelManager::Instance()->GetPanel<RevealPanel>()) panel->ShowForRoom(roomNumber);
    ShowNewestRoom();
}

// While the player looks at something else, the camera goes to the room that the last level has opened.
void RoomManager::ShowNewestRoom() {
    MasterCamera* camera = MasterCamera::Instance();
    if (!camera || camera->ShowsHouse() || PlayerLevel::InstanceIsNull()) return;
    const RoomManager* newest = HouseController::Instance()->GetRoom(PlayerLevel::Instance()->GetUnlockedRoom());
    if (!newest) return;
    camera->ReturnToPan();
    camera->SetPassiveCamPosition(*newest);
}

void RoomManager::Entered() {
    if (revealPopup) revealPopup->OnClicked();
    if (roomInfoPanel) roomInfoPanel->RoomEntered();
}

}  // namespace game
