#pragma once

#include "engine/data/Format.h"
#include "game/ui/panels/Translation.h"

namespace game {

// Whoever does well in a challenge plays on in the next league.
enum class AdventureLeagues { League1, League2, League3, League4, League5, League6 };
BOOST_DESCRIBE_ENUM(AdventureLeagues, League1, League2, League3, League4, League5, League6)

struct RuredAdventuresLeague {
    AdventureLeagues league = AdventureLeagues::League1;

    AdventureLeagues LeagueId() const { return league; }
    std::string LeagueName() const {
        return Translation::Get(engine::Format("RuredAdventures/League/{0}/Name", league));
    }
};

}  // namespace game
