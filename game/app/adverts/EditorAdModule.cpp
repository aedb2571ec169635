/*
 * Plays no video: after a wait it tells the base class that a fetch succeeded, or that a showing
 * succeeded or failed by chance. Both waits are tasks run by CoroutineHelper, not by the module.
 */
#include "game/app/adverts/EditorAdModule.h"

#include "engine/core/Random.h"
#include "game/app/modules/CoroutineHelper.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

void EditorAdModule::FetchAd() {
    CoroutineHelper::Instance().StartTask(Load(this));
}

Task EditorAdModule::Load(Ref<EditorAdModule> module) {
    co_await GameSeconds(static_cast<float>(Random::Between(2, 4)));
    // The module may be gone after the wait.
    if (!module) co_return;
    module->adAvailable = true;
    module->OnFetchSuccess();
}

void EditorAdModule::ShowAd() {
    adAvailable = false;
    CoroutineHelper::Instance().StartTask(Play(this));
    CVLog::Log("Showing fake ad");
}

Task EditorAdModule::Play(Ref<EditorAdModule> module) {
    co_await RealSeconds(5);
    if (!module) co_return;
    // With failureChance 0.2 a draw of 0.5 succeeds, while 0.1 or exactly 0.2 fails.
    if (Random::Value() > module->failureChance)
        module->OnAdWatchSuccess();
    else
        module->OnAdWatchFailure("Fake Show Ad failure");
}

}  // namespace game
