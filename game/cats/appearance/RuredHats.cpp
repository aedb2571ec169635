/*
 * Shows one hat at a time on the component's object, at once or with a growing motion and a burst
 * of glitter. ShowHat begins with HideHats, so a hat without a model leaves the head bare.
 */
#include "game/cats/appearance/RuredHats.h"

#include "engine/Engine.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Tweens.h"
#include "engine/content/Templates.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/Theatre.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredHats)

std::string RuredHats::ModelOf(const std::string& hatId) {
    const Theatre* theatre = Engine::Current().theatre.get();
    // Without a theatre no model can be looked up, and the id is returned as it is.
    return !theatre || theatre->looks.HasModel(hatId, "") ? hatId : "";
}

void RuredHats::ShowHat(const std::string& hatId, bool showPayoff) {
    HideHats();
    const std::string model = ModelOf(hatId);
    if (model.empty()) return;
    // A growth still under way would go on changing the scale that is set next.
    Tweens::Stop(Object());
    Object().SetLocalScale(Vector3(1));
    Object().Get<ModelView>()->Show(model, "", Vector3(3));
    Object().SetActive(true);
    if (!showPayoff) return;
    Object().SetLocalScale(Vector3(0));
    ScaleTo(Object(), 1, 1).Ease(Ease::InOutElastic).InRealTime();
    StartTask(Glitter());
}

void RuredHats::HideHats() {
    Object().SetActive(false);
    if (glitter) glitter->Destroy();
}

// As the hat pops up, and as large as ever beside it.
Task RuredHats::Glitter() {
    co_await RealSeconds(0.5f);
    if (!Templates::Exists(spawnParticle)) co_return;
    glitter = &Templates::Make(spawnParticle, Object().Parent());
    co_await RealSeconds(1);
    // HideHats may have destroyed the glitter during the wait.
    if (glitter) glitter->Destroy();
}

}  // namespace game
