#include "game/house/camera/SeenCats.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "engine/physics/Physics.h"
#include "engine/staging/ScreenPoints.h"
#include "game/app/util/Names.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/cats/choosing/CatChoice.h"

namespace game {

using namespace engine;

namespace {

// Of a cat that stands, seen from its object.
constexpr Vector3 rumpPlace{0, 0.45f, -0.3f}, headPlace{0, 0.7f, 0.3f};
constexpr float bodyGirth = 0.4f, leastReach = 0.6f;
constexpr float fingerWidth = 0.6f;  // in centimetres, from its middle to its side
constexpr double memory = 0.4;       // seconds from a look to the end of a tap

RuredController* CatOf(const Collider& ball) {
    return ball.Object().GetInParents<RuredController>();
}

float DistanceToLine(const Vector2& point, const Vector2& from, const Vector2& to) {
    const Vector2 way = to - from;
    const float part = glm::dot(point - from, way) / std::max(glm::dot(way, way), 1e-6f);
    return glm::distance(point, from + way * std::clamp(part, 0.f, 1.f));
}

bool IsAskedFor(const RuredController& cat) {
    return std::ranges::any_of(*SeenCats::askedFor, [&](const auto& asks) { return asks(cat); });
}

}  // namespace

float SeenCats::FingerOnScreen() {
    return fingerWidth * Engine::Current().screen.density / 2.54f;
}

void SeenCats::Remember(const Camera& camera, const CameraNode& viewpoint) {
    if (std::exchange(seenFrom, &viewpoint) != &viewpoint) glimpses.clear();
    const double now = Time::Real();
    std::erase_if(glimpses, [&](const Glimpse& old) { return now - old.time > memory; });
    const float finger = FingerOnScreen();
    const Vector3 aside = camera.Object().Rotation() * Vector3(1, 0, 0);
    const Layer cats(Utils::LayerMasks::Rured);
    for (Collider* touched : Physics::Colliders()) {
        const RuredController* cat = touched->GetLayer() == cats ? CatOf(*touched) : nullptr;
        if (!cat || touched->Object().Going()) continue;
        const Matrix& toWorld = cat->Object().ToWorld();
        const Vector3 head = PointOnScreen(camera, Vector3(toWorld * Vector4(headPlace, 1)));
        if (head.z <= 0) continue;
        const Vector2 rump(PointOnScreen(camera, Vector3(toWorld * Vector4(rumpPlace, 1))));
        const Solid& ball = touched->Shape();
        const float unit =
            glm::distance(PointOnScreen(camera, ball.center + aside), PointOnScreen(camera, ball.center));
        const float reach = std::max(std::max(ball.radius, leastReach) * unit, finger);
        glimpses.push_back({touched, now, rump, Vector2(head), bodyGirth * unit, reach, head.z});
    }
}

RuredController* SeenCats::Find(const Vector2& finger, bool alsoBeside) const {
    // The lowest is the best: on a cat itself before near one, then asked for, then the foremost or the nearest.
    using Rank = std::tuple<bool, bool, float>;
    std::optional<Rank> best;
    RuredController* meant = nullptr;
    for (const Glimpse& glimpse : glimpses) {
        // Some have gone since, or may no longer be touched.
        if (!glimpse.ball || !glimpse.ball->Live()) continue;
        RuredController* cat = CatOf(*glimpse.ball);
        // Who is see-through lets the player reach the one behind.
        if (cat->Visibility().IsSeeThrough()) continue;
        const float away = glm::distance(finger, (glimpse.rump + glimpse.head) / 2.f);
        const bool isBeside = DistanceToLine(finger, glimpse.rump, glimpse.head) > glimpse.girth;
        if (isBeside && (!alsoBeside || away > glimpse.reach)) continue;
        const Rank rank(isBeside, !IsAskedFor(*cat), isBeside ? away / glimpse.reach : glimpse.distance);
        if (best && rank >= *best) continue;
        best = rank;
        meant = cat;
    }
    // Before one that is only near comes one whose button was missed.
    const bool isOnCat = best && !std::get<0>(*best);
    RuredController* wanted = alsoBeside && !isOnCat ? CatChoice::CatBeside(finger, FingerOnScreen()) : nullptr;
    return wanted ? wanted : meant;
}

}  // namespace game
