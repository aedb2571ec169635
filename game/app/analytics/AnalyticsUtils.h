#pragma once
// Describes the app and the player for reports.

#include "game/app/analytics/CVAnalytics.h"
#include "game/app/analytics/CVAnalyticsModule.h"

namespace game {

class AnalyticsUtils {
public:
    using Texts = CVAnalyticsModule::Texts;

    // Both as the text of a JSON object. What isn't known is left out.
    static std::string AppInfoJsonString();
    static std::string PlayerInfoJsonString();

    // Of two details with one name the first counts.
    static Texts ConvertDictValuesToStrings(const CVAnalytics::Details& details);
};

}  // namespace game
