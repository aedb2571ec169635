/*
 * Hands MomentLocks the calls that build this room and tear it down. Building locks the player in
 * and makes room and furniture at once, but the cats at the end of the frame. After that the
 * story's calls set currentState, and a delayed task shows the paw that fits the state at that
 * later time. Interrupt takes the paw away and starts the wait anew without touching the state.
 * CleanUp destroys the component's own object, so it can't be configured again.
 */
#include "game/story/tutorialroom/TutorialRoom.h"

#include "engine/animation/Tweens.h"
#include "engine/content/Templates.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/Collider.h"
#include "game/cats/CatCatalogue.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/behaviour/DragRured.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/events/seasons/SeasonDress.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomShape.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/furniture/RoomFurnitureLoader.h"
#include "game/story/MomentLocks.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(TutorialRoom)

void TutorialRoom::OnCreated() {
    Singleton::OnCreated();
    // The hooks capture nothing and look the instance up when they are called. They outlive this
    // object, and without a room they do nothing or give null.
    MomentLocks::tutorialRoom->configure = [] {
        if (TutorialRoom* room = Instance()) room->ConfigureTutorialRoom();
    };
    MomentLocks::tutorialRoom->cleanUp = [] {
        if (TutorialRoom* room = Instance()) room->CleanUp();
    };
    *HouseCats::findDiveInTutorialRoom = []() -> RuredController* {
        const TutorialRoom* room = Instance();
        return room ? room->Dive() : nullptr;
    };
}

// --- The room

void TutorialRoom::ConfigureTutorialRoom() {
    MasterCamera* camera = MasterCamera::Instance();
    // A second call would build a second room over the first. Without a camera nothing has been
    // changed yet, so a later call can still succeed.
    if (active || !camera) return;
    HaltRealGame();
    active = true;
    // The room has to exist before the next two steps: the cats are placed in it, and the camera
    // enters it.
    MakeRoom();
    StartTask(AddHeroCats());
    camera->EnterRoomCam(Room(), instantly);
}

void TutorialRoom::HaltRealGame() {
    if (MasterCamera* camera = MasterCamera::Instance()) camera->lockPlayerInRoom = true;
    StartTask(HideHud());
}

Task TutorialRoom::HideHud() {
    co_await EndOfFrame();
    MomentLocks::HideAllButtonsPerminently();
}

void TutorialRoom::MakeRoom() {
    RoomManager& room = Templates::Make<RoomManager>(roomTemplate, &Object());
    tutorialRoomManager = &room;
    room.Object().Get<RoomShape>()->Show(RoomShape::State::Renovated);
    if (SeasonDress* season = World::Current().Find<SeasonDress>())
        season->DressGuestRoom(room, *room.Object().Find("Garden"));
    for (const TutorialFurnitureItem& piece : tutorialRoomFurnitureItems) {
        ShopFurnitureItem* data = RoomFurnitureLoader::GetFurnitureDataItemForId(piece.itemId);
        // A piece that the catalogue doesn't know is left out, and the others still come.
        if (!data) continue;
        FurnitureItem& item =
            RoomFurnitureLoader::CreateFurnitureItem(*data, &room.Object(), piece.position, piece.yaw);
        room.RoomFurniture()->AddItemToRoom(&item);
        item.SetRenderersActive(true);
        // It doesn't grow: a cat could come where it is going to stand, and sit in it for good.
        Tweens::Stop(item.Object());
        item.Object().SetLocalScale(Vector3(1));
        // The first piece that yields a drop position becomes the goal of the drag hand, and later
        // ones don't replace it. If the first id is unknown, the second piece takes over that
        // part.
        if (!dragToPosition) dragToPosition = item.DropPosition();
    }
}

// --- Its cats

Task TutorialRoom::AddHeroCats() {
    // Until the frame ends, Dive() and the other getters give null, so callers have to check even
    // after ConfigureTutorialRoom has returned.
    co_await EndOfFrame();
    dive = AddCat(PlayerKitties::DiveIdentifier, true);
    vivad = AddCat(PlayerKitties::VivadIdentifier, false);
    custard = AddCat(PlayerKitties::CustardIdentifier, false);
    taco = AddCat(PlayerKitties::TacoIdentifier, false);
}

// The player's own cats of these names stay as they are.
Ref<RuredControllerTutorial> TutorialRoom::AddCat(std::string_view catId, bool inTheMiddle) {
    for (const auto& known : CatCatalogue::Get().kitties) {
        if (known->CatId() != catId) continue;
        // The record is made from the catalogue's attributes, not looked up among the cats that
        // the player has.
        const CatRecord record = CustomRuredAttributes::FromTemplate(*known->Attributes());
        SceneObject* object = CatModels::LoadFigure(record, catTemplate);
        auto* cat = object ? object->Get<RuredControllerTutorial>() : nullptr;
        if (!cat) return nullptr;
        HouseCats::AddCat(object, Room(), record);
        const Vector3 middle = Room()->Centre();
        // Dive stands in the middle, or at a walkable point near it. If none is found, the bare
        // middle has to do. The others are scattered at random.
        cat->SetPosition(inTheMiddle ? SampleNavigation(middle, 1, Room()->NavMeshMask()).value_or(middle)
                                     : HouseCats::GetRandomPositionInRoomForCat(Room(), cat, 3));
        return cat;
    }
    return nullptr;
}

std::vector<RuredControllerTutorial*> TutorialRoom::Cats() const {
    return Present(std::vector{dive, vivad, custard, taco});
}

// --- What the paw shows

void TutorialRoom::DragFromDiveToFurniture() {
    if (MasterCamera* camera = MasterCamera::Instance()) camera->LockTap();
    Enter(TutorialRoomState::Drag, 0.5f);
}

void TutorialRoom::TapOnDive() {
    MomentLocks::UnlockAllGestures();
    // No cat can be dragged now, and all but Dive lose their collider too, so that a tap can't
    // land on the wrong one. Nothing here turns these back on; the cats are destroyed with the
    // room.
    for (RuredControllerTutorial* cat : Cats()) {
        cat->Object().Get<DragRured>()->SetEnabled(false);
        if (cat != Dive()) cat->Object().GetInChildren<Collider>(true)->SetEnabled(false);
    }
    Enter(TutorialRoomState::EnterRured, 1);
}

void TutorialRoom::GiveDiveTreat() {
    MomentLocks::UnlockAllGestures();
    if (dive) dive->Object().Get<DragRured>()->SetEnabled(false);
    Enter(TutorialRoomState::GiveTreat, 1);
}

void TutorialRoom::TapOnBackground() {
    Enter(TutorialRoomState::ExitRured, 1);
}

void TutorialRoom::Enter(TutorialRoomState state, float delay) {
    // The state changes at once and the paw comes later. If Drag is followed by EnterRured before
    // the delay is over, both tasks find EnterRured when they wake, and neither shows the old
    // hint.
    currentState = state;
    StartTask(ShowHandAfter(delay));
}

Task TutorialRoom::ShowHandAfter(float delay) {
    co_await GameSeconds(delay);
    const bool isClose = MasterCamera::ShowsCat();
    // When the camera is already at a cat, the hint to tap on Dive has come too late and is
    // dropped. In the other states the paw appears wherever the camera is.
    if (currentState != TutorialRoomState::EnterRured || !isClose) RunHandForState();
}

void TutorialRoom::RunHandForState() {
    constexpr TutorialHand::Pace slow{.pause = 5}, slowAndSmall{.pause = 5, .size = 0.5f};
    // The earlier paw goes first, so that two hints don't stand there together. It goes even if
    // the new state shows none.
    CancelDelayedHand();
    PawManager* paws = PawManager::Instance();
    if (!paws || !dive) return;
    SceneObject& target = dive->RuredFollowTarget();
    switch (currentState) {
        case TutorialRoomState::Drag:
            // Without a piece to drag to, there is no hand in this state.
            if (dragToPosition) tutorialHand = paws->PlayDragHandInWorld(target, *dragToPosition, slow);
            break;
        case TutorialRoomState::EnterRured:
        case TutorialRoomState::GiveTreat:
            tutorialHand = paws->PlayTapHandInWorld(target, slow);
            break;
        case TutorialRoomState::ExitRured:
            tutorialHand = paws->PlayTapHandInWorld({target, tapToExitRuredOffset}, slowAndSmall);
            break;
        case TutorialRoomState::Done:
            break;
    }
}

void TutorialRoom::Interrupt() {
    constexpr float pause = 3;
    CancelDelayedHand();
    // This also ends a wait that Enter began; otherwise its paw could appear while the player
    // still holds the cat. As the state stays, the same hint returns after 3 seconds. Another call
    // within that time starts the 3 seconds again.
    StopAllTasks();
    repeat = StartTask(ShowHandAfter(pause));
}

void TutorialRoom::CancelDelayedHand() {
    if (PawManager* paws = PawManager::Instance()) paws->CleanupHand(tutorialHand.Get(), false);
    tutorialHand = nullptr;
    repeat.Stop();
}

// --- Its end

void TutorialRoom::CleanUp() {
    if (!active) return;
    // Tasks stop first, so that no waiting one wakes to add cats or a paw to a room that is going.
    StopAllTasks();
    if (MasterCamera* camera = MasterCamera::Instance()) {
        camera->ResetDefaultCamNodePosition();
        camera->ReturnToPan(instantly);
    }
    for (RuredControllerTutorial* cat : Cats()) {
        // Listeners are dropped before the cat is destroyed, so its end can't reach a step of the
        // story through them.
        cat->StopListening();
        cat->Object().Destroy();
    }
    CancelDelayedHand();
    // Room and furniture were made beneath this object and go with it.
    Object().Destroy();
}

}  // namespace game
