#include "game/app/analytics/CVAnalytics.h"

#include "engine/core/Log.h"

namespace game {

void CVAnalytics::ReportRuredEvent(const std::string& eventKey, const Details& eventDetails) {
    engine::Log::Info("Reporting Rured Event: " + eventKey);
    (*onEvent)(eventKey, eventDetails);
}

}  // namespace game
