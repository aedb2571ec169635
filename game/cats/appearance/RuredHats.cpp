#include "game/cats/appearance/RuredHats.h"

#include "engine/Engine.h"
#include "engine/animation/ObjectTweens.h"
#include "engine/content/Templates.h"
#include "engine/staging/ModelView.h"
#include "engine/staging/Theatre.h"
#include "game/cats/behaviour/RuredController.h"

namespace game {

using namespace engine;

REGISTER_COMPONENT(RuredHats)

std::string RuredHats::ModelOf(const std::string& hatId) {
    const Theatre* theatre = Engine::Current().theatre.get();
    return !theatre || theatre->looks.HasModel(hatId, "") ? hatId : "";
}

void RuredHats::ShowHat(const std::string& hatId, bool showPayoff) {
    HideHats();
    const std::string model = ModelOf(hatId);
    if (model.empty()) return;
    Object().Get<ModelView>()->Show(model, "", Vector3(3));
    Object().SetActive(true);
    Object().SetLocalScale(Vector3(1));
    if (!showPayoff) return;
    Object().SetLocalScale(Vector3(0));
    ScaleTo(Object(), 1, 1).Ease(Ease::InOutElastic);
    StartTask(Glitter());
}

void RuredHats::HideHats() {
    Object().SetActive(false);
}

Task RuredHats::Glitter() {
    co_await RealSeconds(0.5f);
    if (!Templates::Exists(spawnParticle)) co_return;
    const Ref<SceneObject> glitter = &Templates::Make(spawnParticle, &Object());
    co_await RealSeconds(1);
    if (glitter) glitter->Destroy();
}

}  // namespace game
