#include "game/app/util/SavingIndicator.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/World.h"

namespace game {

namespace {
engine::PerRun<engine::Ref<SavingIndicator>> instance;
}

SavingIndicator* SavingIndicator::Instance() {
    if (!*instance) *instance = engine::World::Current().Find<SavingIndicator>(true);
    return instance->Get();
}

void SavingIndicator::ShowIndicator(const std::string& why) {
    if (cause) cause->SetText("Saving: " + why);
    Object().SetActive(true);
}

REGISTER_COMPONENT(SavingIndicator)

}  // namespace game
