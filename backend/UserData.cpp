/*
 * Keeps the players' progress and settles what happens when two devices save on top of different
 * versions. Loading hands out the values with their version number, and the game names that number
 * when it sends changes. If it is still the stored one, the changes are merged and the version
 * grows by one; otherwise the stored values go back and nothing is written, unless the game asks
 * for a full replacement.
 */
#include "backend/Endpoints.h"
#include "backend/Save.h"

#include <optional>

namespace backend {

namespace {

struct SaveRequest {
    PlayerValues changes;
    std::vector<std::string> deleteKeys;
    bool fullReplace = false;
    int clientVersion = 0;  // the save that the changes were made on
};
BOOST_DESCRIBE_STRUCT(SaveRequest, (), (changes, deleteKeys, fullReplace, clientVersion))

struct UserDataResponse {
    std::optional<PlayerValues> serverData;
    int serverVersion = 0;
};
BOOST_DESCRIBE_STRUCT(UserDataResponse, (), (serverData, serverVersion))

// Adds values to a map and takes their keys out of the others.
template <class Map>
void Merge(PlayerValues& values, Map PlayerValues::*map, const PlayerValues& changes) {
    // A key may come back with another type: "coins" as a float must leave the integers, or it
    // would be in two maps. The changes must not be the same object as the values, since deleting
    // would then break this loop.
    for (const auto& [key, value] : changes.*map) {
        values.Delete(key);
        (values.*map)[key] = value;
    }
}

}  // namespace

Save ReadSave(Database& database, const std::string& user) {
    const Json rows = database.Run("SELECT version, device, saved FROM saves WHERE user = ?", user);
    // The default save has version 0, which SaveUserData takes as nothing to conflict with.
    if (rows.empty()) return {};
    return {rows[0][0], rows[0][1], engine::ReadJson<PlayerValues>(std::string(rows[0][2]))};
}

void WriteSave(Database& database, const std::string& user, const Save& save) {
    database.Run("INSERT OR REPLACE INTO saves (user, version, device, saved) VALUES (?, ?, ?, ?)", user, save.version,
                 save.device, JsonText(Payload(save.values)));
}

Json LoadUserData(const Call& call) {
    const Save save = ReadSave(call.database, call.Sender());
    return Payload(UserDataResponse{save.values, save.version});
}

Json SaveUserData(const Call& call) {
    const std::string user = call.Sender();
    const auto request = call.Read<SaveRequest>();
    Save save = ReadSave(call.database, user);
    // With version 5 stored, changes made on 4 conflict. With nothing stored, whatever version the
    // game names is accepted.
    const bool conflict = save.version != 0 && save.version != request.clientVersion;
    if (conflict && !request.fullReplace) return Payload(UserDataResponse{save.values, save.version});

    if (request.fullReplace) save.values = {};
    // Deleting comes before merging, so a key that is both deleted and changed ends with its new
    // value.
    for (const std::string& key : request.deleteKeys) save.values.Delete(key);
    Merge(save.values, &PlayerValues::integers, request.changes);
    Merge(save.values, &PlayerValues::floats, request.changes);
    Merge(save.values, &PlayerValues::strings, request.changes);
    save.version++;
    // Throws when the header is absent. That happens before the write, so the stored save stays as
    // it was.
    save.device = call.request.headers.at("DeviceId");
    WriteSave(call.database, user, save);
    // Without serverData the game can tell that its changes were taken, and the version is the one
    // to name next time.
    return Payload(UserDataResponse{{}, save.version});
}

}  // namespace backend
