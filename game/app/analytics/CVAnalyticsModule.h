#pragma once

#include <map>
#include <string>

namespace game {

// Takes the game's reports and hands them on.
class CVAnalyticsModule {
public:
    using Texts = std::map<std::string, std::string>;

    virtual ~CVAnalyticsModule() = default;
    virtual void ReportEvent(const std::string& eventName, const Texts& eventDetails) = 0;
};

}  // namespace game
