/*
 * Checks that a cat is at home, asks for a room with cats, and fits the HUD and the selected cat
 * to that choice. When a room is confirmed, a task on the asking component waits for the end of
 * the frame, starts the way into the room and then runs the asker's next step.
 */
#include "game/cats/choosing/ChoosingCats.h"

#include "game/app/attention/Occupation.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/EnterForDeed.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

namespace {

// The Occupation is a local of the coroutine, so it lasts through the wait and until whenThere has
// returned.
Task EnterChosenRoom(Ref<RoomManager> room, Action<> whenThere) {
    // Else what makes way for both questions would flash up between them.
    const Occupation goesOn(Doing::ChoosingCat);
    co_await EndOfFrame();
    EnterForDeed(room.Get());
    whenThere();
}

}  // namespace

bool FindAnybodyHome() {
    if (HouseCats::IsAnybodyHome()) return true;
    FloatingTextPopup::SayInPassing(Translation::Get("Panels/SelectCatPanel/NobodyHome"));
    return false;
}

SelectCatPanel* CatChooser() {
    return PanelManager::Find<SelectCatPanel>();
}

void SelectFollowedCat() {
    const MasterCamera* camera = MasterCamera::Instance();
    const RuredController* cat = camera ? camera->CurrentRuredCamRured() : nullptr;
    // Without a camera, or with one that follows no cat, the earlier selection stays.
    if (cat) PlayerKitties::Instance()->SelectedRured = cat->Record();
}

void ShowHudButtons(bool visible) {
    if (HUDPanel* hud = PanelManager::Find<HUDPanel>()) {
        hud->SetCurrencyButtonsEnabled(visible);
        visible ? hud->ShowButtons(true) : hud->HideButtons(true);
    }
    Do(hudFeatures->showQuests, visible);
}

void ChooseRoomWithCats(Component& asker, Action<> whenThere, Action<> whenCancelled) {
    RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef();
    // Without the panel nobody could answer, so the asker gets its cancel at once and isn't left
    // waiting.
    if (!rooms) return whenCancelled();
    rooms->ConfigureForTreats();
    rooms->SetConfirmDelegate(
        {&asker, [&asker, whenThere](RoomManager& room) { asker.StartTask(EnterChosenRoom(&room, whenThere)); }},
        std::move(whenCancelled));
}

}  // namespace game
