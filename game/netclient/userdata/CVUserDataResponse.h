#pragma once

#include <limits>
#include <optional>

#include "game/netclient/userdata/CVUserDataCollection.h"

namespace game {

// What the back end answers to a load: the player's values and their version, 0 when there are none. To a save it
// answers the new version alone, or what it has when that is not what the changes were made on.
struct CVUserDataResponse {
    static constexpr int32_t missing = std::numeric_limits<int32_t>::min();

    std::optional<CVUserDataCollection> serverData;
    int32_t serverVersion = missing;
    static constexpr auto typeName = "Corvane.Networking.UserData.CVUserDataResponse, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVUserDataResponse, (), (serverData, serverVersion))

}  // namespace game
