/*
 * Holds the house back until it is settled who plays. Enter starts the clock, and Execute waits up
 * to three seconds while user data is loading. It then goes on at once if the session is offline
 * or a user exists; otherwise it asks for one and leaves the rest to OnServerLoadComplete. Exit
 * hands over to whatever the chain has next.
 */
#include "game/house/states/CVNetInitializeState.h"

#include "engine/Engine.h"
#include "engine/core/Time.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/util/Names.h"
#include "game/house/HouseController.h"
#include "game/house/states/StateChain.h"
#include "game/netclient/identity/CVUserID.h"

namespace game {

using engine::Format;
using engine::Log;

static const bool initializeStateJoined = StateChain::Join<CVNetInitializeState>(HouseState::CVNetInitialize);

void CVNetInitializeState::Enter() {
    constexpr double patience = 3;
    runInit = true;
    patientUntil = engine::Time::Real() + patience;
}

void CVNetInitializeState::Execute() {
    if (!runInit) return;
    // What another device has saved meanwhile comes before any presents: they would look like progress made here.
    if (CVUserData::IsLoading() && engine::Time::Real() < patientUntil) return;
    // From here on Execute does nothing, so a second request can't start while the answer is
    // pending.
    runInit = false;
    if (AutoConflictResolver::CurrentSessionIsOfflineOnly()) {
        Log::Info("[CVNetInitializeState] Currently in offline mode, moving to PassiveRewardState.");
        return Exit();
    }
    if (CVUserID::CurrentUser()) {
        Log::Info("[CVNetInitializeState] User already exists, moving to PassiveRewardState.");
        return Exit();
    }
    // Added before the request, so that an answer which comes during the call is heard. The
    // callback below leads to the same method.
    CVUserData::onServerLoadComplete->Add(this, &CVNetInitializeState::OnServerLoadComplete);
    Log::Info(Format("[CVNetInitializeState] Initializing CVNet, can create new user? {0}", CanCreateNewUser()));
    CVUserID::Initialize(CVUserID::InitMode::RecoverOrCreateNew,
                         {this, [this](bool success) {
                              Log::Info(Format("[CVNetInitializeState] Initialize callback success? {0}", success));
                              OnServerLoadComplete(success);
                          }});
}

// The answer may come twice, or when the house does something else already. Then this state is gone, and hears nothing.
void CVNetInitializeState::OnServerLoadComplete(bool success) {
    Log::Info(Format("[CVNetInitializeState] OnServerLoadComplete success? {0}", success));
    // Whichever answer comes first ends the listening. If the other still comes, the test of the
    // current state below stops it from going on twice.
    CVUserData::onServerLoadComplete->Remove(this, &CVNetInitializeState::OnServerLoadComplete);
    if (engine::Engine::Current().scenes.Current() != Utils::Scenes::Home || !house) return;
    // Success isn't asked for: after a failure the house goes on as well, without a user.
    if (house->StateMachine().GetCurrentState() == this) Exit();
}

void CVNetInitializeState::Exit() {
    StateChain::GoOnAfter(HouseState::CVNetInitialize);
}

}  // namespace game
