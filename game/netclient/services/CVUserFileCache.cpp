/*
 * Keeps files in a folder on the device and a table of their upload dates in the preferences, both
 * under one key made of owner and name. The table is read at construction and written back after
 * changes. Whether a copy is current is judged by the table alone, so file and entry have to
 * change together.
 */
#include "engine/Engine.h"
#include "engine/data/JsonText.h"
#include "game/netclient/services/CVUserFiles.h"

namespace game {

namespace {

constexpr auto cacheTableKey = "CVUserFiles_CacheTable";
constexpr auto cacheFolder = "CVNetCache";

// Where a file lies; none for a name that leads out of the folder.
std::optional<std::filesystem::path> PathInCache(const std::string& path) {
    const engine::DataFolder* files = engine::Engine::Current().files.get();
    return files && !path.empty() ? files->PathOf(std::string(cacheFolder) + "/" + path) : std::nullopt;
}

}  // namespace

// A table that is missing or can't be read starts out empty; each file then has version -1 until
// it is written again.
CVUserFileCache::CVUserFileCache()
    : cacheTable(
          engine::TryReadJson<std::map<std::string, int64_t>>(engine::Engine::Preferences().GetString(cacheTableKey))
              .value_or(std::map<std::string, int64_t>())) {}

std::string CVUserFileCache::CachePath(const CVUserFileItem& fileItem) {
    // Owner "u1" and name "save" give "u1_save", without an owner just "save". ClearCache for a
    // user relies on this prefix.
    return fileItem.owner ? fileItem.owner->id + "_" + fileItem.name : fileItem.name;
}

void CVUserFileCache::WriteTable() const {
    engine::Engine::Preferences().SetString(cacheTableKey, engine::WriteJson(cacheTable, engine::JsonForm::Plain));
}

// Leaves the preferences as they are, so that a caller can forget several files and then call
// WriteTable once. The error code keeps a failed removal from throwing.
void CVUserFileCache::Forget(const std::string& path) {
    std::error_code missing;
    if (const auto file = PathInCache(path)) std::filesystem::remove(*file, missing);
    cacheTable.erase(path);
}

void CVUserFileCache::ClearCache() {
    std::error_code missing;
    if (const engine::DataFolder* files = engine::Engine::Current().files.get())
        std::filesystem::remove_all(files->Path() / cacheFolder, missing);
    engine::Engine::Preferences().DeleteKey(cacheTableKey);
    cacheTable.clear();
}

void CVUserFileCache::ClearCache(const CVIdentifier& filesForUser) {
    // Down to the underscore, or the files of "u1" would take those of "u10" with them.
    std::vector<std::string> paths;
    // Paths are collected first, because Forget erases from the table and would invalidate this
    // loop's iterator.
    for (const auto& [path, date] : cacheTable)
        if (path.starts_with(filesForUser.id + "_")) paths.push_back(path);
    for (const std::string& path : paths) Forget(path);
    WriteTable();
}

void CVUserFileCache::ClearCache(const CVUserFileItem& fileItem) {
    Forget(CachePath(fileItem));
    WriteTable();
}

int64_t CVUserFileCache::GetCacheVersion(const CVUserFileItem& fileItem) const {
    const auto found = cacheTable.find(CachePath(fileItem));
    return found == cacheTable.end() ? -1 : found->second;
}

std::optional<std::string> CVUserFileCache::Read(const CVUserFileItem& fileItem) const {
    const engine::DataFolder* files = engine::Engine::Current().files.get();
    if (!files || !PathInCache(CachePath(fileItem))) return std::nullopt;
    return files->Read(std::string(cacheFolder) + "/" + CachePath(fileItem));
}

bool CVUserFileCache::Write(const CVUserFileItem& fileItem, std::string_view bytes) {
    const std::string path = CachePath(fileItem);
    // A path also means that there is a data folder, so the next line can use it directly.
    if (!PathInCache(path)) return false;
    // The bytes go first: the table must not name a version before its file is written.
    if (!engine::Engine::Current().files->Write(std::string(cacheFolder) + "/" + path, bytes)) return false;
    const int64_t version = fileItem.uploadDate.UnixMilliseconds();
    if (version > 0)
        cacheTable[path] = version;
    else
        cacheTable.erase(path);  // without a date nobody could tell when it changes
    WriteTable();
    return true;
}

}  // namespace game
