#include "game/app/analytics/CVAnalytics.h"

#include "engine/core/Log.h"
#include "game/app/persist/CVPlayerPrefs.h"

namespace game {

void CVAnalytics::ReportRuredEvent(const std::string& eventKey, const Details& eventDetails) {
    engine::Log::Info("Reporting Rured Event: " + eventKey);
    (*onEvent)(eventKey, eventDetails);
}

int CVAnalytics::DaysPlayed() {
    return CVPlayerPrefs::GetInt("CV_Analytics_daysPlayedPref", 1);
}

int CVAnalytics::SessionCount() {
    return CVPlayerPrefs::GetInt("CV_Analytics_sessionCount", 1);
}

}  // namespace game
