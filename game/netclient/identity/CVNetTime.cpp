#include "game/netclient/identity/CVNetTime.h"

#include "engine/Engine.h"
#include "engine/core/PerRun.h"
#include "engine/core/Time.h"
#include "engine/data/NumberText.h"
#include "game/netclient/transport/CVNetLog.h"

namespace game {

using engine::DateTime;

namespace {

constexpr const char* offsetKey = "CVNet_Time_Delta_MS";
constexpr const char* lastSyncKey = "CVNet_Time_LastSync";

// No clock shows such a time, and no offset is as large.
const int64_t tooLate = DateTime(3000, 1, 1).UnixMilliseconds();

// No answer takes as long, in milliseconds. If one seems to, the device slept meanwhile or its clock was set, and
// nobody can tell to which moment the server's time belongs.
constexpr int64_t longestRoundTrip = 60'000;

struct ClockState {
    int64_t offset = 0;                    // of the device's clock, when it was measured
    std::optional<int64_t> startOfUptime;  // by the back end's clock, once this run has heard of it
    bool needsCacheLoad = true;            // the offset was neither measured nor taken from the last run
    bool refreshed = false;
};
engine::PerRun<ClockState> clockState;

std::optional<int64_t> Stored(const char* key) {
    const auto stored = engine::ParseNumber<int64_t>(engine::Engine::Preferences().GetString(key, "0"));
    return stored && *stored > -tooLate && *stored < tooLate ? stored : std::nullopt;
}

int64_t Uptime() {
    return engine::Time::Uptime().Ticks() / engine::TimeSpan::ticksPerMillisecond;
}

void SetOffset(int64_t offset) {
    clockState->offset = offset;
    clockState->needsCacheLoad = false;
    if (Stored(offsetKey) != offset) engine::Engine::Preferences().SetString(offsetKey, std::to_string(offset));
}

}  // namespace

int64_t CVNetTime::GetLocalUTCNowTimestamp() {
    return engine::Time::UtcNow().UnixMilliseconds();
}

int64_t CVNetTime::GetServerUTCNowTimestamp() {
    return clockState->startOfUptime ? *clockState->startOfUptime + Uptime()
                                     : GetLocalUTCNowTimestamp() + clockState->offset;
}

bool CVNetTime::HeardInThisRun() {
    return clockState->startOfUptime.has_value();
}

DateTime CVNetTime::GetServerUTCNow() {
    return DateTime::FromUnixMilliseconds(GetServerUTCNowTimestamp());
}

DateTime CVNetTime::LastHeardServerUTCNow() {
    if (HeardInThisRun()) return GetServerUTCNow();
    if (LastSyncTimestamp() <= 0) return {};
    return DateTime::FromUnixMilliseconds(GetLocalUTCNowTimestamp() + Stored(offsetKey).value_or(0));
}

int64_t CVNetTime::OffsetFromServerMilliseconds() {
    if (std::exchange(clockState->needsCacheLoad, false)) {
        const std::optional<int64_t> stored = Stored(offsetKey);
        if (!stored) CVNetLog::Error("Failed to load cached server offset, resetting to 0.");
        clockState->offset = stored.value_or(0);
    }
    return clockState->offset;
}

int64_t CVNetTime::LastSyncTimestamp() {
    return Stored(lastSyncKey).value_or(0);
}

bool CVNetTime::RefreshedSinceStartOrResume() {
    return clockState->refreshed;
}

void CVNetTime::SetOffsetFromRequest(int64_t clientSendTimestamp, const CVResponseData& response) {
    if (response.serverTimestamp <= 0 || response.serverTimestamp >= tooLate) return;
    const int64_t now = GetLocalUTCNowTimestamp(), roundTrip = now - clientSendTimestamp;
    if (roundTrip < 0 || roundTrip > longestRoundTrip) return;
    SetOffset(response.serverTimestamp - clientSendTimestamp - roundTrip / 2);
    clockState->startOfUptime = now + clockState->offset - Uptime();
    engine::Engine::Preferences().SetString(lastSyncKey, std::to_string(GetServerUTCNowTimestamp()));
    RefreshComplete();
}

void CVNetTime::RefreshComplete() {
    clockState->refreshed = true;
}

void CVNetTime::OnApplicationPaused() {
    clockState->refreshed = false;
}

}  // namespace game
