// How the player's values get to the back end, and from there to this device.

#include "engine/core/Time.h"
#include "game/netclient/identity/CVUserID.h"
#include "game/netclient/transport/CVNet.h"
#include "game/netclient/transport/CVNetLog.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/netclient/userdata/CVRequestUserDataLoad.h"
#include "game/netclient/userdata/CVUserData.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

using Steps = UserDataSync::Steps;

namespace {

engine::PerRun<std::unique_ptr<UserDataSync>> sync;
engine::PerRun<int> request;  // the one whose answer is awaited

// The default is worked out where the function is called, so the log gets the place of the failure
// and not this helper.
void LogUserDataError(std::string_view message, const std::source_location& place = std::source_location::current()) {
    CVNetLog::Error(message, CVNetLogSettings::UserData(), place);
}

}  // namespace

UserDataSync& CVUserData::Sync() {
    // The sync works on the record that Local owns, which is where Do later finds the outstanding
    // save.
    if (!*sync)
        *sync = std::make_unique<UserDataSync>(Local().record, HarvestLocalData, CVUserID::DeviceIdentifier().id);
    return **sync;
}

CVUserData::State CVUserData::CurrentState() {
    return Sync().CurrentState();
}

void CVUserData::InitializeServerBits() {
    CVUserID::onUserSet->Add([](const CVUser* user) {
        // No user becomes an empty id. The steps are carried out before the load, so a request
        // that they stop is gone before a new one starts.
        Do(Sync().SetUser(user ? user->userId : ""));
        if (CVNetSettings::Instance().autoLoadUserData) LoadFromServer();
    });
}

void CVUserData::LoadFromServer() {
    if (CVUserID::CurrentUser() && conflictResolver->HasListeners()) return Do(Sync().Load());
    // Only the missing resolver is logged, not the missing user. Both end in the event with false,
    // so nobody waits for a load that never began.
    if (CVUserID::CurrentUser())
        LogUserDataError("Unable to process LoadFromServer until conflictResolver is specified.");
    (*onServerLoadComplete)(false);
}

void CVUserData::SaveToServer(bool fullReplace) {
    // Comes before the checks: whichever of them turns the sending away, the values are on the
    // disk already.
    SaveAsThisDevice();
    if (CurrentState() != State::Idle)
        return LogUserDataError(
            "Unable to process SaveToServer until ongoing save or conflcit operations are complete.");
    if (!CVUserID::CurrentUser())
        return LogUserDataError("Unable to process SaveToServer as CVUserID.CurrentUser is null.");
    if (!conflictResolver->HasListeners())
        return LogUserDataError(
            "Unable to process SaveToServer until conflictResolver is specified. "
            "Save opperation has been applied locally only.");
    const SyncRecord& record = Local().record;
    // As the state is Idle here, an outstanding save has no request under way. It is reason enough
    // to send, even when nothing new is pending.
    if (fullReplace || record.outstanding || record.pending.changes.TotalPrefs() > 0) Do(Sync().Save(fullReplace));
}

// The back end's values tell by these who saved last, and which save that was.
void CVUserData::SaveAsThisDevice() {
    SetString(LAST_SAVE_DEVICE_ID, CVUserID::DeviceIdentifier().id);
    // A save that has a name keeps it when this runs again, as it can for an Upload; only a
    // nameless one takes the clock's ticks.
    if (Sync().SaveName().empty()) SetString(LAST_SAVE_NAME, std::to_string(engine::Time::UtcNow().Ticks()));
    Save();
}

void CVUserData::CancelCurrentConflict() {
    if (CurrentState() == State::Loading) LogUserDataError("CancelCurrentConflict called.");
    Do(Sync().Cancel());
}

void CVUserData::ReplaceWithRemoteData(const CVUserDataCollection& remoteData, int32_t remoteVersion) {
    const std::vector<std::string> keys = Local().Replace(remoteData);
    // Noted after the values are in and before they are saved, so that the disk doesn't get new
    // values with the old version.
    Sync().ServerDataTaken(remoteVersion);
    Local().Save();  // else what others did would count as news of this device
    (*keyChangeListeners)(keys);
    // The second save adds the stamps and takes along what the listeners have just written. It
    // finds no recent news from the replacement, because the first one has gone before.
    Save();
}

// Takes only stopRequest from the steps of SetUser and doesn't hand them to Do, which begins with
// a save and would write the old values after the change of user. The house must have serverData,
// as it is read without a check.
void CVUserData::ReplaceWithHouseOf(const std::string& user, const CVUserDataResponse& house,
                                    const std::function<void()>& noteUser) {
    // Nothing of this may bring anything to the disk before the values are there.
    if (Sync().SetUser(user).stopRequest) CVNet::KillRequest(*request);
    noteUser();
    ReplaceWithRemoteData(*house.serverData, house.serverVersion);
}

// Carries out what the sync decided, in a fixed order: save, stop the old request, take the next
// step, tell the listeners, start a load that had to wait. Some steps call Do again or run
// listeners before this call ends, so the state may be another one after the switch.
void CVUserData::Do(const Steps& steps) {
    // Comes before anything is sent, so that if the game ends while a request is under way, the
    // next run can still find the outstanding save.
    Local().Save();
    // Has to come before Send, which puts the new request in the same variable.
    if (steps.stopRequest) CVNet::KillRequest(*request);
    switch (steps.next) {
        case Steps::SendLoad: {
            CVRequestUserDataLoad load;
            load.clientVersion = ClientDataVersion();
            Send(load);
            break;
        }
        case Steps::SendSave:
            Send(*Local().record.outstanding);
            break;
        case Steps::AskResolver:
            AskResolver();
            break;
        case Steps::Upload:
            // The stamps are written first, so that they can go with the save that the next line
            // starts.
            SaveAsThisDevice();
            Do(Sync().Save(false));
            break;
        case Steps::TakeServerData:
            ReplaceWithRemoteData(*Sync().Conflict().serverData, Sync().Conflict().serverVersion);
            break;
        case Steps::Nothing:
            break;
    }
    // An empty optional means that nothing ended, while one that holds false means an end in
    // failure. Hence the first look is at the optional and the event gets the value inside.
    if (steps.loadEnded) (*onServerLoadComplete)(*steps.loadEnded);
    if (steps.saveEnded) (*onServerSaveComplete)(*steps.saveEnded);
    if (Sync().TakeWaitingLoad()) LoadFromServer();
}

void CVUserData::Send(const CVNetMessage& message) {
    *request = CVNet::SendPostRequest(
        "/userdata", {}, message, [exchange = Sync().Exchange()](const CVNet::Response& response) {
            // An answer may arrive after its exchange was given up or replaced. The copy taken at
            // sending tells them apart, and a late answer changes nothing.
            if (!Sync().Awaits(exchange)) return;
            auto answer = engine::TryReadJson<CVUserDataResponse>(response.json);
            // Without a version it says nothing, least of all that the player has no values there.
            if (answer && answer->serverVersion == CVUserDataResponse::missing) answer.reset();
            // Noted before Sync().Answer, which may change the state; the check for a conflict
            // below still needs the old one.
            const bool saving = CurrentState() == State::Saving;
            if (!answer && saving)
                LogUserDataError("Failed to successfully save changes, keeping pending changes until next attempt.");
            else if (!answer)
                LogUserDataError(response.IsError() ? response.error : "Failed to cast response.");
            // An empty answer is passed on as well, since this is where the sync learns that the
            // request failed.
            const Steps steps = Sync().Answer(answer);
            if (saving && steps.next == Steps::AskResolver)
                LogUserDataError("Conflict detected during server save, resolving with conflicftResolver.");
            Do(steps);
        });
}

void CVUserData::AskResolver() {
    // LoadFromServer and SaveToServer have checked for a resolver, but it may have been removed
    // before the answer came.
    if (!conflictResolver->HasListeners()) return Do(Sync().LeaveUnresolved());
    (*conflictResolver)(HarvestLocalData(), *Sync().Conflict().serverData,
                        [exchange = Sync().Exchange()](ConflictResolutionType winner) {
                            // The resolver may call back much later, even after a cancel. Its
                            // choice counts only while the exchange that it was asked about is
                            // still open.
                            if (Sync().Awaits(exchange)) return Do(Sync().Resolve(winner));
                            LogUserDataError(
                                "Conflict resolver called outside of State.ResolvingConflict, Do not call "
                                "CancelCurrentConflict if you're still going to call the callback.");
                        });
}

}  // namespace game
