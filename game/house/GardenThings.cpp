/*
 * Sets out the decorative models of a garden, and hides each while furniture stands on its floor
 * or its leaves come between an eye and a given place. MakeRoomFor and LetSee each keep one reason
 * for hiding up to date in the shared list of things, and Update joins the two and animates a
 * change. LayOut has to run first, once, since the others only go through what it has made.
 */
#include "game/house/GardenThings.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"
#include "engine/physics/Solid.h"
#include "engine/staging/ModelView.h"
#include "game/house/RoomManager.h"
#include "game/house/placement/Footprint.h"

namespace game {

using namespace engine;

// Null both when the room has no object called "Things" and when that object lacks this component.
GardenThings* GardenThings::Of(const RoomManager& room) {
    const SceneObject* things = room.Object().Find("Things");
    return things ? things->Get<GardenThings>() : nullptr;
}

void GardenThings::LayOut() {
    for (const Kind& kind : kinds)
        for (const Vector2& at : kind.at) {
            SceneObject& object = SceneObject::Create(kind.model, &Object());
            object.SetLocalPosition({at.x, 0, at.y});
            object.SetLocalRotation(FromEuler({0, kind.turn, 0}));
            object.Add<ModelView>().Show(ModelView::Look{kind.model, "", {}});
            // Each thing keeps a pointer into kinds, so that list must not change any more after
            // this.
            things.push_back({&object, &kind});
        }
}

void GardenThings::MakeRoomFor(const std::vector<Footprint>& furniture) {
    for (Thing& thing : things) {
        const Vector3 middle = thing.object->Position();
        // Half the floor goes to each side: a floor of 1 around (3, 2) covers 2.5 to 3.5 and 1.5
        // to 2.5. The turn of the model is not taken into account.
        const Vector2 place(middle.x, middle.z), half(thing.kind->floor / 2);
        const Footprint floor{place - half, place + half};
        thing.isBelowFurniture =
            std::ranges::any_of(furniture, [&](const Footprint& piece) { return piece.Overlaps(floor); });
        Update(thing);
    }
}

void GardenThings::LetSee(const Vector3& eye, const std::vector<Vector3>& places, float around) {
    for (Thing& thing : things) {
        if (!thing.kind->leaves) continue;
        const Leaves& leaves = *thing.kind->leaves;
        const float middle = (leaves.from + leaves.to) / 2;
        // Without width or depth of its own, the solid is an upright line made thick by the
        // radius. Leaves from 1 to 3 give a middle of 2 and a half height of 1.
        const Solid shape{.center = thing.object->Position() + Vector3(0, middle, 0),
                          .half = {0, leaves.to - middle, 0},
                          .radius = leaves.radius};
        // The length is cut short by around: for a place 10 away and 0.5 around it, 9.5 is passed
        // on.
        thing.isBeforeCat = std::ranges::any_of(places, [&](const Vector3& place) {
            return shape.Meets(Ray(eye, place - eye), glm::distance(eye, place) - around, around).has_value();
        });
        Update(thing);
    }
}

// One reason is enough to send a thing away, and both must be gone before it comes back.
void GardenThings::Update(Thing& thing) {
    const bool goes = thing.isBelowFurniture || thing.isBeforeCat;
    // Keeps the new state and compares it with the former one. Without this, repeated calls would
    // start the tween over and over.
    if (std::exchange(thing.isAway, goes) == goes) return;
    SceneObject& object = *thing.object;
    // A shrinking that is still under way would otherwise work against the growing.
    Tweens::Stop(object);
    // A thing that had gone was switched off at the end of its tween, and has to be on again to be
    // seen growing.
    object.SetActive(true);
    const Tween change =
        ScaleTo(object, goes ? 0.f : 1.f, goes ? 0.2f : 0.35f).Ease(goes ? Ease::InBack : Ease::OutBack);
    // Switched off only after it has shrunk, else it would vanish at once.
    if (goes) change.Then({&object, [&object] { object.SetActive(false); }});
}

REGISTER_COMPONENT(GardenThings)

}  // namespace game
