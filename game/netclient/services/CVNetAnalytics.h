#pragma once
// Tells the makers how the game is played: one report for each thing that happens, never twice.

#include <string>
#include <utility>
#include <vector>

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
    using Details = std::vector<std::pair<std::string, engine::Json>>;  // each name once

    // Under these, whoever counts sessions keeps the current one's id and the player's in the engine's preferences.
    static constexpr auto sessionIdKey = "Analytics_SessionID";
    static constexpr auto userIdKey = "Analytics_UserID";

    static void ReportEvent(std::string eventName, const Details& eventDetails, ReportCallback onComplete = {});
};

}  // namespace game
