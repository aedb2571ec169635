#pragma once
// The messages about who is playing.

#include <optional>
#include <vector>

#include "game/netclient/identity/CVUser.h"
#include "game/netclient/transport/CVRequestBody.h"

namespace game {

enum class UserDataSyncServiceAction {
    NewUnidentifiedUser,
    NewIdentifiedUser,
    UnassignIdentifier,
    AssignIdentifier,
    Sync,
    GetUserById,
    DeleteUser,
    ReassignIdentifier
};
BOOST_DESCRIBE_ENUM(UserDataSyncServiceAction, NewUnidentifiedUser, NewIdentifiedUser, UnassignIdentifier,
                    AssignIdentifier, Sync, GetUserById, DeleteUser, ReassignIdentifier)

// Finds, makes or changes a user.
struct CVRequestUser : CVRequestBody {
    UserDataSyncServiceAction action;
    UserDataSyncServiceIdType idType;  // the back end looks into `identifier` instead
    std::optional<CVIdentifier> identifier;
    std::optional<CVUser> user;
    static constexpr auto typeName = "Corvane.Networking.UserIdentification.CVRequestUser, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestUser, (CVRequestBody), (action, idType, identifier, user))

// Links the sender with a Facebook account, or unlinks them.
struct CVRequestFacebookLink : CVRequestBody {
    std::string facebookUserId, facebookAccessToken;
    bool disconnect;
    static constexpr auto typeName = "Corvane.Networking.UserIdentification.CVRequestFacebookLink, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestFacebookLink, (CVRequestBody), (facebookUserId, facebookAccessToken, disconnect))

struct CVRequestSetUserLocale : CVRequestBody {
    std::string locale;
    static constexpr auto typeName = "Corvane.Networking.UserIdentification.CVRequestSetUserLocale, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestSetUserLocale, (CVRequestBody), (locale))

// Asks which users these identifiers lead to.
struct CVRequestUserIdLink : CVRequestBody {
    std::vector<CVIdentifier> identifiers;
    static constexpr auto typeName = "Corvane.Networking.UserIdentification.CVRequestUserIdLink, CVNetShared";
};
BOOST_DESCRIBE_STRUCT(CVRequestUserIdLink, (CVRequestBody), (identifiers))

}  // namespace game
