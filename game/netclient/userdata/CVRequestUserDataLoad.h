#pragma once

#include <optional>
#include <vector>

#include "game/netclient/transport/CVRequestBody.h"

namespace game {

// Asks the back end for the player's values.
struct CVRequestUserDataLoad : CVRequestBody {
    int32_t clientVersion = 0;
    std::optional<std::vector<std::string>> specificKeys;  // never set: the game wants all
    static constexpr auto typeName = "Corvane.Networking.UserData.CVRequestUserDataLoad, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestUserDataLoad, (CVRequestBody), (clientVersion, specificKeys))

}  // namespace game
