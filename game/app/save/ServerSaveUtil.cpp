/*
 * Gathers the reasons for saving into one path, Save, which either sends the pending changes now
 * or notes that a save is owed. The note is a single string in missedSaveRequest; the end of a
 * load or of a successful save looks at it and calls Save again. Initialize connects the conflict
 * resolver and these listeners, so it has to run before any of this works.
 */
#include "game/app/save/ServerSaveUtil.h"

#include "engine/content/ComponentTypes.h"
#include "engine/data/Format.h"
#include "game/app/save/AutoConflictResolver.h"
#include "game/app/save/UserOnDemand.h"
#include "game/app/util/SavingIndicator.h"
#include "game/netclient/identity/CVUserID.h"

namespace game {

using engine::Log;

namespace {

// Developers see when the game is saved.
SavingIndicator* Indicator() {
    // Null for players without the debug value, so each caller tests the result before using it.
    return CVUserData::GetBool("CVNet_Debug") ? SavingIndicator::Instance() : nullptr;
}

}  // namespace

REGISTER_COMPONENT(ServerSaveUtil)

void ServerSaveUtil::Initialize() {
    if (AutoConflictResolver::CurrentSessionIsOfflineOnly()) {
        // Without a resolver the store neither loads nor sends.
        CVUserData::conflictResolver->Clear();
    } else if (!AutoConflictResolver::InstanceIsNull()) {
        AutoConflictResolver* resolver = AutoConflictResolver::Instance();
        // Removed before it is added, so that the handler is in the list once even if it was there
        // already.
        CVUserData::conflictResolver->Remove(resolver, &AutoConflictResolver::HandleConflict);
        CVUserData::conflictResolver->Add(resolver, &AutoConflictResolver::HandleConflict);
    } else {
        Log::Error("[ServerSaveUtil] Cannot find the AutoConflictResolver. It must be part of the loader scene.");
    }
    UserOnDemand::onInitialUserCreation->Add(this, &ServerSaveUtil::InitialUserCreation);
    CVUserData::onServerSaveComplete->Add(this, &ServerSaveUtil::OnSaveComplete);
    CVUserData::onServerLoadComplete->Add(this, [this](bool) { SaveWhatWaits(); });
}

void ServerSaveUtil::Deinitialize() {
    if (!AutoConflictResolver::InstanceIsNull())
        CVUserData::conflictResolver->Remove(AutoConflictResolver::Instance(), &AutoConflictResolver::HandleConflict);
}

void ServerSaveUtil::Save(const std::string& trigger) {
    // Without a user there is no one to send for, so the values only go through the plain save.
    if (!CVUserID::CurrentUser()) return CVUserData::Save();
    const int pending = CVUserData::PendingChangesCount();
    if (pending == 0) return Log::Info("[ServerSaveUtil] Ignoring save request, zero pending changes.");
    Log::Info(engine::Format("[ServerSaveUtil] Saving {0} keys after trigger: {1}", pending, trigger));
    if (CVUserData::CurrentState() != CVUserData::State::Idle) {
        Log::Info("[ServerSaveUtil] Save currently in progress, flagging need to resave when current save completes.");
        // Saves without the server right away, as the wait may outlast the game.
        CVUserData::Save();
        // Only the latest reason is kept. If "Room Renovated" and then "Application Paused" come
        // during one save, a single further save follows, logged under the second.
        missedSaveRequest = trigger;
        return;
    }
    if (SavingIndicator* indicator = Indicator()) indicator->ShowIndicator(trigger);
    // Cleared before sending, so that at the end only a request made during this save leads to
    // another one.
    missedSaveRequest.clear();
    CVUserData::SaveToServer(false);
}

void ServerSaveUtil::OnSaveComplete(bool success) {
    if (SavingIndicator* indicator = Indicator()) indicator->HideIndicator();
    // After a failure the reason stays noted rather than being tried again at once, which could
    // repeat without end. The next load to end, or another Save, takes it up.
    if (success) SaveWhatWaits();
}

void ServerSaveUtil::SaveWhatWaits() {
    // Passes a copy, because Save takes a reference and clears missedSaveRequest, which would
    // empty its own trigger.
    if (!missedSaveRequest.empty()) Save(std::string(missedSaveRequest));
}

// --- Reasons

void ServerSaveUtil::InitialUserCreation() {
    // The event also fires after a load that failed, so there may still be no user.
    if (CVUserID::CurrentUser()) Save("Initial user created.");
}

void ServerSaveUtil::OnRoomRenovated(const std::string&) {
    Save("Room Renovated");
}

void ServerSaveUtil::OnPurchaseSuccessful(const std::string&) {
    Save("OnPurchaseSuccessful");
}

void ServerSaveUtil::OnAppPaused(bool paused) {
    if (paused) return Save("Application Paused");
    // Another device may have gone on meanwhile: better to know before the player does anything here.
    if (CVUserID::CurrentUser() && !AutoConflictResolver::CurrentSessionIsOfflineOnly()) CVUserData::LoadFromServer();
}

void ServerSaveUtil::OnAppQuit() {
    Save("Application Quit");
    // Set after Save, which may clear it. When the quitting save succeeds, Save runs once more and
    // sends late changes, or stops at zero pending.
    missedSaveRequest = "Application Quit";  // others still write something at the end
}

}  // namespace game
