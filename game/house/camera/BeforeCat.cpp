#include "game/house/camera/BeforeCat.h"

#include <array>

#include "engine/core/Contains.h"
#include "engine/core/Present.h"
#include "engine/physics/Physics.h"
#include "game/app/attention/Occupation.h"
#include "game/app/util/Names.h"
#include "game/cats/behaviour/RuredController.h"
#include "game/house/GardenThings.h"
#include "game/house/RoomKitties.h"
#include "game/house/RoomManager.h"
#include "game/house/finds/Suitcase.h"
#include "game/house/furniture/FurnitureItem.h"

namespace game {

using namespace engine;

namespace {

// Places of a cat, seen from its object, and how far it reaches round them.
const Vector3 faceOfCat{0, 0.7f, 0.3f}, feetOfCat{0, 0.15f, 0.2f};
const std::array<std::pair<Vector3, float>, 5> partsOfCat{{{{0, 0.4f, 0}, 0.45f},
                                                           {faceOfCat, 0.45f},
                                                           {{0, 1.2f, 0.3f}, 0.35f},  // a hat, or the head of a sitter
                                                           {{0, 1, -0.5f}, 0.15f},
                                                           {{0, 1.45f, -0.55f}, 0.15f}}};
constexpr float halfAFace = 0.25f;
// Leaves hide nothing else than its face: while it sits, while it walks or lies, and while it sleeps. They go as soon
// as they touch the edge of it, since they take a moment, and the cat may walk on.
const std::array facesOfCat{Vector3(0, 1.1f, 0.25f), Vector3(0, 0.8f, 0.5f), Vector3(0.28f, 0.55f, 0.3f)};
constexpr float wholeFace = 0.4f;

Vector3 PlaceOn(const RuredController& cat, const Vector3& part) {
    return Vector3(cat.Object().ToWorld() * Vector4(part, 1));
}

bool Hides(const RuredController& other, const Vector3& eye, const Vector3& seen) {
    const Ray sight(eye, seen - eye);
    return std::ranges::any_of(partsOfCat, [&](const auto& part) {
        const auto& [place, reach] = part;
        const Vector3 there = PlaceOn(other, place);
        const float away = glm::dot(there - eye, sight.direction);
        return away < glm::distance(eye, seen) - halfAFace && glm::distance(there, sight.At(away)) < reach + halfAFace;
    });
}

// Lets what is in the way now fade, and what no longer is come back.
template <class Thing>
void Replace(std::vector<Ref<Thing>>& before, std::vector<Ref<Thing>> now, const auto& fade) {
    for (Thing* one : Present(now)) fade(*one, true);
    for (Thing* one : Present(before))
        if (!Contains(now, Ref(one))) fade(*one, false);
    before = std::move(now);
}

}  // namespace

void BeforeCat::Look(const Vector3& eye, const RuredController* cat) {
    LookForThings(eye, cat);
    LookForLeaves(eye, cat);
    // On a photo, a friend who is see-through would look like a ghost.
    LookForCats(eye, Occupation::Is(Doing::TakingPhotos) ? nullptr : cat);
}

void BeforeCat::LookForThings(const Vector3& eye, const RuredController* cat) {
    std::vector<Ref<FurnitureItem>> furnitureNow;
    std::vector<Ref<Suitcase>> suitcasesNow;
    for (const Vector3& part : {faceOfCat, feetOfCat}) {
        if (!cat) break;
        const Vector3 way = PlaceOn(*cat, part) - eye;
        for (const RayHit& hit : Physics::RayCastAll(Ray(eye, way), glm::length(way),
                                                     {Utils::LayerMasks::FloatCollider, Utils::LayerMasks::Suitcase})) {
            const SceneObject& touched = hit.collider->Object();
            FurnitureItem* item = touched.GetInParents<FurnitureItem>();
            const bool isUsed = item == cat->CurrentProp() || item == cat->Body().Perch();
            if (item && !isUsed && !item->IsRug()) furnitureNow.emplace_back(item);
            // Fingers meet a suitcase also beside it, so the box before the cat may be that of one behind her.
            Suitcase* suitcase = touched.Get<Suitcase>();
            const bool isBefore = glm::distance(eye, hit.collider->Shape().center) < glm::length(way);
            if (suitcase && isBefore) suitcasesNow.emplace_back(suitcase);
        }
    }
    Replace(furniture, std::move(furnitureNow), [this](FurnitureItem& item, bool isInTheWay) {
        isInTheWay ? item.AddBlocker(owner) : item.RemoveBlocker(owner);
    });
    Replace(suitcases, std::move(suitcasesNow), std::mem_fn(&Suitcase::SetTransparent));
}

void BeforeCat::LookForLeaves(const Vector3& eye, const RuredController* cat) {
    GardenThings* now = cat && cat->Room() ? GardenThings::Of(*cat->Room()) : nullptr;
    if (garden && !(garden == now)) garden->LetSee(eye, {}, 0);
    garden = now;
    if (!now) return;
    std::vector<Vector3> faces;
    for (const Vector3& face : facesOfCat) faces.push_back(PlaceOn(*cat, face));
    now->LetSee(eye, faces, wholeFace);
}

void BeforeCat::LookForCats(const Vector3& eye, const RuredController* cat) {
    std::vector<Ref<RuredController>> now;
    const RoomManager* room = cat ? cat->Room() : nullptr;
    for (RuredController* other : room ? room->RoomKitties()->KittiesInRoom() : std::vector<RuredController*>())
        if (other != cat &&
            (Hides(*other, eye, PlaceOn(*cat, faceOfCat)) || Hides(*other, eye, PlaceOn(*cat, feetOfCat))))
            now.emplace_back(other);
    Replace(cats, std::move(now),
            [](RuredController& other, bool isInTheWay) { other.Visibility().SetSeeThrough(isInTheWay); });
}

}  // namespace game
