/*
 * Swaps the player's house for a furnished one full of cats, flies the camera over it, and then
 * loads the real house again. ShowPreview runs the whole course: PreparePreviewData empties and
 * refills the rooms, TakeOff starts the flight, and ClearPreviewData restores everything and
 * completes the moment. Purchases are held back from the second step to the last, so the preparing
 * and the clearing must stay paired. With skipPreview the moment completes before any of this
 * begins.
 */
#include "game/story/moments/StoryMomentHousePreview.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/content/ContentValue.h"
#include "engine/content/Templates.h"
#include "game/app/persist/JsonHelper.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/RuredItem.h"
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatModels.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/RoomSelectionOverlay.h"
#include "game/house/RoomShape.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/shop/purchases/CVIAPManager.h"
#include "game/ui/panels/FadeToBlackPanel.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/VignettePanel.h"

namespace game {

using namespace engine;

static const bool housePreviewKnown = StoryMoment::Join<StoryMomentHousePreview>();

namespace {

// What the file says of each cat. Saved records are read with leniency, content is not.
struct PreviewCat {
    std::string catId;
    Rarity rarity = Rarity::Common;
    std::string roomNumber;
    bool owned = false, placed = false;
};
BOOST_DESCRIBE_STRUCT(PreviewCat, (), (catId, rarity, roomNumber, owned, placed))
struct PreviewCats {
    std::vector<PreviewCat> Items;
};
BOOST_DESCRIBE_STRUCT(PreviewCats, (), (Items))
const ContentValue<PreviewCats> previewCatsChecked("cats/preview");

// Turns the parsed file back into text, so that JsonHelper can read it into the same records as
// the player's cats have. AddPreviewCats skips entries that come out null.
std::vector<CatRecord> ReadPreviewCats(const std::string& path) {
    return JsonHelper::FromJson<CatRecord>(Templates::File(path).json.dump());
}

std::vector<RoomManager*> RoomsOfHouse() {
    return HouseController::Instance()->AllRooms();
}

}  // namespace

void StoryMomentHousePreview::PrepareMoment(bool firstMomentAfterRestart) {
    StoryMoment::PrepareMoment(firstMomentAfterRestart);
    if (skipPreview) return Complete();
    PanelManager::Instance()->ShowPanel<VignettePanel>();
    StartTask(ShowPreview());
}

Task StoryMomentHousePreview::ShowPreview() {
    // The swap comes after 0.2 + 4.8 = 5 seconds, the flight ends 17 later, and one more second
    // goes to the fade: about 23 until the real house is restored. Only the flight counts in game
    // time, the other waits in real time.
    constexpr float secondsOfDark = 0.2f, secondsBefore = 4.8f, secondsOfFlight = 17, secondsToBlack = 1;
    Camera()->ReturnToPan();
    // The step before brings the HUD back first, while nothing is seen.
    co_await RealSeconds(secondsOfDark);
    SetHudActive(false);
    co_await RealSeconds(secondsBefore);
    // All at once, between two pictures.
    co_await EndOfFrame();
    PreparePreviewData();
    TakeOff();
    SetSuitcaseVisible(false);
    co_await GameSeconds(secondsOfFlight);
    // The fade gets its second before anything is cleared, so that the change back happens behind
    // it.
    PanelManager::Instance()->ShowPanel<FadeToBlackPanel>();
    co_await RealSeconds(secondsToBlack);
    PanelManager::Instance()->HidePanel<VignettePanel>();
    co_await ClearPreviewData();
}

// --- The house of one day

void StoryMomentHousePreview::PreparePreviewData() {
    CVIAPManager::LetPurchasesWait();  // what arrived now would go with the preview
    HouseController::Instance()->showAllFromAfar = false;
    EmptyRooms();
    // Made inactive here and switched on only at the end of TakeOff, so that its animation and the
    // camera's flight start together.
    roomFurnitureObject = &Templates::MakeInactive(roomFurnitureTemplate);
    AddPreviewCats();
    for (RoomManager* room : RoomsOfHouse()) {
        room->RoomUnlock()->RemoveDebris();
        room->RoomSelectionOverlay()->Hide();
        room->RenovateInfo()->Configure(*room, RenovateInfo::RenovateStatus::Ready);
        room->Object().Get<RoomShape>()->Show(RoomShape::State::Renovated);
    }
}

void StoryMomentHousePreview::EmptyRooms() const {
    for (RoomManager* room : RoomsOfHouse()) {
        for (RuredController* cat : room->RoomKitties()->KittiesInRoom()) HouseCats::RemoveCat(cat, true);
        room->RoomFurniture()->ClearRoom(true);
    }
}

void StoryMomentHousePreview::AddPreviewCats() const {
    const std::vector<CatRecord> records = ReadPreviewCats(previewCats);
    // From here on the player's collection holds the preview's cats, until ClearPreviewData
    // empties it and loads the real ones.
    PlayerKitties::Instance()->SetCatCollection(records);
    for (const CatRecord& record : records)
        if (record) AddPreviewCat(record);
}

// Those of the catalogue look as they do there.
void StoryMomentHousePreview::AddPreviewCat(const CatRecord& record) {
    CatRecord shown = record;
    // A common cat is shown by its own record, and only if it is in the house and not exploring.
    // For any other rarity the catalogue gives the looks and the record only the room; an id that
    // the catalogue lacks is left out.
    if (record->rarity == Rarity::Common) {
        if (!record->IsInHouse() || record->exploring) return;
    } else {
        const RuredItem* item = RuredManager::Instance()->GetRuredItem(record->catId);
        if (!item) return;
        shown = CustomRuredAttributes::FromTemplate(*item->Attributes());
        shown->roomNumber = record->roomNumber;
    }
    SceneObject* cat = CatModels::LoadRured(shown);
    RoomManager* room = HouseController::Instance()->GetRoom(record->roomNumber);
    if (!cat || !room) return;
    HouseCats::AddCat(cat, room, shown);
    cat->Get<RuredController>()->Visibility().HideCat();  // until its room is furnished
}

void StoryMomentHousePreview::TakeOff() {
    MasterCamera& camera = *Camera();
    SceneObject& eye = camera.MainCam()->Object();
    // A tween still running would move the eye again after the reset, so it is finished first.
    // With its own offset at zero, the eye then follows the flying object exactly.
    Tweens::Finish(eye);
    eye.SetLocalPosition({0, 0, 0});
    eye.SetLocalRotation(FromEuler({0, 0, 0}));

    SceneObject& flying = camera.CamFollowObject();
    flying.SetPosition({0, 0, 0});
    flying.SetRotation(FromEuler({0, 0, 0}));
    Animator* flight = flying.Get<Animator>();
    // Added at the first flight and kept afterwards; ClearPreviewData only disables it.
    if (!flight) flight = &flying.Add<Animator>();
    flight->SetController(cameraFlight);
    flight->SetEnabled(true);
    // The animator is advanced at once, so that the followed object already has the first pose of
    // the flight when the camera snaps to it. Otherwise the view would snap to the origin set
    // above.
    flight->Update();
    if (auto* follow = eye.GetInParents<CameraFollow>()) follow->SnapToTarget();
    roomFurnitureObject->SetActive(true);
}

void StoryMomentHousePreview::SetSuitcaseVisible(bool visible) {
    const HouseController* house = HouseController::Instance();
    const RoomManager* room = house ? house->DefaultRoom() : nullptr;
    if (room && room->KeepsakeSuitcase()) room->KeepsakeSuitcase()->Object().SetActive(visible);
}

// --- The player's own house

Task StoryMomentHousePreview::ClearPreviewData() {
    // The order counts: the preview's cats and furniture go first, then the rooms, the collection
    // and the house are loaded.
    SetHudActive(true);
    EmptyRooms();
    roomFurnitureObject->Destroy();
    HouseController& house = *HouseController::Instance();
    for (RoomManager* room : RoomsOfHouse()) {
        room->RoomUnlock()->ShowDebris();
        room->RoomFurniture()->LoadItemsForRoom();
    }
    PlayerKitties& cats = *PlayerKitties::Instance();
    cats.ClearAllCatsInCollection(false);
    cats.LoadCats(true);
    house.showAllFromAfar = true;
    house.LoadHouse();
    // Only now are the player's own cats back; a purchase handled earlier would have gone into the
    // collection that was just cleared.
    CVIAPManager::ReadyAndProcessPendingPurchases();
    MasterCamera& camera = *Camera();
    // Left enabled, the animator would go on moving the followed object against the camera's
    // return.
    if (Animator* flight = camera.CamFollowObject().Get<Animator>()) flight->SetEnabled(false);
    camera.ReturnToPan(instantly);
    co_await RealSeconds(1.1f);
    Complete();
}

void StoryMomentHousePreview::TriggerComplete() {
    StoryMoment::TriggerComplete();
    // Runs after a skipped preview too, where the suitcase was never hidden here; showing it then
    // changes nothing that this moment did.
    SetSuitcaseVisible(true);
}

}  // namespace game
