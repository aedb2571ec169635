#pragma once

#include "game/app/analytics/CVAnalyticsModule.h"
#include "game/app/device/Outside.h"

namespace game {

// Sends reports to the analytics service of the device. What it refuses is reported in turn, if that helps anybody.
class EngineAnalyticsModule : public CVAnalyticsModule {
public:
    void ReportEvent(const std::string& eventName, const Texts& eventDetails) override;

private:
    void ReportFailure(const std::string& eventName, AnalyticsService::Result result);
};

}  // namespace game
