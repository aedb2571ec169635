#pragma once

#include <string>

#include "engine/data/Fields.h"

namespace game {

// The colours, in the theme's words, in which a challenge presents itself.
struct RuredAdventurePanelTheme {
    std::string foregroundTheme, backgroundTheme;
};
BOOST_DESCRIBE_STRUCT(RuredAdventurePanelTheme, (), (foregroundTheme, backgroundTheme))

// What a challenge is about: socks, frisbees ...
struct RuredAdventuresChallengeTheme {
    std::string themeId;  // as the back end calls what is collected
    std::string challengeItemSpriteName;
    RuredAdventurePanelTheme leaderboardPanelTheme;

    std::string ChallengeTitle() const;
    std::string ChallengeItemNameSingular() const { return ItemName("Singular"); }
    std::string ChallengeItemNamePlural() const { return ItemName("Plural"); }

private:
    std::string ItemName(const char* number) const;
};
BOOST_DESCRIBE_STRUCT(RuredAdventuresChallengeTheme, (), (themeId, challengeItemSpriteName, leaderboardPanelTheme))

}  // namespace game
