#include "game/app/save/AutoConflictResolver.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/save/RemoteDataReplace.h"
#include "game/app/start/IntroFTU.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/Receipts.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

namespace {

int GetLevel(const CVUserDataCollection& data) {
    return data.GetInt("PlayerManager_Level", 1);
}

int GetXP(const CVUserDataCollection& data) {
    return data.GetInt("PlayerManager_XP", 0);
}

// Whether this device has agreed with the back end on the player's values before. Others may belong to somebody who
// has just installed the game.
bool IsKnown() {
    return CVUserData::ClientDataVersion() > 0;
}

// By the server's clock; "never" for what older versions of the game saved.
engine::DateTime GetTime(const CVUserDataCollection& data, const char* key) {
    return engine::DateTime::Parse(data.GetString(key)).value_or(engine::DateTime());
}

ConflictResolutionType Decide(ConflictResolutionType winner, const char* by) {
    engine::Log::Error(engine::Format("AutoConflictResolver ({0}): {1}", by, winner));
    return winner;
}

// What the player has paid for in values that go is still his.
bool TakeReceiptsOver(const CVUserDataCollection& valuesThatGo) {
    bool found = false;
    for (const Receipts& receipts : {purchaseReceipts, codeReceipts}) found |= receipts.TakeOver(valuesThatGo);
    return found;
}

void KeepLocal(const CVUserDataCollection& remoteData, const CVUserData::ConflictResolutionCallback& callback) {
    TakeReceiptsOver(remoteData);
    callback(ConflictResolutionType::Local);
}

}  // namespace

REGISTER_COMPONENT(AutoConflictResolver)

// --- The rule

ConflictResolutionType AutoConflictResolver::ConflictResolver(const Values& localData, const Values& remoteData) {
    using enum ConflictResolutionType;
    if (GetLevel(localData) != GetLevel(remoteData))
        return Decide(GetLevel(localData) > GetLevel(remoteData) ? Local : Remote, "LEVEL");
    if (GetXP(localData) != GetXP(remoteData))
        return Decide(GetXP(localData) > GetXP(remoteData) ? Local : Remote, "XP");
    // A device that was merely opened later has nothing newer.
    for (const char* key : {LAST_NEWS_SERVER_TIME, LAST_SAVED_SERVER_TIME}) {
        const engine::DateTime here = GetTime(localData, key), there = GetTime(remoteData, key);
        if (!here.IsNever() && !there.IsNever() && here != there) return Decide(here > there ? Local : Remote, "TIME");
    }
    return Decide(Local, "XP");
}

ConflictResolutionType AutoConflictResolver::Winner(const Values& localData, const Values& remoteData) {
    using enum ConflictResolutionType;
    if (CVUserData::IsBehind()) return Decide(Remote, "NEWS");
    if (!IsKnown() && GetLevel(localData) == GetLevel(remoteData)) return Decide(Remote, "FIRST SAVE");
    return ConflictResolver(localData, remoteData);
}

void AutoConflictResolver::HandleConflict(const Values& localData, const Values& remoteData, ResolveCallback callback) {
    if (!callback) return;
    if (Winner(localData, remoteData) == ConflictResolutionType::Remote)
        RemoteDataReplace::ResolveWithRemoteData(std::move(callback));
    else
        KeepLocal(remoteData, callback);
}

void AutoConflictResolver::SettleForLeaver(const Values& localData, const Values& remoteData,
                                           ResolveCallback callback) {
    using enum ConflictResolutionType;
    if (!CVUserData::IsBehind() && ConflictResolver(localData, remoteData) == Local)
        return KeepLocal(remoteData, callback);
    callback(Remote);
    // This device won't come back to give him what he has paid for here alone. The next one does.
    if (TakeReceiptsOver(localData)) CVUserData::SaveToServer(false);
}

// --- The check at the start

void AutoConflictResolver::RunDataRecoveryCheck(SuccessFailDelegate onComplete, engine::Action<> onFailure) {
    CleanUpDataRecoveryCheck();
    onDataRecoveryComplete = std::move(onComplete);
    onFailedToHandleConflict = std::move(onFailure);
    CVUserData::conflictResolver->Add(this, &AutoConflictResolver::HandleDataRecoveryConflict);
    CVUserData::onServerSaveComplete->Add(this, &AutoConflictResolver::AnswerCheck);
    CVUserData::onServerLoadComplete->Add(this, &AutoConflictResolver::AnswerCheck);
}

void AutoConflictResolver::CleanUpDataRecoveryCheck() {
    CVUserData::conflictResolver->Remove(this, &AutoConflictResolver::HandleDataRecoveryConflict);
    CVUserData::onServerSaveComplete->Remove(this, &AutoConflictResolver::AnswerCheck);
    CVUserData::onServerLoadComplete->Remove(this, &AutoConflictResolver::AnswerCheck);
}

// A load or a save ended, whichever came first.
void AutoConflictResolver::AnswerCheck(bool success) {
    currentSessionIsOfflineOnly = !success;
    CleanUpDataRecoveryCheck();
    onDataRecoveryComplete.RunOnce(success);
}

void AutoConflictResolver::HandleDataRecoveryConflict(const Values& localData, const Values& remoteData,
                                                      ResolveCallback callback) {
    if (!callback) return CVLog::Log("[HandleDataRecoveryConflict] Cancelling as call back missing");
    if (!IntroFTU::MustRestart(remoteData)) {
        CVLog::Log("[HandleDataRecoveryConflict] Using Auto Conflict Resolution");
        // Who plays on elsewhere is led straight into the newer house. Who was here last, if only to look, sees the
        // game start as always.
        const bool wasHereLast =
            GetTime(localData, LAST_SAVED_SERVER_TIME) > GetTime(remoteData, LAST_SAVED_SERVER_TIME);
        if (wasHereLast && IsKnown() && CVUserData::IsBehind())
            return RemoteDataReplace::ResolveBeforeTheHouse(callback);
        return HandleConflict(localData, remoteData, std::move(callback));
    }
    CVLog::Log("[HandleDataRecoveryConflict] FTU Reset conditions met");
    if (GetLevel(remoteData) <= maxLevelToCompleteFTU) {
        CVLog::Log("[HandleDataRecoveryConflict] Resolving Conflict with local Progress");
        return KeepLocal(remoteData, callback);
    }
    // The conflict stays open, so that nothing replaces those values before somebody has looked at them.
    CVLog::Log("[HandleDataRecoveryConflict] Remote Data Unrecoverable. Contact Support");
    currentSessionIsOfflineOnly = true;
    onFailedToHandleConflict.RunOnce();
}

void AutoConflictResolver::TakeCharge() {
    if (CVUserData::conflictResolver->HasListeners() || InstanceIsNull() || CurrentSessionIsOfflineOnly()) return;
    CVUserData::conflictResolver->Add(Instance(), &AutoConflictResolver::HandleConflict);
}

bool AutoConflictResolver::CurrentSessionIsOfflineOnly() {
    return !InstanceIsNull() && Instance()->currentSessionIsOfflineOnly;
}

}  // namespace game
