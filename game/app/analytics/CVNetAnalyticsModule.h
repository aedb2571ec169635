#pragma once

#include "game/app/analytics/CVAnalyticsModule.h"

namespace game {

// Sends reports to the game's own back end.
class CVNetAnalyticsModule : public CVAnalyticsModule {
public:
    void ReportEvent(const std::string& eventName, const Texts& eventDetails) override;
};

}  // namespace game
