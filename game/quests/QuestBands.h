#pragma once
// What quests pay, and how many gems it costs to have another one instead, band by band of the player's levels. It all
// follows from what levels need and give (catalogue/levels), by the shares of quests/bands.

#include <array>
#include <functional>

#include "game/quests/RuredQuest.h"

namespace game {

class QuestBands {
public:
    // At least, and at most.
    using Count = std::array<int, 2>;
    // The tiers of a quest of a class that is asked for from a level on, and wants so many at each. Those of the
    // introduction pay as quick ones do. Some rewards take turns from one quest to the next.
    static std::vector<RuredQuest::RuredQuestTier> TiersFor(RuredQuest::QuestClasses questClass, size_t turn,
                                                            int firstLevel,
                                                            const std::function<Count(int level)>& countAt);
    // The coins for a whole story that begins at a level.
    static int CoinsForStory(int level);
    // The player's level that opens a place of the map; 1 for one that always is open, and for no place.
    static int LevelThatOpens(const std::string& location);
    static int HighestLevel();
};

}  // namespace game
