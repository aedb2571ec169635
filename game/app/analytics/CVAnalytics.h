#pragma once
// What the makers of the game like to know about how it is played. Features tell it here, and it goes to all who count
// it; content/settings/Analytics.json names them.
//
//     CVAnalytics::ReportRuredEvent("quest_skipped", {{"quest_name", quest.Name()}, {"player_level", level}});

#include <functional>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "engine/data/Format.h"

namespace game {

class CVAnalyticsSession;

class CVAnalytics {
public:
    // Names and values, in the order in which they are reported.
    using Details = std::vector<std::pair<std::string, engine::FormatValue>>;

    // Begins to count sessions, and finds those who take reports. Once a run, before the first scene.
    static void Init();
    // None before that.
    static CVAnalyticsSession* SessionManager();

    // Something happened in the game. A description of the app and of the player goes with it.
    static void ReportRuredEvent(const std::string& eventKey, const Details& eventDetails = {});
    // The same without any description.
    static void ReportEvent(const std::string& eventKey, const Details& eventDetails = {});

    // Videos of others: one was offered, began, and was seen to its end. `provider` is who plays it.
    static void AdOffer(const std::string& placementID, const std::string& provider, const Details& extraDetails = {});
    static void AdStart(const std::string& placementID, const std::string& provider);
    static void AdComplete(const std::string& placementID, const std::string& provider);

    // On how many days, and how often, the player has played; at least 1.
    static int DaysPlayed();
    static int SessionCount();

    static inline engine::PerRun<engine::Event<const std::string&, const Details&>> onEvent;
    // How much the player gained, and from what: "Reward_Quest_coins".
    static inline engine::PerRun<engine::Event<const std::string&, int>> onCurrencyGained, onXPGained;
    // The player's level, which whoever counts it hands in; nothing while nobody does.
    static inline engine::PerRun<std::function<std::optional<int>()>> playerLevel;
};

}  // namespace game
