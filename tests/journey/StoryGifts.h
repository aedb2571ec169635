#pragma once

#include <map>
#include <string>

#include "engine/core/Contains.h"
#include "game/app/analytics/CVAnalytics.h"

namespace journey {

// Notices when the player gets coins or gems of the story twice, also after the game was killed.
class StoryGifts {
public:
    // In the game that has just begun.
    void Watch() {
        game::CVAnalytics::onCurrencyGained->Add([this](const std::string& source, int) {
            // The island's coins come again whenever they are short.
            static const std::vector<std::string> once = {"FTU_GiftBox_coins", "FTU_GiftBox_gems",
                                                          "FTU_MysteryIsland_gems", "FTU_UnlockFY02_coins"};
            if (engine::Contains(once, source)) ++given[source];
        });
    }
    void Forget() { given.clear(); }
    // What came twice, in words; empty when all is well.
    std::string Problem() const {
        for (const auto& [source, times] : given)
            if (times > 1) return source + " came " + std::to_string(times) + " times";
        return "";
    }

private:
    std::map<std::string, int> given;  // how often
};

}  // namespace journey
