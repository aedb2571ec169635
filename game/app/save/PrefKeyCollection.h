#pragma once
// Some of the player's values, by their keys and types, as content lists them.

#include <string>
#include <vector>

#include "game/netclient/userdata/CVUserDataCollection.h"

namespace game {

struct PrefKeyCollection {
    struct PrefKey {
        std::string key;
        ValueTypes type = ValueTypes::Int;
    };
    std::vector<PrefKey> keys;

    // A list of content/settings. Empty when there is no such file.
    static PrefKeyCollection FromContent(const std::string& name);
};
BOOST_DESCRIBE_STRUCT(PrefKeyCollection::PrefKey, (), (key, type))
BOOST_DESCRIBE_STRUCT(PrefKeyCollection, (), (keys))

}  // namespace game
