#pragma once

#include <algorithm>
#include <iterator>
#include <optional>
#include <set>
#include <string>

#include "game/netclient/userdata/CVRequestUserDataChanges.h"

namespace game {

// How this device stands with the back end. It is kept with the values, so that it outlives the game.
struct SyncRecord {
    CVRequestUserDataChanges pending;                     // no save has taken them yet
    std::optional<CVRequestUserDataChanges> outstanding;  // sent with a save whose answer did not come yet
    // Of the back end's values that these grew from: none while the device knows of none, -1 once the back end said
    // that it has no values.
    std::optional<int32_t> version;
    std::string versionUser;  // the player whose values have that version

    std::set<std::string> byItself;  // keys that only the house has changed since

    // The keys of what the player did here and the back end doesn't know, as far as this device knows.
    std::vector<std::string> News() const {
        std::vector<std::string> news = pending.News();
        if (outstanding) std::ranges::copy(outstanding->News(), std::back_inserter(news));
        std::erase_if(news, [this](const std::string& key) { return byItself.contains(key); });
        return news;
    }
    bool HasNews() const { return !News().empty(); }
    bool Has(const std::string& key) const { return pending.Has(key) || (outstanding && outstanding->Has(key)); }
};

}  // namespace game
