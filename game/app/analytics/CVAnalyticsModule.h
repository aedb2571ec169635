#pragma once

#include <string>
#include <utility>
#include <vector>

namespace game {

// Takes the game's reports and hands them on.
class CVAnalyticsModule {
public:
    // Names and values, in the order in which they are reported.
    using Texts = std::vector<std::pair<std::string, std::string>>;

    virtual ~CVAnalyticsModule() = default;
    virtual void ReportEvent(const std::string& eventName, const Texts& eventDetails) = 0;
};

}  // namespace game
