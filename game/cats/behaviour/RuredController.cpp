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
#include "game/cats/RuredManager.h"
#include "game/cats/appearance/CatPortraits.h"
#include "game/cats/appearance/RuredHats.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/CameraNode.h"
#include "game/house/furniture/FurnitureItem.h"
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
    if (attributes && !attributes->IsTreatComplete()) ShowAura();
    if (!currentProp) ChooseAction();
}

void RuredController::OnDestroyed() {
    RemoveBlocker();
    if (adoptionIntroGO) adoptionIntroGO->Object().Destroy();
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
    CheckArrival();

    xpBoostCheckTimer += Time::Delta();
    if (xpBoostCheckTimer >= 1) {
        xpBoostCheckTimer = 0;
        CheckAura();
        CheckHat();
    }
    CheckVisit();
}

void RuredController::CheckArrival() {
    using enum CurrentActions;
    const bool walking = currentAction == WalkingToRandom || currentAction == WalkingToProp ||
                         currentAction == WalkingToTreat || currentAction == WalkToCelebate ||
                         currentAction == WalkToAdoptionIntro;
    if (!walking || !navMeshAgent || !navMeshAgent->Live()) return;
    if (navMeshAgent->RemainingDistance() >= navMeshAgent->stoppingDistance) {
        const bool stuck = navMeshAgent->HasPath() && navMeshAgent->Velocity() == Vector3(0);
        if (stuck && currentAction == WalkingToRandom) ChooseAction();
        return;
    }
    switch (currentAction) {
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
    const TimeSpan visit = TimeSpan::FromMinutes(PlayerDataManager::Instance().house.visitingCatDuration);
    const DateTime start(attributes->visitingStart);
    if (Time::UtcNow() - start < visit) return;
    // The player may just be looking at its profile, or for its room. It stays a little longer then, as there are
    // moments between two screens.
    const PanelManager* panels = PanelManager::Instance();
    if ((panels && panels->GetActivePanel()) || Utils::General::IsSelectingRoom())
        attributes->visitingStart = Time::UtcNow() - visit + TimeSpan::FromMinutes(1);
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
    if (treatGO && currentAction != CurrentActions::WalkingToTreat && currentAction != CurrentActions::RunningTreatAnim)
        return MoveToTreat(treatGO.Get(), false), true;
    if (celebrateGO && currentAction != CurrentActions::WalkToCelebate && currentAction != CurrentActions::Celebrate)
        return MoveToCelebrate(celebrateGO.Get(), false), true;
    if (adoptionIntroGO && currentAction != CurrentActions::AdoptionIntro &&
        currentAction != CurrentActions::WalkToAdoptionIntro)
        return MoveToAdoptionIntro(adoptionIntroGO.Get(), false), true;
    return false;
}

void RuredController::SetProp(FurnitureItem* item) {
    if (currentProp && !(currentProp == item)) currentProp->InteractionComplete(this);
    currentProp = item;
}

void RuredController::ChooseAction() {
    if (currentAction == CurrentActions::Dragging || chooseActionLock) return;
    SetProp(nullptr);
    sleeping = causedByPlayerDrop = false;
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

int RuredController::CurrentDeed() const {
    const bool begun = animator && animator->Parameter(deedTrigger) == 0;
    return begun ? deed : 0;
}

void RuredController::Perform(const std::string& trigger) {
    onItsWay.Stop();
    Play(trigger);
}

void RuredController::Play(const std::string& trigger) {
    if (!animator) return;
    if (deed > 0) animator->ResetTrigger(deedTrigger);
    animator->SetTrigger(trigger);
    deedTrigger = trigger;
    ++deed;
}

void RuredController::ActionComplete() {
    using enum CurrentActions;
    if (GoToWhatWaits()) return;
    switch (currentAction) {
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

// --- Walking

bool RuredController::SetRuredDestination(const Vector3& destination) {
    if (!navMeshAgent) return false;
    const auto nearest = SampleNavigation(destination, 3, navMeshAgent->areaMask);
    if (!nearest) return false;
    destinationPosition = *nearest;
    SetAbout(SetOut(destination));
    return true;
}

void RuredController::EnableNavigation() {
    if (!navMeshAgent) return;
    navMeshAgent->updatePosition = navMeshAgent->updateRotation = true;
    navMeshAgent->SetEnabled(shown);
}

void RuredController::DisableNavigation() {
    if (!navMeshAgent) return;
    navMeshAgent->updateRotation = false;
    navMeshAgent->SetEnabled(false);
}

void RuredController::PutAt(const SceneObject& place) {
    wayDown.reset();
    Object().SetPosition(place.Position());
}

void RuredController::WalkAhead() {
    MoveToSetDestination(wayDown.value_or(Object().Position()) + Object().Rotation() * Vector3(0, 0, 0.6f));
}

std::vector<Vector3> RuredController::TakenPlaces() const {
    using enum CurrentActions;
    if (currentAction == Dragging) return {};
    if (currentProp && (currentAction == WalkingToProp || currentAction == RunningPropAnim)) {
        const SceneObject* entry = currentProp->EntryPosition();
        const Vector3 place = currentProp->AnimationOffsetAnchor().Position();
        return {place, entry ? entry->Position() : place};
    }
    const bool onItsWay = currentAction == WalkingToRandom || currentAction == WalkingToTreat ||
                          currentAction == WalkToCelebate || currentAction == WalkToAdoptionIntro;
    return {onItsWay ? destinationPosition : Object().Position()};
}

bool RuredController::IsFree(const Vector3& place) const {
    // They stop a little before the place where they are sent.
    constexpr float apart = 0.95f;
    const auto near = [&](const Vector3& taken) {
        return glm::distance(Vector2(taken.x, taken.z), Vector2(place.x, place.z)) < apart;
    };
    if (!room) return true;
    for (const RuredController* cat : room->RoomKitties()->KittiesInRoom()) {
        if (cat == this) continue;
        const std::vector<Vector3> taken = cat->TakenPlaces();
        if (std::any_of(taken.begin(), taken.end(), near)) return false;
    }
    return true;
}

// Any place in the room. In a crowd, one that is free may not be found.
Vector3 RuredController::FreePlace() const {
    constexpr int attempts = 12;
    for (int attempt = 1;; ++attempt) {
        const Vector3 place = room->GetRandomLocation();
        if (attempt == attempts || IsFree(SampleNavigation(place, 3, room->NavMeshMask()).value_or(place)))
            return place;
    }
}

void RuredController::MoveToRandomDestination() {
    if (!room) return;
    currentAction = CurrentActions::WalkingToRandom;
    EnableNavigation();
    if (!SetRuredDestination(FreePlace())) ChooseAction();
}

void RuredController::MoveToSetDestination(const Vector3& destination) {
    currentAction = CurrentActions::WalkingToRandom;
    EnableNavigation();
    if (!SetRuredDestination(destination)) ChooseAction();
}

void RuredController::MoveToRandomProp() {
    if (!room) return ChooseAction();
    currentAction = CurrentActions::WalkingToProp;
    EnableNavigation();
    constexpr int attempts = 5;
    for (int attempt = 0; attempt < attempts; ++attempt) {
        FurnitureItem* item = room->GetRandomUnusedProp(attributes ? attributes->lastUsedItemId : "");
        if (item && CanUse(*item)) return MoveToSetProp(item);
    }
    ChooseAction();
}

bool RuredController::CanUse(FurnitureItem& item) {
    item.OpenFreeSide();
    const SceneObject* entry = item.EntryPosition();
    if (!entry || !IsFree(entry->Position()) || !IsFree(item.AnimationOffsetAnchor().Position())) return false;
    // Who is hidden walks there later.
    return !navMeshAgent || !navMeshAgent->Live() || navMeshAgent->Reaches(entry->Position());
}

void RuredController::MoveToSetProp(FurnitureItem* item) {
    if (!item || !item->EntryPosition()) return;
    item->OpenFreeSide();
    currentAction = CurrentActions::WalkingToProp;
    SetProp(item);
    EnableNavigation();
    destinationPosition = item->EntryPosition()->Position();
    SetRuredDestination(destinationPosition);
    item->RuredWalkingToProp(this);
}

bool RuredController::CanRuredPropWalkBeCancelled(float distance) const {
    return currentAction == CurrentActions::WalkingToProp &&
           glm::distance(Object().Position(), destinationPosition) > distance;
}

void RuredController::SetPosition(const Vector3& position) {
    if (animator) animator->ResetTrigger("Dropped");
    onItsWay.Stop();
    wayDown.reset();
    EnableNavigation();
    Object().SetLocalScale(Vector3(1));
    navMeshAgent ? navMeshAgent->Warp(position) : Object().SetPosition(position);
    currentAction = CurrentActions::Idle;
}

void RuredController::SetShown(bool show) {
    if (shown == show) return;
    shown = show;
    for (ModelView* view : Object().GetAllInChildren<ModelView>(true)) view->SetEnabled(show);
    // Fingers go through one that isn't seen.
    for (Collider* touched : Object().GetAllInChildren<Collider>(true)) touched->SetEnabled(show);
    for (Canvas* above : Object().GetAllInChildren<Canvas>(true)) above->SetEnabled(show);
    if (animator) animator->SetEnabled(show);
    if (!navMeshAgent) return;
    // Who sits on furniture or hangs in the hand stays there. Who was on its way goes on.
    const bool walks =
        currentAction <= CurrentActions::WalkingToProp || currentAction == CurrentActions::WalkingToTreat ||
        currentAction == CurrentActions::WalkToCelebate || currentAction == CurrentActions::WalkToAdoptionIntro;
    if (!walks || currentAction == CurrentActions::Idle || onItsWay.Running()) return;
    navMeshAgent->SetEnabled(show);
    if (show) navMeshAgent->SetDestination(destinationPosition);
}

// --- Resting

void RuredController::Idle() {
    if (room && !IsFree(Object().Position())) return MoveToRandomDestination();
    ForceIdle(Random::Between(0, canIdleSleep ? 5 : 4));
}

void RuredController::ForceIdle(int idlePose) {
    if (currentAction == CurrentActions::Dragging) return;
    currentAction = CurrentActions::Idle;
    sleeping = idlePose == 5;
    DisableNavigation();
    if (wayDown) Object().SetPosition(*std::exchange(wayDown, std::nullopt));
    if (!animator) return;
    animator->SetInt("IdleRandom", idlePose);
    animator->SetInt("IdleSleepRandom", Random::Between(0, 4));
    if (!sleeping) return Perform("Idle");
    SetAbout(FallAsleep());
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

static void KeepHat(const CatRecord& cat, const std::string& hatId, bool save) {
    cat->SetHat(hatId);
    CatPortraits* portraits = CatPortraits::Instance();
    if (portraits && RuredManager::IsSpriteCreatedFromTexture(cat.get())) portraits->SaveCatImage(cat);
    if (save && PlayerKitties::Instance()) PlayerKitties::Instance()->SaveCats(false);
}

void RuredController::AddHatToRured(const std::string& hatId, bool save) {
    if (!attributes) return;
    if (RuredHats* hats = Object().GetInChildren<RuredHats>(true)) hats->ShowHat(hatId, true);
    KeepHat(attributes, hatId, save);
    (*onHatGiven)(*this);
}

void RuredController::RemoveHatFromRured(bool save) {
    if (!attributes) return;
    if (RuredHats* hats = Object().GetInChildren<RuredHats>(true)) hats->HideHats();
    KeepHat(attributes, "", save);
}

}  // namespace game
