#include "game/house/reveal/RevealPopup.h"

#include "engine/interface/Canvas.h"
#include "game/app/util/General.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/EnterForDeed.h"
#include "game/house/reveal/RevealPanel.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

REGISTER_COMPONENT(RevealPopup)

void RevealPopup::OnFirstFrame() {
    if (hideRibbon) OnClicked();
}

void RevealPopup::OnFrame() {
    // It belongs to the view of the whole house: from the next room it would hang into the picture. And who chooses a
    // room must not cut its ribbon instead, nor who collects presents be led away from them.
    const MasterCamera* camera = MasterCamera::Instance();
    const bool isFarAway = !camera || camera->ShowsHouse();
    const bool isBusy = Utils::General::IsSelectingRoom() || Utils::General::IsCollectingPassiveRewards();
    Object().Get<engine::Canvas>()->SetEnabled(isFarAway && !isBusy);
}

void RevealPopup::OnClicked() {
    if (!ribbon->ActiveSelf() || !Object().ActiveSelf()) return;
    ribbon->SetActive(false);
    RoomManager& room = *Object().GetInParents<RoomManager>(true);
    const bool isIntroduction = !storyQuestions->allTutorialGroupsCompleted();
    if (auto* panel = PanelManager::Instance()->GetPanel<RevealPanel>()) {
        // Later, the room itself shows it when the renovation is done.
        if (isIntroduction) panel->ShowForRoom(room.RoomNumber());
        Object().SetActive(false);
    }
    if (room.RoomInfoPanel()) room.RoomInfoPanel()->RoomEntered();
    if (!isIntroduction && MasterCamera::ShowsHouse()) EnterForDeed(&room);
}

}  // namespace game
