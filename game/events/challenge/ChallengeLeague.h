#pragma once
// The league in which the player takes part in challenges. A good place on a ranking leads up, and a bad one down.

#include "game/app/persist/ObservablePref.h"
#include "game/events/challenge/RuredAdventuresLeague.h"

namespace game {

class ChallengeLeague {
public:
    // A new player begins in the lowest.
    void Initialize(AdventureLeagues lowest, AdventureLeagues highest);

    AdventureLeagues Now() const { return static_cast<AdventureLeagues>(now.Value()); }
    // The one that the player was told of.
    AdventureLeagues Told() const { return static_cast<AdventureLeagues>(told.Value()); }
    void Set(AdventureLeagues league) { now = static_cast<int>(league); }

    // Up or down by the place on a ranking.
    void Move(int rank);
    void Promote();
    void Demote();

    // Dive tells the player of another league, once.
    void Announce(const std::string& playerName);

private:
    ObservablePrefInt now, told;
    AdventureLeagues lowest = AdventureLeagues::League1, highest = AdventureLeagues::League6;
};

}  // namespace game
