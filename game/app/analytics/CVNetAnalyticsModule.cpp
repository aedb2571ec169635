/*
 * Hands a report on to CVNetAnalytics, its details copied into the container that call takes.
 */
#include "game/app/analytics/CVNetAnalyticsModule.h"

#include "game/netclient/services/CVNetAnalytics.h"

namespace game {

void CVNetAnalyticsModule::ReportEvent(const std::string& eventName, const Texts& eventDetails) {
    CVNetAnalytics::ReportEvent(eventName, {eventDetails.begin(), eventDetails.end()});
}

}  // namespace game
