#include "game/netclient/userdata/UserDataSync.h"

#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

using Steps = UserDataSync::Steps;

namespace {

// A back end that had to go back to older values counts on from there. Then two devices may build on different saves
// that bear the same number, and would make one house out of two.
bool AreOtherSaves(const CVUserDataCollection& mine, const CVUserDataCollection& theirs) {
    const std::string here = mine.GetString(LAST_SAVE_NAME), there = theirs.GetString(LAST_SAVE_NAME);
    return !here.empty() && !there.empty() && here != there;
}

}  // namespace

Steps UserDataSync::SetUser(const std::string& id) {
    if (id == user) return {};
    user = id;
    // A save counts as failed; a load starts anew for the new player.
    const bool loading = state == State::Loading || (state == State::ResolvingConflict && !conflictFromSave);
    loadWaits |= loading;
    Steps steps = Cancel();
    if (loading) steps.loadEnded = steps.saveEnded = std::nullopt;
    return steps;
}

Steps UserDataSync::Load() {
    loadWaits = state == State::Saving || state == State::ResolvingConflict;
    if (state != State::Idle) return {};
    TakeVersionForUser();
    return Begin(State::Loading, {.next = Steps::SendLoad});
}

bool UserDataSync::TakeWaitingLoad() {
    return state == State::Idle && std::exchange(loadWaits, false);
}

// A save that is on its way again, after its answer got lost, keeps its name.
std::string UserDataSync::SaveName() const {
    const CVRequestUserDataChanges& oldest = record.outstanding ? *record.outstanding : record.pending;
    return oldest.changes.GetString(LAST_SAVE_NAME);
}

Steps UserDataSync::Save(bool fullReplace) {
    TakeVersionForUser();
    CVUserDataCollection all = fullReplace ? localData() : CVUserDataCollection();
    // A save that was cut off goes out again, below the newer changes.
    if (!record.outstanding) record.outstanding.emplace();
    CVRequestUserDataChanges& sent = *record.outstanding;
    sent.Merge(std::exchange(record.pending, {}));
    if (fullReplace) {
        sent.changes = std::move(all);
        sent.fullReplace = true;
    }
    sent.clientVersion = record.version.value_or(0);
    return Begin(State::Saving, {.next = Steps::SendSave});
}

Steps UserDataSync::Answer(const std::optional<CVUserDataResponse>& answer) {
    return state == State::Loading ? AnswerLoad(answer) : AnswerSave(answer);
}

Steps UserDataSync::AnswerLoad(const std::optional<CVUserDataResponse>& answer) {
    if (!answer) return End({.loadEnded = false});
    const bool cutOff = record.outstanding.has_value();
    if (answer->serverVersion < 1) {
        StartOver();
    } else if (answer->serverVersion != record.version.value_or(0) ||
               (SaveName().empty() && answer->serverData && AreOtherSaves(localData(), *answer->serverData))) {
        conflictFromSave = false;
        return BeginConflict(*answer);
    }
    Steps steps = cutOff ? Save(false) : End({});
    steps.loadEnded = true;
    return steps;
}

Steps UserDataSync::AnswerSave(const std::optional<CVUserDataResponse>& answer) {
    const bool accepted = answer && !answer->serverData && answer->serverVersion > 0;
    if (accepted) {
        record.outstanding.reset();
        record.version = answer->serverVersion;
        return End({.saveEnded = true});
    }
    MergeBack();
    if (!answer || !answer->serverData) return End({.saveEnded = false});
    conflictFromSave = true;
    return BeginConflict(*answer);
}

Steps UserDataSync::BeginConflict(const CVUserDataResponse& answer) {
    if (!answer.serverData) return End({.loadEnded = false});
    conflict = answer;
    Begin(State::ResolvingConflict, {});
    if (SavedLastByThisDevice(answer)) return Resolve(ConflictResolutionType::Local);
    return {.next = Steps::AskResolver};
}

// The answer to a save got lost: the back end has what this device sent, and the device does not know. A game that was
// installed anew has sent nothing yet, though its device is the same.
bool UserDataSync::SavedLastByThisDevice(const CVUserDataResponse& answer) const {
    const CVUserDataCollection& theirs = *answer.serverData;
    if (theirs.GetString(LAST_SAVE_DEVICE_ID) != device) return false;
    if (const std::string name = theirs.GetString(LAST_SAVE_NAME); !name.empty()) return name == SaveName();
    // An older version of the game, which gave saves no names.
    const int32_t version = record.version.value_or(0);
    return version != -1 && std::abs(int64_t{answer.serverVersion} - version) == 1;
}

bool UserDataSync::IsBehind() const {
    return state == State::ResolvingConflict && conflict.serverVersion > record.version.value_or(0) &&
           !record.HasNews();
}

Steps UserDataSync::Resolve(ConflictResolutionType winner) {
    const bool local = winner == ConflictResolutionType::Local;
    if (local) BuildOn(conflict);
    Steps steps{.next = local ? Steps::Upload : Steps::TakeServerData};
    if (!conflictFromSave)
        steps.loadEnded = true;
    else if (!local)
        steps.saveEnded = false;  // otherwise the upload tells how it ended
    return End(steps);
}

Steps UserDataSync::LeaveUnresolved() {
    return End(conflictFromSave ? Steps{.saveEnded = false} : Steps{.loadEnded = false});
}

Steps UserDataSync::Cancel() {
    if (state == State::Idle) return {};
    Steps steps{.stopRequest = state != State::ResolvingConflict};
    (state == State::Loading ? steps.loadEnded : steps.saveEnded) = false;
    if (state == State::Saving) MergeBack();
    return End(steps);
}

void UserDataSync::ServerDataTaken(int32_t version) {
    End({});
    record.pending.ClearAll();
    record.outstanding.reset();
    record.version = version;
    record.versionUser = user;
}

// They are not replaced as a whole: another save may have come in since then, and shall not go unnoticed.
void UserDataSync::BuildOn(const CVUserDataResponse& theirs) {
    const CVUserDataCollection mine = localData();
    record.outstanding.reset();
    record.pending = {};
    mine.ForEach([&](const std::string& key, const auto& value) {
        if (!theirs.serverData->Has(key, value)) record.pending.changes.Set(key, value);
    });
    theirs.serverData->ForEach([&](const std::string& key, const auto&) {
        if (!mine.HasKey(key)) record.pending.deleteKeys.push_back(key);
    });
    record.version = theirs.serverVersion;
}

void UserDataSync::StartOver() {
    record.pending.changes = localData();
    record.outstanding.reset();
    record.version = -1;
}

Steps UserDataSync::Begin(State next, Steps steps) {
    state = next;
    ++exchange;
    return steps;
}

Steps UserDataSync::End(Steps steps) {
    return Begin(State::Idle, steps);
}

// A version says nothing about the values of another player.
void UserDataSync::TakeVersionForUser() {
    if (record.versionUser == user) return;
    if (!record.versionUser.empty()) StartOver();
    record.versionUser = user;
}

// The changes of a failed save are pending again, below those that were made meanwhile.
void UserDataSync::MergeBack() {
    record.outstanding->Merge(record.pending);
    record.pending = std::move(*record.outstanding);
    record.pending.fullReplace = false;
    record.outstanding.reset();
}

}  // namespace game
