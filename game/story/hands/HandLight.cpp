/*
 * Lays three pictures round a HandSpot and fades them together as one group. Shine can be called
 * each frame: the pictures follow the spot, but are painted anew only for another shape, and the
 * fade starts only when the light was out. Dim takes back what was lifted and fades out. Canvases
 * that lift a widget are added and destroyed here.
 */
#include "game/story/hands/HandLight.h"

#include "engine/animation/Tweens.h"
#include "engine/animation/WidgetTweens.h"
#include "game/house/dialogue/StoryMomentReminder.h"
#include "game/story/hands/Glow.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(HandLight)

void HandLight::OnCreated() {
    group = Object().Get<Group>();
    group->SetOpacity(0);
}

void HandLight::Shine(const HandSpot& spot, SceneObject* part, bool lifts, bool onPopup, float darkness) {
    // Comes first, because Lift takes its order from the light's own canvas, and Paint asks
    // whether the part has been lifted.
    LayBelow(part, lifts);
    const StoryMomentReminder* words = onPopup ? nullptr : StoryMomentReminder::Seen();
    Lift(liftedWords, words ? &words->Object() : nullptr);
    Paint(spot, onPopup && part);
    dark->SetTint(dark->Tint().WithAlpha(darkness));
    for (const auto& part : {dark, halo, ripple}) part->OwnBox().SetPosition(spot.middle);
    if (std::exchange(shining, true)) return;
    Tweens::Stop(*group);
    FadeTo(*group, 1, 0.3f).InRealTime();
}

void HandLight::LayBelow(SceneObject* part, bool lifts) {
    if (lifted && part == &lifted->Object()) return;
    // The search starts at the parent, since the part itself may carry a canvas that lies higher
    // than its surroundings.
    const Canvas* below = part && part->Parent() ? part->Parent()->GetInParents<Canvas>() : nullptr;
    const bool isFlat = below && !below->InWorld();
    const int order = isFlat ? below->Order() : 0;
    if (Canvas* own = Object().Get<Canvas>(); own->Order() != order) own->SetOrder(order);
    Lift(lifted, lifts && isFlat ? part : nullptr);
}

void HandLight::Lift(Ref<Canvas>& canvas, SceneObject* widget) {
    if (canvas && widget == &canvas->Object()) return;
    if (canvas) canvas->Destroy();
    canvas = nullptr;
    // A widget with its own canvas is left as it is, so the canvas destroyed above is one that was
    // added here.
    if (!widget || widget->Get<Canvas>()) return;
    canvas = &widget->Add<Canvas>();
    canvas->SetOrder(Object().Get<Canvas>()->Order() + 1);
}

void HandLight::Dim() {
    LayBelow(nullptr, false);
    Lift(liftedWords, nullptr);
    if (!std::exchange(shining, false)) return;
    Tweens::Stop(*group);
    FadeTo(*group, 0, 0.2f).InRealTime();
}

// Anew only when it has another shape: a sign in the house grows a little whenever the camera moves.
void HandLight::Paint(const HandSpot& spot, bool amongWords) {
    // Compared with the shape last painted, not that of the last frame, so slow growth adds up and
    // is painted anew at 3 units.
    const Vector2 change = glm::abs(spot.half - painted.half);
    const bool same = std::max(change.x, change.y) < 3 && spot.inWorld == painted.inWorld && dark->Shown();
    if (std::exchange(paintedAmongWords, amongWords) == amongWords && same) return;
    painted = spot;
    const auto show = [](const Ref<Image>& image, const Glow::Painted& glow) {
        image->OwnBox().SetSize(glow.size);
        image->Show(glow.sprite);
    };
    show(dark, Glow::Dark(spot));
    show(halo, Glow::Halo(spot, bool(lifted), amongWords));
    show(ripple, Glow::Ripple(spot));
    ripple->SetTint(ripple->Tint().WithAlpha(0));
}

void HandLight::Press() {
    constexpr float way = 30, seconds = 0.4f;
    if (!shining) return;
    const Vector2 size = ripple->OwnBox().Size();
    // The fade runs on the image and the growth on its object, so both must be stopped before a
    // quick second press starts over.
    Tweens::Stop(*ripple);
    Tweens::Stop(ripple->Object());
    ripple->Object().SetLocalScale(Vector3(1));
    ripple->SetTint(ripple->Tint().WithAlpha(0.95f));
    // The edge moves out by 30 units whatever the size: a ripple 144 wide grows to 204, a scale of
    // about 1.42.
    ScaleTo(ripple->Object(), Vector3((size + 2 * way) / size, 1), seconds).InRealTime();
    FadeTo(*ripple, 0, seconds).InRealTime();
}

}  // namespace game
