/*
 * Drives one cat: `now` holds what it is doing, and the code here decides what comes next.
 * ChooseAction picks something, Begin writes it into `now`, and OnFrame watches a walk until
 * Arrive hands over to the furniture, treat, celebration or introduction it led to; ActionComplete
 * then leads back to ChooseAction. A treat or scene that waits for the cat comes before chance,
 * also after the player's hand has moved it. Change the action through Begin, since it also stops
 * the body and lets go of furniture where needed.
 */
#include "game/cats/behaviour/RuredController.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "game/app/modules/audio/CVAudioManager.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryCue.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/HatManager.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/RuredHats.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/HoldsCat.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/CameraNode.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/netclient/userdata/ByItself.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredController)

// --- Who it is

void RuredController::OnCreated() {
    navMeshAgent = Object().Get<NavAgent>();
    animator = Object().GetInChildren<engine::Animator>(true);
    RandomiseNavMeshAvoidancePriority();
}

void RuredController::OnFirstFrame() {
    if (attributes && !attributes->IsTreatComplete()) treat.ShowAura();
    // The cat may have been put on furniture before its first frame; then it stays with that.
    if (!now.prop) ChooseAction();
}

void RuredController::OnDestroyed() {
    // What belongs to the scenes stands in the house, not on the cat, and would stay behind
    // without this.
    blocker.Remove();
    introduction.Clear();
    celebration.Clear();
    treat.Clear();
}

void RuredController::SetAttributes(std::shared_ptr<CustomRuredAttributes> record) {
    attributes = std::move(record);
    isHeroCat = attributes && PlayerKitties::IsHeroCat(attributes->catId);
}

std::string RuredController::CatId() const {
    return attributes ? attributes->catId : "";
}

void RuredController::AddHatToRured(const std::string& hatId, bool save) {
    if (!attributes) return;
    if (RuredHats* hats = Object().GetInChildren<RuredHats>(true)) hats->ShowHat(hatId, true);
    PlayerKitties::KeepHat(attributes, hatId, save);
    (*onHatGiven)(*this);
}

void RuredController::RemoveHatFromRured(bool save) {
    if (!attributes) return;
    if (RuredHats* hats = Object().GetInChildren<RuredHats>(true)) hats->HideHats();
    PlayerKitties::KeepHat(attributes, "", save);
}

// --- Where it is

void RuredController::SetRoom(RoomManager* to) {
    room = to;
    // The mask keeps the cat's ways inside its room, so it has to change with the room.
    if (room && navMeshAgent) navMeshAgent->areaMask = room->NavMeshMask();
}

void RuredController::SetPosition(const Vector3& position) {
    if (animator) animator->ResetTrigger("Dropped");
    Begin(CurrentActions::Idle);
    body.Settle();
    body.EnableNavigation();
    Object().SetLocalScale(Vector3(1));
    navMeshAgent ? navMeshAgent->Warp(position) : Object().SetPosition(position);
}

std::vector<Vector3> RuredController::TakenPlaces() const {
    const bool isHeld = now.action == CurrentActions::Dragging;
    // A held cat without a goal takes up no floor. On furniture, both the spot of the play and the
    // entry are taken; a walking cat claims its goal, not the floor it is crossing.
    if (isHeld && !now.goal) return {};
    if (now.prop && !isHeld) return {now.prop->AnimationOffsetAnchor().position, now.prop->EntryPosition().position};
    return {now.goal.value_or(Object().Position())};
}

CameraNode* RuredController::CameraNodeRef() const {
    return Object().GetInChildren<CameraNode>(true);
}

SceneObject& RuredController::RuredFollowTarget() const {
    SceneObject* above = Object().Find("Above");
    return above ? *above : Object();
}

void RuredController::RandomiseNavMeshAvoidancePriority() {
    if (navMeshAgent) navMeshAgent->avoidancePriority = Random::Between(30, 49);
}

// --- Each frame

void RuredController::OnFrame() {
    play.CoolDown();
    coveredFloor.Leave();
    CheckArrival();
    if (boostCheck.IsOver(Time::Delta())) {
        CheckAura();
        CheckHat();
    }
    CheckVisit();
}

void RuredController::CheckArrival() {
    if (!now.IsWalk() || !navMeshAgent || !navMeshAgent->Live()) return;
    if (navMeshAgent->RemainingDistance() < navMeshAgent->stoppingDistance) return Arrive();
    const bool stuck = navMeshAgent->HasPath() && navMeshAgent->Velocity() == Vector3(0);
    // A cat that has a path but doesn't move is stuck. Only a random walk is given up for that; on
    // other walks the goal matters, and the cat keeps trying.
    if (stuck && now.action == CurrentActions::WalkingToRandom) ChooseAction();
}

void RuredController::Arrive() {
    using enum CurrentActions;
    switch (now.action) {
        case WalkingToRandom:
            return ActionComplete();
        case WalkingToProp:
            return play.RunPropAnim();
        case WalkingToTreat:
            return treat.Run();
        case WalkToCelebate:
            return celebration.Run();
        // CheckArrival lets only walks through, and what is left here is taken for the way to an
        // introduction. A new kind of walk needs its own case above.
        default:
            return introduction.Run();
    }
}

void RuredController::CheckAura() {
    if (attributes && attributes->IsTreatComplete()) treat.HideAura();
}

void RuredController::CheckHat() {
    HatManager* hats = HatManager::Instance();
    if (!hats || !attributes || !attributes->HasHat() || !attributes->IsHatComplete()) return;
    // A newer version of the game knows it. There the player finds it among his hats.
    const ByItself nobodyDidThis;
    // Comes before the removal, which passes an empty hat id on to the record.
    hats->ReturnHatToInventory(attributes->hatId);
    RemoveHatFromRured(true);
}

void RuredController::CheckVisit() const {
    if (!attributes || !attributes->isVisiting || !storyQuestions->allTutorialGroupsCompleted()) return;
    if (!attributes->Visit().IsOver()) return;
    // The player may just be looking at its profile, or for its room. It stays a little longer then, as there are
    // moments between two screens.
    const PanelManager* panels = PanelManager::Instance();
    // Moves the start so that one minute is left: a visit of 60 minutes now began 59 minutes ago.
    // When that minute is over, the same question is asked again.
    if ((panels && panels->GetActivePanel()) || Utils::General::IsSelectingRoom())
        attributes->visitingStart = Time::UtcNow() - attributes->Visit().length + TimeSpan::FromMinutes(1);
    else
        (*onVisitOver)(const_cast<RuredController&>(*this));
}

// --- What it does

void RuredController::Begin(CurrentActions action, std::optional<Vector3> goal) {
    using enum CurrentActions;
    if (action != WalkingToProp && action != RunningPropAnim && action != Dragging) SetProp(nullptr);
    body.Stop();
    // Only the furniture is carried over. Marks such as sleeping and causedByPlayerDrop go back to
    // their defaults, so set them after Begin.
    now = {.action = action, .goal = goal, .prop = now.prop};
}

void RuredController::SetProp(FurnitureItem* item) {
    if (now.prop && !(now.prop == item)) now.prop->InteractionComplete(this);
    now.prop = item;
}

void RuredController::ChooseAction() {
    if (now.action == CurrentActions::Dragging || chooseActionLock) return;
    SetProp(nullptr);
    now.sleeping = now.causedByPlayerDrop = false;
    if (treat.GetTreat()) return treat.MoveToTreat(treat.GetTreat(), false);
    if (GoToWhatWaits()) return;
    if (HoldsCat::Above(*this)) return rest.Idle();

    const bool noFurniture = play.IsCoolingDown() || *lockRandomFurnitureInteraction || isVisiting;
    // With furniture ruled out, the upper bound is 1 and the default case can't come up.
    switch (Random::Between(0, noFurniture ? 1 : 2)) {
        case 0:
            return MoveToRandomDestination();
        case 1:
            return rest.Idle();
        default:
            return play.MoveToRandomProp();
    }
}

bool RuredController::GoToWhatWaits() {
    // The first that sends the cat off ends the search, so a treat wins over a celebration, and
    // that over an introduction.
    return treat.GoBack() || celebration.GoBack() || introduction.GoBack();
}

void RuredController::ActionComplete() {
    using enum CurrentActions;
    if (GoToWhatWaits()) return;
    switch (now.action) {
        case Idle:
        case WalkingToRandom:
        case RunningPropAnim:
        case Celebrate:
        case AdoptionIntro:
            return ChooseAction();
        case WalkingToProp:
            return play.RunPropAnim();
        default:
            return;
    }
}

void RuredController::GiveUp() {
    // ChooseAction may refuse, because of its lock for instance; the cat then idles instead of
    // staying in what it gave up.
    Begin(CurrentActions::Idle);
    ChooseAction();
}

void RuredController::TreatGiven() {
    (*onTreatGiven)(*this);
}

void RuredController::TreatAnimComplete(bool) {
    treat.End();
}

// --- Walking

void RuredController::MoveToRandomDestination() {
    if (!room) return;
    constexpr int attempts = 8;
    constexpr float aStep = 0.3f;
    const CatSpace space(*this);
    // Where furniture shuts it in, it goes as near as it gets, but never sets out on the spot.
    Vector3 place = space.FreePlace();
    // A place counts only if the way to it ends more than 0.3 from here and on free floor. After
    // eight failures the cat stays.
    for (int attempt = 0; attempt < attempts; ++attempt) {
        const Vector3 end = body.EndOfWay(place);
        if (glm::distance(end, Object().Position()) > aStep && space.IsFree(end)) return MoveToSetDestination(end);
        place = space.FreePlaceNear(room->GetRandomLocation());
    }
    StayHere();
}

void RuredController::MoveToSetDestination(const Vector3& destination) {
    Begin(CurrentActions::WalkingToRandom);
    body.EnableNavigation();
    if (!SetRuredDestination(destination)) StayHere();
}

void RuredController::StayHere() {
    const bool isAlone = CatSpace(*this).IsFree(Object().Position());
    // Hopping aside is tried only when the place isn't free for this cat.
    if (isAlone || !play.HopAside(true)) rest.ForceIdle(Random::Between(0, 4));
}

bool RuredController::SetRuredDestination(const Vector3& destination) {
    if (!navMeshAgent) return false;
    const auto nearest = SampleNavigation(destination, 3, navMeshAgent->areaMask);
    if (!nearest) return false;
    // Recorded so that TakenPlaces can claim it for the cat. Begin clears an earlier goal, so this
    // has to come after it.
    now.goal = *nearest;
    body.SetAbout(body.SetOut(destination));
    return true;
}

void RuredController::WalkAhead() {
    MoveToSetDestination(body.Floor() + Object().Rotation() * Vector3(0, 0, 0.6f));
}

// --- In the player's hand

void RuredController::PickUp() {
    // Begin keeps the furniture while dragging, so the end of the play has to be told here.
    if (now.prop) now.prop->InteractionComplete(this);
    popups.HideCatMenu();
    body.DisableNavigation();
    Begin(CurrentActions::Dragging);
    body.Perform("PickedUp");
    body.Settle();
    MeowInHouse(*this);
}

void RuredController::DropProp(FurnitureItem* item) {
    if (GoToWhatWaits() || !item) return;
    play.LandOn(*item);
    GiveStoryCue("RuredDropOnFurniture");
    // Set after the landing, since a call to Begin on the way would reset it.
    now.causedByPlayerDrop = true;
    (*onFurnitureInteractionStarted)(*this, item);
}

void RuredController::DropGroundBegin() {
    body.Perform("Dropped");
    CVAudioManager::Play3D("Paws", "FurnitureSounds", Object().Position());
}

void RuredController::DropGroundComplete() {
    if (GoToWhatWaits()) return;
    // The place stays the same, but the call ends Dragging, during which ChooseAction would return
    // at once, and brings back navigation and scale.
    SetPosition(Object().Position());
    const Vector3 turn = ToEuler(Object().LocalRotation());
    Object().SetLocalRotation(FromEuler({0, turn.y, turn.z}));
    ChooseAction();
}

}  // namespace game
