/*
 * Brings a cat to rest where it is, or sends it on when it stands badly. Idle chooses between
 * walking and a pose, Begin switches the cat's action and sets the animator's numbers, and the
 * task GetDownAndRest then lands, gets down, turns and plays the pose. That task is started only
 * after Begin has returned true.
 */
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
// How far a resting cat's face may be turned away from the player.
constexpr float awake = 45, asleep = 30, anywhere = 180;

// Who comes to see a cat is still on the way to where he will look at it.
float YawToPlayer(const RuredController& cat, const MasterCamera& camera) {
    if (camera.CurrentRuredCamRured() == &cat) return ToEuler(camera.CamFollowObject().Rotation()).y;
    return YawAlong(camera.MainCam()->Object().Position() - cat.Object().Position());
}
}  // namespace

void CatRest::Idle() {
    if (HoldsCat::Above(cat)) return RestFacingPlayer(sittingPose);
    if (cat.Room()) {
        constexpr float aStep = 0.3f;
        const CatSpace space(cat);
        const Vector3 here = cat.Object().Position(), place = space.FreePlaceNear(here);
        const bool isCramped = glm::distance(here, place) > aStep;
        // The way must end within a step of the free place. If that is 1.2 away and the way stops
        // 0.8 short of it, the cat doesn't set out for it.
        if (isCramped && glm::distance(cat.Body().EndOfWay(place), place) < aStep)
            return cat.MoveToSetDestination(place);
        if (!space.IsFree(here)) return cat.MoveToRandomDestination();
        // Shut in by furniture, it has no room to turn.
        if (isCramped) return ForceIdle(Random::Between(0, sleepingPose - 1));
    }
    // Both bounds can be drawn, so while canIdleSleep is false the poses are 0 to 4.
    RestFacingPlayer(Random::Between(0, canIdleSleep ? sleepingPose : sleepingPose - 1));
}

void CatRest::ForceIdle(int idlePose) {
    // Sleep turns the cat towards the player even when it is forced; the other poses leave its
    // direction as it is.
    if (idlePose == sleepingPose) return RestFacingPlayer(idlePose);
    if (Begin(idlePose)) cat.Body().SetAbout(GetDownAndRest(anywhere));
}

void CatRest::RestFacingPlayer(int idlePose) {
    // Begin stores whether the cat sleeps, so it has to run before the limit is chosen.
    if (Begin(idlePose)) cat.Body().SetAbout(GetDownAndRest(cat.Sleeping() ? asleep : awake));
}

void CatRest::GreetPlayer() {
    if (Begin(0)) cat.Body().SetAbout(GetDownAndRest(0));
}

bool CatRest::Begin(int idlePose) {
    if (cat.CurrentAction() == CurrentActions::Dragging) return false;
    const CatBody& body = cat.Body();
    const bool getsDown = body.HasToGetDown() && !body.IsShutInAbove();
    // The floor becomes the goal just for a cat that has to get down and can. GetDownAndRest reads
    // that goal later to decide whether to call GetDown.
    cat.Begin(CurrentActions::Idle, getsDown ? std::optional(body.Floor()) : std::nullopt);
    cat.Now().sleeping = idlePose == sleepingPose;
    cat.Body().DisableNavigation();
    Animator* animator = cat.Animator();
    // By now the cat is idle and its navigation is off; false merely keeps the caller from
    // starting the task.
    if (!animator) return false;
    animator->SetInt("IdleRandom", idlePose);
    animator->SetInt("IdleSleepRandom", Random::Between(0, 4));
    return true;
}

Task CatRest::GetDownAndRest(float away) {
    CatBody& body = cat.Body();
    co_await body.Land();
    if (cat.Now().goal) co_await body.GetDown();
    if (away < anywhere) co_await TurnToPlayer(away);
    body.Play("Idle");
}

Task CatRest::TurnToPlayer(float away) {
    const MasterCamera* camera = MasterCamera::Instance();
    if (!camera || !camera->MainCam() || !cat.Visibility().IsShown()) co_return;
    // The remainder lies between -180 and 180, so the cat turns the short way and no further than
    // needed. With the player at 10, the cat at 100 and 45 allowed, the difference is 90 and it
    // turns to 55. At 350 the difference is -20, and it stays.
    const float yaw = YawToPlayer(cat, *camera), now = std::remainder(cat.Body().Yaw() - yaw, 360.f);
    if (std::abs(now) > away) co_await cat.Body().Turn(yaw + std::clamp(now, -away, away));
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
    // Holds back the sleep that Idle draws; ForceIdle with the last pose still puts the cat to
    // sleep.
    canIdleSleep = false;
    co_await GameSeconds(5);
    canIdleSleep = true;
}

}  // namespace game
