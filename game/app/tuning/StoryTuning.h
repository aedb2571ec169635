#pragma once
// Numbers about quests, stories and the introduction.

namespace game {

struct PlayerDataQuests {
    int quickQuestCooldown = 0, characterQuestCooldown = 0;  // minutes after a quest until the next
    int typeHistorySize = 0;                                 // kinds of quests that do not come again at once
    int giveawayQuestDuration = 0;                           // hours for which a cat is away
};

struct PlayerDatStories {
    float storyCooldownMinutes = 0;
};

// The player's levels from which features are introduced.
struct PlayerDataFTU {
    int levelToShowRoomRenovationStoryMoment = 0, levelToShowMysteryIslandStoryMoment = 0,
        levelToShowLuckySpinStoryMoment = 0;
};

}  // namespace game
