/*
 * Runs one question for a room at a time. A Configure call resets the state through Begin and has
 * the panel shown, the caller then hands in its delegates, and the answer arrives through
 * OnConfirm, OnCollection, OnShop or a plain close. These ways meet in Hide, which first gives
 * back the house and the HUD through EndSelection and then runs the cancel delegate if one is
 * still set. A question that comes while the panel is still closing is remembered in `asksAgain`
 * and shown from OnHide.
 */
#include "game/house/choosing/RoomSelectorPanel.h"

#include "engine/core/Contains.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryQuestions.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/AroundQuestion.h"
#include "game/house/choosing/RoomSelectionManager.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/ui/panels/Afterimages.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/MessagePanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RoomSelectorPanel)

namespace {

// Also the mark of a question without words of its own: Question() compares with it before it
// names the only room.
const std::string anyRoom = "Panels/RoomSelectorPanel/Prompt";

constexpr Vector3 whereNoRoomIsFree{2, 0, -8};

bool HasPlace(const RoomManager& room, bool withExpansion) {
    return room.HasAvailableRoom() || (withExpansion && room.CanExpand());
}

}  // namespace

// --- The question

void RoomSelectorPanel::Begin(For what) {
    // Whoever waits for an answer gets one.
    if (isSelecting || cancelDelegate) Hide();
    // Must follow the Hide above: EndSelection still reads the old purpose and the old `confirmed`
    // to decide what the HUD does next.
    selectingFor = what;
    confirmed = false;
    SelectedRoom = nullptr;
    SelectedRured = nullptr;
    item = nullptr;
    question = anyRoom;
    confirmDelegate = nullptr;
    collectionDelegate = nullptr;
    for (const Ref<RuredButton>& button : {collectionButton, shopButton}) button->Object().SetActive(false);
    if (closes)
        asksAgain = true;
    else
        Show();
}

void RoomSelectorPanel::Configure(For what) {
    Begin(what);
    LockClose(true);
}

void RoomSelectorPanel::ConfigureWithCollection(const CatRecord& kitty) {
    Begin(For::Cat);
    // Set after Begin, which clears it together with the item and the delegates.
    SelectedRured = kitty;
    Offer(*collectionButton);
    PlaceCamera();
}

void RoomSelectorPanel::ConfigureWithShop(const ShopItem* forItem) {
    Begin(For::Furniture);
    item = forItem;
    Offer(*shopButton);
    PlaceCamera();
}

void RoomSelectorPanel::ConfigureForTreats() {
    Begin(For::Treat);
}

// The button is seen at once, but can be pressed only when the tutorial groups are completed.
void RoomSelectorPanel::Offer(RuredButton& button) {
    button.Object().SetActive(true);
    button.SetInteractable(storyQuestions->allTutorialGroupsCompleted());
}

// Has to come after the Configure call. Set before it, the cancel delegate would be run by Begin
// as that of an older question, and the confirm delegate would be cleared.
void RoomSelectorPanel::SetConfirmDelegate(OnConfirmDelegate confirm, OnCancelDelegate cancel) {
    confirmDelegate = std::move(confirm);
    cancelDelegate = std::move(cancel);
}

void RoomSelectorPanel::LockClose(bool lockClose) {
    closeButton->SetInteractable(!lockClose);
}

void RoomSelectorPanel::PlaceCamera() {
    HouseController* house = HouseController::Instance();
    MasterCamera* camera = MasterCamera::Instance();
    const RoomSelectionManager* manager = RoomSelectionManager::Instance();
    if (!house || !camera || !manager) return;
    // A forced room wins over the search, whether it has a free place or not.
    if (const RoomManager* forced = house->GetRoom(manager->ForceSingleRoomID))
        return camera->SetPassiveCamPosition(*forced);
    // The task belongs to the house and gets its two flags by value, so it needs nothing of this
    // panel once it runs.
    house->StartTask(ShowNextRoom(selectingFor != For::Furniture, checkForExpansion));
}

Task RoomSelectorPanel::ShowNextRoom(bool forCat, bool withExpansion) {
    co_await EndOfFrame();
    const std::vector<RoomManager*> rooms = HouseController::Instance()->RoomsRenovated();
    // A cat needn't wait for a place where there is one.
    auto free = forCat ? std::ranges::find_if(rooms, &RoomManager::HasAvailableRoom) : rooms.end();
    // The second pass also takes full rooms that can expand. Say room A is full but can expand,
    // and B after it has a free place: a cat is shown B by the first pass, while furniture skips
    // that pass and gets A if `withExpansion` is set.
    if (free == rooms.end())
        free = std::ranges::find_if(rooms, [&](const RoomManager* room) { return HasPlace(*room, withExpansion); });
    if (MasterCamera* camera = MasterCamera::Instance())
        camera->SetPassiveCamPosition(free == rooms.end() ? whereNoRoomIsFree : (*free)->Centre());
}

// A question of its own also says what the room is for.
std::string RoomSelectorPanel::Question() const {
    const RoomManager* only = HouseController::Instance()->GetRoom(RoomSelectionManager::Instance()->ForceSingleRoomID);
    // Words set with SetQuestion stay as they are, even where only one room can be chosen.
    return only && question == anyRoom ? Format(Translation::Get("Panels/RoomSelectorPanel/OnlyRoom"), only->Name())
                                       : Translation::Get(question);
}

// --- While the player looks for a room

void RoomSelectorPanel::OnShow() {
    // The term is read only now, so SetQuestion may still follow the Configure call in the same
    // frame.
    words->SetText(Question());
    if (storyQuestions->isFreePlayMomentOrCompletedFTU()) LockClose(false);
    AroundQuestion::ShowHud(false, false);
    RoomSelectionManager::Instance()->EnableRenderersForRenovated(selectingFor == For::Cat);
    // Until here a question counts as pending only by its cancel delegate, which is why Begin
    // tests both.
    isSelecting = true;
}

// --- The answer

void RoomSelectorPanel::OnConfirm() {
    RoomManager* room = SelectedRoom.Get();
    // Without a chosen room this is a cancel: Hide runs the cancel delegate.
    if (!room) return Hide();
    CVAudioManager::Play("select room", Utils::SoundLibraries::Sounds);
    // A full room is no answer for a cat. The player learns whether it could get more places or
    // the limit is reached, and the question ends as cancelled.
    if (selectingFor == For::Cat && room->IsFullRoom()) {
        if (room->CanExpand())
            FloatingTextPopup::SayInPassing(Translation::Get("Panels/RoomSelectorPanel/FullRoom"));
        else
            MessagePanel::ShowMessage(MessagePanel::MessageType::CatLimitReached);
        return OnCancel();
    }
    // Taken out first because Hide clears the member. It runs last, when the house and the HUD
    // have been given back.
    const OnConfirmDelegate confirm = std::exchange(confirmDelegate, {});
    // Has to be set before closing, as EndSelection looks at it to see whether something follows
    // the answer.
    confirmed = true;
    // The cat is seen next, or one is asked for. What waits below comes after that.
    if (selectingFor == For::Cat) Afterimages::LetFollow(*this);
    if (selectingFor == For::Treat) Afterimages::KeepAwayBelow(*this);
    CloseWithoutAnswer();
    confirm(*room);
}

void RoomSelectorPanel::OnCollection() {
    // Moved out before closing for the same reason as in OnConfirm. Where nobody gave a collection
    // delegate, the tap counts as a cancel.
    const OnCollectionDelegate collection = std::exchange(collectionDelegate, {});
    if (!collection) return OnCancel();
    if (ItemPlacement* placement = ItemPlacement::Instance()) placement->ResetFurnitureEditMode();
    CloseWithoutAnswer();
    collection();
}

void RoomSelectorPanel::OnShop() {
    OnCancel();
    const PanelManager& panels = *PanelManager::Instance();
    const Component* shop = panels.GetPanel("StorePanel");
    auto* screen = shop ? shop->Object().Get<Panel>() : nullptr;
    HUDPanel* hud = PanelManager::Find<HUDPanel>();
    // Right below the question, it comes back by itself. Further down, it has to come up anew.
    if (!screen || !hud || panels.GetActivePanel() == screen) return;
    const Action<> show(hud, [hud] { hud->ShowStorePanel(); });
    // A shop that is open further down is closed first and shown again after that; one that isn't
    // open is shown right away.
    Contains(panels.ActivePanels(), Ref(screen)) ? screen->HideThenDo(show) : show();
}

void RoomSelectorPanel::CloseWithoutAnswer() {
    // With the delegate gone, Hide has nothing to run. OnConfirm and OnCollection rely on this to
    // run their own callback alone.
    cancelDelegate = nullptr;
    Hide();
}

void RoomSelectorPanel::Hide() {
    // Not only when it has gone: callers look at a cat or a room next.
    EndSelection();
    // Set before the panel goes, since OnHide is what clears it. Until then Begin only notes a new
    // question instead of showing it.
    closes = true;
    asksAgain = false;
    Panel::Hide();
    confirmDelegate = nullptr;
    collectionDelegate = nullptr;
    // Last on purpose: the callback may ask the next question at once, and clearing the delegates
    // after it would wipe the new ones.
    cancelDelegate.RunOnce();
}

void RoomSelectorPanel::EndSelection() {
    // Hide may come twice, or for a question that was never shown. The house and HUD are then left
    // alone.
    if (!std::exchange(isSelecting, false)) return;
    RoomSelectionManager::Instance()->DisableRenderers();
    // Furniture comes next, which needs the place, or a question for a cat: who asks it has hidden the buttons already.
    HUDPanel* hud = PanelManager::Find<HUDPanel>();
    // After a cancel both are false, whatever the question was for, and ShowHud below gets true
    // twice. A confirmed piece of furniture makes its second argument false.
    const bool placesNext = confirmed && selectingFor == For::Furniture;
    const bool asksNext = confirmed && selectingFor == For::Treat && hud && hud->HidingButtons();
    if (hud && placesNext) hud->HideButtons(false);
    // The signs over the house would be seen for a moment before the view gets to the room.
    if (placesNext)
        for (RoomManager* room : HouseController::Instance()->AllUnlockedRooms())
            if (!room->IsRenovated()) room->UpdateRenovationVisibilty(false);
    AroundQuestion::ShowHud(true, !placesNext && !asksNext);
}

void RoomSelectorPanel::OnHide() {
    closes = false;
    // `closes` is already false here, so a question asked from now on is shown by Begin itself.
    if (std::exchange(asksAgain, false)) Show();
}

}  // namespace game
