// How hats get onto cats: the player gives one to a cat, or all cats of a room put on what there is.

#include "engine/core/Random.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/CatMomentPanel.h"
#include "game/cats/behaviour/DragRured.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/CatSelectionState.h"
#include "game/cats/choosing/ChoosingCats.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/economy/catalogue/ShopHatItem.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/choosing/RoomSelectorPanel.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

// --- Putting one on

void HatManager::PutOn(const CatRecord& cat, RuredController* shown, const ShopHatItem& hat, bool save) {
    // The old hat goes back first, because its id is overwritten by the next line. Changing from a
    // blue hat to a red one adds one blue and takes one red; putting on the same hat again leaves
    // its count as it was.
    ReturnHatToInventory(cat->hatId);
    // A cat that is shown changes through its controller; for one that isn't, only the record is
    // changed.
    shown ? shown->AddHatToRured(hat.ItemId(), save) : PlayerKitties::KeepHat(cat, hat.ItemId(), save);
    RemoveHatOwned(&hat);
}

void HatManager::AssignHatToCat(RuredController* kitty) {
    // Checked before anything is taken off, so a cat keeps its hat when the inventory has no other
    // to offer.
    if (!kitty || AllOwnedHats().empty() || !CanWearHat(kitty->Attributes(), false)) return;
    // It may get its old one again.
    ReturnHatToInventory(kitty->Attributes()->hatId);
    // Without this, PutOn() would find the old id still there and return the same hat a second
    // time.
    kitty->Attributes()->ClearHat();
    // Read again now that the old hat is back: a cat wearing A, with only B in the inventory,
    // draws from both. The list can't be empty here, as it wasn't before the return.
    const std::vector<ShopHatItem*> owned = AllOwnedHats();
    PutOn(kitty->Record(), kitty, *Random::Pick(owned), false);
}

void HatManager::RandomHatForAllCatsInRoom(RoomManager* room) {
    if (!room) return;
    // Every hat given out lowers the count for the cats that follow. With two hats and three
    // bareheaded cats that can wear one, the third goes without. Saving is left to the single call
    // after the loop.
    for (RuredController* cat : room->RoomKitties()->KittiesInRoom()) AssignHatToCat(cat);
    PlayerKitties::Instance()->SaveCats();
}

// Gives the hat to the cat in SelectedRured, which must be set beforehand. The HUD buttons come
// back first, so they do so even when the hat can't be given.
void HatManager::AssignHatToCat(ShopHatItem* hat) {
    ShowHudButtons(true);
    const CatRecord selected = PlayerKitties::Instance()->SelectedRured;
    if (!hat || !selected || !CanWearHat(selected.get(), false)) return;
    RuredController* shown = HouseCats::Find(selected->catId);
    // Who explores or is lent comes home with it.
    if (!shown && !selected->owned) return;
    // Before the cat says thank you, which comes afterwards.
    if (shown) CatMomentPanel::Begin();
    PutOn(selected, shown, *hat, true);
    if (shown) {
        // What waits below the question for a cat comes after that.
        SelectCatPanel* question = CatChooser();
        if (question && PanelManager::Instance()->IsPanelActive<SelectCatPanel>()) Afterimages::LetFollow(*question);
    }
    // With this cleared, another call that passes SelectedHat gets null and gives nothing, so one
    // choice can't hand out the hat twice.
    SelectedHat = nullptr;
    Do(rewardFeatures->hatRewardClaimed);
}

// --- Whose hat it will be

void HatManager::GiveHat(ShopHatItem* hat) {
    // What the camera looks at decides how much is left to ask: from afar first the room and then
    // the cat, in a room just the cat, and nothing when the followed cat can wear the hat.
    MasterCamera* camera = MasterCamera::Instance();
    if (!hat || !camera) return;
    switch (camera->CurrentCamType()) {
        case CameraNode::CameraNodeTypes::Pan:
            return ChooseRoom(*hat);
        case CameraNode::CameraNodeTypes::Room:
            return ChooseCat(*hat);
        case CameraNode::CameraNodeTypes::Rured:
            SelectFollowedCat();
            if (CanWearHat(PlayerKitties::Instance()->SelectedRured.get(), false)) return AssignHatToCat(hat);
            // One of the others in its room can.
            camera->ReturnToRoom();
            return ChooseCat(*hat);
        case CameraNode::CameraNodeTypes::Placement:
            return;
    }
}

void HatManager::ChooseRoom(ShopHatItem& hat) {
    if (!FindAnybodyHome()) return;
    ShowHudButtons(false);
    // The callback holds a reference to the hat, which must outlive the question.
    ChooseRoomWithCats(*this, {this, [this, &hat] { ChooseCat(hat); }}, {this, &HatManager::OnCancelled});
    if (RoomSelectorPanel* rooms = RoomSelectionManager::RoomSelectorPanelRef())
        rooms->SetQuestion("Panels/RoomSelectorPanel/WhoGetsHat");
}

// May follow ChooseRoom(), which has hidden the HUD buttons. That is why the early returns go
// through OnCancelled(), which shows them again. What is changed further down is undone by
// EndChoice().
void HatManager::ChooseCat(ShopHatItem& hat) {
    if (!FindAnybodyHome()) return OnCancelled();
    HouseController* house = HouseController::Instance();
    SelectCatPanel* cats = CatChooser();
    if (!house || !house->CurrentRoom() || !cats) return OnCancelled();
    ShowHudButtons(false);
    house->StateMachine().ChangeState(std::make_shared<CatSelectionState>());
    SelectedHat = &hat;
    for (RuredController* cat : house->CurrentRoom()->RoomKitties()->KittiesInRoom()) {
        if (!CanWearHat(cat->Attributes(), false)) {
            DragRured::SetTouchable(*cat, false);
            // Remembered so that EndChoice() can make exactly these cats touchable again.
            leftOut.emplace_back(cat);
        } else {
            candidates.emplace_back(cat);
        }
    }
    // Who has a hat may get another one, but is only pointed out where nobody else is.
    const auto hasHat = [](const Ref<RuredController>& cat) { return cat->Attributes()->HasHat(); };
    // Of three candidates with one hat among them, the two bareheaded ones get the menu; if all
    // three wear hats, all three get it. A cat dropped here stays touchable.
    if (!std::ranges::all_of(candidates, hasHat)) std::erase_if(candidates, hasHat);
    for (const Ref<RuredController>& cat : candidates) cat->Popups().ShowHatMenu({this, &HatManager::OnHatButton});
    cats->SetCatSelectionDelegate({this, &HatManager::OnCatChosen});
    cats->SetClosedDelegate({this, &HatManager::EndChoice});
    cats->AllowRoomChange({this, [this, &hat] { ChangeRooms(&hat); }});
    cats->SetCancelEnabled(true);
    cats->Show();
}

void HatManager::OnCancelled() {
    ShowHudButtons(true);
}

// The hat comes as an argument because EndChoice(), which the panel has as its closed delegate,
// empties SelectedHat. The camera goes back before GiveHat(), which decides by the camera whether
// to ask for a room.
void HatManager::ChangeRooms(ShopHatItem* hat) {
    if (SelectCatPanel* cats = CatChooser()) cats->Hide();
    if (MasterCamera* camera = MasterCamera::Instance()) camera->ReturnToPan();
    GiveHat(hat);
}

void HatManager::OnHatButton(RuredController* cat) {
    // Must come before AssignHatToCat(), which takes the cat from SelectedRured and not as an
    // argument.
    PlayerKitties::Instance()->SelectedRured = cat->Record();
    AssignHatToCat(SelectedHat);
    CatChooser()->Hide();
}

void HatManager::OnCatChosen(RuredController* cat) {
    // No cat, or one from another room, is ignored. SelectedRured isn't set here, so the hat goes
    // to whichever cat it holds by then.
    if (cat && cat->Room() == HouseController::Instance()->CurrentRoom()) AssignHatToCat(SelectedHat);
}

void HatManager::EndChoice() {
    // Both lists are emptied before their cats are dealt with, so a second call finds none left to
    // restore.
    for (RuredController* cat : Present(std::exchange(candidates, {}))) cat->Popups().HideHatMenu();
    for (RuredController* cat : Present(std::exchange(leftOut, {}))) DragRured::SetTouchable(*cat, true);
    SelectedHat = nullptr;
    if (SelectCatPanel* cats = CatChooser()) cats->AllowRoomChange({});
    ShowHudButtons(true);
    HouseController* house = HouseController::Instance();
    // The state is left only if it is still the one that ChooseCat() entered; another that has
    // taken its place goes on.
    if (house && house->StateMachine().IsState<CatSelectionState>()) house->StateMachine().GetCurrentState()->Exit();
}

}  // namespace game
