/*
 * Turns a held touch into the movement of a dot over the floor and keeps a cat running after it.
 * Configure has to succeed first: it places the cat and sets the flag without which OnFrame does
 * nothing. From then on each frame with a finger down passes the touch to Lead, which moves the
 * dot and gives its new place to the cat. The first frame of a touch also nudges a toy under the
 * finger. Time spent leading adds up until the player counts as having understood.
 */
#include "game/catcare/toys/ToyInteractionLaserPointer.h"

#include "engine/core/Time.h"
#include "engine/physics/Physics.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/Names.h"
#include "game/app/util/Nudge.h"
#include "game/cats/appearance/CatModels.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/widgets/InputHelper.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(ToyInteractionLaserPointer)

static constexpr float reach = 50;  // of a finger, into the room

void ToyInteractionLaserPointer::Configure(const CatRecord& attributes) {
    ToyInteraction::Configure(attributes);
    CVLog::Log("CONFIGURING LASER POINTER");
    SceneObject* cat = CatModels::LoadFigure(attributes, ruredPrefab);
    // Without a figure the configured flag stays false, so OnFrame never reaches the unset rured.
    if (!cat) return;
    cat->SetPosition(ruredSpawnPoint->Position());
    cat->SetRotation(ruredSpawnPoint->Rotation());
    rured = cat->Get<ChasingCat>();
    rured->who = attributes;
    configured = true;
}

void ToyInteractionLaserPointer::OnFrame() {
    if (!configured) return;
    const std::vector<Touch>& touches = InputHelper::touches();
    const bool held =
        !touches.empty() && touches.front().phase != Touch::Phase::Ended && !InputHelper::IsPointerOverUIObject();
    laser->SetHeld(held);
    if (!held) return;
    if (touches.front().phase == Touch::Phase::Began) NudgeToy(touches.front().position);
    Lead(touches.front().position);
    constexpr float practice = 1.5f;  // seconds; a click alone moves the dot a little, and teaches nobody to lead it
    ledFor += Time::Delta();
    // ledFor isn't reset when the finger lifts, so two holds of 0.8 seconds make 1.6 and pass the
    // mark.
    understood = ledFor > practice;
}

void ToyInteractionLaserPointer::NudgeToy(const Vector2& finger) {
    const std::optional<RayHit> hit = Physics::RayCast(RayThrough(*Camera::Main(), finger), reach, "Toy");
    if (hit) Nudge(hit->collider->Object());
}

void ToyInteractionLaserPointer::Lead(const Vector2& finger) {
    constexpr float speed = 10;  // how much of the way the dot makes in a second, if it went on like that
    const std::optional<RayHit> hit =
        Physics::RayCast(RayThrough(*Camera::Main(), finger), reach, Utils::LayerMasks::Floor);
    if (!hit) return;
    const Vector3 dot = laser->Object().Position(), middle = Object().Position();
    Vector3 target(hit->point.x, dot.y, hit->point.z);
    const float away = glm::distance(target, middle);
    // The height of the middle counts in this distance, too. A target 5 away with a radius of 2.5
    // is scaled by 0.5 and ends 2.5 from the middle; the next line then puts it back to the dot's
    // height.
    if (away > laserClampRadius) target = middle + (target - middle) * (laserClampRadius / away);
    target.y = dot.y;
    // A frame of 0.02 seconds covers a fifth of the remaining way. Frames longer than 0.1 seconds
    // would overshoot the target without the limit of 1.
    laser->Object().SetPosition(glm::mix(dot, target, std::min(1.f, Time::Delta() * speed)));
    rured->Chase(laser->Object().Position());
}

}  // namespace game
