/*
 * Ties the parts of one room together: on creation it lays out the shape, looks up the components
 * on and below its object, and hands itself to those that call back. The stored number of extra
 * cat places follows in the first frame. Questions about cats, furniture and keepsakes go on to
 * these parts. The renovation status is worked out from the house, given to the renovation sign,
 * and read from there again whenever overlay, badge or a tap need it.
 */
#include "game/house/RoomManager.h"

#include "engine/content/Templates.h"
#include "engine/core/Random.h"
#include "engine/physics/BoxCollider.h"
#include "engine/staging/ModelView.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CatLevelManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/FriendsHouse.h"
#include "game/house/HouseController.h"
#include "game/house/RoomFurniture.h"
#include "game/house/RoomInfoPanel.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomSelectionOverlay.h"
#include "game/house/RoomShape.h"
#include "game/house/RoomUnlock.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/choosing/AdditionalCatsPanel.h"
#include "game/house/choosing/RoomCountPopup.h"
#include "game/house/finds/RoomKeepsake.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/house/placement/ItemPlacement.h"
#include "game/house/renovation/RenovateInfo.h"
#include "game/house/renovation/RenovatePanel.h"
#include "game/house/renovation/RoomPictures.h"
#include "game/house/reveal/RevealPopup.h"
#include "game/ui/panels/PanelManager.h"
#include "game/ui/panels/Translation.h"

namespace game {

using namespace engine;

using RenovateStatus = RenovateInfo::RenovateStatus;

namespace {
// Kept free on both sides of each axis, so a room must measure more than 4 along x and z to leave
// any choice.
constexpr float marginOfRandomPlaces = 2;
constexpr float height = 3;
constexpr float wallWidth = 0.3f;
}  // namespace

// LayOut() reads the size and number of this room, so both must be set before. It leaves the room
// looking untidy until CheckRenovatedStatus() shows its real state.
void RoomManager::OnCreated() {
    Object().Get<RoomShape>()->LayOut();
    roomFurniture = Object().Get<game::RoomFurniture>();
    roomKitties = Object().Get<game::RoomKitties>();
    roomKeepsake = Object().Get<game::RoomKeepsake>();
    roomUnlock = Object().Get<game::RoomUnlock>();
    roomSelectionOverlay = Object().GetInChildren<game::RoomSelectionOverlay>(true);
    renovateInfo = Object().GetInChildren<game::RenovateInfo>(true);
    // The info panel and the ribbon may be missing, and their users check for that. The overlay
    // and the renovation sign are used unchecked, so each room needs them.
    roomInfoPanel = Object().GetInChildren<game::RoomInfoPanel>(true);
    revealPopup = Object().GetInChildren<game::RevealPopup>(true);
    // Whatever is not a placement node counts as the room's camera; of several nodes of one kind,
    // the last one found stays.
    for (CameraNode* node : Object().GetAllInChildren<CameraNode>(true)) {
        const bool placement = node->CameraType() == CameraNode::CameraNodeTypes::Placement;
        (placement ? roomFurniturePlacementNode : roomCameraNode) = node;
    }
    roomFurniture->SetUpRoom(*this);
    roomKitties->SetRoom(*this);
    roomUnlock->SetRoom(*this);
    ShowGrid(false);
}

void RoomManager::OnFirstFrame() {
    // The room number is part of the key: renumber a room, and its bought places are no longer
    // found. Until this line has run, AdditionalNumberOfCats() has nothing to return.
    additionalNumberOfCats = std::make_unique<ObservablePrefInt>("RoomManager_AdditionalNumberOfCats_" + roomNumber, 0);
    roomKitties->SetAdditionalNumberOfCats(*additionalNumberOfCats);
}

void RoomManager::OnFrame() {
    if (roomInfoPanel) roomInfoPanel->Show(CanShowInfoPanel());
}

// Asked every frame, but only if there is a panel, which is why the panel is used here without a
// check.
bool RoomManager::CanShowInfoPanel() const {
    if (!MasterCamera::ShowsHouse()) return false;
    // On the way out of a room, it would lie large over the house.
    if (MasterCamera::Instance()->Moving() && !roomInfoPanel->Object().ActiveSelf()) return false;
    // Without a house controller, IsRenovated() would answer for a friend's house, where this
    // panel is not wanted.
    if (!HouseController::Instance()) return false;
    if (!IsRenovated() || Utils::General::IsCollectingPassiveRewards() || Utils::General::IsSelectingRoom() ||
        Utils::General::IsPlacingItem())
        return false;
    return storyQuestions->isFreePlayMomentOrCompletedFTU();
}

std::string RoomManager::Name() const {
    return Translation::Get("Rooms/{0}/Name", {roomNumber});
}

// --- Where it lies

Vector3 RoomManager::Centre() const {
    // The object stands at the corner of largest x and z, so half the size is taken off. A room of
    // 9 by 8 with its corner at the origin has its centre at x -4.5 and z -4.
    return Object().Position() - Vector3(roomSize.x, 0, roomSize.y) / 2.f;
}

Bounds RoomManager::GetBounds(bool subtractWallWidth) const {
    // Taken off each half, so at both ends: 9 by 8 shrinks to 8.4 by 7.4.
    const float narrower = subtractWallWidth ? wallWidth : 0;
    const Vector3 half(roomSize.x / 2 - narrower, height / 2, roomSize.y / 2 - narrower);
    return {.low = Centre() - half, .high = Centre() + half};
}

// Counts from the corner towards smaller x and z. In a room of 9 by 8, the place lies 2 to 7 away
// from it along x and 2 to 6 along z.
Vector3 RoomManager::GetRandomLocation() const {
    constexpr float margin = marginOfRandomPlaces;
    return Object().Position() - Vector3(margin + Random::Between(0.f, roomSize.x - 2 * margin), 0,
                                         margin + Random::Between(0.f, roomSize.y - 2 * margin));
}

Vector3 RoomManager::GetClosestDragPos(const Vector3& position) const {
    // Without a grid, or a collider on it, the position comes back unchanged.
    const BoxCollider* floor = grid ? grid->Get<BoxCollider>() : nullptr;
    return floor ? floor->Shape().ClosestPoint(position) : position;
}

float RoomManager::GroundHeight(bool addZFlightOffset) const {
    return (groundMesh ? groundMesh->Position().y : Object().Position().y) + (addZFlightOffset ? 0.01f : 0);
}

void RoomManager::ShowGrid(bool show) {
    if (!grid) return;
    // The dots are fitted to the room's size each time they are shown; hiding only switches the
    // grid off.
    if (ModelView* dots = grid->Get<ModelView>(); dots && show)
        dots->Show("floor dots", "", {roomSize.x, 1, roomSize.y});
    grid->SetActive(show);
}

// --- The suitcase with its keepsake

SceneObject* RoomManager::KeepsakeAnchor() const {
    return roomKeepsake->Anchor();
}
Suitcase* RoomManager::KeepsakeSuitcase() const {
    return roomKeepsake->Suitcase();
}
void RoomManager::CheckKeepsakeStatus() {
    roomKeepsake->Check();
}
Suitcase& RoomManager::AddKeepsakeSuitcase(bool isOpen, const CollectableItem* keepsake) {
    return roomKeepsake->AddSuitcase(isOpen, keepsake);
}

// --- Furniture

std::vector<FurnitureItem*> RoomManager::GetLoadedFurniture() const {
    return roomFurniture->LoadedItems();
}

FurnitureItem* RoomManager::GetFurnitureWithId(std::string_view furnitureId) const {
    // Otherwise an empty id would find the first piece that has no id itself.
    if (furnitureId.empty()) return nullptr;
    for (FurnitureItem* item : GetLoadedFurniture())
        if (item->ItemId() == furnitureId) return item;
    return nullptr;
}

FurnitureItem* RoomManager::GetRandomUnusedProp(std::string_view ignoreItemId) const {
    std::vector<FurnitureItem*> items = GetLoadedFurniture();
    std::erase_if(items, [&](const FurnitureItem* item) {
        // An empty id to ignore rules out nothing; pieces without a free place drop out in any
        // case.
        return !item->IsAvailable() || (!ignoreItemId.empty() && item->ItemId() == ignoreItemId);
    });
    return items.empty() ? nullptr : Random::Pick(items);
}

// --- Cats

std::vector<RuredController*> RoomManager::GetAllCatsWithRarity(Rarity rarity) const {
    // This list is a copy, so erasing from it takes no cat out of the room.
    std::vector<RuredController*> cats = roomKitties->KittiesInRoom();
    std::erase_if(
        cats, [&](const RuredController* cat) { return !cat->Attributes() || cat->Attributes()->rarity != rarity; });
    return cats;
}

bool RoomManager::IsCatInRoom(std::string_view catId) const {
    return roomKitties->ContainsCat(catId);
}

// Adds up three groups: cats present that are no strays, cats on visiting quests that were placed
// here, and cats of the collection that are out exploring from here. Two residents, one stray and
// one explorer make 3, which fills a room without extra places. A cat without attributes counts as
// a resident.
int RoomManager::GetTotalKittiesFromRoom() const {
    // A stray only looks in, and may yet stay: it takes no place from itself.
    const std::vector<RuredController*> cats = roomKitties->KittiesInRoom();
    int count = static_cast<int>(std::ranges::count_if(
        cats, [](const RuredController* cat) { return !cat->Attributes() || !cat->Attributes()->isVisiting; }));
    // Without the player's collection, only the cats present can be counted.
    if (PlayerKitties::InstanceIsNull()) return count;
    PlayerKitties& player = *PlayerKitties::Instance();
    for (const CatRecord& cat : player.KittiesOnVisitingQuests) count += cat->placed && cat->roomNumber == roomNumber;
    for (const CatRecord& cat : player.CatCollection()) count += cat->exploring && cat->roomNumber == roomNumber;
    return count;
}

bool RoomManager::IsFullRoom() const {
    // Not just equal: a room that holds more cats than places is full, too.
    return GetTotalKittiesFromRoom() >= roomKitties->Places();
}

bool RoomManager::CanExpand() const {
    // At the limit itself there is nothing more to buy: with 2 allowed, a room that has 2 extra
    // places can't expand.
    return roomKitties->AdditionalNumberOfCats() < PlayerDataManager::Instance().house.additionalCatsAllowedPerRoom;
}

void RoomManager::AllowAdditionalCats() {
    if (auto* panel = PanelManager::Instance()->GetPanel<AdditionalCatsPanel>()) panel->ShowForRoom(*this, {});
}

void RoomManager::ShowRoomCountPopup(bool show) {
    // Hiding what was never shown must not make a popup first.
    if (!show && !roomCountPopup) return;
    if (!roomCountPopup) {
        SceneObject& made = Templates::Make("house/RoomCountPopup", &Object());
        // The height is chosen once, when the popup is made; later calls use the same popup again.
        const float above = IsInsideRoom() ? 0.1f : 3;
        made.SetPosition(Centre() + Vector3(0, above, 0));
        roomCountPopup = made.Get<RoomCountPopup>();
    }
    // Filled in before it becomes visible, and anew each time, as cats may have come or gone.
    if (show) roomCountPopup->Configure(*this);
    roomCountPopup->Object().SetActive(show);
}

std::string RoomManager::RoomCountDescription() const {
    return Format("[{0}] current: {1} default: {2} added: {3}",
                  {roomNumber, GetTotalKittiesFromRoom(), roomKitties->TotalNumberOfCats(),
                   roomKitties->AdditionalNumberOfCats()});
}

// Goes through the furniture and gives each free sleeping place one random resident until no cats
// are left. With two cats and three beds, the last bed stays empty. Strays are left out.
void RoomManager::SetSleepingKitties() {
    std::vector<RuredController*> cats = roomKitties->KittiesInRoom();
    std::erase_if(cats, [](const RuredController* cat) { return cat->Attributes() && cat->Attributes()->isVisiting; });
    for (FurnitureItem* item : GetLoadedFurniture()) {
        // The check for remaining cats also guards the random pick below, which needs at least
        // one.
        if (item->SleepingTrigger().empty() || !item->HasRoomForCat() || cats.empty()) continue;
        RuredController* cat = Random::Pick(cats);
        cat->Play().SleepOnProp(item);
        std::erase(cats, cat);  // nobody sleeps in two beds
    }
}

// --- Renovation

bool RoomManager::IsRenovated() const {
    const HouseController* house = HouseController::Instance();
    // No house controller means that a friend's house is shown. If nobody has set the question
    // there, the room counts as not renovated.
    if (!house) return friendsHouse->isRenovated && friendsHouse->isRenovated(*this);
    return house->HasRenovated(*this);
}

bool RoomManager::CanUnlockRoomWithCatLevels() const {
    const CatLevelManager* levels = CatLevelManager::Instance();
    // A room without such a rule can't be opened this way.
    if (catLevelUnlock.empty() || !levels || PlayerKitties::InstanceIsNull()) return false;
    const CatLevelUnlock& rule = catLevelUnlock.front();
    // Who was lent to somebody will be back, and the room stays open meanwhile.
    PlayerKitties& player = *PlayerKitties::Instance();
    // Only lent cats that the player's collection no longer contains are added, so that none
    // counts twice. If the rule asks for 3 cats of level 5, two at home and one lent are enough.
    const auto lent = std::ranges::count_if(player.KittiesOnVisitingQuests, [&](const CatRecord& cat) {
        return cat->level >= rule.levelRequired && !player.ContainsRuredId(cat->catId);
    });
    const auto atHome = std::ssize(levels->CatsAtOrAboveLevel(rule.levelRequired));
    return atHome + lent >= rule.numberOfCats;
}

void RoomManager::CheckRenovatedStatus() {
    RenovateStatus status = RenovateStatus::Ready;
    if (!IsRenovated()) {
        const HouseController& house = *HouseController::Instance();
        // The order matters: a locked room is locked whatever its start time says, and only an
        // open one without a start time waits for the player.
        status = house.IsRoomLocked(roomNumber)                       ? RenovateStatus::Locked
                 : house.GetRenovationStartTime(roomNumber).IsNever() ? RenovateStatus::Unlocked
                                                                      : RenovateStatus::Renovating;
    }
    // Must come before UpdateOverlay(), which reads the status back from here.
    renovateInfo->Configure(*this, status);
    UpdateOverlay(true);
    // Locked and unlocked rooms look the same here; the overlay and the badge tell them apart.
    Object().Get<RoomShape>()->Show(status == RenovateStatus::Ready        ? RoomShape::State::Renovated
                                    : status == RenovateStatus::Renovating ? RoomShape::State::UnderRenovation
                                                                           : RoomShape::State::Untidy);
    if (status == RenovateStatus::Ready) {
        roomUnlock->RemoveDebris();
        CheckKeepsakeStatus();
        AddHeroCat();
    } else if (status != RenovateStatus::Locked) {
        // A room may open, or its work begin, while the player looks at another one.
        const MasterCamera* camera = MasterCamera::Instance();
        // The overlay was just set as if the whole house were in view. If it isn't, the signs are
        // taken away again.
        if (camera && !camera->ShowsHouse()) UpdateRenovationVisibilty(false);
        if (RoomPictures* pictures = RoomPictures::Instance()) pictures->OnRoomOpened();
    }
}

void RoomManager::AddHeroCat() {
    if (PlayerKitties::InstanceIsNull()) return;
    // Holds views, not copies, and lives until the program ends, so the identifiers must live as
    // long.
    static const std::map<std::string_view, std::string_view> heroes{
        {HouseController::MasterBedroomR02Identifier, PlayerKitties::VivadIdentifier},
        {HouseController::TerracedGardenFY02Identifier, PlayerKitties::CustardIdentifier},
        {HouseController::BallroomR04Identifier, PlayerKitties::TacoIdentifier}};
    const auto hero = heroes.find(roomNumber);
    if (hero == heroes.end()) return;
    PlayerKitties& player = *PlayerKitties::Instance();
    const std::vector<CatRecord>& adopted = player.AdoptedCollection;
    // The status may be checked many times, so a hero who was adopted already is not added again.
    if (std::none_of(adopted.begin(), adopted.end(), [&](const CatRecord& cat) { return cat->catId == hero->second; }))
        player.AddHeroCat(hero->second, true);
}

// The first case that fits wins. While the player chooses a room, the overlay stays as it is. Then
// comes the veil over other inside rooms during furnishing, whatever their status, and only then
// the light for unlocked or locked. The unlocked light needs the view of the whole house, the
// locked one does not.
void RoomManager::UpdateOverlay(bool wholeHouseIsSeen) {
    if (Utils::General::IsSelectingRoom()) return;
    const ItemPlacement* placement = ItemPlacement::Instance();
    const bool furnishes = placement && placement->IsFurnishing();
    if (furnishes && IsInsideRoom() && HouseController::Instance()->CurrentRoom() != this)
        return roomSelectionOverlay->ShowVeil();
    const RenovateStatus status = renovateInfo->CurrentStatus();
    if (status == RenovateStatus::Unlocked && wholeHouseIsSeen)
        roomSelectionOverlay->ShowValid();
    else if (status == RenovateStatus::Locked && IsInsideRoom())
        roomSelectionOverlay->ShowLocked();
    else
        roomSelectionOverlay->Hide();
}

void RoomManager::UpdateRenovationVisibilty(bool active) {
    const RenovateStatus status = renovateInfo->CurrentStatus();
    UpdateOverlay(active);
    active ? roomUnlock->ShowDebris() : roomUnlock->RemoveDebris();
    if (status == RenovateStatus::Renovating) renovateInfo->ConstructionTimer()->SetActive(active);
    if (status != RenovateStatus::Unlocked) return;
    // Showing goes through the full check, since the badge may have to stay hidden for other
    // reasons; hiding needs none.
    active ? UpdateBadgeVisibility() : renovateInfo->UnlockedImage()->SetActive(false);
}

void RoomManager::UpdateBadgeVisibility() {
    if (renovateInfo->CurrentStatus() != RenovateStatus::Unlocked) return;
    const MasterCamera* camera = MasterCamera::Instance();
    // No camera counts as a view of the whole house.
    const bool wholeHouseIsSeen = !camera || camera->ShowsHouse();
    renovateInfo->UnlockedImage()->SetActive(wholeHouseIsSeen && !Utils::General::IsCollectingPassiveRewards());
}

void RoomManager::LockedRoomTapped() {
    const HouseController* house = HouseController::Instance();
    if (!house || Utils::General::IsSelectingRoom() || house->IsRoomRenovated(roomNumber)) return;
    // Asks the house, not the sign, so a locked room gets its hint even if the sign was not
    // brought up to date.
    if (house->IsRoomLocked(roomNumber)) return renovateInfo->ShowLocked();
    // While the work is going on, a tap does nothing.
    if (renovateInfo->CurrentStatus() != RenovateStatus::Unlocked) return;
    if (RenovatePanel* panel = PanelManager::Instance()->GetPanel<RenovatePanel>()) panel->Configure(*this);
}

void RoomManager::ShowRevealPopup(bool show) {
    if (!revealPopup) return;
    // During the tutorial, no celebration is noted.
    if (show && storyQuestions->allTutorialGroupsCompleted()) HouseController::Instance()->News().CelebrateLater(*this);
    revealPopup->Object().SetActive(true);
    // Entered() ends this by telling the panel that the room was entered.
    if (roomInfoPanel) roomInfoPanel->HideUntilEntered();
}

void RoomManager::Entered() {
    HouseController::Instance()->News().NoteVisit(*this);
    // Coming in counts as a click on the ribbon.
    if (revealPopup) revealPopup->OnClicked();
    if (roomInfoPanel) roomInfoPanel->RoomEntered();
}

REGISTER_COMPONENT(RoomManager)

}  // namespace game
