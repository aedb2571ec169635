/*
 * Runs a furnishing session in the current room, from Begin to FinaliseItems. Begin covers the
 * panels, locks cat visits, moves the camera and gives each loaded piece a guide; Offer adds one
 * more piece, `newItem`, which belongs to the room only after PlaceNewItem. Whatever moves, adds
 * or removes a piece has to be followed by FurnitureChanged, which works out anew what is in whose
 * way. Done ends the session at once, and Complete follows half a second later, when the player
 * may already be furnishing again. Swapping rooms ends one session and opens another around the
 * room selection.
 */
#include "game/house/placement/ItemPlacement.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/content/Templates.h"
#include "engine/core/Contains.h"
#include "engine/core/Random.h"
#include "game/app/attention/Occupation.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/save/ServerSaveUtil.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/app/util/TooEarly.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemManager.h"
#include "game/economy/catalogue/ShopFurnitureItem.h"
#include "game/house/GardenThings.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/RoomFurnitureLoader.h"
#include "game/house/hud/HUDPanel.h"
#include "game/house/hud/HudFeatures.h"
#include "game/house/placement/ExplorationFurniturePanel.h"
#include "game/house/placement/FurnishingPanel.h"
#include "game/house/placement/FurniturePurchasePopup.h"
#include "game/house/placement/OnScreen.h"
#include "game/house/states/SideStates.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/FloatingTextPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

using Mode = ItemPlacementGuide::PlacementMode;

namespace {

PerRun<Ref<ItemPlacement>> itemPlacement;
constexpr float secondsToComplete = 0.5f;

RoomManager* CurrentRoom() {
    const HouseController* house = HouseController::Instance();
    return house ? house->CurrentRoom() : nullptr;
}

// A cat with nothing better to do.
bool IsFree(const RuredController& cat) {
    using Action = RuredController::CurrentActions;
    // Visitors are left out, and so is a cat without attributes.
    if (!cat.Attributes() || cat.Attributes()->isVisiting) return false;
    const Action action = cat.CurrentAction();
    // A cat on its way to a prop is free only if that walk can still be called off.
    return action == Action::Idle || action == Action::WalkingToRandom ||
           (action == Action::WalkingToProp && cat.Play().CanRuredPropWalkBeCancelled(0.2f));
}

void SayInStorage(const std::string& names) {
    FloatingTextPopup::SayInPassing(Format(Translation::Get("Panels/FurniturePlacement/InStorage"), {names}));
}

}  // namespace

ItemPlacement* ItemPlacement::Instance() {
    return itemPlacement->Get();
}

void ItemPlacement::OnCreated() {
    *itemPlacement = this;
    // The HUD reaches furnishing through these functions. They look up the instance when they run;
    // those that are mere questions also answer while there is none.
    HudFeatures& features = *hudFeatures;
    features.cancelPurchase = [] { Instance()->CancelPurchase(); };
    features.finishPlacement = [] {
        // Read before Done, which ends the session and would make this false.
        const bool goesBack = Instance()->IsFurnishing() && Instance()->comesFromShelf;
        Instance()->Done();
        return goesBack;
    };
    features.editFurniture = [] { Instance()->EditAllFurnitureItems(nullptr); };
    features.furnishes = [] { return Instance() && Instance()->IsFurnishing(); };
    features.placesPurchase = [] { return FurnishingHud::Popup() && FurnishingHud::Popup()->PurchaseMode(); };
    features.furnitureLocked = [] { return Instance() && !Instance()->MayEdit(); };
    onTouchedTooEarly->Add(this, &ItemPlacement::ShowWhatIsInTheWay);
}

void ItemPlacement::OnDestroyed() {
    // Another instance may have taken the place already, and that one has to stay.
    if (*itemPlacement == this) *itemPlacement = nullptr;
}

std::vector<ItemPlacementGuide*> ItemPlacement::PlacementGuides() const {
    // A list of its own, so that a caller such as MakeRoomForLesson can remove guides while it
    // goes through it.
    std::vector<ItemPlacementGuide*> guides = Present(placementGuides);
    // A piece may have been given away meanwhile.
    std::erase_if(guides,
                  [](const ItemPlacementGuide* guide) { return !guide->Item() || guide->Item()->Object().Going(); });
    return guides;
}

// --- Beginning

bool ItemPlacement::MayBegin() const {
    const MasterCamera* camera = MasterCamera::Instance();
    const RoomManager* room = CurrentRoom();
    // The stage for new cats is no room of the house.
    const bool isAtHome = room && HouseController::FindRoom(room->RoomNumber());
    return !IsFurnishing() && isAtHome && camera && !camera->ShowsHouse();
}

void ItemPlacement::Expect() {
    if (FurnishingPanel* cover = FurnishingPanel::Instance()) cover->Cover();
}

// Takes a current room and a camera for granted, so MayBegin has to be asked first.
void ItemPlacement::Begin(EditModes mode) {
    // FurnitureDelivery has covered the panels some frames ago; this is for those who begin
    // directly.
    Expect();
    RoomManager& room = *CurrentRoom();
    currentEditMode = mode;
    // A piece that only moves from room to room came from no shelf, so finishing doesn't report
    // that the player goes back to one.
    comesFromShelf = mode == EditModes::Placing && !onlyChangesRooms;
    hasPlaced = false;
    HouseController::Instance()->StateMachine().ChangeState(std::make_shared<FurniturePlacementState>());
    // Remembers whether this session set the lock. If the story had set it before, locksVisits is
    // false and FinaliseItems leaves the lock alone.
    locksVisits = !std::exchange(storyLocks->lockCatVisits, true);
    hud.Show();

    MasterCamera& camera = *MasterCamera::Instance();
    camera.SetPauseGestures(true);
    // FurnitureDelivery may have brought the camera here already, and then it isn't sent again.
    if (camera.CameraNode() != room.RoomFurniturePlacementNode()) camera.EnterFurnitureCam(&room);
    camera.furnishedRoom = &room;
    room.ShowGrid(true);
    UpdateVeils();
    for (FurnitureItem* item : room.GetLoadedFurniture()) CreatePlacementGuide(*item, Mode::Edit);
}

void ItemPlacement::UpdateVeils() {
    for (RoomManager* room : HouseController::Instance()->AllRooms()) room->UpdateOverlay(false);
}

ItemPlacementGuide& ItemPlacement::CreatePlacementGuide(FurnitureItem& item, Mode mode) {
    auto& guide = Templates::Make<ItemPlacementGuide>(placementGuidePrefab, &Object());
    guide.Configure(item, mode, *CurrentRoom());
    placementGuides.push_back(&guide);
    return guide;
}

void ItemPlacement::PlaceFurnitureItem(ShopFurnitureItem* item, bool purchaseMode) {
    if (!item || !MayBegin()) {
        // They may have made way for it already.
        if (HUDPanel* panel = FurnishingHud::Panel()) panel->ShowButtons(false);
        // Expect may have covered the panels for nothing. Uncover leaves the cover alone if
        // another session is the reason for the refusal.
        return Uncover();
    }
    Begin(EditModes::Placing);
    if (storyQuestions->allTutorialGroupsCompleted()) ForceBuyNextShow = false;
    if (HUDPanel* panel = FurnishingHud::Panel()) panel->ShowFurniturePurchasePopup(true, item, purchaseMode);
    Offer(*item);
}

void ItemPlacement::Offer(ShopFurnitureItem& item) {
    RoomManager& room = *CurrentRoom();
    const StartingPosition start = FindStartingPosition(room, item);
    // The place is known in the world but wanted relative to the room: with the room at x 20, a
    // place at x 23 becomes 3.
    FurnitureItem& piece = RoomFurnitureLoader::CreateFurnitureItem(item, &room.Object(),
                                                                    start.place - room.Object().Position(), start.yaw);
    piece.SetRenderersActive(true);
    // Stays see-through until PlaceNewItem makes it solid.
    piece.SetTransparent(true, true);
    // Has to be set before FurnitureChanged and MakeRoomForLesson, which both treat the piece on
    // offer differently from the others.
    newItem = &CreatePlacementGuide(piece, Mode::Purchase);
    Select(newItem.Get());
    // Only for the first piece of a session: later offers don't put away what the player has
    // arranged.
    if (LockFurnitureRemoval && !hasPlaced) MakeRoomForLesson();
    GiveStoryCue("FurniturePlacementStarted");
    onFurniturePlacement();
    // Whoever has just bought a piece likes to see it stand there, and not where another one has no room.
    if (!hasPlaced || (start.isFree && !IsSeen(piece))) CentreOnFurnitureItem(piece);
    // Comes after MakeRoomForLesson, so that the pieces just put away are no longer in the way.
    FurnitureChanged();
}

bool ItemPlacement::MayEdit() const {
    return !LockFurnitureEditing && !Occupation::Is(Doing::ChoosingCat) && !Occupation::Is(Doing::TakingPhotos);
}

void ItemPlacement::EditAllFurnitureItems(FurnitureItem* initiallySelectedItem) {
    // The mode is tested as well, since it is SwappingRooms while the player chooses a room, and
    // editing must not start in between.
    if (currentEditMode != EditModes::None || !MayBegin()) return;
    Begin(EditModes::Editing);
    for (ItemPlacementGuide* guide : PlacementGuides()) {
        // Without a piece to start with, the session opens with nothing selected.
        if (!initiallySelectedItem || guide->Item() != initiallySelectedItem) continue;
        Select(guide);
        guide->MoveTo(initiallySelectedItem->Object().Position());
        CentreOnFurnitureItem(*initiallySelectedItem);
    }
    FurnitureChanged();
    onEditModeEntered();
}

void ItemPlacement::Select(ItemPlacementGuide* guide) {
    // Choosing the same piece again doesn't deselect it in between. A null guide just clears the
    // choice.
    if (currentlySelectedFurniture && currentlySelectedFurniture != guide) currentlySelectedFurniture->DeselectItem();
    currentlySelectedFurniture = guide;
    if (guide) guide->SelectItem();
}

// Below and beside what stands on the HUD, with the buttons of the piece below it.
bool ItemPlacement::IsSeen(const FurnitureItem& item) {
    constexpr Vector2 purses{0, 70}, buttons{0, -200};
    const MasterCamera& camera = *MasterCamera::Instance();
    // Nothing can be judged without the popup or during a camera move. False is the answer that
    // makes callers centre on the piece.
    if (!FurnishingHud::Popup() || camera.Moving()) return false;
    // The view may still be on its way to another piece.
    const Vector3 ahead = camera.CamFollowObject().Position() - camera.Object().Position();
    Box& popup = *FurnishingHud::Popup()->Object().Get<Box>();
    ScreenRoom room(popup);
    room.EndAt(popup);
    const auto corners = Footprint::Of(item).Corners(item.Object().Position().y);
    // Subtracting `ahead` shows the corner as the camera will see it once it has caught up: with 2
    // units still to go in x, a corner at 5 is looked at as if it were at 3.
    return std::ranges::all_of(corners, [&](const Vector3& corner) {
        const Vector2 seen = room.Of(corner - ahead), above = seen + purses, below = seen + buttons;
        // A point is seen if Keep leaves it where it is. A corner at y 0 is tested at 70 and at
        // -200, so the purses above and the buttons below have their room too.
        return above == room.Keep(above, {0, 0}) && below == room.Keep(below, {0, 0});
    });
}

void ItemPlacement::CentreOnFurnitureItem(const FurnitureItem& item) {
    // The camera's target is held within the bounds of the node: if these end at x 10, a piece at
    // x 12 is centred only as far as 10. Without a node the view stays.
    const CameraNode* node = CurrentRoom()->RoomFurniturePlacementNode();
    if (node)
        MasterCamera::Instance()->CamFollowObject().SetPosition(
            glm::clamp(item.Object().Position(), node->Bounds().low, node->Bounds().high));
}

// --- What the player does with a piece

void ItemPlacement::RotateSelected() {
    if (!currentlySelectedFurniture) return;
    currentlySelectedFurniture->Rotate();
    FurnitureChanged();
    KeepLessonInOrder();
}

void ItemPlacement::RemoveItem(ItemPlacementGuide* guide) {
    if (!guide) return;
    // Comes first, because the drag puts down whatever is selected, and that must still be this
    // guide.
    if (currentlySelectedFurniture == guide) drag.End();
    std::erase(placementGuides, guide);
    FurnitureItem* item = guide->Item();
    // Asked before CleanUpSelf and before newItem is cleared; the rest of the method depends on
    // it.
    const bool wasOffered = newItem == guide;
    guide->CleanUpSelf();
    if (wasOffered) newItem = nullptr;
    if (currentlySelectedFurniture == guide) currentlySelectedFurniture = nullptr;
    if (item) {
        // A piece of the room goes back to storage and leaves the room's list. An offer was never
        // counted as placed or added to the room, so there is nothing to take back.
        if (!wasOffered) {
            ItemManager::Instance()->SetItemPlaced(item->Data(), false);
            CurrentRoom()->RoomFurniture()->RemoveItemFromRoom(item, false);
        } else if (std::exchange(onlyChangesRooms, false)) {
            // This offer was taken out of another room before. It ends up in storage without the
            // player having asked for that, so he is told.
            SayInStorage(item->Data()->ItemName());
        }
        item->Object().SetActive(false);
        item->Object().Destroy();
    }
    // Stock has changed, and with it the price and the copies that the popup shows.
    if (FurnishingHud::Popup()) FurnishingHud::Popup()->CalculateFurnitureCost();
    FurnitureChanged();
}

void ItemPlacement::PutSelectedAway() {
    ItemPlacementGuide* guide = CurrentlySelectedFurniture();
    if (!guide || !CanPutAway()) return;
    RemoveItem(guide);
    ChooseAnother();
}

void ItemPlacement::ChooseAnother(std::string_view kind) {
    const std::vector<ItemPlacementGuide*> left = PlacementGuides();
    // With no piece left there is nothing to furnish, so the session ends.
    if (left.empty()) return Done();
    std::vector<ItemPlacementGuide*> same = left;
    // Prefers the kind just declined: whoever turns down a fourth chair gets one of his three
    // chairs selected. If none is of that kind, one of the rest is picked.
    std::erase_if(same, [&](const ItemPlacementGuide* guide) { return guide->Item()->ItemId() != kind; });
    Select(Random::Pick(same.empty() ? left : same));
    const FurnitureItem& piece = *currentlySelectedFurniture->Item();
    if (!IsSeen(piece)) CentreOnFurnitureItem(piece);
}

void ItemPlacement::CancelPurchase() {
    if (currentEditMode == EditModes::Placing) RemoveItem(newItem.Get());
    if (HUDPanel* panel = FurnishingHud::Panel()) panel->ShowFurniturePurchasePopup(false, nullptr, false);
}

void ItemPlacement::DeclineOffer() {
    if (!newItem) return;
    // A copy, because CancelPurchase destroys the piece that it comes from.
    const std::string kind = newItem->Item()->ItemId();
    CancelPurchase();
    // The player may have selected another piece while the offer stood, and that choice is left to
    // him.
    if (!currentlySelectedFurniture) ChooseAnother(kind);
}

void ItemPlacement::SwapFurnituresRoom(ItemPlacementGuide* guide) {
    // Another finger may have put the piece away in this moment.
    const std::vector<ItemPlacementGuide*> guides = PlacementGuides();
    if (!Contains(guides, guide) || !CanSwapRoom()) return;
    // The catalogue's entry is what travels: the piece itself is destroyed here, and a new one is
    // made in the other room.
    ShopFurnitureItem* item = guide->Item()->Data();
    // Who takes the offer on to a third room hasn't declined it.
    const bool belongsToRoom = !(newItem == guide), moves = belongsToRoom || std::exchange(onlyChangesRooms, false);
    // Before FinaliseItems, so that the room is saved without it.
    if (belongsToRoom) RemoveItem(guide);
    const Ref<RoomManager> before = CurrentRoom();
    // Removes an offer as well. If the offer itself travels on, onlyChangesRooms is already
    // cleared and no word of storage appears; if another piece changes rooms, an offer that came
    // from elsewhere is reported as stored.
    FinaliseItems(EditModes::SwappingRooms);
    MasterCamera::Instance()->SetPauseGestures(false);

    const auto place = [this, item, moves](RoomManager& room) {
        currentEditMode = EditModes::None;
        // Set only now, because FinaliseItems has cleared it. Begin and PlaceNewItem of the next
        // session read it.
        onlyChangesRooms = moves;
        HouseController::Instance()->SetCurrentRoom(&room);
        MasterCamera::Instance()->StartTask(HouseController::Instance()->PlaceFurnitureItem(&room, item));
    };
    const auto stay = [this, before, item, moves] {
        // The cover goes only when the mode is None, so this must come before the panels can
        // return.
        ResetFurnitureEditMode();
        StartTask(ReturnTo(before));
        if (moves) SayInStorage(item->ItemName());
        // Whatever was on offer is not placed any more, also when another piece was to change rooms.
        onCompleteCallback.RunOnce();
    };
    HouseController::Instance()->SwapFurnitureRoomSelection(item, {this, place}, {this, stay});
}

Task ItemPlacement::ReturnTo(Ref<RoomManager> room) {
    co_await NextFrame();
    MasterCamera::Instance()->EnterRoomCam(room.Get());
}

void ItemPlacement::PlaceNewItem() {
    if (!newItem) return;
    FurnitureItem& item = *newItem->Item();
    // Another finger may still hold the piece, and it has to be put down before it drops.
    drag.End();
    newItem->Drop();
    newItem->SetItemPlacementMode(Mode::Edit);
    // From here on it is a piece like the others, and FurnitureChanged lets it be in the way of
    // the next offer.
    newItem = nullptr;
    hasPlaced = true;
    CurrentRoom()->RoomFurniture()->AddItemToRoom(&item);
    // The piece must be in the room's list by now, or the save would miss it.
    CurrentRoom()->RoomFurniture()->SaveItemsForRoom();
    // The save covers the whole room, so the other pieces keep their present positions along with
    // the new one.
    for (ItemPlacementGuide* guide : PlacementGuides()) guide->KeepPosition();
    // The counterpart of the false in RemoveItem; the popup's next offer goes by the count after
    // this.
    ItemManager::Instance()->SetItemPlaced(item.Data(), true);
    CVAudioManager::Play("shifting furniture", Utils::SoundLibraries::Sounds);
    // A piece that only changed rooms isn't announced as placed. The flag falls here, so that the
    // next offer counts as an ordinary one.
    if (!std::exchange(onlyChangesRooms, false)) onItemPlaced(&item);
    item.SetTransparent(false, false);
    PunchScale(*item.PulseAnchor(), {0.06f, -0.06f, 0.06f}, 0.3f, 3);
    StartTask(RaiseDust(Footprint::Of(item)));
    if (!LockInteractionOnPlacement || storyQuestions->allTutorialGroupsCompleted()) SendCatTo(item);
    FurnitureChanged();
}

Task ItemPlacement::RaiseDust(Footprint floor) {
    constexpr float secondsOfDust = 0.6f;
    const RoomManager& room = *CurrentRoom();
    // A floor from (1, 2) to (3, 6) has its middle at (2, 4) and a size of (2, 4), which scales
    // the ring by 1 in x and 2 in z. The y of these flat points is the z of the room.
    const Vector2 middle = (floor.low + floor.high) / 2.f, size = floor.high - floor.low;
    const Ref<SceneObject> dust = &Templates::Make("house/DustRing", &room.Object());
    dust->SetPosition({middle.x, room.GroundHeight(false), middle.y});
    dust->SetLocalScale({size.x / 2, 1, size.y / 2});
    co_await RealSeconds(secondsOfDust);
    // The dust hangs on the room and may have gone during the wait.
    if (dust) dust->Destroy();
}

void ItemPlacement::SendCatTo(FurnitureItem& item) {
    // Only the first free cat goes; with none, nothing happens.
    for (RuredController* cat : CurrentRoom()->RoomKitties()->KittiesInRoom())
        if (IsFree(*cat)) return cat->Play().MoveToSetProp(&item);
}

// --- Ending

void ItemPlacement::FinaliseItems(EditModes next) {
    CVLog::LogFormat("FINALISING ITEMS. COMPLETE: {0}", next == EditModes::None ? "True" : "False");
    MasterCamera::Instance()->furnishedRoom = nullptr;
    drag.End();
    // Comes before the save, and before onlyChangesRooms is cleared below, which RemoveItem still
    // reads. With nothing on offer it does nothing.
    RemoveItem(newItem.Get());
    if (RoomManager* room = CurrentRoom()) {
        room->RoomFurniture()->SaveItemsForRoom();
        room->ShowGrid(false);
    }
    // Only the guides go; the pieces stay in the room.
    for (ItemPlacementGuide* guide : PlacementGuides()) guide->CleanUpSelf();
    placementGuides.clear();
    currentlySelectedFurniture = nullptr;
    onlyChangesRooms = false;
    // A visitor who was there before may have left meanwhile.
    if (std::exchange(locksVisits, false)) storyLocks->lockCatVisits = false;
    currentEditMode = next;
    UpdateVeils();
    hud.Hide();
}

void ItemPlacement::SetCompletionDelegate(Action<> action) {
    const PanelManager* panels = PanelManager::Instance();
    // While that panel is active, an empty action doesn't wipe the callback in place, as
    // FurnitureDelivery would otherwise do on its way. A real action replaces it in any case.
    const bool placesFind = panels && panels->IsPanelActive<ExplorationFurniturePanel>();
    if (action || !placesFind) onCompleteCallback = std::move(action);
}

void ItemPlacement::Done() {
    // A second press finds the session over, so nothing is completed twice.
    if (!IsFurnishing()) return;
    FinaliseItems(EditModes::None);
    StartTask(CompleteLater());
    MasterCamera::Instance()->ReturnToRoom();
    if (FurnishingHud::Popup()) FurnishingHud::Popup()->Clear();
    onDonePressed.RunOnce();
}

void ItemPlacement::ResetFurnitureEditMode() {
    currentEditMode = EditModes::None;
    Uncover();
}

void ItemPlacement::Uncover() {
    FurnishingPanel* cover = FurnishingPanel::Instance();
    // A session or a choice of room still needs the cover, so a call that comes late from an
    // earlier session changes nothing.
    if (cover && currentEditMode == EditModes::None) cover->Uncover();
}

Task ItemPlacement::UncoverLater() {
    // The store or the inventory opens first.
    constexpr int frames = 3;
    for (int frame = 0; frame < frames; ++frame) co_await NextFrame();
    Uncover();
}

Task ItemPlacement::CompleteLater() {
    co_await GameSeconds(secondsToComplete);
    Complete();
}

void ItemPlacement::Complete() {
    // The steps here fall into two kinds: those that would disturb a new session wait for the
    // player to be done, while the story cue and onFurniturePlaced come in any case.
    LockFurnitureAdd = false;
    // The player may furnish again already.
    if (!IsFurnishing()) {
        // The view stands still as long as he carries a cat.
        if (!Occupation::Is(Doing::CarryingCat)) MasterCamera::Instance()->SetPauseGestures(false);
        IState* state = HouseController::Instance()->StateMachine().GetCurrentState();
        // In the half second since Done, another state may have taken over, and only the one for
        // furnishing is left here.
        if (auto* placing = dynamic_cast<FurniturePlacementState*>(state)) placing->Exit();
    }
    StartTask(UncoverLater());
    GiveStoryCue("FurniturePlaced");
    onFurniturePlaced();
    // What led to the piece comes back when he is done with all of it.
    if (currentEditMode == EditModes::None) onCompleteCallback.RunOnce();
}

// --- Whether it may stay so

void ItemPlacement::FurnitureChanged() {
    // Works out the obstacles from nothing, so a piece moved without this call keeps its old
    // answer.
    const std::vector<ItemPlacementGuide*> guides = PlacementGuides();
    std::vector<Footprint> floors;
    for (const ItemPlacementGuide* guide : guides) floors.push_back(guide->Floor());
    // The floor of the offer is among these, so the garden makes room for it before it is bought.
    if (GardenThings* things = GardenThings::Of(*CurrentRoom())) things->MakeRoomFor(floors);
    for (size_t i = 0; i < guides.size(); ++i) {
        // An offer that lies on a chair has the chair in its way, while the chair has nothing in
        // its way. Two pieces of the room that overlap name each other. Of several, the last one
        // found counts.
        FurnitureItem* inTheWay = nullptr;
        // Where the piece on offer lies on another one, only itself is in the wrong place.
        for (size_t other = 0; other < guides.size(); ++other)
            if (other != i && !(newItem == guides[other]) && floors[i].Overlaps(floors[other]))
                inTheWay = guides[other]->Item();
        guides[i]->SetInTheWay(inTheWay);
    }
}

bool ItemPlacement::AllValidPositionsCheck() const {
    return std::ranges::all_of(PlacementGuides(), &ItemPlacementGuide::IsValid);
}

bool ItemPlacement::CanPutAway() const {
    // Holds back only the offer itself: with another piece selected, this doesn't forbid putting
    // that one away.
    const bool mustBeBought =
        ForceBuyNextShow && !storyQuestions->allTutorialGroupsCompleted() && newItem == currentlySelectedFurniture;
    return !LockFurnitureRemoval && !mustBeBought;
}

bool ItemPlacement::CanSwapRoom() const {
    return CanPutAway() && IsRoomInOrder();
}

bool ItemPlacement::IsRoomInOrder() const {
    // The offer may lie anywhere, since it isn't part of the room and isn't saved with it. Only
    // the room's own pieces have to fit.
    return std::ranges::all_of(
        PlacementGuides(), [this](const ItemPlacementGuide* guide) { return newItem == guide || guide->IsValid(); });
}

void ItemPlacement::ShowWhatIsInTheWay() {
    // If the selected piece is the one that doesn't fit, the player has it before him already and
    // the view doesn't jump.
    if (!IsFurnishing() || (currentlySelectedFurniture && !currentlySelectedFurniture->IsValid())) return;
    for (ItemPlacementGuide* guide : PlacementGuides()) {
        if (guide->IsValid()) continue;
        Select(guide);
        return CentreOnFurnitureItem(*guide->Item());
    }
}

void ItemPlacement::MakeRoomForLesson() {
    // Goes through the pieces in order and keeps each that is clear of those kept so far. If the
    // new piece lies on A, and A on B, then A goes and B stays, because A never enters the list.
    std::vector<Footprint> taken = {newItem->Floor()};
    std::string names;
    for (ItemPlacementGuide* guide : PlacementGuides()) {
        if (newItem == guide) continue;
        const Footprint floor = guide->Floor();
        if (std::ranges::none_of(taken, [&](const Footprint& other) { return floor.Overlaps(other); })) {
            taken.push_back(floor);
            continue;
        }
        // Taken before RemoveItem destroys the piece.
        const std::string name = guide->Item()->Data()->ItemName();
        // Two equal chairs are named once.
        if (names.find(name) == std::string::npos) names += (names.empty() ? "" : ", ") + name;
        RemoveItem(guide);
    }
    if (!names.empty()) SayInStorage(names);
}

void ItemPlacement::KeepLessonInOrder() {
    // Applies only while pieces can't be put away, when the player could otherwise get stuck with
    // one that doesn't fit.
    if (!LockFurnitureRemoval || AllValidPositionsCheck()) return;
    // Needs a selected piece. RotateSelected has one, and FurnitureDrag::End calls this only after
    // putting one down.
    currentlySelectedFurniture->ResetPosition();
    FurnitureChanged();
    // Another one may have taken that place meanwhile.
    if (AllValidPositionsCheck()) return;
    // The last resort: the pieces go back together, not just the one moved last.
    for (ItemPlacementGuide* guide : PlacementGuides()) guide->ResetPosition();
    FurnitureChanged();
}

// --- Each frame

void ItemPlacement::OnFrame() {
    if (!IsFurnishing()) return;
    // The finger comes first, so that the HUD goes by where the piece is in this frame.
    drag.FollowFinger();
    hud.Update();
}

// --- The player leaves the game

void ItemPlacement::OnAppPaused(bool paused) {
    if (!paused) return;
    SaveSoFar();
    // Plants that have made room for the piece on offer go on doing so.
    if (IsFurnishing()) FurnitureChanged();
}

void ItemPlacement::OnAppQuit() {
    SaveSoFar();
}

void ItemPlacement::SaveSoFar() const {
    // A room with pieces lying on each other isn't written, so what was saved last stays as it is.
    if (!IsFurnishing() || !IsRoomInOrder()) return;
    CurrentRoom()->RoomFurniture()->SaveItemsForRoom();
    // The back end may have been told already that the player leaves.
    if (!ServerSaveUtil::InstanceIsNull()) ServerSaveUtil::Instance()->Save("Furnishing");
}

REGISTER_COMPONENT(ItemPlacement)

}  // namespace game
