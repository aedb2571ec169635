#include "game/house/GardenThings.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"
#include "engine/staging/ModelView.h"
#include "game/house/placement/Footprint.h"

namespace game {

using namespace engine;

void GardenThings::LayOut() {
    for (const Kind& kind : kinds)
        for (const Vector2& at : kind.at) {
            SceneObject& object = SceneObject::Create(kind.model, &Object());
            object.SetLocalPosition({at.x, 0, at.y});
            object.SetLocalRotation(FromEuler({0, kind.turn, 0}));
            object.Add<ModelView>().Show(ModelView::Look{kind.model, "", {}});
            things.push_back({&object, kind.floor});
        }
}

void GardenThings::MakeRoomFor(const std::vector<Footprint>& furniture) {
    for (Thing& thing : things) {
        const Vector3 middle = thing.object->Position();
        const Vector2 place(middle.x, middle.z), half(thing.floor / 2);
        const Footprint floor{place - half, place + half};
        SetAway(thing, std::ranges::any_of(furniture, [&](const Footprint& piece) { return piece.Overlaps(floor); }));
    }
}

void GardenThings::SetAway(Thing& thing, bool to) {
    if (std::exchange(thing.isAway, to) == to) return;
    SceneObject& object = *thing.object;
    Tweens::Stop(object);
    object.SetActive(true);
    const Tween change = ScaleTo(object, to ? 0.f : 1.f, to ? 0.2f : 0.35f).Ease(to ? Ease::InBack : Ease::OutBack);
    if (to) change.Then({&object, [&object] { object.SetActive(false); }});
}

REGISTER_COMPONENT(GardenThings)

}  // namespace game
