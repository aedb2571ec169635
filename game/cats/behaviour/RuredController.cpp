// How a cat lives by itself: what it chooses, how it walks and rests.

#include "game/cats/behaviour/RuredController.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/interface/Canvas.h"
#include "engine/navigation/NavAgent.h"
#include "engine/physics/Collider.h"
#include "engine/staging/ModelView.h"
#include "game/app/tuning/PlayerDataManager.h"
#include "game/app/util/General.h"
#include "game/app/util/StoryQuestions.h"
#include "game/cats/CustomRuredAttributes.h"
#include "game/cats/PlayerKitties.h"
#include "game/cats/appearance/RuredHats.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/CameraNode.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"
#include "game/ui/panels/PanelManager.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredController)

namespace {

constexpr int sleepingPose = 5;  // the last of the idle poses

bool IsWalk(RuredController::CurrentActions action) {
    using enum RuredController::CurrentActions;
    return action == WalkingToRandom || action == WalkingToProp || action == WalkingToTreat ||
           action == WalkToCelebate || action == WalkToAdoptionIntro;
}

}  // namespace

// --- Who it is

void RuredController::OnCreated() {
    navMeshAgent = Object().Get<NavAgent>();
    animator = Object().GetInChildren<engine::Animator>(true);
    RandomiseNavMeshAvoidancePriority();
}

void RuredController::OnFirstFrame() {
    if (attributes && !attributes->IsTreatComplete()) ShowAura();
    if (!currentProp) ChooseAction();
}

void RuredController::OnDestroyed() {
    RemoveBlocker();
    if (adoptionIntroGO) adoptionIntroGO->Object().Destroy();
    if (celebrateGO) celebrateGO->Object().Destroy();
    if (treatGO) treatGO->Object().Destroy();
}

void RuredController::SetAttributes(std::shared_ptr<CustomRuredAttributes> record) {
    attributes = std::move(record);
    isHeroCat = attributes && PlayerKitties::IsHeroCat(attributes->catId);
}

void RuredController::SetRoom(RoomManager* to) {
    room = to;
    if (room && navMeshAgent) navMeshAgent->areaMask = room->NavMeshMask();
}

std::string RuredController::CatId() const {
    return attributes ? attributes->catId : "";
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
    if (furnitureOnCoolDown) {
        furnitureCooldownTime += Time::Delta();
        if (furnitureCooldownTime >= static_cast<float>(PlayerDataManager::Instance().furniture.cooldownDuration)) {
            furnitureOnCoolDown = false;
            furnitureCooldownTime = 0;
        }
    }
    coveredFloor.Leave();
    CheckArrival();

    if (boostCheck.IsOver(Time::Delta())) {
        CheckAura();
        CheckHat();
    }
    CheckVisit();
}

void RuredController::CheckArrival() {
    using enum CurrentActions;
    if (!IsWalk(now.action) || !navMeshAgent || !navMeshAgent->Live()) return;
    if (navMeshAgent->RemainingDistance() >= navMeshAgent->stoppingDistance) {
        const bool stuck = navMeshAgent->HasPath() && navMeshAgent->Velocity() == Vector3(0);
        if (stuck && now.action == WalkingToRandom) ChooseAction();
        return;
    }
    Arrive();
}

void RuredController::Arrive() {
    using enum CurrentActions;
    switch (now.action) {
        case WalkingToRandom:
            return ActionComplete();
        case WalkingToProp:
            return RunPropAnim();
        case WalkingToTreat:
            return RunTreatAnim();
        case WalkToCelebate:
            return RunCelebrateAnim();
        default:
            return RunAdoptionIntroAnim();
    }
}

void RuredController::CheckVisit() const {
    if (!attributes || !attributes->isVisiting || !storyQuestions->allTutorialGroupsCompleted()) return;
    if (!attributes->Visit().IsOver()) return;
    // The player may just be looking at its profile, or for its room. It stays a little longer then, as there are
    // moments between two screens.
    const PanelManager* panels = PanelManager::Instance();
    if ((panels && panels->GetActivePanel()) || Utils::General::IsSelectingRoom())
        attributes->visitingStart = Time::UtcNow() - attributes->Visit().length + TimeSpan::FromMinutes(1);
    else
        (*onVisitOver)(const_cast<RuredController&>(*this));
}

void RuredController::CheckAura() {
    if (attributes && attributes->IsTreatComplete() && aura) aura->Destroy();
}

void RuredController::CheckHat() {
    if (attributes && attributes->HasHat() && attributes->IsHatComplete()) RemoveHatFromRured(true);
}

// --- Choosing

bool RuredController::GoToWhatWaits() {
    using enum CurrentActions;
    const auto isAbout = [this](CurrentActions walk, CurrentActions scene) {
        return now.action == walk || now.action == scene;
    };
    if (treatGO && !isAbout(WalkingToTreat, RunningTreatAnim))
        MoveToTreat(treatGO.Get(), false);
    else if (celebrateGO && !isAbout(WalkToCelebate, Celebrate))
        MoveToCelebrate(celebrateGO.Get(), false);
    else if (adoptionIntroGO && !isAbout(WalkToAdoptionIntro, AdoptionIntro))
        MoveToAdoptionIntro(adoptionIntroGO.Get(), false);
    else
        return false;
    return true;
}

void RuredController::SetProp(FurnitureItem* item) {
    if (currentProp && !(currentProp == item)) currentProp->InteractionComplete(this);
    currentProp = item;
}

void RuredController::Begin(CurrentActions action, std::optional<Vector3> goal) {
    using enum CurrentActions;
    if (action != WalkingToProp && action != RunningPropAnim && action != Dragging) SetProp(nullptr);
    body.Stop();
    now.action = action;
    now.goal = goal;
    now.sleeping = now.causedByPlayerDrop = false;
}

void RuredController::ChooseAction() {
    if (now.action == CurrentActions::Dragging || chooseActionLock) return;
    SetProp(nullptr);
    now.sleeping = now.causedByPlayerDrop = false;
    if (treatGO) return MoveToTreat(treatGO.Get(), false);
    if (GoToWhatWaits()) return;

    const bool noFurniture = furnitureOnCoolDown || *lockRandomFurnitureInteraction || isVisiting;
    switch (Random::Between(0, noFurniture ? 1 : 2)) {
        case 0:
            return MoveToRandomDestination();
        case 1:
            return Idle();
        default:
            return MoveToRandomProp();
    }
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
            return RunPropAnim();
        default:
            return;
    }
}

void RuredController::GiveUp() {
    Begin(CurrentActions::Idle);
    ChooseAction();
}

// --- Walking

std::vector<Vector3> RuredController::TakenPlaces() const {
    if (now.action == CurrentActions::Dragging && !now.goal) return {};
    if (currentProp && now.action != CurrentActions::Dragging)
        return {currentProp->AnimationOffsetAnchor().position, currentProp->EntryPosition().position};
    return {now.goal.value_or(Object().Position())};
}

bool RuredController::SetRuredDestination(const Vector3& destination) {
    if (!navMeshAgent) return false;
    const auto nearest = SampleNavigation(destination, 3, navMeshAgent->areaMask);
    if (!nearest) return false;
    now.goal = *nearest;
    body.SetAbout(body.SetOut(destination));
    return true;
}

void RuredController::WalkAhead() {
    MoveToSetDestination(body.Floor() + Object().Rotation() * Vector3(0, 0, 0.6f));
}

void RuredController::MoveToRandomDestination() {
    if (room) MoveToSetDestination(CatSpace(*this).FreePlace());
}

void RuredController::MoveToSetDestination(const Vector3& destination) {
    Begin(CurrentActions::WalkingToRandom);
    body.EnableNavigation();
    if (!SetRuredDestination(destination)) ChooseAction();
}

void RuredController::MoveToRandomProp() {
    constexpr int attempts = 5;
    for (int attempt = 0; room && attempt < attempts; ++attempt) {
        FurnitureItem* item = room->GetRandomUnusedProp(attributes ? attributes->lastUsedItemId : "");
        if (item && CanUse(*item)) return MoveToSetProp(item);
    }
    ChooseAction();
}

bool RuredController::CanUse(FurnitureItem& item) {
    item.OpenFreeSide();
    const Vector3 entry = item.EntryPosition().position;
    const CatSpace space(*this);
    if (!space.IsFree(entry) || !space.IsFree(item.AnimationOffsetAnchor().position)) return false;
    // Who is hidden walks there later.
    return !navMeshAgent || !navMeshAgent->Live() || navMeshAgent->Reaches(entry);
}

void RuredController::MoveToSetProp(FurnitureItem* item) {
    if (!item) return;
    item->OpenFreeSide();
    Begin(CurrentActions::WalkingToProp, item->EntryPosition().position);
    SetProp(item);
    body.EnableNavigation();
    SetRuredDestination(item->EntryPosition().position);
    item->RuredWalkingToProp(this);
}

bool RuredController::CanRuredPropWalkBeCancelled(float distance) const {
    return now.action == CurrentActions::WalkingToProp && now.goal &&
           glm::distance(Object().Position(), *now.goal) > distance;
}

void RuredController::SetPosition(const Vector3& position) {
    if (animator) animator->ResetTrigger("Dropped");
    Begin(CurrentActions::Idle);
    body.Settle();
    body.EnableNavigation();
    Object().SetLocalScale(Vector3(1));
    navMeshAgent ? navMeshAgent->Warp(position) : Object().SetPosition(position);
}

void RuredController::SetShown(bool show) {
    if (shown == show) return;
    shown = show;
    ShowModels();
    // Fingers go through one that isn't seen.
    for (Collider* touched : Object().GetAllInChildren<Collider>(true)) touched->SetEnabled(show);
    for (Canvas* above : Object().GetAllInChildren<Canvas>(true)) above->SetEnabled(show);
    if (animator) animator->SetEnabled(show);
    // Who sits on furniture, hangs in the hand or is about to jump stays there. Who walked goes on.
    if (!navMeshAgent || !IsWalk(now.action) || body.IsAboutTo()) return;
    navMeshAgent->SetEnabled(show);
    if (show && now.goal) navMeshAgent->SetDestination(*now.goal);
}

void RuredController::SetSeenFromAfar(bool seen) {
    if (seen == isSeenFromAfar) return;
    isSeenFromAfar = seen;
    ShowModels();
}

void RuredController::ShowModels() {
    for (ModelView* view : Object().GetAllInChildren<ModelView>(true)) view->SetEnabled(shown || isSeenFromAfar);
}

// --- Resting

void RuredController::Idle() {
    if (room) {
        constexpr float aStep = 0.3f;
        const CatSpace space(*this);
        const Vector3 here = Object().Position(), place = space.FreePlaceNear(here);
        if (glm::distance(here, place) > aStep) return MoveToSetDestination(place);
        if (!space.IsFree(here)) return MoveToRandomDestination();
    }
    RestFacingPlayer(Random::Between(0, canIdleSleep ? sleepingPose : sleepingPose - 1));
}

void RuredController::ForceIdle(int idlePose) {
    if (idlePose == sleepingPose) return RestFacingPlayer(idlePose);
    if (BeginRest(idlePose)) body.Perform("Idle");
}

void RuredController::RestFacingPlayer(int idlePose) {
    if (BeginRest(idlePose)) body.SetAbout(TurnToPlayerAndRest());
}

bool RuredController::BeginRest(int idlePose) {
    if (now.action == CurrentActions::Dragging) return false;
    Begin(CurrentActions::Idle);
    now.sleeping = idlePose == sleepingPose;
    body.DisableNavigation();
    if (body.HasToGetDown()) Object().SetPosition(body.Floor());
    body.Settle();
    if (!animator) return false;
    animator->SetInt("IdleRandom", idlePose);
    animator->SetInt("IdleSleepRandom", Random::Between(0, 4));
    return true;
}

Task RuredController::TurnToPlayerAndRest() {
    constexpr float awake = 45, asleep = 30;  // how far its face may be turned away
    const float seen = now.sleeping ? asleep : awake;
    const MasterCamera* camera = MasterCamera::Instance();
    if (camera && camera->MainCam() && shown) {
        const float yaw = YawAlong(camera->MainCam()->Object().Position() - Object().Position());
        const float away = std::remainder(body.Yaw() - yaw, 360.f);
        if (std::abs(away) > seen) co_await body.Turn(yaw + std::clamp(away, -seen, seen));
    }
    body.Play("Idle");
}

void RuredController::ForceNonSleepingIdle() {
    StartTask(IdleInNextFrame());
}

Task RuredController::IdleInNextFrame() {
    co_await NextFrame();
    ForceIdle(Random::Between(0, 4));
}

void RuredController::DelayIdleSleep() {
    StartTask(StayAwake());
}

Task RuredController::StayAwake() {
    canIdleSleep = false;
    co_await GameSeconds(5);
    canIdleSleep = true;
}

// --- Hats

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

}  // namespace game
