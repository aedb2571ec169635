// How a cat turns on the spot, and how it gets onto furniture and down again.

#include "engine/animation/Animator.h"
#include "engine/core/Time.h"
#include "engine/navigation/NavAgent.h"
#include "game/cats/behaviour/CatScenes.h"
#include "game/cats/behaviour/CatSounds.h"
#include "game/cats/behaviour/CatSpace.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/RoomManager.h"
#include "game/house/camera/MasterCamera.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

// What the clips of the jumps leave to code: when the paws leave the ground, when they are back, and how high they fly.
struct Flight {
    const char* trigger;
    // Seconds after the trigger. Fly() holds the cat in place until `begins`, carries it until
    // `ends`, and returns at `stands`.
    float begins, ends, stands;
    float arc = 0.35f;  // a little one: nobody flies through the edge of a sofa
};

namespace {

constexpr float turnSpeed = 140;  // degrees a second, with small steps
constexpr float slightTurn = 50;  // what a cat turns while it walks
constexpr float aJump = 0.2f;     // what is higher takes one
constexpr float walkSpeed = 1.7f;

constexpr Flight flightUp{"JumpUp", 0.66f, 1.06f, 1.4f}, flightDown{"JumpDown", 0.8f, 1.12f, 1.44f},
    fall{"Dropped", 0.3f, 0.48f, 1.3f}, startledLeap{"Dropped", 0, 0.48f, 1.3f, 1};

float YawOf(const SceneObject& object) {
    return ToEuler(object.Rotation()).y;
}

// Up first and then forward, or forward and then down.
Vector3 InFlight(const Vector3& from, const Vector3& to, float part, float arc) {
    // Rising, the height leads and the way across lags; sinking, it is the other way round. From
    // height 0 to 1 with an arc of 0.35, half the flight gives a quarter of the way across at
    // height 0.75 + 0.35 = 1.1, so the cat is above the edge before it gets there.
    const bool up = to.y > from.y;
    const float forward = up ? part * part : part * (2 - part), high = up ? part * (2 - part) : part * part;
    const Vector3 flat = glm::mix(from, to, forward);
    return {flat.x, glm::mix(from.y, to.y, high) + 4 * arc * part * (1 - part), flat.z};
}

}  // namespace

// The old routine stops before the new one starts; two at once would both set the cat's position.
void RuredController::SetAbout(Task way) {
    now.way.Stop();
    now.way = StartTask(std::move(way));
}

// Sets `wayDown` only where no floor lies within 0.1 of the place of play. To the other methods
// its presence means that the cat is up on something and has to get down there first.
void RuredController::FindWayDown(const FurnitureItem& item) {
    now.wayDown.reset();
    const bool onFloor =
        SampleNavigation(item.AnimationOffsetAnchor().position, 0.1f, room ? room->NavMeshMask() : -1).has_value();
    if (!onFloor) now.wayDown = item.ExitPosition().position;
}

Task RuredController::SetOut(Vector3 destination) {
    if (now.wayDown) {
        DisableNavigation();
        co_await MoveOver(*now.wayDown);
        // Forgotten only after the jump, so that a cat stopped on its way still knows where to get
        // down.
        now.wayDown.reset();
        EnableNavigation();
    }
    navMeshAgent->SetDestination(destination);
    // The path's first direction decides whether it turns on the spot. The remainder takes the
    // short way round: from 10 to 350 degrees is -20, not 340, so it simply walks off.
    const float yaw = YawAlong(navMeshAgent->Velocity());
    if (navMeshAgent->HasPath() && std::abs(std::remainder(yaw - YawOf(Object()), 360.f)) > slightTurn) {
        DisableNavigation();
        co_await Turn(yaw);
        EnableNavigation();
        navMeshAgent->SetDestination(destination);
    }
    Play("Walk");
}

Task RuredController::GetOntoProp() {
    FindWayDown(*currentProp);
    co_await MoveOver(currentProp->AnimationOffsetAnchor().position);
    // The furniture may have gone while the cat moved, so `currentProp` is tested again after each
    // wait.
    if (currentProp) co_await Turn(currentProp->EntryPosition().Yaw());
    currentProp ? BeginPropAnim() : GiveUp();
}

Task RuredController::TakePlace(Vector3 place, float yaw, std::string trigger) {
    co_await MoveOver(place);
    co_await Turn(yaw);
    now.wayDown.reset();
    Play(trigger);
}

Task RuredController::BeginTreat() {
    co_await TakePlace(treatGO->Object().Position(), YawOf(treatGO->EntryPoint()), "TreatBeforeDrop");
    TreatGiven();
}

Task RuredController::TurnToPlayerAndRest() {
    constexpr float awake = 45, asleep = 30;  // how far its face may be turned away
    const float seen = now.sleeping ? asleep : awake;
    const MasterCamera* camera = MasterCamera::Instance();
    if (camera && camera->MainCam() && shown) {
        const float yaw = YawAlong(camera->MainCam()->Object().Position() - Object().Position());
        // It turns only as far as needed. Awake and facing 100 degrees away from the camera, it
        // turns by 55 and stops at 45; within 45 it stays as it is.
        const float away = std::remainder(YawOf(Object()) - yaw, 360.f);
        if (std::abs(away) > seen) co_await Turn(yaw + std::clamp(away, -seen, seen));
    }
    Play("Idle");
}

// Goes the shorter way round. More than 50 degrees takes steps at 140 degrees a second, so 90 last
// about 0.64 seconds; less is done without a clip at twice that speed.
Task RuredController::Turn(float yaw) {
    float rest = std::remainder(yaw - YawOf(Object()), 360.f);
    const bool steps = std::abs(rest) > slightTurn;
    if (steps) Play(rest < 0 ? "TurnLeft" : "TurnRight");
    while (std::abs(rest) > 0.1f) {
        const float most = (steps ? 1.f : 2.f) * turnSpeed * Time::Delta();
        rest -= std::clamp(rest, -most, most);
        Object().SetRotation(FromEuler({0, yaw - rest, 0}));
        co_await NextSeenFrame();
    }
}

Task RuredController::MoveOver(Vector3 to) {
    const Vector3 from = Object().Position();
    // Read and cleared before the early return, so that a fall which needs no move can't turn a
    // later one into a fall.
    const bool falls = std::exchange(now.falls, false);
    if (glm::distance(from, to) < 0.02f) co_return;
    if (!falls) co_await Turn(YawAlong(to - from));
    if (std::abs(to.y - from.y) < aJump) {
        Play("Walk");
        const float seconds = glm::distance(from, to) / walkSpeed;
        for (float passed = 0; passed < seconds; passed += Time::Delta()) {
            Object().SetPosition(glm::mix(from, to, passed / seconds));
            co_await NextSeenFrame();
        }
    } else {
        co_await Fly(falls ? fall : to.y > from.y ? flightUp : flightDown, to);
    }
    // Both ways may end short of the target: the walk stops before its last part, and a long frame
    // can skip the end of a flight.
    Object().SetPosition(to);
}

// The flight is kept by reference across frames and compared by address with `fall`, so it must be
// one of the constants above and not a temporary.
Task RuredController::Fly(const Flight& flight, Vector3 to) {
    const Vector3 from = Object().Position();
    Play(flight.trigger);
    for (float passed = 0; passed < flight.stands; passed += Time::Delta()) {
        const float part = (passed - flight.begins) / (flight.ends - flight.begins);
        Object().SetPosition(InFlight(from, to, std::clamp(part, 0.f, 1.f), flight.arc));
        now.jumps = part < 1 && (&flight == &fall || part > 0);
        co_await NextSeenFrame();
    }
    now.jumps = false;
}

// --- Out of the way of furniture

bool RuredController::IsCovered() const {
    constexpr float nearby = 0.15f, toHead = 0.3f;
    const auto isFloor = [&](const Vector3& place) {
        return SampleNavigation(place, nearby, room->NavMeshMask()).has_value();
    };
    // For a cat up on furniture, what counts is the floor where it will get down, not the place
    // where it sits.
    const Vector3 place = now.wayDown.value_or(Object().Position());
    const Vector3 ahead = Object().Rotation() * Vector3(0, 0, toHead);
    const bool rests = now.action == CurrentActions::Idle;
    return !isFloor(place) || (rests && (!isFloor(place + ahead) || !isFloor(place - ahead)));
}

void RuredController::LeaveCoveredFloor() {
    // The count of changes is taken over only with a room and while shown, so a change that came
    // while the cat was hidden is still noticed later.
    if (!room || !shown || std::exchange(knownFloor, NavSurface::Changes()) == NavSurface::Changes()) return;
    if (now.action == CurrentActions::Dragging || !IsCovered()) return;
    constexpr float aStep = 0.3f;
    const Vector3 from = now.wayDown.value_or(Object().Position()), to = CatSpace(*this).FreePlaceNear(from);
    if (glm::distance(from, to) < aStep) return;
    // Who is up on another piece stays there, and gets down elsewhere.
    if (now.action == CurrentActions::RunningPropAnim && now.wayDown) return void(now.wayDown = to);
    if (now.action == CurrentActions::RunningTreatAnim || now.action == CurrentActions::Celebrate)
        return MoveScene(to - from);
    // With the landing place as its goal, TakenPlaces() reports that place from the start of the
    // leap, and other cats keep off it.
    Begin(CurrentActions::WalkingToRandom, to);
    DisableNavigation();
    SetAbout(LeapAside(to));
    MeowInHouse(*this);
}

Task RuredController::LeapAside(Vector3 to) {
    now.wayDown = to;  // also if something else comes up meanwhile
    co_await Fly(startledLeap, to);
    PutAt(to);
    EnableNavigation();
}

}  // namespace game
