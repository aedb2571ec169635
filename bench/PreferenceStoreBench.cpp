// What it costs to bring changed preferences to the disk, beside the same rows written straight to SQLite.

#include <sqlite3.h>

#include <deque>
#include <stdexcept>

#include "bench/Bench.h"
#include "engine/Engine.h"
#include "game/app/persist/ObservablePref.h"
#include "tests/TemporaryFolder.h"

namespace {

// Writes rows as plainly as SQLite allows: one transaction, one prepared statement.
class StraightToSqlite {
public:
    explicit StraightToSqlite(const std::filesystem::path& file) {
        sqlite3_open(file.c_str(), &database);
        // With a write-ahead log and full synchronizing, SQLite syncs the log at each commit, so
        // the time of Write includes that wait.
        Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;"
            "CREATE TABLE preferences (key TEXT PRIMARY KEY NOT NULL, value) WITHOUT ROWID");
        // The table must exist by now, as SQLite checks it when it prepares the statement.
        sqlite3_prepare_v2(database, "REPLACE INTO preferences VALUES (?1, ?2)", -1, &write, nullptr);
    }
    ~StraightToSqlite() {
        // The statement goes first: sqlite3_close refuses to close a database that still has one.
        sqlite3_finalize(write);
        sqlite3_close(database);
    }

    void Write(const std::vector<std::string>& keys, int value) {
        Run("BEGIN");
        for (const std::string& key : keys) {
            // SQLITE_STATIC means that SQLite doesn't copy the text, so the key must stay as it is
            // until the statement has run.
            sqlite3_bind_text(write, 1, key.data(), static_cast<int>(key.size()), SQLITE_STATIC);
            sqlite3_bind_int(write, 2, value);
            sqlite3_step(write);
            // Makes the statement ready to run again with the next key.
            sqlite3_reset(write);
        }
        Run("COMMIT");
    }

private:
    void Run(const char* sql) {
        if (sqlite3_exec(database, sql, nullptr, nullptr, nullptr) != SQLITE_OK) throw std::runtime_error(sql);
    }

    sqlite3* database = nullptr;
    sqlite3_stmt* write = nullptr;
};

}  // namespace

MEASURE(PreferenceStore) {
    TemporaryFolder folder;
    engine::Engine engine({.dataFolder = folder.Path()});
    engine::PreferenceStore& store = *engine.preferences;
    StraightToSqlite sqlite(folder.Path() / "sqlite.db");
    std::vector<std::string> keys;
    // 7919 shares no factor with 1000, so each number from 0 to 999 comes exactly once, but out of
    // order: 0, 919, 838.
    for (int i = 0; i < 1000; ++i) keys.push_back("ItemManager_FurnitureItem" + std::to_string(i * 7919 % 1000));
    // Shared by all measurements and raised before each write, so that no run stores the value
    // that is already there.
    int value = 0;

    bench::Report("flush_1000_preferences_us", bench::Median([&] {
                      ++value;
                      for (const std::string& key : keys) store.SetInt(key, value);
                      store.Flush();
                  }));
    // A deque builds its elements in place and doesn't move them as it grows.
    std::deque<game::ObservablePrefInt> values;
    // The prefix keeps these keys apart from those of the first measurement.
    for (const std::string& key : keys) values.emplace_back("Synced" + key, 0);
    bench::Report("save_1000_values_of_the_player_us", bench::Median([&] {
                      ++value;
                      for (game::ObservablePrefInt& each : values) each = value;
                      game::CVPlayerPrefs::Save();
                  }));
    bench::Report("write_1000_rows_straight_to_sqlite_us", bench::Median([&] { sqlite.Write(keys, ++value); }));
    bench::Report("commit_1_preference_us", bench::Median([&] {
                      store.SetInt("PlayerCurrency_Coins", ++value);
                      store.Commit();
                  }));
}
