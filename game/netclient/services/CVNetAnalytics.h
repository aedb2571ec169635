#pragma once
// Tells the makers how the game is played: one report for each thing that happens, never twice.

#include <map>
#include <string>

#include "engine/core/Action.h"
#include "engine/data/Fields.h"
#include "engine/data/Json.h"

namespace game {

enum class CVAnalyticsResponseCode { Success, Forbidden, FailedSqlStatement, ConnectionException, Failed, NoDatabase };
BOOST_DESCRIBE_ENUM(CVAnalyticsResponseCode, Success, Forbidden, FailedSqlStatement, ConnectionException, Failed,
                    NoDatabase)

class CVNetAnalytics {
public:
    using ReportCallback = engine::Action<CVAnalyticsResponseCode>;

    // Under these, whoever counts sessions keeps the current one's id and the player's in the engine's preferences.
    static constexpr auto sessionIdKey = "Analytics_SessionID";
    static constexpr auto userIdKey = "Analytics_UserID";

    static void ReportEvent(std::string eventName, const std::map<std::string, engine::Json>& eventDetails,
                            ReportCallback onComplete = {});
};

}  // namespace game
