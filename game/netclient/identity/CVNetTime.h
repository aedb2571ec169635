#pragma once
// The time by the back end's clock, which players can't set. Each answer of the back end tells it anew, and a clock
// that nobody can turn carries it on; until the first answer of a run it is the device's.

#include "engine/data/DateTime.h"
#include "game/netclient/transport/CVResponseData.h"

namespace game {

// Timestamps are milliseconds since 1970 in UTC.
class CVNetTime {
public:
    static engine::DateTime GetServerUTCNow();
    // Whether the back end has told that time in this run. What can't be undone waits for it.
    static bool HeardInThisRun();
    // The same moment on the clocks where the player is.
    static engine::DateTime SyncedLocalTime() { return GetServerUTCNow().ToLocal(); }
    // The same by what this run or an earlier one has heard of that clock; "never" if none has.
    static engine::DateTime LastHeardServerUTCNow();
    static int64_t GetServerUTCNowTimestamp();
    static int64_t GetLocalUTCNowTimestamp();

    // How far the back end's clock was ahead of the device's when it told the time; from the last run, if this one has
    // not heard of it yet.
    static int64_t OffsetFromServerMilliseconds();
    // The back end's time when it last told it, also in an earlier run; 0 for never.
    static int64_t LastSyncTimestamp();
    // Whether the back end has answered, or a test of the connection has ended, well or not, since the game started,
    // went to the background or came back.
    static bool RefreshedSinceStartOrResume();

    // --- For those who talk to the back end

    // Takes the server's time from an answer, unless it makes no sense. It counts as that of the middle between sending
    // and now.
    static void SetOffsetFromRequest(int64_t clientSendTimestamp, const CVResponseData& response);
    static void RefreshComplete();
    static void OnApplicationPaused();
};

}  // namespace game
