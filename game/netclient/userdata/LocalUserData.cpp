#include "game/netclient/userdata/LocalUserData.h"

#include "engine/data/JsonText.h"
#include "engine/data/NumberText.h"
#include "game/netclient/transport/CVNetLog.h"
#include "game/netclient/userdata/UserDataKeys.h"

namespace game {

using engine::JsonForm;

namespace {

void Put(engine::PreferenceStore& store, const std::string& key, int32_t value) {
    store.SetInt(key, value);
}
void Put(engine::PreferenceStore& store, const std::string& key, float value) {
    store.SetFloat(key, value);
}
void Put(engine::PreferenceStore& store, const std::string& key, std::string value) {
    store.SetString(key, std::move(value));
}

template <class T>
constexpr ValueTypes typeOf = std::is_same_v<T, int32_t> ? ValueTypes::Int
                              : std::is_same_v<T, float> ? ValueTypes::Float
                                                         : ValueTypes::String;

void LogError(const std::string& message) {
    CVNetLog::Error(message, CVNetLogSettings::UserData());
}

// In UTF-16 units, in which the back end counts: characters beyond the common ones are two.
size_t Length(const std::string& text) {
    return static_cast<size_t>(std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xC0) != 0x80; }) +
                               std::count_if(text.begin(), text.end(), [](char c) { return (c & 0xF8) == 0xF0; }));
}

}  // namespace

LocalUserData::LocalUserData(engine::PreferenceStore& store, bool deferred) : store(store), deferred(deferred) {
    store.onCommit.Add(this, &LocalUserData::WriteBooks);
    ReadBooks();
}

int32_t LocalUserData::Get(const std::string& key, int32_t missing) const {
    if (deferred && record.pending.changes.HasKey(key)) return record.pending.changes.GetInt(key, missing);
    if (int32_t value = store.GetInt(key, missing); value != missing) return value;
    return engine::ParseNumber<int32_t>(store.GetString(key)).value_or(missing);
}

float LocalUserData::Get(const std::string& key, float missing) const {
    if (deferred && record.pending.changes.HasKey(key)) return record.pending.changes.GetFloat(key, missing);
    return store.GetFloat(key, missing);
}

std::string LocalUserData::Get(const std::string& key, std::string missing) const {
    if (deferred && record.pending.changes.HasKey(key)) return record.pending.changes.GetString(key, missing);
    return store.GetString(key, std::move(missing));
}

template <class T>
void LocalUserData::Set(const std::string& key, T value) {
    const auto tracked = trackedKeys.find(key);
    const bool known = tracked != trackedKeys.end();
    if (known && Get(key, T()) == value && Holds(key)) return;
    if (!known && Length(key) > MAX_KEY_SIZE)
        return LogError("The key '" + key + "' is longer than the limit of 64 characters, and not saved.");

    if (!known) std::erase(record.pending.deleteKeys, key);
    if (!known || tracked->second != typeOf<T>) {
        trackedKeys[key] = typeOf<T>;
        trackedChanged = true;
    }
    if (!deferred) {
        Put(store, key, value);
        recentChanged |= recentKeys.insert(key).second;
    }
    record.pending.changes.Set(key, std::move(value));
}
template void LocalUserData::Set(const std::string&, int32_t);
template void LocalUserData::Set(const std::string&, float);
template void LocalUserData::Set(const std::string&, std::string);

void LocalUserData::AddTo(CVUserDataCollection& values, const std::string& key, ValueTypes type) const {
    if (type == ValueTypes::Int) return values.Set(key, Get(key, 0));
    if (type == ValueTypes::Float) return values.Set(key, Get(key, 0.f));
    values.Set(key, Get(key, std::string()));
}

CVUserDataCollection LocalUserData::All() const {
    // A key may have been deleted in the preferences alone. Then it has no value, unless one is on its way.
    CVUserDataCollection all = record.pending.changes;
    for (const auto& [key, type] : trackedKeys)
        if (store.HasKey(key)) AddTo(all, key, type);
    return all;
}

void LocalUserData::Delete(const std::string& key) {
    if (!trackedKeys.erase(key)) return;
    store.DeleteKey(key);
    record.pending.changes.Remove(key);
    record.pending.deleteKeys.push_back(key);
    recentKeys.insert(key);
    trackedChanged = recentChanged = true;
}

void LocalUserData::DeleteAll(bool includeUntracked) {
    while (!trackedKeys.empty()) Delete(std::string(trackedKeys.begin()->first));
    if (!includeUntracked) return;
    store.DeleteAll();
    record.version.reset();
    record.versionUser.clear();
}

std::vector<std::string> LocalUserData::Replace(const CVUserDataCollection& values) {
    DeleteAll(false);
    record.pending.ClearAll();
    std::vector<std::string> keys;
    values.ForEach([&](const std::string& key, const auto& value) {
        Set(key, value);
        keys.push_back(key);
    });
    WriteDeferred();
    return keys;
}

void LocalUserData::Save() {
    const CVRequestUserDataChanges& pending = record.pending;
    WriteDeferred();

    store.SetString(PENDING_CHANGES_KEY, pending.Empty() ? "" : WriteJson(pending, JsonForm::Plain));
    store.DeleteKey(RECENT_CHANGES_KEY);
    recentKeys.clear();
    recentChanged = false;
    trackedChanged |= !store.HasKey(TRACKED_KEYS_PREF);  // somebody may have emptied the preferences

    if (record.outstanding)
        store.SetString(SAVE_IN_PROGRESS_PREF, WriteJson(*record.outstanding, JsonForm::Plain));
    else
        store.DeleteKey(SAVE_IN_PROGRESS_PREF);
    if (record.version) store.SetInt(CLIENT_DATA_VERSION_KEY, *record.version);
    store.SetString(CLIENT_DATA_VERSION_USER_KEY, record.versionUser);
    store.Flush();
}

void LocalUserData::WriteDeferred() {
    if (!deferred) return;
    record.pending.changes.ForEach([this](const std::string& key, const auto& value) { Put(store, key, value); });
}

void LocalUserData::WriteBooks() {
    if (std::exchange(trackedChanged, false))
        store.SetString(TRACKED_KEYS_PREF, WriteJson(trackedKeys, JsonForm::Plain));
    if (std::exchange(recentChanged, false))
        store.SetString(RECENT_CHANGES_KEY,
                        WriteJson(std::vector<std::string>(recentKeys.begin(), recentKeys.end()), JsonForm::Plain));
}

void LocalUserData::ReadBooks() {
    std::vector<std::string> recent;
    bool readable = ReadBook(TRACKED_KEYS_PREF, trackedKeys);
    if (!readable) trackedKeys = KeysInStore();
    readable &= ReadBook(PENDING_CHANGES_KEY, record.pending);
    readable &= ReadBook(RECENT_CHANGES_KEY, recent);
    readable &= ReadBook(SAVE_IN_PROGRESS_PREF, record.outstanding);
    record.pending.fullReplace = false;
    if (store.HasKey(CLIENT_DATA_VERSION_KEY)) record.version = store.GetInt(CLIENT_DATA_VERSION_KEY);
    record.versionUser = store.GetString(CLIENT_DATA_VERSION_USER_KEY);

    CVRequestUserDataChanges changes;
    for (const std::string& key : recent) {
        const auto tracked = trackedKeys.find(key);
        if (tracked == trackedKeys.end())
            changes.deleteKeys.push_back(key);
        else if (store.HasKey(key))
            AddTo(changes.changes, key, tracked->second);
    }
    record.pending.Merge(changes);
    recentKeys.insert(recent.begin(), recent.end());

    if (readable) return;
    // Nobody can tell any more what the back end has.
    record.pending.changes = All();
    Save();
}

// False for a text that can't be read. It is kept under another name, for whoever wants to know.
template <class T>
bool LocalUserData::ReadBook(const std::string& key, T& out) {
    const std::string text = store.GetString(key);
    if (text.empty()) return true;
    try {
        out = engine::ReadJson<T>(text, key);
        return true;
    } catch (const engine::DataError& error) {
        LogError("The player's changes are gathered anew: " + std::string(error.what()));
        store.SetString(key + "_Unreadable", text);
        return false;
    }
}

std::map<std::string, ValueTypes> LocalUserData::KeysInStore() const {
    std::map<std::string, ValueTypes> keys;
    for (const auto& [key, value] : store.Values())
        if (!IsDeviceOnly(key)) keys[key] = static_cast<ValueTypes>(value.index());
    return keys;
}

}  // namespace game
