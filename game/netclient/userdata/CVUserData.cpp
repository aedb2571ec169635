/*
 * Offers typed values on top of the device's store, which takes whole numbers, decimal numbers and
 * texts: long numbers, lists and dates are kept as text and parsed on the way out. The store is
 * made at its first use, through Local. Save writes its stamps as ordinary values before the store
 * goes to the disk, so they are part of what is saved.
 */
#include "game/netclient/userdata/CVUserData.h"

#include <boost/algorithm/string.hpp>

#include "engine/Engine.h"
#include "engine/core/Build.h"
#include "engine/core/Time.h"
#include "engine/data/NumberText.h"
#include "game/netclient/identity/CVNetTime.h"
#include "game/netclient/transport/CVNetSettings.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

using engine::DateTime;

namespace {
engine::PerRun<std::unique_ptr<LocalUserData>> local;
engine::PerRun<bool> savedThisRun;
}  // namespace

LocalUserData& CVUserData::Local() {
    if (!*local)
        *local =
            std::make_unique<LocalUserData>(engine::Engine::Preferences(), CVNetSettings::Instance().deferPrefSaves);
    return **local;
}

std::string CVUserData::GetString(const std::string& key, std::string missing) {
    return Local().Get(key, std::move(missing));
}

int64_t CVUserData::GetLong(const std::string& key, int64_t missing) {
    return engine::ParseNumber<int64_t>(GetString(key)).value_or(missing);
}

std::vector<std::string> CVUserData::GetStringArray(const std::string& key, std::string_view separator) {
    std::vector<std::string> values;
    return boost::iter_split(values, GetString(key), boost::first_finder(separator));
}

void CVUserData::SetStringArray(const std::string& key, const std::vector<std::string>& values,
                                std::string_view separator) {
    // No value may contain the separator: with a comma, the single value "a,b" would be read back
    // as two.
    SetString(key, boost::join(values, separator));
}

DateTime CVUserData::GetDateTime(const std::string& key, DateTime missing) {
    const std::optional<DateTime> date = DateTime::Parse(GetString(key));
    return date ? date->ToLocal() : missing;
}

void CVUserData::SetDateTime(const std::string& key, DateTime value) {
    // Kept in UTC and turned to local time on reading, so a change of time zone doesn't move the
    // moment.
    SetString(key, value.ToUtc().Text());
}

void CVUserData::DeleteAll(bool includeUntracked) {
    Local().DeleteAll(includeUntracked);
    // This save stamps its time again, so the store isn't left empty.
    Save();
}

void CVUserData::Save() {
    if (!std::exchange(*savedThisRun, true)) {
        SetString(APP_VERSION_KEY, std::string(engine::Build::version));
        std::optional<int32_t>& version = Local().record.version;
        if (!version) version = -1;
    }
    SetDateTime(LAST_DATE_SAVED_KEY, engine::Time::Now());
    const DateTime serverTime = CVNetTime::LastHeardServerUTCNow();
    if (!serverTime.IsNever()) {
        SetDateTime(LAST_SAVED_SERVER_TIME, serverTime);
        // The clock may have been ahead when that was noted.
        const bool wasLater = GetDateTime(LAST_NEWS_SERVER_TIME).ToUtc() > serverTime;
        // Has to be asked before the store is saved below, after which changes no longer count as
        // recent.
        if (Local().HasRecentNews() || wasLater) SetDateTime(LAST_NEWS_SERVER_TIME, serverTime);
    }
    Local().Save();
}

int CVUserData::PendingChangesCount() {
    const SyncRecord& record = Local().record;
    // In the Idle state no request carries the outstanding save any more, so its changes wait
    // again. With 3 pending and 2 outstanding the count is 5 when idle, but 3 while the save is
    // under way.
    const bool cutOff = record.outstanding && CurrentState() == State::Idle;
    return record.pending.Count() + (cutOff ? record.outstanding->Count() : 0);
}

}  // namespace game
