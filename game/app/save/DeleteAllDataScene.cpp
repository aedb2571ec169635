#include "game/app/save/DeleteAllDataScene.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/Time.h"
#include "game/app/save/DataReset.h"
#include "game/app/save/DataSteps.h"
#include "game/app/util/Names.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

REGISTER_COMPONENT(DeleteAllDataScene)

void DeleteAllDataScene::OnFirstFrame() {
    CVLog::Log("[DeleteAllDataScene] The scene has started");
    StartTask(LoadLoaderSceneIE());
}

engine::Task DeleteAllDataScene::LoadLoaderSceneIE() {
    CVLog::Log("[LoadLoaderSceneIE] Starting...");
    co_await engine::EndOfFrame();
    CVLog::Log("[LoadLoaderSceneIE] Waiting for CVUserData Idle state...");
    while (CurrentState() != State::Idle) co_await engine::RealSeconds(0.1f);
    CVLog::Log("[LoadLoaderSceneIE] Deleting Player Manager");
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    co_await engine::EndOfFrame();
    CVLog::Log("[LoadLoaderSceneIE] Clearing Prefs");
    ClearPrefs();
    CVLog::Log("[LoadLoaderSceneIE] Setting Time Scale to 1");
    engine::Time::SetScale(1);
    CVLog::Log("[LoadLoaderSceneIE] Loading LoaderScene scene");
    engine::Engine::Current().scenes.Load(Utils::Scenes::LoaderScene);
}

// The device still builds on the same version of the same player's values. Did it forget that, it would take what it
// has just deleted for somebody else's progress, and fetch it back from the back end.
void DeleteAllDataScene::ClearPrefs() {
    const std::optional<int32_t> version = Local().record.version;
    const std::string user = Local().record.versionUser;
    // Presents that come once ever don't come again.
    const CVUserDataCollection kept = DataReset::StoreCurrentValues("NewGameKeys");
    Local().DeleteAll(true);
    DataReset::RestorePreservedValues(kept);
    Local().record.version = version;
    Local().record.versionUser = user;
    Save();
}

}  // namespace game
