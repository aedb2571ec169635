/*
 * Takes a cat through its use of a piece of furniture. MoveToSetProp sends it there, RunPropAnim
 * starts the climb in GetOntoProp, BeginPropAnim tells the piece, and PlayOn puts the cat in place
 * and plays. HopAside enters at RunPropAnim without the walk, while InstantFurnitureInteraction,
 * SleepOnProp and LandOn skip the climb too. PropAnimComplete ends it, clears the piece and starts
 * the cooldown that CoolDown counts out. The cat's current prop links these steps; it can vanish
 * during a walk or a climb, so it is asked for anew after each wait.
 */
#include "game/cats/behaviour/FurniturePlay.h"

#include "engine/animation/Animator.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/StoryCue.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/behaviour/AdoptionState.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/HouseController.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

using PropInteractionTypes = FurnitureItem::PropInteractionTypes;

namespace {

bool HouseIsAdopting() {
    HouseController* house = HouseController::Instance();
    return house && house->StateMachine().IsState<AdoptionState>();
}

bool HasFloor(const RoomManager& room) {
    // Searches from the centre as far as the whole size of the room, so floor in a corner is found
    // as well.
    return SampleNavigation(room.Centre(), glm::length(room.RoomSize()), room.NavMeshMask()).has_value();
}

}  // namespace

// --- Going there

void FurniturePlay::MoveToRandomProp() {
    // The pick is random and may be out of reach or occupied, so a few are tried before the cat
    // turns to something else.
    constexpr int attempts = 5;
    for (int attempt = 0; cat.Room() && attempt < attempts; ++attempt) {
        const CustomRuredAttributes* record = cat.Attributes();
        FurnitureItem* item = cat.Room()->GetRandomUnusedProp(record ? record->lastUsedItemId : "");
        if (item && CanUse(*item)) return MoveToSetProp(item);
    }
    // HopAside is left out in a room without floor: IsShutIn would reach none of its places there
    // and could take the cat for shut in.
    if (!cat.Room() || !HasFloor(*cat.Room()) || !HopAside()) cat.ChooseAction();
}

bool FurniturePlay::CanUse(FurnitureItem& item) const {
    item.OpenFreeSide(&cat);
    const Vector3 entry = item.EntryPosition().position;
    const CatSpace space(cat);
    // Both places have to be free: the entry, where it arrives, and the anchor, where it will be
    // while it plays.
    if (!space.IsFree(entry) || !space.IsFree(item.AnimationOffsetAnchor().position)) return false;
    const NavAgent* agent = cat.NavMeshAgent();
    // A cat without an agent can't be asked for a way, and the piece counts as reachable.
    return !agent || agent->Reaches(entry);
}

void FurniturePlay::MoveToSetProp(FurnitureItem* item) {
    if (!item) return;
    item->OpenFreeSide(&cat);
    const Vector3 entry = item->EntryPosition().position;
    cat.Begin(CurrentActions::WalkingToProp, entry);
    cat.SetProp(item);
    cat.Body().EnableNavigation();
    cat.SetRuredDestination(entry);
    item->RuredWalkingToProp(&cat);
}

// Measured in a straight line to the goal, not along the way it walks. Without a goal the answer
// is no.
bool FurniturePlay::CanRuredPropWalkBeCancelled(float distance) const {
    const std::optional<Vector3>& goal = cat.Now().goal;
    return cat.CurrentAction() == CurrentActions::WalkingToProp && goal &&
           glm::distance(cat.Object().Position(), *goal) > distance;
}

void FurniturePlay::RunPropAnim() {
    // While the cat was walking, the piece may have been taken away or filled up.
    if (!cat.CurrentProp() || !cat.CurrentProp()->HasRoomForCat()) return cat.GiveUp();
    cat.Begin(CurrentActions::RunningPropAnim);
    cat.Body().DisableNavigation();
    cat.Body().SetAbout(GetOntoProp());
}

bool FurniturePlay::HopAside(bool isInAnother) {
    if (!cat.Room() || *RuredController::lockRandomFurnitureInteraction || cat.isVisiting) return false;
    constexpr float high = 0.2f, farthest = 2.25f;  // what is lower is reached on foot, if at all
    const CatSpace space(cat);
    const std::string last = cat.Attributes() ? cat.Attributes()->lastUsedItemId : "";
    const auto wayOnto = [this](const FurnitureItem* item) {
        const Vector3 way = item->AnimationOffsetAnchor().position - cat.Object().Position();
        // Height is left out, so a high shelf close by counts as near: a way of (1.2, 5, 1.6) has
        // a length of 2 and is in reach.
        return glm::length(Vector2(way.x, way.z));
    };
    const auto isInReach = [&](const FurnitureItem* item) {
        const Vector3 place = item->AnimationOffsetAnchor().position;
        // The height is that of the anchor above the piece's own position, so a flat rug is left
        // out wherever it lies. The piece used last is left out too.
        return item->IsAvailable() && item->ItemId() != last && place.y > item->Object().Position().y + high &&
               wayOnto(item) < farthest && space.IsFree(place);
    };
    std::vector<FurnitureItem*> pieces = cat.Room()->GetLoadedFurniture();
    std::erase_if(pieces, std::not_fn(isInReach));
    // With no piece in reach, the cat leaps over things just when it is inside another cat or shut
    // in; otherwise the caller learns that nothing was done.
    if (pieces.empty()) return (isInAnother || IsShutIn()) && LeapOver();
    FurnitureItem* nearest = *std::ranges::min_element(pieces, {}, wayOnto);
    nearest->OpenFreeSide();
    cat.SetProp(nearest);
    // The piece is told as if the cat were walking to it, although RunPropAnim follows at once and
    // no walk takes place.
    nearest->RuredWalkingToProp(&cat);
    RunPropAnim();
    return true;
}

bool FurniturePlay::IsShutIn() const {
    constexpr int places = 16;
    const NavAgent* agent = cat.NavMeshAgent();
    int reached = 0;
    for (int i = 0; agent && i < places; ++i) {
        const auto floor = SampleNavigation(cat.Room()->GetRandomLocation(), 3, agent->areaMask);
        if (floor && agent->Reaches(*floor)) ++reached;
    }
    // Shut in means that fewer than a quarter of the places can be reached: 3 of 16 give 12 < 16
    // and count, 4 give 16 and don't. The places are random, so a borderline case may differ from
    // call to call.
    return agent && 4 * reached < places;
}

bool FurniturePlay::LeapOver() {
    constexpr int attempts = 16;
    constexpr float farthest = 6.5f;
    const NavAgent* agent = cat.NavMeshAgent();
    const CatSpace space(cat);
    for (int attempt = 0; agent && attempt < attempts; ++attempt) {
        const Vector3 place = space.FreePlaceNear(cat.Room()->GetRandomLocation());
        // Places the cat could walk to are passed over, as are those too far for a leap. After 16
        // tries without a fit nothing has changed, and the cat keeps its action.
        if (glm::distance(place, cat.Object().Position()) > farthest || agent->Reaches(place)) continue;
        cat.Begin(CurrentActions::WalkingToRandom, place);
        cat.Body().DisableNavigation();
        cat.Body().SetAbout(cat.Body().LeapOver(place));
        return true;
    }
    return false;
}

Task FurniturePlay::GetOntoProp() {
    CatBody& body = cat.Body();
    body.FindWayDown(*cat.CurrentProp());
    co_await body.MoveOver(cat.CurrentProp()->AnimationOffsetAnchor().position);
    // The piece may be taken away during the move or the turn. That is why each step asks the cat
    // for its prop and holds no reference across a wait.
    if (cat.CurrentProp()) co_await body.Turn(cat.CurrentProp()->EntryPosition().Yaw());
    cat.CurrentProp() ? BeginPropAnim() : cat.GiveUp();
}

// --- Being there

void FurniturePlay::BeginPropAnim() {
    cat.Begin(CurrentActions::RunningPropAnim);
    FurnitureItem& item = *cat.CurrentProp();
    cat.Object().SetRotation(item.EntryPosition().rotation);
    item.TriggerAudio(false);
    item.InteractionBegan(&cat, PropInteractionTypes::WalkUp);
    PlayOn(item, item.WalkUpTrigger());
}

void FurniturePlay::InstantFurnitureInteraction(FurnitureItem* item) {
    if (!item) return;
    // Goes through the walking action and the call to the piece, so that both get the same steps
    // as after a real walk.
    cat.Begin(CurrentActions::WalkingToProp);
    cat.SetProp(item);
    item->RuredWalkingToProp(&cat);
    cat.Body().DisableNavigation();
    BeginPropAnim();
}

void FurniturePlay::SleepOnProp(FurnitureItem* item) {
    if (!item) return;
    cat.Begin(CurrentActions::RunningPropAnim);
    item->OpenFreeSide();
    cat.SetProp(item);
    item->InteractionBegan(&cat, PropInteractionTypes::Sleep);
    cat.Body().DisableNavigation();
    cat.Object().SetRotation(item->EntryPosition().rotation);
    // PlayOn knows this trigger as the one for sleeping and marks the cat as asleep.
    PlayOn(*item, item->SleepingTrigger());
}

void FurniturePlay::LandOn(FurnitureItem& item) {
    cat.Begin(CurrentActions::RunningPropAnim);
    cat.SetProp(&item);
    item.InteractionBegan(&cat, PropInteractionTypes::Drop);
    // A dropped cat takes the rotation of the anchor; one that walks up or sleeps takes that of
    // the entry.
    cat.Object().SetRotation(item.AnimationOffsetAnchor().rotation);
    PlayOn(item, item.DropTrigger());
    item.TriggerAudio(true);
}

// The last step of every way onto furniture. Cats at the same place are sent off, except those
// with a prop of their own or busy with something other than furniture.
void FurniturePlay::PlayOn(FurnitureItem& item, const std::string& trigger) {
    const Vector3 place = item.AnimationOffsetAnchor().position;
    // The trigger decides, not the caller: a piece whose walk-up trigger equals its sleeping
    // trigger also puts the cat to sleep. An empty one never does.
    cat.Now().sleeping = !trigger.empty() && trigger == item.SleepingTrigger();
    cat.Object().SetPosition(place);
    cat.Body().Settle();
    cat.Body().FindWayDown(item);
    // Whoever rests there makes room.
    for (RuredController* other : CatSpace(cat).OthersAt(place))
        if (!other->NonFurnitureInteractions() && !other->CurrentProp()) other->MoveToRandomDestination();
    Animator* animator = cat.Animator();
    if (!animator) return;
    // A way of playing that no cat knows must not freeze this one.
    const bool known = animator->HasParameter(trigger, Animator::ParameterType::Trigger);
    // An unknown trigger is replaced by the general one for furniture.
    cat.Body().Perform(known ? trigger : "Furniture");
}

// --- The end

void FurniturePlay::PropAnimComplete(bool allowReward) {
    // A cat busy with something other than furniture isn't disturbed: it neither walks off nor
    // earns anything.
    if (cat.NonFurnitureInteractions()) return;
    if (FurnitureItem* item = cat.CurrentProp()) {
        furnitureOnCoolDown = true;
        item->InteractionComplete(&cat);
        // Using furniture earns nothing while the house is in its adoption state, even if the
        // caller allows a reward.
        if (allowReward && !HouseIsAdopting()) cat.Earnings().FurnitureInteraction();
        MeowInHouse(cat);
        cat.Rest().DelayIdleSleep();
        // Cleared after the piece has been told and before the cat walks on, so it sets off
        // without a prop.
        cat.Now().prop = nullptr;
    }
    cat.WalkAhead();
    if (allowReward) GiveStoryCue("RuredUseFurniture");
}

void FurniturePlay::LoseProp() {
    // Asked before PropAnimComplete, which clears the prop and sends the cat on. The action alone
    // isn't enough, as RunPropAnim sets it while the cat is still on the floor.
    const bool isUpThere = cat.CurrentAction() == CurrentActions::RunningPropAnim && cat.Body().HasToGetDown();
    if (isUpThere) cat.Body().Drop();
    PropAnimComplete(false);
}

void FurniturePlay::CoolDown() {
    if (!furnitureOnCoolDown) return;
    furnitureCooldownTime += Time::Delta();
    if (furnitureCooldownTime < static_cast<float>(PlayerDataManager::Instance().furniture.cooldownDuration)) return;
    furnitureOnCoolDown = false;
    // Back to zero, so the next cooldown runs for its full time.
    furnitureCooldownTime = 0;
}

}  // namespace game
