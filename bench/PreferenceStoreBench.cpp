// What it costs to bring 1,000 changed values to the disk, beside the same rows written straight to SQLite.

#include <benchmark/benchmark.h>
#include <sqlite3.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/storage/PreferenceStore.h"

namespace {

// A file of its own that goes when the measurement ends.
struct BenchFile {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / ("bench-" + std::to_string(getpid()));
    BenchFile() { std::filesystem::create_directories(folder); }
    ~BenchFile() { std::filesystem::remove_all(folder); }
    std::string Path() const { return folder / "preferences.db"; }
};

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (int i = 0; i < 1000; ++i) keys.push_back("ItemManager_FurnitureItem" + std::to_string(i * 7919 % 1000));
    return keys;
}

void ThousandPreferencesToDisk(benchmark::State& state) {
    BenchFile file;
    engine::PreferenceStore store(file.Path());
    const std::vector<std::string> keys = Keys();
    int round = 0;
    for (auto _ : state) {
        ++round;
        for (const std::string& key : keys) store.SetInt(key, round);
        if (!store.Flush()) state.SkipWithError("the disk refused");
    }
}

void ThousandRowsStraightToSqlite(benchmark::State& state) {
    BenchFile file;
    sqlite3* database = nullptr;
    sqlite3_open(file.Path().c_str(), &database);
    auto run = [&](const char* sql) {
        if (sqlite3_exec(database, sql, nullptr, nullptr, nullptr) != SQLITE_OK) state.SkipWithError(sql);
    };
    run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL;"
        "CREATE TABLE preferences (key TEXT PRIMARY KEY NOT NULL, value) WITHOUT ROWID");
    sqlite3_stmt* write = nullptr;
    sqlite3_prepare_v2(database, "REPLACE INTO preferences VALUES (?1, ?2)", -1, &write, nullptr);
    const std::vector<std::string> keys = Keys();
    int round = 0;
    for (auto _ : state) {
        ++round;
        run("BEGIN");
        for (const std::string& key : keys) {
            sqlite3_bind_text(write, 1, key.data(), static_cast<int>(key.size()), SQLITE_STATIC);
            sqlite3_bind_int(write, 2, round);
            sqlite3_step(write);
            sqlite3_reset(write);
        }
        run("COMMIT");
    }
    sqlite3_finalize(write);
    sqlite3_close(database);
}

// What a frame pays at its end when one value changed, and when none did.
void CommitOfOneChange(benchmark::State& state) {
    BenchFile file;
    engine::PreferenceStore store(file.Path());
    int value = 0;
    for (auto _ : state) {
        store.SetInt("PlayerCurrency_Coins", ++value);
        store.Commit();
    }
}

BENCHMARK(ThousandPreferencesToDisk)->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(ThousandRowsStraightToSqlite)->Unit(benchmark::kMicrosecond)->UseRealTime();
BENCHMARK(CommitOfOneChange)->Unit(benchmark::kMicrosecond)->UseRealTime();

}  // namespace
