#pragma once

#include <optional>
#include <string>

#include "game/netclient/userdata/CVUserDataCollection.h"

namespace game {

// Where somebody is known.
enum class UserDataSyncServiceIdType { Facebook, GameCenter, GooglePlay, Device, User, Firebase };
BOOST_DESCRIBE_ENUM(UserDataSyncServiceIdType, Facebook, GameCenter, GooglePlay, Device, User, Firebase)

// Something by which the back end finds a user: an account elsewhere, a device, or the user's own id.
struct CVIdentifier {
    UserDataSyncServiceIdType type = UserDataSyncServiceIdType::Facebook;
    std::string id = {};
    std::optional<std::string> userId = {};  // whose it is, when that is known
    static constexpr auto typeName = "Corvane.Networking.UserIdentification.CVIdentifier, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVIdentifier, (), (type, id, userId))

// A player, as the back end knows them.
struct CVUser {
    std::string userId;
    std::string name;
    std::string facebookId;
    std::optional<int32_t> teamId;
    CVUserDataCollection sharedPrefs;  // what other players may see
    static constexpr auto typeName = "Corvane.Networking.UserIdentification.CVUser, CVNetShared";

    CVIdentifier CreateIdentifier(UserDataSyncServiceIdType platform, const std::string& id) const {
        return {platform, id, userId};
    }
};
BOOST_DESCRIBE_STRUCT(CVUser, (), (userId, name, facebookId, teamId, sharedPrefs))

// What the back end tells a user about himself.
struct CVOwnUser : CVUser {
    std::string secret;  // by which it knows him from now on; empty when he has shown one
};
BOOST_DESCRIBE_STRUCT(CVOwnUser, (CVUser), (secret))

}  // namespace game
