#pragma once
// Decides how the player's changes get to the back end, and what its answers mean for this device.
// It knows no network and no disk: each event returns the steps that it leads to.

#include <functional>
#include <limits>

#include "game/netclient/userdata/CVUserDataResponse.h"
#include "game/netclient/userdata/SyncRecord.h"

namespace game {

// Whose values win when the device and the back end disagree.
enum class ConflictResolutionType { Local, Remote };
BOOST_DESCRIBE_ENUM(ConflictResolutionType, Local, Remote)

class UserDataSync {
public:
    enum class State { Idle, Saving, Loading, ResolvingConflict };

    // What the caller does after an event: it brings the record to the disk, then goes on from top to bottom.
    struct Steps {
        bool stopRequest = false;  // the answer that is awaited no longer matters
        enum { Nothing, SendLoad, SendSave, AskResolver, Upload, TakeServerData } next = Nothing;
        std::optional<bool> loadEnded = {}, saveEnded = {};  // tell the game that it ended, and whether well
    };

    // `localData` tells all values of this device.
    UserDataSync(SyncRecord& record, std::function<CVUserDataCollection()> localData, std::string device)
        : record(record), localData(std::move(localData)), device(std::move(device)) {}

    State CurrentState() const { return state; }
    // The number of the load, save or conflict under way. An answer or decision counts only while it is awaited.
    int Exchange() const { return exchange; }
    bool Awaits(int which) const { return which == exchange && state != State::Idle; }
    // What the back end has, while a conflict is open or its values are to be taken.
    const CVUserDataResponse& Conflict() const { return conflict; }

    // Another player, or none. What was under way for the one before ends.
    Steps SetUser(const std::string& id);

    // Asks the back end for its values. While something else is under way, the load waits for its end.
    Steps Load();
    // Whether a load waits for its turn or its answer, or for whoever decides the conflict that it has found.
    bool IsLoading() const {
        return loadWaits || state == State::Loading || (state == State::ResolvingConflict && !conflictFromSave);
    }
    // True once when a load has waited and can begin.
    bool TakeWaitingLoad();

    // By which the back end's values tell which save was the last. Empty when no save waits for its answer: the next
    // one needs a new name.
    std::string SaveName() const;
    // Sends the pending changes, or all values in place of everything that the back end has. Only when idle.
    Steps Save(bool fullReplace);

    // The answer to the load or save; none for a failure. After a load, a save that the end of the game cut off goes
    // out.
    Steps Answer(const std::optional<CVUserDataResponse>& answer);

    // Whether the conflict that is open lies between old values here, to which the player has added nothing, and newer
    // ones at the back end.
    bool IsBehind() const;
    // The conflict is decided.
    Steps Resolve(ConflictResolutionType winner);
    // There is nobody who could decide it.
    Steps LeaveUnresolved();

    // Gives up whatever is under way. No change is lost.
    Steps Cancel();

    // The values of this device are now those that the back end has in that version.
    void ServerDataTaken(int32_t version);
    // Nothing is known of the back end's values, so all of this device's count as changes.
    void StartOver();

private:
    Steps Begin(State next, Steps steps);
    Steps End(Steps steps);
    Steps AnswerLoad(const std::optional<CVUserDataResponse>& answer);
    Steps AnswerSave(const std::optional<CVUserDataResponse>& answer);
    Steps BeginConflict(const CVUserDataResponse& answer);

    void TakeVersionForUser();
    // What this device has otherwise than the back end becomes its changes to that.
    void BuildOn(const CVUserDataResponse& theirs);
    void MergeBack();
    bool SavedLastByThisDevice(const CVUserDataResponse& answer) const;

    SyncRecord& record;
    const std::function<CVUserDataCollection()> localData;
    const std::string device;

    State state = State::Idle;
    int exchange = 0;
    std::string user;
    CVUserDataResponse conflict;
    bool conflictFromSave = false;
    bool loadWaits = false;
};

}  // namespace game
