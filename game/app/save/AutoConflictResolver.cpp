#include "game/app/save/AutoConflictResolver.h"

#include "engine/content/ComponentTypes.h"
#include "game/app/save/RemoteDataReplace.h"
#include "game/app/start/IntroFTU.h"
#include "game/netclient/transport/CVLog.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

namespace {

int GetLevel(const CVUserDataCollection& data) {
    return data.GetInt("PlayerManager_Level", 1);
}

int GetXP(const CVUserDataCollection& data) {
    return data.GetInt("PlayerManager_XP", 0);
}

// By the server's clock; "never" for what older versions of the game saved.
engine::DateTime GetSavedAt(const CVUserDataCollection& data) {
    return engine::DateTime::Parse(data.GetString(LAST_SAVED_SERVER_TIME)).value_or(engine::DateTime());
}

ConflictResolutionType Decide(ConflictResolutionType winner, const char* by) {
    engine::Log::Error(engine::Format("AutoConflictResolver ({0}): {1}", by, winner));
    return winner;
}

}  // namespace

REGISTER_COMPONENT(AutoConflictResolver)

// --- The rule

ConflictResolutionType AutoConflictResolver::ConflictResolver(const Values& localData, const Values& remoteData) {
    using enum ConflictResolutionType;
    if (GetLevel(localData) != GetLevel(remoteData))
        return Decide(GetLevel(localData) > GetLevel(remoteData) ? Local : Remote, "LEVEL");
    const engine::DateTime here = GetSavedAt(localData), there = GetSavedAt(remoteData);
    if (GetXP(localData) == GetXP(remoteData) && !here.IsNever() && !there.IsNever() && here != there)
        return Decide(here > there ? Local : Remote, "TIME");
    return Decide(GetXP(localData) < GetXP(remoteData) ? Remote : Local, "XP");
}

void AutoConflictResolver::HandleConflict(const Values& localData, const Values& remoteData, ResolveCallback callback) {
    if (!callback) return;
    if (ConflictResolver(localData, remoteData) == ConflictResolutionType::Remote)
        RemoteDataReplace::ResolveWithRemoteData(std::move(callback));
    else
        callback(ConflictResolutionType::Local);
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
        return HandleConflict(localData, remoteData, std::move(callback));
    }
    CVLog::Log("[HandleDataRecoveryConflict] FTU Reset conditions met");
    if (GetLevel(remoteData) <= maxLevelToCompleteFTU) {
        CVLog::Log("[HandleDataRecoveryConflict] Resolving Conflict with local Progress");
        return callback(ConflictResolutionType::Local);
    }
    // The conflict stays open, so that nothing replaces those values before somebody has looked at them.
    CVLog::Log("[HandleDataRecoveryConflict] Remote Data Unrecoverable. Contact Support");
    currentSessionIsOfflineOnly = true;
    onFailedToHandleConflict.RunOnce();
}

bool AutoConflictResolver::CurrentSessionIsOfflineOnly() {
    return !InstanceIsNull() && Instance()->currentSessionIsOfflineOnly;
}

}  // namespace game
