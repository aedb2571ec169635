#pragma once
// Remembers the fish of the last trip to each place, so that the player need not choose them anew.

#include <string_view>
#include <vector>

#include "game/app/modules/BetterSingleton.h"
#include "game/exploration/lures/Lures.h"

namespace game {

class PlayerLures : public BetterSingleton<PlayerLures> {
public:
    // What the house does when it loads.
    void LoadLures();
    void SaveLures();

    // None for a place without a record.
    const Lures* GetLure(std::string_view location) const;
    // Replaces what is known of a place that has a record, and saves.
    void UpdateLure(const Lures& lures);

    BOOST_DESCRIBE_CLASS(PlayerLures, (), (), (), (luresCollection))

private:
    // Areas may have joined the island since the last time.
    void AddIslandLocations();

    std::vector<Lures> luresCollection;
};

}  // namespace game
