#include "game/cats/behaviour/CatRest.h"

#include "engine/animation/Animator.h"
#include "engine/core/Random.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/HoldsCat.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/camera/MasterCamera.h"

namespace game {

using namespace engine;

namespace {
constexpr int sittingPose = 1, sleepingPose = 5;  // of the idle poses, which end with sleep
}

void CatRest::Idle() {
    if (HoldsCat::Above(cat)) return RestFacingPlayer(sittingPose);
    if (cat.Room()) {
        constexpr float aStep = 0.3f;
        const CatSpace space(cat);
        const Vector3 here = cat.Object().Position(), place = space.FreePlaceNear(here);
        const bool isCramped = glm::distance(here, place) > aStep;
        if (isCramped && glm::distance(cat.Body().EndOfWay(place), place) < aStep)
            return cat.MoveToSetDestination(place);
        if (!space.IsFree(here)) return cat.MoveToRandomDestination();
        // Shut in by furniture, it has no room to turn.
        if (isCramped) return ForceIdle(Random::Between(0, sleepingPose - 1));
    }
    RestFacingPlayer(Random::Between(0, canIdleSleep ? sleepingPose : sleepingPose - 1));
}

void CatRest::ForceIdle(int idlePose) {
    if (idlePose == sleepingPose) return RestFacingPlayer(idlePose);
    if (Begin(idlePose)) cat.Body().SetAbout(GetDownAndRest(false));
}

void CatRest::RestFacingPlayer(int idlePose) {
    if (Begin(idlePose)) cat.Body().SetAbout(GetDownAndRest(true));
}

bool CatRest::Begin(int idlePose) {
    if (cat.CurrentAction() == CurrentActions::Dragging) return false;
    const CatBody& body = cat.Body();
    const bool getsDown = body.HasToGetDown() && !body.IsShutInAbove();
    cat.Begin(CurrentActions::Idle, getsDown ? std::optional(body.Floor()) : std::nullopt);
    cat.Now().sleeping = idlePose == sleepingPose;
    cat.Body().DisableNavigation();
    Animator* animator = cat.Animator();
    if (!animator) return false;
    animator->SetInt("IdleRandom", idlePose);
    animator->SetInt("IdleSleepRandom", Random::Between(0, 4));
    return true;
}

Task CatRest::GetDownAndRest(bool facingPlayer) {
    CatBody& body = cat.Body();
    co_await body.Land();
    if (cat.Now().goal) co_await body.GetDown();
    if (facingPlayer) co_await TurnToPlayer();
    body.Play("Idle");
}

Task CatRest::TurnToPlayer() {
    constexpr float awake = 45, asleep = 30;  // how far its face may be turned away
    const float seen = cat.Sleeping() ? asleep : awake;
    const MasterCamera* camera = MasterCamera::Instance();
    if (!camera || !camera->MainCam() || !cat.Visibility().IsShown()) co_return;
    const float yaw = YawAlong(camera->MainCam()->Object().Position() - cat.Object().Position());
    const float away = std::remainder(cat.Body().Yaw() - yaw, 360.f);
    if (std::abs(away) > seen) co_await cat.Body().Turn(yaw + std::clamp(away, -seen, seen));
}

void CatRest::ForceNonSleepingIdle() {
    cat.StartTask(IdleInNextFrame());
}

Task CatRest::IdleInNextFrame() {
    co_await NextFrame();
    ForceIdle(Random::Between(0, 4));
}

void CatRest::DelayIdleSleep() {
    cat.StartTask(StayAwake());
}

Task CatRest::StayAwake() {
    canIdleSleep = false;
    co_await GameSeconds(5);
    canIdleSleep = true;
}

}  // namespace game
