#include "backend/Endpoints.h"
#include "backend/PlayerValues.h"

#include <optional>

namespace backend {

namespace {

enum class Action {
    Missing = -1,
    NewUnidentifiedUser,
    NewIdentifiedUser,
    UnassignIdentifier,
    AssignIdentifier,
    Sync,
    GetUserById,
    DeleteUser,  // the game never asks for it
    ReassignIdentifier
};
BOOST_DESCRIBE_ENUM(Action, NewUnidentifiedUser, NewIdentifiedUser, UnassignIdentifier, AssignIdentifier, Sync,
                    GetUserById, DeleteUser, ReassignIdentifier)

enum class IdentifierType { Missing = -1, Facebook, GameCenter, GooglePlay, Device, User, Firebase };
BOOST_DESCRIBE_ENUM(IdentifierType, Facebook, GameCenter, GooglePlay, Device, User, Firebase)

// Something by which a user can be found: a device, an account elsewhere, or the user's own id.
struct Identifier {
    IdentifierType type = IdentifierType::Missing;
    std::string id;
    std::string userId;  // whose it is or shall be
};
BOOST_DESCRIBE_STRUCT(Identifier, (), (type, id, userId))

struct User {
    std::string userId;
    std::string name;
    std::string facebookId;
    std::optional<int> teamId;
    PlayerValues sharedPrefs;
};
BOOST_DESCRIBE_STRUCT(User, (), (userId, name, facebookId, teamId, sharedPrefs))

struct UserRequest {
    Action action = Action::Missing;
    Identifier identifier;
    User user;
};
BOOST_DESCRIBE_STRUCT(UserRequest, (), (action, identifier, user))

struct FacebookRequest {
    std::string facebookUserId;
    std::string facebookAccessToken;
    bool disconnect = false;
};
BOOST_DESCRIBE_STRUCT(FacebookRequest, (), (facebookUserId, facebookAccessToken, disconnect))

struct LocaleRequest {
    std::string locale;
};
BOOST_DESCRIBE_STRUCT(LocaleRequest, (), (locale))

struct FindRequest {
    std::vector<Identifier> identifiers;
};
BOOST_DESCRIBE_STRUCT(FindRequest, (), (identifiers))

void Expect(bool valid) {
    if (!valid) throw BadRequest(errors::badRequestData);
}

bool IsComplete(const Identifier& identifier) {
    return identifier.type != IdentifierType::Missing && !identifier.id.empty();
}

// The id of the user that an identifier leads to, empty when there is none.
std::string FindUser(Database& database, const Identifier& identifier) {
    Expect(IsComplete(identifier));
    const Json rows = identifier.type == IdentifierType::User
                          ? database.Run("SELECT id FROM users WHERE id = ?", identifier.id)
                          : database.Run("SELECT user FROM identifiers WHERE type = ? AND id = ?", int(identifier.type),
                                         identifier.id);
    return rows.empty() ? "" : std::string(rows[0][0]);
}

std::string CreateUser(Database& database) {
    return database.Run("INSERT INTO users (id) VALUES (lower(hex(randomblob(16)))) RETURNING id")[0][0];
}

// From now on the identifier leads to this user and to no other.
void Assign(Database& database, const Identifier& identifier, const std::string& user) {
    Expect(IsComplete(identifier) && identifier.type != IdentifierType::User);
    database.Run("INSERT OR REPLACE INTO identifiers (type, id, user) VALUES (?, ?, ?)", int(identifier.type),
                 identifier.id, user);
}

void Unassign(Database& database, const Identifier& identifier, const std::string& user) {
    database.Run("DELETE FROM identifiers WHERE type = ? AND id = ? AND user = ?", int(identifier.type), identifier.id,
                 user);
}

// The record of a user, null for an empty id.
Json Describe(Database& database, const std::string& user) {
    if (user.empty()) return nullptr;
    const Json row = database.Run("SELECT name, sharedPrefs FROM users WHERE id = ?", user)[0];
    const Json facebook =
        database.Run("SELECT id FROM identifiers WHERE type = ? AND user = ?", int(IdentifierType::Facebook), user);
    return Payload(User{.userId = user,
                        .name = row[0],
                        .facebookId = facebook.empty() ? "" : std::string(facebook[0][0]),
                        .teamId = {},
                        .sharedPrefs = engine::ReadJson<PlayerValues>(std::string(row[1]))});
}

}  // namespace

Json AnswerUserRequest(const Call& call) {
    Database& database = call.database;
    const auto [action, identifier, record] = call.Read<UserRequest>();

    // Players change only what is their own. A request may be sent again after another player has taken over, and then
    // it still names the one before.
    const auto expectSender = [&](const std::string& user) { Expect(call.Sender() == user); };

    switch (action) {
        case Action::NewUnidentifiedUser:
            return Describe(database, CreateUser(database));
        case Action::NewIdentifiedUser: {
            // Whoever asks again, because the answer was lost, gets the same user.
            std::string user = FindUser(database, identifier);
            if (user.empty()) Assign(database, identifier, user = CreateUser(database));
            return Describe(database, user);
        }
        case Action::GetUserById:
            return Describe(database, FindUser(database, identifier));
        case Action::AssignIdentifier: {
            expectSender(identifier.userId);
            const std::string owner = FindUser(database, identifier);
            if (owner.empty()) Assign(database, identifier, identifier.userId);
            return owner.empty() || owner == identifier.userId;
        }
        case Action::UnassignIdentifier:
            expectSender(identifier.userId);
            Unassign(database, identifier, identifier.userId);
            return true;
        case Action::ReassignIdentifier:
            if (FindUser(database, {IdentifierType::User, identifier.userId, {}}).empty())
                throw BadRequest(errors::userNotFound);
            Assign(database, identifier, identifier.userId);
            return true;
        case Action::Sync:
            expectSender(record.userId);
            database.Run("UPDATE users SET name = ?, sharedPrefs = ? WHERE id = ?", record.name,
                         JsonText(Payload(record.sharedPrefs)), record.userId);
            return true;
        case Action::DeleteUser:
        case Action::Missing:
            break;
    }
    throw BadRequest(errors::badRequestData);
}

// There is no Facebook on this machine to ask, so every access token counts.
Json LinkFacebook(const Call& call) {
    const auto request = call.Read<FacebookRequest>();
    const std::string user = call.Sender();
    const Identifier account{IdentifierType::Facebook, request.facebookUserId, user};
    Expect(!account.id.empty() && !request.facebookAccessToken.empty());

    if (request.disconnect) {
        Unassign(call.database, account, user);
        return nullptr;
    }
    // An account that another user has linked brings that user back.
    const std::string owner = FindUser(call.database, account);
    if (owner.empty()) Assign(call.database, account, user);
    return Describe(call.database, owner.empty() ? user : owner);
}

Json SetLocale(const Call& call) {
    call.database.Run("UPDATE users SET locale = ? WHERE id = ?", call.Read<LocaleRequest>().locale, call.Sender());
    return true;
}

Json FindUsers(const Call& call) {
    Json users = Json::array();
    for (const Identifier& identifier : call.Read<FindRequest>().identifiers) {
        const std::string user = FindUser(call.database, identifier);
        if (!user.empty()) users.push_back(Describe(call.database, user));
    }
    return users;
}

}  // namespace backend
