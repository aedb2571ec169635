/*
 * Holds values by key in memory and carries their changes into an SQLite table. The constructor
 * reads the whole table; after that Get, Set and the deletions touch only memory, and changes
 * leave the key in `changedKeys`. Commit writes or deletes the rows of those keys in one
 * transaction, and Flush also waits for the disk. A damaged file is put aside, or replaced by one
 * made from memory. `failing` links Commit and Report, so that a lasting fault is logged once and
 * doesn't start a replacement at each try.
 */
#include "engine/storage/PreferenceStore.h"

#include <sqlite3.h>

#include <stdexcept>

#include "engine/core/Log.h"

namespace engine {

namespace {
// Commits go to a log beside the file (WAL) without waiting for the disk, so they cost a frame next to nothing.
// The system keeps what a killed game has written, and checksums in the log drop a commit that a power cut tore.
// The exclusive lock keeps a second game off, which would write over the values of the first.
constexpr const char* setUp =
    "PRAGMA locking_mode = EXCLUSIVE;"
    "PRAGMA journal_mode = WAL;"
    "PRAGMA synchronous = NORMAL;"
    "PRAGMA wal_autocheckpoint = 4000;"
    "CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY NOT NULL, value) WITHOUT ROWID;";

// Every value can be read, but SQLite would look for some of their keys in the wrong place.
constexpr int mixedUpKeys = SQLITE_CORRUPT_INDEX;

// The low byte holds the general kind: SQLITE_CORRUPT_INDEX is 779, and 779 & 0xFF is 11,
// SQLITE_CORRUPT. Read errors are compared whole, since other I/O errors say nothing about the
// file's content. SQLITE_ERROR counts because the statements are fixed, so a table of another
// shape can cause it.
bool IsDamage(int result) {
    int kind = result & 0xFF;
    return kind == SQLITE_CORRUPT || kind == SQLITE_NOTADB || kind == SQLITE_ERROR || result == SQLITE_IOERR_READ ||
           result == SQLITE_IOERR_CORRUPTFS;
}

void Bind(sqlite3_stmt* statement, int place, int value) {
    sqlite3_bind_int(statement, place, value);
}
void Bind(sqlite3_stmt* statement, int place, float value) {
    sqlite3_bind_double(statement, place, value);
}
void Bind(sqlite3_stmt* statement, int place, const std::string& value) {
    // SQLite doesn't copy the text, so it must stay unchanged until the statement has run.
    // WriteChanges binds strings from `changedKeys` and `values`, which it leaves alone meanwhile.
    sqlite3_bind_text64(statement, place, value.data(), value.size(), SQLITE_STATIC, SQLITE_UTF8);
}

// Some damage shows only when something is written.
bool ForbidsWriting(int result) {
    return IsDamage(result) || (result & 0xFF) == SQLITE_READONLY;
}

std::string TextOf(sqlite3_stmt* row, int column) {
    auto text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
    // Asked after the text, so that it counts the bytes of that very form. With the length given,
    // zero bytes within a text survive.
    return {text, static_cast<size_t>(sqlite3_column_bytes(row, column))};
}

PreferenceStore::Value ValueOf(sqlite3_stmt* row, int column) {
    // The column has no declared type, so 3 and 3.0 come back as the int and the float that they
    // were.
    switch (sqlite3_column_type(row, column)) {
        case SQLITE_INTEGER:
            return sqlite3_column_int(row, column);
        case SQLITE_FLOAT:
            return static_cast<float>(sqlite3_column_double(row, column));
        case SQLITE_NULL:
            return std::numeric_limits<float>::quiet_NaN();  // SQLite has no other way to keep it
        default:
            return TextOf(row, column);
    }
}
}  // namespace

PreferenceStore::PreferenceStore(std::filesystem::path path)
    : file(std::move(path)),
      database(nullptr, sqlite3_close),
      write(nullptr, sqlite3_finalize),
      remove(nullptr, sqlite3_finalize) {
    int result = Open();
    if (result == SQLITE_OK) result = ReadValues();
    // Has to be asked before IsDamage, which would count this as damage too and give up values
    // that were all read.
    if (result == mixedUpKeys) {
        result = ReplaceFile();
    } else if (IsDamage(result)) {
        KeepDamagedFile();
        result = Open();
    }
    if ((result & 0xFF) == SQLITE_BUSY) throw std::runtime_error("Another running game uses " + file.string());
    if (result != SQLITE_OK) throw std::runtime_error("Cannot open " + file.string() + ": " + sqlite3_errstr(result));
}

PreferenceStore::~PreferenceStore() = default;

int PreferenceStore::Open() {
    CloseFile();
    sqlite3* opened = nullptr;
    int result = sqlite3_open_v2(
        file.c_str(), &opened, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX | SQLITE_OPEN_EXRESCODE,
        nullptr);
    // Even a failed open may hand out a connection that must be closed, so it is stored before the
    // result is looked at.
    database.reset(opened);
    if (result == SQLITE_OK) result = Run(setUp);
    if (result == SQLITE_OK) result = Prepare("REPLACE INTO preferences VALUES (?1, ?2)", write);
    // Prepared last, so that `remove` is set only if all of Open went well. WriteChanges relies on
    // that.
    if (result == SQLITE_OK) result = Prepare("DELETE FROM preferences WHERE key = ?1", remove);
    return result;
}

// Fills `values`, which must be empty before. Keys out of order don't stop it, so that ReplaceFile
// has every value to write.
int PreferenceStore::ReadValues() {
    Statement row(nullptr, sqlite3_finalize);
    int result = Prepare("PRAGMA quick_check(1)", row);
    if (result != SQLITE_OK) return result;
    // A sound file gives the single row "ok".
    if (sqlite3_step(row.get()) != SQLITE_ROW || TextOf(row.get(), 0) != "ok") return SQLITE_CORRUPT;

    result = Prepare("SELECT key, value FROM preferences", row);
    if (result != SQLITE_OK) return result;
    std::string last;
    bool inOrder = true;
    while ((result = sqlite3_step(row.get())) == SQLITE_ROW) {
        std::string key = TextOf(row.get(), 0);
        // The table is a tree sorted by key, so reading it through gives rising keys. "b" before
        // "a", or one key twice, shows that the tree is mixed up. Strings compare byte by byte
        // here, as SQLite's do.
        inOrder &= values.empty() || last < key;
        values[key] = ValueOf(row.get(), 1);
        last = std::move(key);
    }
    if (result != SQLITE_DONE) return result;
    return inOrder ? SQLITE_OK : mixedUpKeys;
}

// Statements go first, since sqlite3_close refuses a connection that still has some.
void PreferenceStore::CloseFile() {
    write.reset();
    remove.reset();
    database.reset();
}

void PreferenceStore::KeepDamagedFile() {
    // Reading may have stopped halfway, and a part of the values must not pass for all.
    values.clear();
    CloseFile();
    const std::string kept = NameAside();
    std::error_code error;
    std::filesystem::rename(file.string() + "-wal", kept + "-wal", error);  // there only after a kill
    // Sets `error` anew, so a missing log before it doesn't count as a failure. Both files get the
    // same name aside, with which SQLite finds the log again.
    std::filesystem::rename(file, kept, error);
    if (!error) Log::Error("The preferences were damaged and begin anew. The old file is kept as " + kept);
}

// The new file is complete before it takes the place of the old one, so a kill in between costs nothing.
int PreferenceStore::ReplaceFile() {
    const std::string fresh = file.string() + ".new";
    std::error_code error;
    // What a cut-off try left behind would mix with the new values.
    for (const char* end : {"", "-wal"}) std::filesystem::remove(fresh + end, error);
    try {
        PreferenceStore copy(fresh);
        copy.values = values;
        for (const auto& [key, value] : values) copy.changedKeys.insert(key);
        copy.failing = true;  // if it can't be written either, the place is at fault
        // With `failing` set, the copy's Commit neither starts a replacement of its own nor logs.
        // If it fails, the old file stays open and in use, hence SQLITE_OK.
        if (!copy.Flush()) return SQLITE_OK;
    } catch (const std::runtime_error&) {
        return SQLITE_OK;
    }
    // The copy is closed by now, which has brought its log into the file, so that one file can be
    // moved alone.
    CloseFile();
    const std::string kept = NameAside();
    // Copied, not moved, so that a file stands under the old name until the new one takes its
    // place.
    std::filesystem::copy_file(file, kept, error);
    // SQLite would take a log left here for the new file's own.
    std::filesystem::rename(file.string() + "-wal", kept + "-wal", error);
    std::filesystem::rename(fresh, file, error);
    if (!error) Log::Error("The preferences were damaged. A new file has them all, and the old one is kept as " + kept);
    return Open();
}

// Takes the first free number: if ".damaged-1" exists, the next is ".damaged-2".
std::string PreferenceStore::NameAside() const {
    int number = 1;
    auto name = [&] { return file.string() + ".damaged-" + std::to_string(number); };
    while (std::filesystem::exists(name())) ++number;
    return name();
}

template <class T>
T PreferenceStore::Get(std::string_view key, T missing) const {
    auto found = values.find(key);
    if (found == values.end()) return missing;
    // Nothing is converted: an int asked for as a float gives `missing`.
    const T* value = std::get_if<T>(&found->second);
    return value ? *value : missing;
}
// The template's body is only here, so other files can use it for just these three types.
template int PreferenceStore::Get(std::string_view, int) const;
template float PreferenceStore::Get(std::string_view, float) const;
template std::string PreferenceStore::Get(std::string_view, std::string) const;

// Setting an equal value costs no write. NaN is unequal to itself, so setting it counts as a
// change each time.
void PreferenceStore::Set(std::string_view key, Value value) {
    auto found = values.find(key);
    if (found == values.end())
        values.emplace(key, std::move(value));
    else if (found->second != value)
        found->second = std::move(value);
    else
        return;
    changedKeys.emplace(key);
}

void PreferenceStore::DeleteKey(std::string_view key) {
    auto found = values.find(key);
    if (found == values.end()) return;
    // Noted before the erase, since `key` may be a view of the very string that is erased. A
    // changed key without a value is what tells WriteChanges to delete the row.
    changedKeys.emplace(key);
    values.erase(found);
}

void PreferenceStore::DeleteAll() {
    // Keys deleted earlier but not yet committed are in the set already.
    for (const auto& [key, value] : values) changedKeys.insert(key);
    values.clear();
}

bool PreferenceStore::Commit() {
    // Comes before the look at the changes, so that what it sets goes along in this commit.
    onCommit();
    if (changedKeys.empty()) return true;
    int result = WriteChanges();
    if (ForbidsWriting(result) && !failing) {
        result = ReplaceFile();
        // Writes all changes again, whether the file was replaced or the old one stayed. Repeating
        // a key does no harm.
        if (result == SQLITE_OK) result = WriteChanges();
    }
    // After a failure the keys stay, and the next Commit tries them again.
    if (result == SQLITE_OK) changedKeys.clear();
    return Report(result);
}

int PreferenceStore::WriteChanges() {
    int result = remove ? SQLITE_OK : Open();  // the last try may have ended without a file
    if (result == SQLITE_OK) result = Run("BEGIN IMMEDIATE");
    for (auto key = changedKeys.begin(); key != changedKeys.end() && result == SQLITE_OK; ++key) {
        auto found = values.find(*key);
        sqlite3_stmt* statement = found == values.end() ? remove.get() : write.get();
        Bind(statement, 1, *key);
        if (found != values.end()) std::visit([&](const auto& value) { Bind(statement, 2, value); }, found->second);
        sqlite3_step(statement);
        // Reports the error of the step before, and makes the statement ready for the next key.
        result = sqlite3_reset(statement);
    }
    if (result == SQLITE_OK) result = Run("COMMIT");
    // Autocommit is off only while a transaction is open. One left by a failure would make the
    // next BEGIN fail; `result` keeps the first error.
    if (!sqlite3_get_autocommit(database.get())) Run("ROLLBACK");
    return result;
}

// Commits don't wait for the disk, so the log is synced here, also when Commit had nothing new:
// earlier commits may still be on their way.
bool PreferenceStore::Flush() {
    if (!Commit()) return false;
    sqlite3_file* log = nullptr;
    sqlite3_file_control(database.get(), "main", SQLITE_FCNTL_JOURNAL_POINTER, &log);
    return Report(log && log->pMethods ? log->pMethods->xSync(log, SQLITE_SYNC_NORMAL) : SQLITE_OK);
}

bool PreferenceStore::Report(int result) {
    bool fails = result != SQLITE_OK;
    // Only the first of several failures in a row is logged; a success makes the next one count as
    // first again.
    if (fails && !failing)
        Log::Error("The disk does not take the preferences, trying again: " + std::string(sqlite3_errstr(result)));
    failing = fails;
    return !fails;
}

int PreferenceStore::Run(const char* sql) {
    return sqlite3_exec(database.get(), sql, nullptr, nullptr, nullptr);
}

int PreferenceStore::Prepare(const char* sql, Statement& statement) {
    sqlite3_stmt* prepared = nullptr;
    int result = sqlite3_prepare_v2(database.get(), sql, -1, &prepared, nullptr);
    // Frees the statement held before, and leaves none if preparing failed.
    statement.reset(prepared);
    return result;
}

}  // namespace engine
