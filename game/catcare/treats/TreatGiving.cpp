// How a treat gets from the player to a cat, step by step.

#include "engine/content/Templates.h"
#include "engine/core/Present.h"
#include "engine/core/Random.h"
#include "engine/navigation/NavSurface.h"
#include "engine/physics/Physics.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/Feature.h"
#include "game/app/util/Names.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/catcare/treats/PlayerTreats.h"
#include "game/catcare/treats/TreatsManager.h"
#include "game/catcare/treats/TreatsMenu.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/HouseCats.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/CatSelectionState.h"
#include "game/cats/choosing/ChoosingCats.h"
#include "game/cats/choosing/SelectCatPanel.h"
#include "game/house/HouseController.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/ui/store/InventoryShopBasePanel.h"

namespace game {

using namespace engine;

namespace {

// One of the models that may stand before the cat; the last of several never does.
int DrawModel(const TreatObject& object) {
    // With three models this draws 0 or 1. GiveTreat and GiveTreatsAll keep the number in
    // treatIdx, so that the cat's stored treat and the food in the room use the same model.
    return Random::Below(0, static_cast<int>(object.items.size()) - 1);
}

// Null while there is no house, so callers check it before they use the room.
RoomManager* RoomInView() {
    const HouseController* house = HouseController::Instance();
    return house ? house->CurrentRoom() : nullptr;
}

// Those of a room without a treat, but for one that the player has in his hand.
std::vector<RuredController*> HungryCats(const RoomManager& room) {
    // A copy of the pointers, so giving treats while going through the list doesn't change who is
    // on it.
    std::vector<RuredController*> cats = room.RoomKitties()->KittiesInRoom();
    std::erase_if(cats, [](const RuredController* cat) {
        CustomRuredAttributes* record = cat->Attributes();
        const bool inHand = cat->CurrentAction() == RuredController::CurrentActions::Dragging;
        return !record || record->HasTreat() || inHand;
    });
    return cats;
}

// So that the face of a cat that eats there is seen.
float YawSeenByPlayer(const Vector3& place, float yaw) {
    // Degrees that the cat may face away from the player, to either side.
    constexpr float seen = 60;
    const MasterCamera* camera = MasterCamera::Instance();
    if (!camera || !camera->MainCam()) return yaw;
    const Vector3 way = camera->MainCam()->Object().Position() - place;
    const float towards = YawAlong(way);
    // The remainder brings the difference into -180 to 180, so that the clamp turns the cat the
    // short way round. A yaw of 350 with the camera at 10 differs by -20 and stays as it is; a yaw
    // of 170 with the camera at 0 becomes 60.
    return towards + std::clamp(std::remainder(yaw - towards, 360.f), -seen, seen);
}

// Whether the player would look through furniture at a cat that eats there.
bool IsBehindFurniture(const Vector3& place) {
    const MasterCamera* camera = MasterCamera::Instance();
    if (!camera || !camera->MainCam()) return false;
    // The ray starts 0.4 above the ground, at the cat's body, and ends at the camera, so furniture
    // beyond the camera doesn't count.
    const Vector3 cat = place + Vector3(0, 0.4f, 0), way = camera->MainCam()->Object().Position() - cat;
    const auto hides = [](const RayHit& hit) {
        const FurnitureItem* item = hit.collider->Object().GetInParents<FurnitureItem>();
        return item && !item->IsRug();
    };
    return std::ranges::any_of(Physics::RayCastAll(Ray(cat, way), glm::length(way), Utils::LayerMasks::FloatCollider),
                               hides);
}

}  // namespace

// True from the first step towards the food until the eating is done. SpawnTreat asks this before
// it stores anything, since such a cat can't take a second treat yet.
bool TreatsManager::InTreatAnimation(const RuredController& cat) {
    using enum RuredController::CurrentActions;
    return cat.CurrentAction() == WalkingToTreat || cat.CurrentAction() == RunningTreatAnim;
}

// --- Whose treat it will be

void TreatsManager::GiveTreat(const TreatItem* treat, bool freeUntilTold) {
    // Everything that can refuse comes before givingTreat is set. From then on a way out has to
    // pass through EndGiving, or the next call would be turned away here.
    const MasterCamera* camera = MasterCamera::Instance();
    const TreatObject* object = treat ? GetTreatObjectWithKey(treat->TreatId()) : nullptr;
    if (givingTreat || !object || !camera || camera->ShowsFurnishing()) return;
    if (!camera->ShowsCat() && !FindAnybodyHome()) return;
    givingTreat = true;
    isFreeUntilTold = freeUntilTold;
    // Drawn once for this giving, before anybody is chosen; SpawnTreat only reads it.
    treatIdx = DrawModel(*object);
    PlayerTreats::Instance()->SelectedTreat = treat;
    if (camera->ShowsCat()) {
        // SpawnTreat finds its cat through the selection, so the followed cat has to be selected
        // first.
        SelectFollowedCat();
        return SpawnTreat(treat, false);
    }
    // From the whole house the player picks a room and then a cat; from within a room only the cat
    // is left to pick.
    camera->ShowsHouse() ? SelectRoom() : SelectCat();
}

// Goes on in SelectCat once a room is chosen. Giving up ends in OnCancelled, which brings the
// buttons back.
void TreatsManager::SelectRoom() {
    if (!tutorialMode) ShowHudButtons(false);
    ChooseRoomWithCats(*this, {this, &TreatsManager::SelectCat}, {this, &TreatsManager::OnCancelled});
}

void TreatsManager::SelectCat() {
    RoomManager* room = RoomInView();
    SelectCatPanel* cats = CatChooser();
    // Cancelling rather than just returning clears givingTreat, so that a later treat can be
    // given.
    if (!room || !cats) return OnCancelled();
    // Again: the answer to the question for a room has brought back the list of quests.
    if (!tutorialMode) ShowHudButtons(false);
    // The introduction goes on while the player chooses.
    StateMachine& house = HouseController::Instance()->StateMachine();
    house.ChangeState(std::make_shared<CatSelectionState>());
    house.GetCurrentState()->Exit();
    for (RuredController* cat : KittiesWithoutTreats(room)) ShowTreatsMenu(*cat);
    cats->SetCatSelectionDelegate({this, &TreatsManager::OnCatChosen});
    cats->SetClosedDelegate({this, &TreatsManager::OnChoiceClosed});
    // A lesson can't be left by cancelling, unless no cat got a button: then there would be
    // nothing to press.
    cats->SetCancelEnabled(!tutorialMode || menus.empty());
    cats->Show();
}

// Null outside the introduction. "LAST_COMMON" stands for the last common cat in the collection's
// order: the loop doesn't stop at a match, so a later one replaces it.
RuredController* TreatsManager::TutorialCat() const {
    if (!tutorialMode) return nullptr;
    PlayerKitties& player = *PlayerKitties::Instance();
    std::string id = targetTreatCat;
    if (id == "LAST_COMMON")
        for (const CatRecord& cat : player.CatCollection())
            if (cat->rarity == Rarity::Common) id = cat->catId;
    return HouseCats::Find(id);
}

// In a lesson the target is the only one offered, even if it has a treat already. If it can't be
// found, the hungry cats of the room are offered as usual.
std::vector<RuredController*> TreatsManager::KittiesWithoutTreats(const RoomManager* room) const {
    if (RuredController* target = TutorialCat()) return {target};
    return room ? HungryCats(*room) : std::vector<RuredController*>();
}

void TreatsManager::ShowTreatsMenu(RuredController& cat) {
    SceneObject* made = cat.Popups().Make(treatsMenuPrefab, PlayerDataManager::Instance().kitties.treatsButtonHeight);
    if (!made) return;
    // Kept so that EndGiving can remove the buttons, whichever way the choice ends.
    menus.emplace_back(made->Get<TreatsMenu>());
    menus.back()->SetSelectedDelegate({this, &TreatsManager::OnTreatButton});
}

void TreatsManager::OnTreatButton(RuredController* cat) {
    // The cat comes first: SpawnTreat clears givingTreat, and so OnChoiceClosed doesn't take the
    // closing of the panel for a cancellation, which would drop the selected treat.
    OnCatChosen(cat);
    CatChooser()->Hide();
}

void TreatsManager::OnCatChosen(RuredController* cat) {
    // A cat that has left the room in view meanwhile is not accepted, and the giving stays open.
    if (!cat || cat->Room() != RoomInView()) return;
    PlayerKitties::Instance()->SelectedRured = cat->Record();
    SpawnTreat(PlayerTreats::Instance()->SelectedTreat, false);
}

void TreatsManager::OnChoiceClosed() {
    // After a successful choice givingTreat is false already, and closing the panel changes
    // nothing.
    if (givingTreat) OnCancelled();
}

void TreatsManager::OnCancelled() {
    PlayerTreats::Instance()->SelectedTreat = nullptr;
    EndGiving();
}

// Shared by success and cancellation, and harmless when repeated: GiveTreatsAll gets here once for
// each cat. It leaves SelectedTreat alone, which OnCancelled clears itself.
void TreatsManager::EndGiving() {
    givingTreat = false;
    // The member is emptied before the first menu is destroyed, so nothing that runs meanwhile
    // finds a half-removed list.
    for (const TreatsMenu* menu : Present(std::exchange(menus, {}))) menu->Object().Destroy();
    if (!tutorialMode) ShowHudButtons(true);
}

// --- All cats of a room

void TreatsManager::GiveTreatsAll(const Treat* stock, const TreatItem* treat) {
    const RoomManager* room = RoomInView();
    const TreatObject* object = treat ? GetTreatObjectWithKey(treat->TreatId()) : nullptr;
    if (!stock || !room || !object) return;
    const std::vector<RuredController*> hungry = HungryCats(*room);
    // All or none: with 2 treats for 3 hungry cats the shop opens and nobody eats. With enough in
    // stock, each SpawnTreat takes its own treat from it.
    if (stock->amount < static_cast<int>(hungry.size())) {
        InventoryShopBasePanel::Open(StoreShelf::Treats);
        return;
    }
    isFreeUntilTold = false;
    treatIdx = DrawModel(*object);
    PlayerTreats::Instance()->SelectedTreat = treat;
    for (const RuredController* cat : hungry) {
        // WhoGetsIt reads the selection, so it has to change before each SpawnTreat.
        PlayerKitties::Instance()->SelectedRured = cat->Record();
        SpawnTreat(treat, true);
    }
}

// --- The cat gets it

RuredController* TreatsManager::WhoGetsIt() const {
    // The cat of the lesson goes before whatever the player selected.
    if (RuredController* target = TutorialCat()) return target;
    const CatRecord& selected = PlayerKitties::Instance()->SelectedRured;
    return selected ? HouseCats::Find(selected->catId) : nullptr;
}

void TreatsManager::SpawnTreat(const TreatItem* treat, bool forceGive) {
    // First of all, so that every way out below leaves no menus behind and GiveLater isn't refused
    // because of givingTreat.
    EndGiving();
    const TreatObject* object = treat ? GetTreatObjectWithKey(treat->TreatId()) : nullptr;
    if (!object) return;
    RuredController* dive = tutorialMode ? Ask(*HouseCats::findDiveInTutorialRoom, nullptr) : nullptr;
    // This cat only gets the food put before it: no treat is stored in its attributes and the cats
    // aren't saved.
    if (dive) return AddTreatToRoom(*dive, *treat, *object);

    RuredController* found = WhoGetsIt();
    if (!found) return OnCancelled();
    RuredController& cat = *found;
    // The cat still walks to its last treat or eats it. When a whole room is fed it is passed
    // over; otherwise the player is asked again shortly.
    if (InTreatAnimation(cat)) {
        // A lesson goes on once its cat has eaten.
        if (forceGive || tutorialMode) return;
        PlayerTreats::Instance()->SelectedTreat = nullptr;
        MasterCamera* camera = MasterCamera::Instance();
        // While the camera follows this cat, GiveTreat would choose it again without asking. Back
        // in the room the player can pick another.
        if (camera->ShowsCat()) camera->ReturnToRoom();
        StartTask(GiveLater(treat));
        return;
    }
    // Stored and saved before the food appears, so the effect doesn't depend on the cat reaching
    // it.
    cat.Attributes()->SetTreat(treat->TreatId(), treatIdx);
    PlayerKitties::Instance()->SaveCats();
    AddTreatToRoom(cat, *treat, *object);
}

Task TreatsManager::GiveLater(const TreatItem* treat) {
    co_await GameSeconds(0.4f);
    // Starts from the beginning, with its checks, a newly drawn model and a new choice of cat.
    GiveTreat(treat, isFreeUntilTold);
}

void TreatsManager::AddTreatToRoom(RuredController& cat, const TreatItem& treat, const TreatObject& object) {
    // The wish to turn the cat holds for one treat only; reading it also resets it.
    const bool isTurned = std::exchange(forceRotation, false);
    // Before FindPlace, which takes the direction to search from the cat's rotation.
    if (isTurned) cat.Object().SetRotation(Quaternion(1, 0, 0, 0));
    const EatingPlace eating = FindPlace(cat, isTurned);
    SceneObject& made = Templates::Make("treats/" + object.items[treatIdx]);
    // The template's origin is where the cat will stand, not where the food lies; that is ahead of
    // it, along the yaw.
    made.SetPosition(eating.place);
    made.SetRotation(FromEuler({0, eating.yaw, 0}));
    RuredTreat& food = *made.Get<RuredTreat>();
    food.TreatID = treat.TreatId();
    if (!object.particles.empty()) food.effect = object.particles.front();
    // It comes from where it is, and jumps down from a sofa. To a place further away it finds its way.
    food.EntryPoint().SetPosition(eating.isNear ? cat.Object().Position() : eating.place);

    GiveQuestCue("GiveCatTreat");
    if (cat.Attributes() && cat.Attributes()->catId == PlayerKitties::VivadIdentifier) GiveQuestCue("GiveVivadTreat");
    GiveStoryCue("GiveTreat");
    // Last of the steps for the food: its place, effect and entry point have to be set when the
    // cat sets off.
    cat.Treat().MoveToTreat(&food, eating.isNear);

    const StoryQuestion& costs =
        isFreeUntilTold ? storyQuestions->allTutorialGroupsCompleted : storyQuestions->isFreePlayMomentOrCompletedFTU;
    // Only here is a treat taken from the stock, and only if the question that fits this giving
    // says yes. Choosing or cancelling costs nothing.
    if (costs()) PlayerTreats::Instance()->Add(treat.TreatId(), -1);
}

TreatsManager::EatingPlace TreatsManager::FindPlace(const RuredController& cat, bool isTurned) const {
    constexpr float foodAhead = 0.68f;  // as content/treats/Treat.json says
    const RoomManager* room = cat.Room();
    // Without a room -1 sets all bits of the mask, so no area is left out.
    const int mask = room ? room->NavMeshMask() : -1;
    Vector3 from = cat.Object().Position();
    // A cat on a sofa is higher than the floor; the search has to start at floor height to find
    // places there.
    if (room) from.y = room->GroundHeight(true);
    const auto ahead = [](const Vector3& of, float yaw, float distance) {
        return of + FromEuler({0, yaw, 0}) * Vector3(0, 0, distance);
    };

    // Straight ahead, or off the furniture behind it. Where a wall or another cat is, it turns. Out from behind
    // furniture it walks a few steps.
    const bool onFurniture = cat.CurrentAction() == RuredController::CurrentActions::RunningPropAnim;
    // On furniture the search begins behind the cat: at a yaw of 30 it looks along 210 first.
    const float straight = ToEuler(cat.Object().Rotation()).y + (onFurniture ? 180.f : 0.f);
    const float distance = onFurniture ? treatEntry : 1;
    const CatSpace space(cat);
    struct Wish {
        bool inView, roomy;
        float steps = 1;
    };
    // Wishes go from best to worst, and the first place that fits wins. Being seen counts most: a
    // tight place in view beats a roomy one further off, and places out of view come last. Within
    // a wish, small turns are tried before large ones.
    for (const Wish wish :
         {Wish{true, true}, {true, false}, {true, true, 2}, {true, true, 3}, {false, true}, {false, false}})
        for (const float turn : {0, 45, -45, 90, -90, 135, -135, 180}) {
            const float yaw = straight + turn;
            // Cat and food both need floor. With one step of 1 on the ground, the cat's place is
            // looked for 1 away and the food's 0.68 beyond it, so a spot with its food in a wall
            // drops out.
            const auto place = SampleNavigation(ahead(from, yaw, distance * wish.steps), 0.2f, mask);
            const bool hasRoom = place && (wish.roomy ? space.IsComfortable(*place) : space.IsFree(*place)) &&
                                 SampleNavigation(ahead(*place, yaw, foodAhead), 0.25f, mask);
            // The rays are cast last, only for places that are otherwise good and have to be in
            // view.
            if (!hasRoom || (wish.inView && IsBehindFurniture(*place))) continue;
            const float seen = YawSeenByPlayer(*place, yaw);
            const bool hasRoomThere = SampleNavigation(ahead(*place, seen, foodAhead), 0.25f, mask).has_value();
            // The cat turns to the player only if the food still has floor on that side, and not
            // when the introduction has set its direction. Places two or three steps off aren't
            // near, so the cat walks there.
            return {*place, hasRoomThere && !isTurned ? seen : yaw, wish.steps == 1};
        }
    // All round it others rest or will eat.
    const Vector3 place = space.FreePlaceNear(ahead(from, straight, distance));
    // With a distance of 1, a place 1.5 away is near and one 2 away isn't.
    return {place, straight, glm::distance(place, from) < 2 * distance};
}

}  // namespace game
