#pragma once
// By what the services of others know the game, from content/settings/Services.json.

#include <string>

#include "engine/data/Fields.h"

namespace game {

struct ServiceKeys {
    std::string appId;           // in the store
    std::string rewardedVideos;  // who plays videos
    std::string attribution, attributionCallbacks;

    static const ServiceKeys& Instance();
};
BOOST_DESCRIBE_STRUCT(ServiceKeys, (), (appId, rewardedVideos, attribution, attributionCallbacks))

}  // namespace game
