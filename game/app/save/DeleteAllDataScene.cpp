/*
 * Empties the device in one coroutine, started on the first frame, and then loads the loader
 * scene. It first brings the store to rest, then runs the DataGoes steps, and only then deletes. A
 * flag set before the scene is loaded chooses the way: a player who wants a new game has the old
 * one saved and becomes a new user, while everybody else keeps the user and begins again.
 */
#include "game/app/save/DeleteAllDataScene.h"

#include "engine/Engine.h"
#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/save/DataReset.h"
#include "game/app/save/DataSteps.h"
#include "game/app/save/RemoteDataReplace.h"
#include "game/app/save/SaveFirst.h"
#include "game/app/start/FacebookLogin.h"
#include "game/app/util/Names.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

namespace {
// Carries the player's wish across the scene change, since BeginNewGame is static and the
// component that acts on it doesn't exist yet.
engine::PerRun<bool> wantedByPlayer;
}

REGISTER_COMPONENT(DeleteAllDataScene)

void DeleteAllDataScene::BeginNewGame() {
    *wantedByPlayer = true;
    if (FacebookLogin* login = FacebookLogin::Current()) login->UserLogOut({});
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
    // An errand left behind would make IsOnTheWay() say yes from then on, and later moves to
    // another house would be dropped.
    RemoteDataReplace::CallOff();
    while (CVUserData::CurrentState() != CVUserData::State::Idle) co_await engine::RealSeconds(0.1f);
    CVLog::Log("[LoadLoaderSceneIE] Deleting Player Manager");
    StepList<DataGoes>::Run();
    co_await engine::EndOfFrame();
    co_await engine::EndOfFrame();
    // Reads and clears the flag in one step, so that the next entry into this scene doesn't take
    // an old wish for a new one.
    if (std::exchange(*wantedByPlayer, false)) {
        co_await LeaveOldHouse();
    } else {
        CVLog::Log("[LoadLoaderSceneIE] Clearing Prefs");
        DataReset::BeginAgain();
    }
    CVLog::Log("[LoadLoaderSceneIE] Setting Time Scale to 1");
    engine::Time::SetScale(1);
    CVLog::Log("[LoadLoaderSceneIE] Loading LoaderScene scene");
    engine::Engine::Current().scenes.Load(Utils::Scenes::LoaderScene);
}

// What isn't saved yet is saved first. If nobody answers, the new game begins all the same.
engine::Task DeleteAllDataScene::LeaveOldHouse() {
    // Of this device: another one's values may take the place of these.
    const CVUserDataCollection kept = DataReset::ValuesForNewGame();
    if (CVUserID::CurrentUser()) {
        // With the other resolvers removed, a conflict during this last save gets its answer from
        // SettleForLeaver alone.
        CVUserData::conflictResolver->Clear();
        CVUserData::conflictResolver->Add(this, [](const auto& local, const auto& remote, auto callback) {
            AutoConflictResolver::SettleForLeaver(local, remote, callback);
        });
        co_await SaveFirst({});
        // SaveFirst returns as soon as it hears how the save ended, which may be before the store
        // is idle. The change of user has to wait for that.
        co_await engine::Until([] { return CVUserData::CurrentState() == CVUserData::State::Idle; });
    }
    DataReset::BeginNewGame(kept);
}

}  // namespace game
