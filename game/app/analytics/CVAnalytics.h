#pragma once
// What the makers of the game like to know about how it is played. Features tell it here; whoever counts it or sends
// it on listens.

#include <string>
#include <utility>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/data/Format.h"

namespace game {

class CVAnalytics {
public:
    // Names and values, in the order in which they are reported.
    using Details = std::vector<std::pair<std::string, engine::FormatValue>>;

    static void ReportRuredEvent(const std::string& eventKey, const Details& eventDetails = {});

    // On how many days, and how often, the player has played; at least 1.
    static int DaysPlayed();
    static int SessionCount();

    static inline engine::PerRun<engine::Event<const std::string&, const Details&>> onEvent;
    // How much the player gained, and from what: "Reward_Quest_coins".
    static inline engine::PerRun<engine::Event<const std::string&, int>> onCurrencyGained, onXPGained;
};

}  // namespace game
