#include "game/app/save/DeleteAllDataScene.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/save/DataReset.h"
#include "game/app/save/DataSteps.h"
#include "game/app/util/Names.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

namespace {
engine::PerRun<bool> wantedByPlayer;
}

REGISTER_COMPONENT(DeleteAllDataScene)

void DeleteAllDataScene::BeginNewGame() {
    *wantedByPlayer = true;
    engine::Engine::Current().scenes.Load(Utils::Scenes::DeleteDataScene);
}

void DeleteAllDataScene::OnFirstFrame() {
    CVLog::Log("[DeleteAllDataScene] The scene has started");
    StartTask(LoadLoaderSceneIE());
}

engine::Task DeleteAllDataScene::LoadLoaderSceneIE() {
    CVLog::Log("[LoadLoaderSceneIE] Starting...");
    co_await engine::EndOfFrame();
    CVLog::Log("[LoadLoaderSceneIE] Waiting for CVUserData Idle state...");
    // Whoever would have decided went with the house.
    if (CVUserData::CurrentState() == CVUserData::State::ResolvingConflict) CVUserData::CancelCurrentConflict();
    while (CVUserData::CurrentState() != CVUserData::State::Idle) co_await engine::RealSeconds(0.1f);
    CVLog::Log("[LoadLoaderSceneIE] Deleting Player Manager");
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    co_await engine::EndOfFrame();
    CVLog::Log("[LoadLoaderSceneIE] Clearing Prefs");
    DataReset::BeginNewGame(std::exchange(*wantedByPlayer, false));
    CVLog::Log("[LoadLoaderSceneIE] Setting Time Scale to 1");
    engine::Time::SetScale(1);
    CVLog::Log("[LoadLoaderSceneIE] Loading LoaderScene scene");
    engine::Engine::Current().scenes.Load(Utils::Scenes::LoaderScene);
}

}  // namespace game
