/*
 * Gives reports to the device's analytics service and looks at the result. A refusal is logged,
 * and for some reasons this module sends a report about it through its own ReportEvent. The other
 * modules don't see that one.
 */
#include "game/app/analytics/EngineAnalyticsModule.h"

#include "engine/data/Format.h"
#include "game/app/analytics/CVAnalytics.h"
#include "game/app/analytics/CVAnalyticsSession.h"
#include "game/netclient/transport/CVLog.h"

namespace game {

using engine::Format;

namespace {
constexpr const char* FAILED_EVENT_NAME = "event_failed";
}

void EngineAnalyticsModule::ReportEvent(const std::string& eventName, const Texts& eventDetails) {
    CVLog::Log("REPORTING EVENT: " + eventName);
    using Result = AnalyticsService::Result;
    const Result result = AnalyticsService::Current().Report(eventName, eventDetails);
    if (result != Result::Success) ReportFailure(eventName, result);
    // Refused reports count too, so a refusal that is itself reported makes two requests.
    if (CVAnalyticsSession* session = CVAnalytics::SessionManager()) session->CountRequest();
}

void EngineAnalyticsModule::ReportFailure(const std::string& eventName, AnalyticsService::Result result) {
    using Result = AnalyticsService::Result;
    // Ends the recursion: without it, a refused report of a failure would lead to another one, and
    // so on.
    if (eventName == FAILED_EVENT_NAME)
        return CVLog::LogError(Format("Reporting of failed event also failed. {0}, result was {1}", eventName, result));
    CVLog::LogError(Format("Failed to report event {0}: {1}", eventName, result));
    // The others say nothing about the event itself.
    const bool reportable =
        result == Result::InvalidData || result == Result::SizeLimitReached || result == Result::TooManyItems;
    // EnumName gives the result as a word, "InvalidData" for instance.
    if (reportable)
        ReportEvent(FAILED_EVENT_NAME, {{"event_name", eventName}, {"result", std::string(engine::EnumName(result))}});
}

}  // namespace game
