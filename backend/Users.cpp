#include "backend/Endpoints.h"
#include "backend/PlayerValues.h"
#include "engine/data/Secret.h"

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

// Whether an account elsewhere leads to this user.
bool HasAccount(Database& database, const std::string& user) {
    return !database.Run("SELECT 1 FROM identifiers WHERE type = ? AND user = ?", int(IdentifierType::Facebook), user)
                .empty();
}

// Whoever goes on as another user takes along what codes have brought him, and can't redeem them again, unless an
// account leads back to the one before.
void TakeCodesAlong(Database& database, const std::string& before, const std::string& now) {
    if (!HasAccount(database, before))
        database.Run("UPDATE OR IGNORE redeemed SET user = ? WHERE user = ?", now, before);
}

// What may be told of a user, null for an empty id. His own id is for him alone.
Json Describe(const Call& call, const std::string& user) {
    if (user.empty()) return nullptr;
    const Json row = call.database.Run("SELECT name, sharedPrefs FROM users WHERE id = ?", user)[0];
    const Json facebook = call.database.Run("SELECT id FROM identifiers WHERE type = ? AND user = ?",
                                            int(IdentifierType::Facebook), user);
    return Payload(User{.userId = call.IsFrom(user) ? user : "",
                        .name = row[0],
                        .facebookId = facebook.empty() ? "" : std::string(facebook[0][0]),
                        .teamId = {},
                        .sharedPrefs = engine::ReadJson<PlayerValues>(std::string(row[1]))});
}

// Tells a user himself who he is, and a secret by which he is known from now on. Each of his devices has its own.
Json Introduce(const Call& call, const std::string& user) {
    Json record = Describe(call, user);
    const std::string secret = engine::MakeSecret();
    call.database.Run("INSERT INTO secrets (user, fingerprint, shown) VALUES (?, ?, 0)", user,
                      engine::FingerprintOf(secret));
    record["userId"] = user;
    record["secret"] = secret;
    return record;
}

// Whether somebody who names a user so is that user. A device knows nobody but its own player. The id alone was enough
// before there were secrets, and is until the user has shown one.
bool IsProof(Database& database, const Identifier& identifier, const std::string& user) {
    if (identifier.type == IdentifierType::Device) return true;
    return identifier.type == IdentifierType::User &&
           database.Run("SELECT 1 FROM secrets WHERE user = ? AND shown = 1", user).empty();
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
            return Introduce(call, CreateUser(database));
        case Action::NewIdentifiedUser: {
            Expect(identifier.type == IdentifierType::Device);
            // Whoever asks again, because the answer was lost, gets the same user.
            std::string user = FindUser(database, identifier);
            if (user.empty()) Assign(database, identifier, user = CreateUser(database));
            return Introduce(call, user);
        }
        case Action::GetUserById: {
            const std::string user = FindUser(database, identifier);
            const bool isNew = !user.empty() && !call.IsFrom(user) && IsProof(database, identifier, user);
            return isNew ? Introduce(call, user) : Describe(call, user);
        }
        case Action::AssignIdentifier: {
            expectSender(identifier.userId);
            Expect(identifier.type != IdentifierType::Facebook);  // takes a login
            const std::string owner = FindUser(database, identifier);
            if (owner.empty()) Assign(database, identifier, identifier.userId);
            return owner.empty() || owner == identifier.userId;
        }
        case Action::UnassignIdentifier:
            expectSender(identifier.userId);
            Unassign(database, identifier, identifier.userId);
            return true;
        case Action::ReassignIdentifier:
            expectSender(identifier.userId);
            Expect(identifier.type != IdentifierType::Facebook);
            TakeCodesAlong(database, FindUser(database, identifier), identifier.userId);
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

// The token tells that the sender has logged into that account.
Json LinkFacebook(const Call& call) {
    const auto request = call.Read<FacebookRequest>();
    const std::string user = call.Sender();
    const Identifier account{IdentifierType::Facebook, request.facebookUserId, user};
    const std::string& key = call.content.accounts.tokenKey;
    Expect(!account.id.empty() && !key.empty() &&
           engine::IsSameSecret(request.facebookAccessToken, engine::Sign(account.id, key)));

    if (request.disconnect) {
        Unassign(call.database, account, user);
        return nullptr;
    }
    // An account that another user has linked brings that user back. Several may lead to one.
    const std::string owner = FindUser(call.database, account);
    if (!owner.empty() && owner != user) return Introduce(call, owner);
    if (owner.empty()) Assign(call.database, account, user);
    return Describe(call, user);
}

Json SetLocale(const Call& call) {
    call.database.Run("UPDATE users SET locale = ? WHERE id = ?", call.Read<LocaleRequest>().locale, call.Sender());
    return true;
}

Json FindUsers(const Call& call) {
    Json users = Json::array();
    for (const Identifier& identifier : call.Read<FindRequest>().identifiers) {
        const std::string user = FindUser(call.database, identifier);
        if (!user.empty()) users.push_back(Describe(call, user));
    }
    return users;
}

}  // namespace backend
