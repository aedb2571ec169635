/*
 * Moves a cat by setting its position and rotation frame by frame where the NavAgent doesn't lead
 * it, and triggers the matching clips. The moves are coroutines that await one another: SetOut
 * gets the cat down first, through GetDown and MoveOver, and MoveOver turns it and then walks or
 * flies. SetAbout keeps the running task in `way`. What a stopped task leaves unfinished stays in
 * `wayDown`, `flight` and `falls`, so that the next move can take it up, until Settle clears all
 * three.
 */
#include "game/cats/behaviour/CatBody.h"

#include "engine/animation/Animator.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

namespace {
constexpr float slightTurn = 50;  // degrees that a cat turns while it walks
}

// --- The moves of its animator

void CatBody::Play(const std::string& trigger) {
    Animator* animator = cat.Animator();
    if (!animator) return;
    // A trigger stays set until the animator takes it. Without this, a move that hasn't begun
    // could still play after the new one.
    if (moves > 0) animator->ResetTrigger(move);
    animator->SetTrigger(trigger);
    move = trigger;
    ++moves;
}

void CatBody::Perform(const std::string& trigger) {
    way.Stop();
    Play(trigger);
}

int CatBody::CurrentDeed() const {
    // A trigger that is back at 0 has been taken. After the third Play this gives 0 at first, and
    // 3 once that move has begun.
    const bool begun = cat.Animator() && cat.Animator()->Parameter(move) == 0;
    return begun ? moves : 0;
}

// --- Where it is

float CatBody::Yaw() const {
    return ToEuler(cat.Object().Rotation()).y;
}

Vector3 CatBody::Floor() const {
    return wayDown.value_or(cat.Object().Position());
}

void CatBody::FindWayDown(const FurnitureItem& item) {
    const int mask = cat.Room() ? cat.Room()->NavMeshMask() : -1;
    wayDown.reset();
    perch = nullptr;
    placeOnPerch = item.AnimationOffsetAnchor().position;
    // Floor within 0.1 of the perch means that the cat can walk off, so `wayDown` stays empty.
    if (SampleNavigation(placeOnPerch, 0.1f, mask)) return;
    perch = &item;
    // Where a wall or another piece is, it jumps further.
    constexpr float anywhere = 20;
    const Vector3 exit = item.ExitPosition().position;
    // With no floor in reach the exit itself is kept, so a cat up here has a way down in any case.
    // IsShutInAbove then finds no floor near it.
    wayDown = SampleNavigation(exit, anywhere, mask).value_or(exit);
}

bool CatBody::IsShutInAbove() const {
    constexpr float nearby = 0.2f;
    return wayDown && cat.Room() && !SampleNavigation(*wayDown, nearby, cat.Room()->NavMeshMask());
}

bool CatBody::HasLostPerch() const {
    constexpr float high = 0.2f;
    // Less than 0.2 above its way down, the cat stands on nothing that could be lost: with the
    // floor at 0, a height of 0.15 doesn't count.
    if (!wayDown || falls || IsInTheAir() || cat.Object().Position().y < wayDown->y + high) return false;
    return !perch || perch->Object().Going() || perch->AnimationOffsetAnchor().position != placeOnPerch;
}

Vector3 CatBody::EndOfWay(const Vector3& place) const {
    const NavAgent* agent = cat.NavMeshAgent();
    return wayDown || !agent ? place : agent->EndOfWay(place);
}

void CatBody::PutAt(const Vector3& place) {
    Settle();
    cat.Object().SetPosition(place);
}

void CatBody::Settle() {
    wayDown.reset();
    perch = nullptr;
    flight.reset();
    falls = false;
}

void CatBody::Drop() {
    perch = nullptr;
    if (IsInTheAir()) return flight->LandAt(Floor());
    // Before the paws leave the ground or after they are back, the jump is dropped. `falls` then
    // makes the next MoveOver leap at once, without a turn.
    flight.reset();
    falls = true;
}

// --- Its way

void CatBody::EnableNavigation() {
    NavAgent* agent = cat.NavMeshAgent();
    if (!agent) return;
    agent->updatePosition = agent->updateRotation = true;
    agent->SetEnabled(cat.Visibility().IsShown());
}

void CatBody::DisableNavigation() {
    NavAgent* agent = cat.NavMeshAgent();
    if (!agent) return;
    agent->updateRotation = false;
    agent->SetEnabled(false);
}

void CatBody::SetAbout(Task task) {
    // The old task ends before the new one starts, or both would move the cat.
    way.Stop();
    way = cat.StartTask(std::move(task));
}

void CatBody::Stop() {
    way.Stop();
    // A jump in the air is kept, because the next MoveOver or Fly has to bring it to the ground.
    if (!IsInTheAir()) flight.reset();
}

bool CatBody::IsInTheAir() const {
    return flight && flight->IsInTheAir();
}

Task CatBody::GetDown() {
    co_await MoveOver(Floor());
    Settle();
}

Task CatBody::SetOut(Vector3 destination) {
    if (wayDown) {
        DisableNavigation();
        co_await GetDown();
        EnableNavigation();
    }
    NavAgent& agent = *cat.NavMeshAgent();
    agent.SetDestination(destination);
    const float yaw = YawAlong(agent.Velocity());
    // The remainder takes the shorter way round: from 10 to 350 degrees is -20, not 340, so the
    // cat just walks off in a curve.
    if (agent.HasPath() && std::abs(std::remainder(yaw - Yaw(), 360.f)) > slightTurn) {
        DisableNavigation();
        co_await Turn(yaw);
        EnableNavigation();
        // The agent was off during the turn, so it gets its destination again.
        agent.SetDestination(destination);
    }
    Play("Walk");
}

Task CatBody::MoveOver(Vector3 to) {
    constexpr float aJump = 0.2f, walkSpeed = 1.7f;  // what is higher takes a jump
    SceneObject& object = cat.Object();
    const bool isFalling = std::exchange(falls, false);
    // An earlier jump ends first, since `from` has to be the place where the cat really stands.
    if (!isFalling) co_await Land();
    const Vector3 from = object.Position();
    // So short a way also gives no useful direction to turn to.
    if (glm::distance(from, to) < 0.02f) co_return;
    if (!isFalling) co_await Turn(YawAlong(to - from));
    if (std::abs(to.y - from.y) < aJump) {
        Play("Walk");
        const float seconds = glm::distance(from, to) / walkSpeed;
        for (float passed = 0; passed < seconds; passed += Time::Delta()) {
            object.SetPosition(glm::mix(from, to, passed / seconds));
            co_await NextSeenFrame();
        }
    } else {
        co_await Fly(isFalling ? CatJump::startle : to.y > from.y ? CatJump::up : CatJump::down, to);
    }
    // The last step of the walk stops just short of the end, so the exact place is set here.
    object.SetPosition(to);
}

Task CatBody::Fly(const CatJump& jump, Vector3 to) {
    if (IsInTheAir()) {
        flight->LandAt(to);
    } else {
        flight.emplace(jump, cat.Object().Position(), to);
        Play(jump.trigger);
    }
    co_await Land();
}

Task CatBody::Land() {
    // This goes on past the landing until the clip's `stands`, so the cat doesn't walk off while
    // it still gets its balance.
    for (; flight && !flight->IsOver(); flight->GoOn(Time::Delta())) {
        cat.Object().SetPosition(flight->Place());
        co_await NextSeenFrame();
    }
    flight.reset();
}

Task CatBody::Turn(float yaw) {
    constexpr float speed = 140;  // degrees a second, with small steps
    float rest = std::remainder(yaw - Yaw(), 360.f);
    const bool steps = std::abs(rest) > slightTurn;
    if (steps) Play(rest < 0 ? "TurnLeft" : "TurnRight");
    while (std::abs(rest) > 0.1f) {
        // A turn of 100 degrees takes steps and about 0.7 seconds. One of 40 degrees has no clip
        // of its own and goes twice as fast, in about 0.14 seconds.
        const float most = (steps ? 1.f : 2.f) * speed * Time::Delta();
        rest -= std::clamp(rest, -most, most);
        cat.Object().SetRotation(FromEuler({0, yaw - rest, 0}));
        co_await NextSeenFrame();
    }
}

Task CatBody::TakePlace(Vector3 place, float yaw, std::string trigger) {
    // If this is cut short, the cat still knows this place as the one to get down to.
    if (wayDown) wayDown = place;
    co_await MoveOver(place);
    co_await Turn(yaw);
    Settle();
    // Not Perform, which would stop `way`, and that may be this very task.
    Play(trigger);
}

Task CatBody::LeapAside(Vector3 to) {
    return Leap(CatJump::startle, to);
}

Task CatBody::LeapOver(Vector3 to) {
    co_await Turn(YawAlong(to - cat.Object().Position()));
    co_await Leap(CatJump::over, to);
}

Task CatBody::Leap(const CatJump& jump, Vector3 to) {
    wayDown = to;  // also if something else comes up meanwhile
    co_await Fly(jump, to);
    PutAt(to);
    EnableNavigation();
}

Wait CatBody::NextSeenFrame() const {
    return {.what = Wait::For::Condition, .condition = [this] { return cat.Visibility().IsShown(); }};
}

}  // namespace game
