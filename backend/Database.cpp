#include "backend/Database.h"

#include <stdexcept>

#include <sqlite3.h>

namespace backend {

using engine::Json;

namespace {

constexpr const char* tables[] = {
    ("CREATE TABLE IF NOT EXISTS users (id TEXT PRIMARY KEY, name TEXT DEFAULT '', locale TEXT DEFAULT '',"
     " sharedPrefs TEXT DEFAULT '{}')"),

    // By which users prove who they are: fingerprints of what they were told. Once a user has shown one of his, his id
    // alone opens nothing.
    "CREATE TABLE IF NOT EXISTS secrets (user TEXT, fingerprint TEXT, shown INTEGER, PRIMARY KEY (user, fingerprint))",

    // The devices and outside accounts by which users are found; type is one of the game's kinds of identifier.
    "CREATE TABLE IF NOT EXISTS identifiers (type INTEGER, id TEXT, user TEXT, PRIMARY KEY (type, id))",

    // How far each player has come; `saved` is the JSON of their PlayerValues.
    "CREATE TABLE IF NOT EXISTS saves (user TEXT PRIMARY KEY, version INTEGER, device TEXT, saved TEXT)",

    // What players have collected in a week; `leaderboard` is its number.
    "CREATE TABLE IF NOT EXISTS scores (leaderboard INTEGER, user TEXT, score INTEGER, PRIMARY KEY (leaderboard, "
    "user))",

    // Which players have redeemed which codes, what they asked for help with, and what the game reported of itself.
    "CREATE TABLE IF NOT EXISTS redeemed (code TEXT, user TEXT, PRIMARY KEY (code, user))",
    "CREATE TABLE IF NOT EXISTS tickets (user TEXT, sent INTEGER, email TEXT, message TEXT, device TEXT)",
    "CREATE TABLE IF NOT EXISTS reports (name TEXT, data TEXT)",

    // What players were answered to requests with an id of their own, as JSON.
    "CREATE TABLE IF NOT EXISTS answers (user TEXT, request TEXT, payload TEXT, PRIMARY KEY (user, request))",
};

int Bind(sqlite3_stmt* statement, int index, const Json& value) {
    if (value.is_null()) return sqlite3_bind_null(statement, index);
    if (value.is_number_integer()) return sqlite3_bind_int64(statement, index, value.get<int64_t>());
    const auto& text = value.get_ref<const std::string&>();
    return sqlite3_bind_text64(statement, index, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
}

Json Column(sqlite3_stmt* statement, int index) {
    switch (sqlite3_column_type(statement, index)) {
        case SQLITE_NULL:
            return nullptr;
        case SQLITE_INTEGER:
            return sqlite3_column_int64(statement, index);
    }
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, index));
    return std::string(text, sqlite3_column_bytes(statement, index));
}

}  // namespace

Database::Database(const std::string& file) : connection(nullptr, sqlite3_close) {
    sqlite3* opened = nullptr;
    const int result = sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &opened);
    connection.reset(opened);
    if (result != SQLITE_OK) throw std::runtime_error(file + ": " + sqlite3_errstr(result));
    sqlite3_busy_timeout(opened, 10'000);  // two servers may share a file
    for (const char* table : tables) Run(table);
}

Json Database::Run(const char* sql, const std::vector<Json>& values) {
    const std::lock_guard lock(turn);
    const auto fail = [&] { throw std::runtime_error(std::string(sqlite3_errmsg(connection.get())) + ": " + sql); };

    sqlite3_stmt* prepared = nullptr;
    if (sqlite3_prepare_v2(connection.get(), sql, -1, &prepared, nullptr) != SQLITE_OK) fail();
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> statement(prepared, sqlite3_finalize);
    for (size_t i = 0; i < values.size(); i++)
        if (Bind(prepared, int(i) + 1, values[i]) != SQLITE_OK) fail();

    Json rows = Json::array();
    int result;
    while ((result = sqlite3_step(prepared)) == SQLITE_ROW) {
        Json row = Json::array();
        for (int i = 0; i < sqlite3_column_count(prepared); i++) row.push_back(Column(prepared, i));
        rows.push_back(std::move(row));
    }
    if (result != SQLITE_DONE) fail();
    return rows;
}

Transaction::Transaction(Database& database) : database(database), lock(database.turn) {
    database.Run("BEGIN IMMEDIATE");
}

Transaction::~Transaction() {
    if (!open) return;
    try {
        database.Run("ROLLBACK");
    } catch (const std::exception&) {
        // SQLite has already done so after some failures.
    }
}

void Transaction::Commit() {
    database.Run("COMMIT");
    open = false;
}

}  // namespace backend
