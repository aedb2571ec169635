/*
 * Follows the app from its first frame through pauses to its end, and makes sessions of that.
 * GameStart and GameEnd come in turns, held apart by gameStarted; the service's session id decides
 * whether a start is a new session or the old one going on. Count keeps the numbers in
 * CVPlayerPrefs, while the gains gather in two maps that are reported at each end. Besides, it
 * counts the reports sent within an hour.
 */
#include "game/app/analytics/CVAnalyticsSession.h"

#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Time.h"
#include "engine/data/Json.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/device/Outside.h"
#include "game/app/persist/CVPlayerPrefs.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using namespace engine;

namespace {

constexpr const char* installDateKey = "CV_Analytics_installDate";
constexpr const char* lastSessionDateKey = "CV_Analytics_lastSessionDate";
constexpr const char* previousSessionIdKey = "CV_Analytics_previous_sessionid";

// In UTC; now when there is none.
DateTime KeptDate(const char* key) {
    // A missing date becomes the present, so a first start is zero days after the install and no
    // new day.
    return CVPlayerPrefs::GetDate(key, Time::UtcNow()).ToUtc();
}

// Those whose name holds the word.
int64_t Sum(const std::map<std::string, int64_t>& amounts, std::string_view word = "") {
    // With "_coins", 50 from "Reward_Quest_coins" and 20 from "Reward_Level_coins" make 70, and
    // names with "_gems" are passed over.
    int64_t sum = 0;
    for (const auto& [name, amount] : amounts)
        if (name.find(word) != name.npos) sum += amount;
    return sum;
}

std::string AsJson(const std::map<std::string, int64_t>& amounts) {
    Json json = Json::object();
    for (const auto& [name, amount] : amounts) AddMember(json, name, amount);
    return JsonText(json);
}

}  // namespace

int CVAnalyticsSession::RealDaysSinceInstall() const {
    return (Time::UtcNow() - KeptDate(installDateKey)).Days();
}

void CVAnalyticsSession::OnCreated() {
    CVAnalytics::onXPGained->Add(this, &CVAnalyticsSession::XPGained);
    CVAnalytics::onCurrencyGained->Add(this, &CVAnalyticsSession::CurrencyGained);
    // Values from another device may name another session as the last one. The running session is
    // then counted on top of them, but not reported as started again.
    CVPlayerPrefs::AddKeyChangeListener(this, [this](const std::vector<std::string>&) {
        if (gameStarted) Count();
    });
}

void CVAnalyticsSession::OnFirstFrame() {
    StartTask(ResetRequestCount());
    GameStart();
}

void CVAnalyticsSession::OnAppPaused(bool paused) {
    Log::Info(Format("App paused: {0}", paused));
    AnalyticsService& service = AnalyticsService::Current();
    // The end is reported before the service learns of the pause. On the way back the service
    // hears first, so that Count reads the session id it has by then.
    if (paused) GameEnd();
    service.OnAppPaused(paused);
    if (!paused) GameStart();
}

// --- Sessions

void CVAnalyticsSession::GameStart() {
    // A second start without an end between them changes nothing.
    if (std::exchange(gameStarted, true)) return;
    // Back in the same session, startTime stays as it was. Begun at second 0, left at 100 and
    // resumed at 130, a session that ends at 200 reports 200 seconds.
    if (!Count()) return;
    startTime = Time::UtcNow();
    CVAnalytics::ReportEvent("session_start");
    onSessionStart();
    CVLog::Log("Game start");
}

// Only what was set reaches the player's other devices. The date is noted at once: the game may be killed before the
// session ends.
bool CVAnalyticsSession::Count() {
    const std::string session = AnalyticsService::Current().SessionId();
    // Both answers compare with the kept values, so they have to be found before those are
    // overwritten below.
    const bool isNew = CVPlayerPrefs::GetString(previousSessionIdKey) != session;
    // Days change at midnight UTC: from 23:50 to 00:10 is a new day, though only 20 minutes
    // passed.
    const bool isNewDay = KeptDate(lastSessionDateKey).StartOfDay() != Time::UtcNow().StartOfDay();
    // Writes the kept date back unchanged, or sets it to now at the first start.
    CVPlayerPrefs::SetDate(installDateKey, KeptDate(installDateKey));
    CVPlayerPrefs::SetInt(sessionCountKey, CVAnalytics::SessionCount() + isNew);
    CVPlayerPrefs::SetInt(daysPlayedKey, CVAnalytics::DaysPlayed() + isNewDay);
    CVPlayerPrefs::SetString(previousSessionIdKey, session);
    CVPlayerPrefs::SetDate(lastSessionDateKey, Time::UtcNow());
    if (isNew) CVLog::Log(Format("New session: {0}", CVAnalytics::SessionCount()));
    if (isNewDay) CVLog::Log(Format("Incremented days played: {0}", CVAnalytics::DaysPlayed()));
    return isNew;
}

void CVAnalyticsSession::GameEnd() {
    // A quit after a pause finds the session ended and reports nothing twice.
    if (!std::exchange(gameStarted, false)) return;
    CVPlayerPrefs::SetDate(lastSessionDateKey, Time::UtcNow());
    const double seconds = (Time::UtcNow() - startTime).TotalSeconds();
    CVAnalytics::ReportRuredEvent("session_end", {{"previous_session", AnalyticsService::Current().SessionId()},
                                                  {"session_duration", std::llrint(seconds)}});
    ReportRewards();
    onSessionEnd();
    CVLog::Log("Game end");
}

// The maps aren't emptied here, so a later report in the same run contains the earlier gains too.
void CVAnalyticsSession::ReportRewards() {
    CVAnalytics::ReportRuredEvent("session_rewards", {{"session_xp", AsJson(xpGainedByType)},
                                                      {"total_xp", Sum(xpGainedByType)},
                                                      {"session_currency", AsJson(currencyGainedByType)},
                                                      {"total_coins", Sum(currencyGainedByType, "_coins")},
                                                      {"toal_gems", Sum(currencyGainedByType, "_gems")}});
}

// --- How many reports there are

void CVAnalyticsSession::CountRequest() {
    constexpr int maxRequestsPerHour = 99;
    // The 99th report within the hour sets off the notice. The notice may be counted as well, as
    // the 100th, but limitReported is set by then, which ends the circle.
    if (++requestsSent < maxRequestsPerHour || std::exchange(limitReported, true)) return;
    CVAnalytics::ReportEvent("event_limit_reached");
}

Task CVAnalyticsSession::ResetRequestCount() {
    constexpr float hour = 3600;
    while (true) {
        // The hours follow each other from the first frame on; they don't slide with the reports.
        co_await RealSeconds(hour);
        requestsSent = 0;
        limitReported = false;
    }
}

}  // namespace game
