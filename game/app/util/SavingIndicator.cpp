/*
 * Looks the indicator up in the world and keeps the reference for the run, then switches its
 * object on with the cause.
 */
#include "game/app/util/SavingIndicator.h"

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/World.h"

namespace game {

namespace {
engine::PerRun<engine::Ref<SavingIndicator>> savingIndicator;
}

SavingIndicator* SavingIndicator::Instance() {
    // A destroyed indicator reads as none, so the next call searches again.
    if (!*savingIndicator) *savingIndicator = engine::World::Current().Find<SavingIndicator>(true);
    return savingIndicator->Get();
}

void SavingIndicator::ShowIndicator(const std::string& why) {
    // The label may be absent; the indicator then appears without a reason.
    if (cause) cause->SetText("Saving: " + why);
    Object().SetActive(true);
}

REGISTER_COMPONENT(SavingIndicator)

}  // namespace game
