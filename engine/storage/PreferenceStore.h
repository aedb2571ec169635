#pragma once
// The values that the game keeps on the device: whole numbers (32 bit), decimal numbers and texts by name,
// in one SQLite file. Reads come from memory; changes gather there until Commit writes them together.

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <variant>

#include "engine/core/Event.h"

struct sqlite3;
struct sqlite3_stmt;

namespace engine {

class PreferenceStore {
public:
    // Lets keys be looked up by any kind of text.
    struct KeyHash {
        using is_transparent = void;
        size_t operator()(std::string_view key) const { return std::hash<std::string_view>()(key); }
    };
    using Value = std::variant<int, float, std::string>;
    using ValueMap = std::unordered_map<std::string, Value, KeyHash, std::equal_to<>>;

    // Reads the file, or begins a new one. A damaged file is kept under another name and the store starts empty.
    // Throws std::runtime_error, with a sentence for the player, when another running game holds the file or when
    // it can't be opened though it may be sound: a game that went on without its values would replace them.
    explicit PreferenceStore(std::filesystem::path file);
    // Changes since the last commit are lost, as if the game had been killed.
    ~PreferenceStore();

    // The default comes back for a missing key and for a value of another type.
    int GetInt(std::string_view key, int missing = 0) const { return Get(key, missing); }
    float GetFloat(std::string_view key, float missing = 0) const { return Get(key, missing); }
    std::string GetString(std::string_view key, std::string missing = {}) const { return Get(key, std::move(missing)); }
    bool HasKey(std::string_view key) const { return values.contains(key); }
    // Every value by its key.
    const ValueMap& Values() const { return values; }

    void SetInt(std::string_view key, int value) { Set(key, value); }
    void SetFloat(std::string_view key, float value) { Set(key, value); }
    void SetString(std::string_view key, std::string value) { Set(key, std::move(value)); }
    void DeleteKey(std::string_view key);
    void DeleteAll();

    // Raised before the changes are written: the last moment to add to them.
    Event<> onCommit;

    // Writes all changes or none of them, quickly: from here on they outlive the game being killed.
    // False when the disk did not take them; they stay in memory, and the next call tries again. A file that turns out
    // to be damaged makes room for a new one with all values.
    bool Commit();
    // Commits and waits until the disk holds everything, so that it outlives a power cut too.
    bool Flush();

private:
    using Statement = std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)>;

    template <class T>
    T Get(std::string_view key, T missing) const;
    void Set(std::string_view key, Value value);

    // These answer with SQLite's result codes.
    int Open();
    int ReadValues();
    int WriteChanges();
    int Run(const char* sql);
    int Prepare(const char* sql, Statement& statement);

    // Says once, until it works again, why the disk does not take the values.
    bool Report(int result);

    void CloseFile();
    // A damaged file goes aside, under a name of its own.
    void KeepDamagedFile();
    // The same where all values are in memory: a new file takes them over. Changes nothing when there can't be one.
    int ReplaceFile();
    std::string NameAside() const;

    std::filesystem::path file;
    ValueMap values;
    std::unordered_set<std::string> changedKeys;  // set or deleted since the last commit
    bool failing = false;

    std::unique_ptr<sqlite3, int (*)(sqlite3*)> database;
    Statement write, remove;
};

}  // namespace engine
