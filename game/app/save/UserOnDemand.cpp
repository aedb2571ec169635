/*
 * Starts the identity setup for a player who has no user yet and announces the end of the first
 * load. InitOnDemand adds a listener, notes the request on the device and only then initializes.
 */
#include "game/app/save/UserOnDemand.h"

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/userdata/CVUserData.h"

namespace game {

namespace {

constexpr const char* askedKey = "CanCreateNewCVNetUser";
engine::PerRun<engine::ListenerId> listener;

// Takes itself off the event first, so later loads don't announce a new user again.
void OnUserCreateLoadComplete(bool success) {
    engine::Log::Info(engine::Format("[CVNetInitializeState] OnUserCreateLoadComplete success? {0}", success));
    CVUserData::onServerLoadComplete->Remove(*listener);
    (*UserOnDemand::onInitialUserCreation)();
}

}  // namespace

void UserOnDemand::InitOnDemand() {
    engine::Log::Info("[CVNetInitializeState] InitOnDemand called.");
    if (CVUserID::CurrentUser()) return;
    engine::Log::Info("[CVNetInitializeState] User is null, initializing CVNet with RecoverOrCreateNew");
    // Drops the listener of an earlier call, so that asking twice still leads to one announcement.
    CVUserData::onServerLoadComplete->Remove(*listener);
    *listener = CVUserData::onServerLoadComplete->Add(OnUserCreateLoadComplete);
    engine::PreferenceStore& store = engine::Engine::Preferences();
    store.SetInt(askedKey, 1);
    // Written out before the setup begins, so that the request is remembered even if the game ends
    // during it.
    store.Flush();
    CVUserID::Initialize(CVUserID::InitMode::RecoverOrCreateNew);
}

bool UserOnDemand::CanCreateNewUser() {
    // Level 3 is enough by itself; at level 2, or with no level stored, the player must have
    // asked.
    return CVUserData::GetInt("PlayerManager_Level", 1) > 2 || engine::Engine::Preferences().GetInt(askedKey) == 1;
}

}  // namespace game
