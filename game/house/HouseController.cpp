/*
 * Starts and drives the house, and switches what is seen in its rooms. OnCreated registers the
 * instance, tells the item manager how to count furniture and begins with the loading state; the
 * first frame furnishes and loads the house, and the states begin two frame ends later. From then
 * on OnFrame updates the state machine at intervals. The methods that show and hide furniture
 * share lastRevealedRoom, so that asking again for the same room costs nothing. OnDestroyed takes
 * back what was handed to others.
 */
#include "game/house/HouseController.h"

#include "engine/core/Time.h"
#include "game/app/attention/Arrivals.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/save/ServerSaveUtil.h"
#include "game/app/util/AnytimeStory.h"
#include "game/app/util/FtuGroups.h"
#include "game/app/util/General.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/economy/ItemManager.h"
#include "game/house/DataController.h"
#include "game/house/DefaultFurniture.h"
#include "game/house/HouseDebug.h"
#include "game/house/HouseSteps.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/states/GameState.h"
#include "game/house/states/State.h"
#include "game/house/states/StateChain.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

namespace {
PerRun<Ref<HouseController>> houseController;
constexpr float secondsBetweenTicks = 0.3f;  // of the state machine
}  // namespace

HouseController* HouseController::Instance() {
    return houseController->Get();
}

HouseController::HouseController() {
    DataController::Create();
    // Looked up when the event comes instead of being kept, since the server save may not exist at
    // that time.
    onRoomRenovated.Add([](const std::string& id) {
        if (!ServerSaveUtil::InstanceIsNull()) ServerSaveUtil::Instance()->OnRoomRenovated(id);
    });
}

// --- The map

bool HouseController::GetLocationVisited(const std::string& locationName) {
    // An empty name counts as not visited, and no entry is made or read for it.
    return !locationName.empty() && DataController::Instance()->locationsVisited[locationName];
}

void HouseController::SetLocationVisited(const std::string& locationName, bool visited) {
    if (!locationName.empty()) DataController::Instance()->locationsVisited[locationName] = visited;
}

void HouseController::UpdateQuestPanelSiblingIndex(const Panel* panel, bool changeSiblingIndex) {
    const Component *quests = PanelManager::Find("QuestPopupPanel"), *hud = PanelManager::Find("HUDPanel");
    if (!quests || !hud || !HasCompletedFtuGroups()) return;
    // Without a panel, or with no change wanted, the quests go one place after the HUD: with the
    // HUD at 4, to 5. An open map moves them only if they stand before it, and they then take its
    // index. Any other panel leaves them where they are.
    if (!panel || !changeSiblingIndex)
        quests->Object().SetSiblingIndex(hud->Object().SiblingIndex() + 1);
    else if (panel->Type().name == "MapPanel" && quests->Object().SiblingIndex() < panel->Object().SiblingIndex())
        quests->Object().SetSiblingIndex(panel->Object().SiblingIndex());
}

// --- Coming and going

void HouseController::OnCreated() {
    *houseController = this;
    // Has to be done before the first frame, in which LoadDefaultData lets the item manager
    // compare its collection with what is placed.
    TellItemManager();
    ConfigureDebugMenus("HouseController_");
    stateMachine.ChangeState(std::make_shared<LoadingState>());
    // Whoever comes home hears the piece go on that played when he left.
    if (std::ranges::none_of(CVAudioManager::MusicChannels(), &SoundSource::IsPlaying))
        CVAudioManager::PlayMusic("Background", "Music", 1);
}

// How it learns which furniture stands in the house.
void HouseController::TellItemManager() {
    // Counts pieces, not rooms: two of the same id in one room and one in another make 3. The
    // functions below hold it by value, as they outlive this method.
    const auto count = [](const std::vector<RoomManager*>& rooms, const std::string& itemId) {
        int found = 0;
        for (const RoomManager* room : rooms)
            for (const FurnitureItem* item : room->GetLoadedFurniture()) found += item->ItemId() == itemId;
        return found;
    };
    FurnitureInHouse& house = ItemManager::House();
    house.inAllRooms = [this, count](const std::string& itemId) { return count(AllRooms(), itemId); };
    house.inRenovatedRooms = [this, count](const std::string& itemId) { return count(RoomsRenovated(), itemId); };
    // Takes out one piece at most, from the first room that has it, and answers whether there was
    // one. The room gives up the piece before its object is destroyed, so that it does not go on
    // listing something that is gone.
    house.takeOut = [this](const std::string& itemId) {
        for (const RoomManager* room : AllRooms()) {
            FurnitureItem* item = room->GetFurnitureWithId(itemId);
            if (!item) continue;
            room->RoomFurniture()->RemoveItemFromRoom(item, false);
            item->Object().Destroy();
            return true;
        }
        return false;
    };
}

void HouseController::OnFirstFrame() {
    // A new player finds one room done, of which the house tells at once.
    const bool isNewPlayer = !GetRenovatedRoom(std::string(LivingRoomR01Identifier));
    // Whether the player is new had to be asked before this call, which renovates the living room
    // and would make everybody look like an old player.
    LoadDefaultData();
    LoadHouse();
    // Joined here and not in LoadHouse, which can run again while this hook is still in place.
    if (!PlayerKitties::InstanceIsNull())
        PlayerKitties::Instance()->onCollectionSaved.Add(this, &HouseController::OpenRoomsToCats);
    StepList<HouseStarted>::Run();
    // For a new player SetRenovatedRoom has just told of the living room, so there is no rest to
    // tell.
    if (!isNewPlayer) news.TellRest();
}

void HouseController::LoadHouse() {
    // The renovated rooms are listed before the load steps, so that these can already ask for
    // them. Statuses and badges wait until the steps have run, as they may depend on the cats that
    // were loaded.
    ListRenovatedRooms();
    StepList<HouseLoad>::Run();
    ConfigureRoomStatuses();
    for (RoomManager* room : AllRooms()) room->UpdateBadgeVisibility();
    StepList<HouseLoaded>::Run();
    StartTask(RunPostLoad());
}

Task HouseController::RunPostLoad() {
    // The frame that loaded the house ends before the next steps run, and these get a frame end of
    // their own before the states begin.
    co_await EndOfFrame();
    StepList<HousePostLoad>::Run();
    co_await EndOfFrame();
    RestartStates();
}

void HouseController::RestartStates() {
    StateChain::Begin();
}

void HouseController::OnFrame() {
    // Asked in every frame, not only when the state machine is updated, but new arrivals have to
    // wait while another state is on.
    if (stateMachine.IsState<GameState>()) Arrivals::LetIn();
    // With frames of 0.125 seconds the timer stands at 0.375 after three of them, and the fourth
    // updates the machine. The timer then starts from 0, so what it had too much is not carried
    // over.
    if (stateMachineUpdateTimer < secondsBetweenTicks) {
        stateMachineUpdateTimer += Time::Delta();
        return;
    }
    stateMachine.Update();
    stateMachineUpdateTimer = 0;
}

void HouseController::OnAppPaused(bool paused) {
    // The system may end a paused app without calling OnAppQuit, so the save cannot wait for that.
    if (paused)
        CVPlayerPrefs::Save(true);
    else
        RestartStates();
}

// A return to the app may bring both this and the end of a pause, so the states have to bear being
// begun twice in a row.
void HouseController::OnAppFocused(bool focused) {
    if (focused) RestartStates();
}

void HouseController::OnAppQuit() {
    CVPlayerPrefs::Save(true);
}

void HouseController::OnDestroyed() {
    // The next house may have registered itself before this one goes. Then all that is cleared
    // below belongs to that one, and has to stay.
    if (*houseController != this) return;
    *houseController = nullptr;
    Arrivals::Forget();
    StateChain::Forget();
    // The functions from TellItemManager hold a pointer to this object, and must not be called
    // once it is gone.
    ItemManager::House() = {};
    *storyLocks = {};
}

// --- Rooms

void HouseController::SetCurrentRoom(RoomManager* room) {
    // Null clears the current room only; the last visited one is kept.
    currentRoom = room;
    if (room) lastVisitedRoom = room;
}

std::string HouseController::CurrentRoomId() const {
    return currentRoom ? currentRoom->RoomNumber() : "";
}

void HouseController::SetRenovatedRoom(const std::string& id) {
    RoomManager* room = GetRoom(id);
    if (!room) return;
    // Has to be asked before the room is added, since afterwards it would no longer count as new.
    if (!GetRenovatedRoom(id)) news.Note(*room);
    AddRenovatedRoom(*room);
    news.Tell(*room);
}

void HouseController::RenovateAllUnlockedRooms() {
    for (RoomManager* room : AllUnlockedRooms())
        if (!room->IsRenovated()) SetRenovatedRoom(room->RoomNumber());
}

// --- What is seen of the rooms

void HouseController::RevealCatsForRoom(bool reveal, RoomManager* room) {
    if (!room) return;
    for (RuredController* cat : room->RoomKitties()->KittiesInRoom())
        reveal ? cat->Visibility().ShowCat() : cat->Visibility().HideCat();
}

void HouseController::HideAllCats(RoomManager* except) {
    for (RoomManager* room : AllRooms())
        if (room != except) RevealCatsForRoom(false, room);
}

void HouseController::HideCatsOutsideRoom(RoomManager* room) {
    // Without this check a null room would reach HideAllCats as "no exception", and all cats would
    // vanish.
    if (!room) return;
    HideAllCats(room);
    RevealCatsForRoom(true, room);
}

void HouseController::RevealFurnitureForRoom(RoomManager* room, bool reveal) {
    if (!room) return;
    for (FurnitureItem* item : room->GetLoadedFurniture()) item->SetRenderersActive(reveal);
}

void HouseController::HideAllFurniture(bool setLastRevealedRoomToNull) {
    for (RoomManager* room : AllRooms()) RevealFurnitureForRoom(room, false);
    // A caller that passes false has to set lastRevealedRoom itself, as HideFurnitureOutsideRoom
    // does. Otherwise a later request for that room would be taken as already met, and its
    // furniture would stay hidden.
    if (setLastRevealedRoomToNull) lastRevealedRoom = nullptr;
}

void HouseController::HideFurnitureOutsideRoom(RoomManager* room) {
    if (!room || lastRevealedRoom == room) return;
    HideAllFurniture(false);
    RevealFurnitureForRoom(room, true);
    lastRevealedRoom = room;
}

void HouseController::SetSeenFromAfar(bool seen) {
    // While showAllFromAfar is off, this works like a call with false, and so also takes back an
    // earlier true.
    seen = seen && showAllFromAfar;
    std::vector<std::vector<RuredController*>> cats;
    for (RoomManager* room : AllRooms()) {
        for (FurnitureItem* item : room->GetLoadedFurniture()) item->SetSeenFromAfar(seen);
        cats.push_back(room->RoomKitties()->KittiesInRoom());
        // Goes by the room revealed last, so a change of that room reaches the suitcases only with
        // the next call.
        if (Suitcase* suitcase = room->KeepsakeSuitcase()) suitcase->SetWatched(room == lastRevealedRoom);
    }
    // First one of each room, then another. Each takes its time to be drawn, and a hundred would make the view jerk.
    constexpr int most = 30;
    int count = 0;
    bool areMore = true;
    // Each round takes the cat at the same place from every room, and the loop ends after a round
    // that found none. Rooms with 3, 1 and 2 cats give 3 cats in the first round, 2 in the second
    // and 1 in the third; the fourth finds none.
    for (size_t place = 0; std::exchange(areMore, false); ++place)
        for (const std::vector<RuredController*>& inRoom : cats) {
            if (place >= inRoom.size()) continue;
            // Cats beyond the limit are told false instead of being passed over, so that one shown
            // by an earlier call is hidden again.
            inRoom[place]->Visibility().SetSeenFromAfar(seen && ++count <= most);
            areMore = true;
        }
}

void HouseController::RemoveTransparency() {
    for (RoomManager* room : AllRooms())
        for (FurnitureItem* item : room->GetLoadedFurniture()) item->SetTransparent(false, false);
}

void HouseController::RevealInfoPanelForRoom(RoomManager* room, bool reveal) {
    if (room && room->RoomInfoPanel()) room->RoomInfoPanel()->Reveal(reveal);
}

void HouseController::DisableAllInfoPanels() {
    for (RoomManager* room : AllRooms()) RevealInfoPanelForRoom(room, false);
}

void HouseController::DisableInfoPanelsOutsideRoom(RoomManager* room) {
    // No room equals null, so without this check all panels would go off.
    if (!room) return;
    // Not off and on again: a finger may just be pressing one of its buttons.
    for (RoomManager* other : AllRooms()) RevealInfoPanelForRoom(other, other == room);
}

void HouseController::UpdateRoomInfo() {
    for (RoomManager* room : RoomsRenovated())
        if (room->RoomInfoPanel()) room->RoomInfoPanel()->UpdateTreatCount();
}

void HouseController::FocusOnRoom(std::string_view id, bool instant) {
    MasterCamera* camera = MasterCamera::Instance();
    if (!camera) return;
    // An unknown id still brings the camera back to the whole house; only the move to the room is
    // left out.
    if (!camera->ShowsHouse()) camera->ReturnToPan(instant);
    if (const RoomManager* room = GetRoom(id)) camera->SetPassiveCamPosition(*room, instant);
}

// --- What the house does at the moment

bool HouseController::IsProcessingAction() const {
    return Utils::General::IsProcessingAction();
}

bool HouseController::IsProcessing(bool omitAnytimeMomentCheck) const {
    if (IsProcessingAction()) return true;
    return !omitAnytimeMomentCheck && !CurrentAnytimeStory().empty();
}

REGISTER_COMPONENT(HouseController)

}  // namespace game
