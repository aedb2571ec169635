#pragma once

#include <optional>
#include <string>

#include "game/netclient/userdata/CVRequestUserDataChanges.h"

namespace game {

// How this device stands with the back end. It is kept with the values, so that it outlives the game.
struct SyncRecord {
    CVRequestUserDataChanges pending;                     // no save has taken them yet
    std::optional<CVRequestUserDataChanges> outstanding;  // sent with a save whose answer did not come yet
    std::optional<int32_t> version;  // of the back end's values that these grew from; -1 before the first save
    std::string versionUser;         // the player whose values have that version

    // Whether the player did something here that the back end doesn't know, as far as this device knows.
    bool HasNews() const { return pending.HasNews() || (outstanding && outstanding->HasNews()); }
};

}  // namespace game
