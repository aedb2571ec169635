/*
 * Serves the player's typed values from the engine's preferences, where writes that still wait in
 * memory take precedence, and keeps books on what changed. Set and Delete hand a change to the
 * store or the waiting map, and note it in the tracked keys, the recent keys and the pending
 * record. WriteBooks stores the small books whose flags are up, while Save also writes the waiting
 * values and the whole record, drops the recent list and flushes. At the next start ReadBooks puts
 * pending and recent changes together again.
 */
#include "game/netclient/userdata/LocalUserData.h"

#include "engine/data/JsonText.h"
#include "engine/data/NumberText.h"
#include "engine/data/Utf16.h"
#include "game/netclient/transport/CVNetLog.h"
#include "game/netclient/userdata/ByItself.h"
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

int32_t Read(const engine::PreferenceStore& store, const std::string& key, int32_t missing) {
    return store.GetInt(key, missing);
}
float Read(const engine::PreferenceStore& store, const std::string& key, float missing) {
    return store.GetFloat(key, missing);
}
std::string Read(const engine::PreferenceStore& store, const std::string& key, std::string missing) {
    return store.GetString(key, std::move(missing));
}

template <class T>
constexpr ValueTypes typeOf = std::is_same_v<T, int32_t> ? ValueTypes::Int
                              : std::is_same_v<T, float> ? ValueTypes::Float
                                                         : ValueTypes::String;

// The default for place is evaluated where LogError is called, so the log names the caller and not
// this function.
void LogError(const std::string& message, const std::source_location& place = std::source_location::current()) {
    CVNetLog::Error(message, CVNetLogSettings::UserData(), place);
}

}  // namespace

LocalUserData::LocalUserData(engine::PreferenceStore& store, bool deferred) : store(store), deferred(deferred) {
    // Where writes are deferred, the books wait with the values.
    if (!deferred) store.onCommit.Add(this, &LocalUserData::WriteBooks);
    ReadBooks();
}

template <class T>
T LocalUserData::Find(const std::string& key, T missing) const {
    // A waiting write hides the store entirely. If it is a deletion, or holds another type than T,
    // the answer is the fallback, even if the store still has an older value.
    const auto waiting = deferredWrites.find(key);
    if (waiting == deferredWrites.end()) return Read(store, key, std::move(missing));
    const T* value = waiting->second ? std::get_if<T>(&*waiting->second) : nullptr;
    return value ? *value : missing;
}

int32_t LocalUserData::Get(const std::string& key, int32_t missing) const {
    if (int32_t value = Find(key, missing); value != missing) return value;
    // If the first read yields only the fallback, the text under the key is tried: "250" gives
    // 250, and a text that is no number gives the fallback.
    return engine::ParseNumber<int32_t>(Find(key, std::string())).value_or(missing);
}

float LocalUserData::Get(const std::string& key, float missing) const {
    return Find(key, missing);
}

std::string LocalUserData::Get(const std::string& key, std::string missing) const {
    return Find(key, std::move(missing));
}

bool LocalUserData::Holds(const std::string& key) const {
    const auto waiting = deferredWrites.find(key);
    return waiting == deferredWrites.end() ? store.HasKey(key) : waiting->second.has_value();
}

template <class T>
void LocalUserData::Set(const std::string& key, T value) {
    const auto tracked = trackedKeys.find(key);
    const bool known = tracked != trackedKeys.end();
    // Holds is needed beside the comparison, since a missing value reads as T(): setting 0 under a
    // tracked key that has lost its value must still write. An untracked key goes on even with the
    // same value, as it has yet to become the player's.
    if (known && Get(key, T()) == value && Holds(key)) return;
    if (!known && engine::Utf16Length(key) > MAX_KEY_SIZE)
        return LogError("The key '" + key + "' is longer than the limit of 64 characters, and not saved.");
    if (!known && IsDeviceOnly(key))
        return LogError("The value of '" + key + "' belongs to the device alone, and is not the player's.");

    // A key deleted earlier comes back: its deletion must not stay pending beside the new value.
    if (!known) std::erase(record.pending.deleteKeys, key);
    if (!known || tracked->second != typeOf<T>) {
        trackedKeys[key] = typeOf<T>;
        trackedChanged = true;
    }
    if (deferred)
        deferredWrites[key] = value;
    else
        Put(store, key, value);
    // The list holds names alone, and ReadBooks takes the values from the store. So a key that
    // changes ten times between two saves raises the flag only once.
    recentChanged |= recentKeys.insert(key).second;
    // Has to precede the entry in pending.changes, or the first change by the house would look
    // like one to a key that was pending already.
    NoteWhoChanges(key);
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
        if (Holds(key)) AddTo(all, key, type);
    return all;
}

void LocalUserData::Delete(const std::string& key) {
    if (!trackedKeys.erase(key)) return;
    DeleteHere(key);
    NoteWhoChanges(key);
    record.pending.changes.Remove(key);
    record.pending.deleteKeys.push_back(key);
    recentKeys.insert(key);
    // Both books must be written: after a restart, ReadBooks recognises a deletion by a recent key
    // that is no longer tracked.
    trackedChanged = recentChanged = true;
}

// A key enters byItself only while ByItself::Now() holds and no change to it is pending or
// outstanding. A change at any other time takes it out. So if the player spends coins and the
// house then adds some, the key still counts as the player's.
void LocalUserData::NoteWhoChanges(const std::string& key) {
    std::set<std::string>& byItself = record.byItself;
    if (!ByItself::Now())
        byItselfChanged |= byItself.erase(key) > 0;
    else if (!record.Has(key))
        byItselfChanged |= byItself.insert(key).second;
}

// Neither the tracked keys nor the record change. Where writes are deferred, the empty entry hides
// the store's value until Save.
void LocalUserData::DeleteHere(const std::string& key) {
    if (deferred)
        deferredWrites[key] = std::nullopt;
    else
        store.DeleteKey(key);
}

// Delete erases the map's entry and goes on using the key, hence the copy of the name.
void LocalUserData::DeleteAll(bool includeUntracked) {
    while (!trackedKeys.empty()) Delete(std::string(trackedKeys.begin()->first));
    if (!includeUntracked) return;
    store.DeleteAll();
    deferredWrites.clear();
    record.version.reset();
    record.versionUser.clear();
}

std::vector<std::string> LocalUserData::Replace(const CVUserDataCollection& values) {
    // Read before DeleteAll, which takes the consent away with the rest.
    const std::optional<int32_t> consent = Holds(CONSENT_KEY) ? std::optional(Get(CONSENT_KEY, 0)) : std::nullopt;
    DeleteAll(false);
    // Comes after DeleteAll, whose deletions would otherwise stay pending beside the new values.
    record.pending.ClearAll();
    std::vector<std::string> keys;
    values.ForEach([&](const std::string& key, const auto& value) {
        if (key == CONSENT_KEY || IsDeviceOnly(key)) return;
        Set(key, value);
        keys.push_back(key);
    });
    if (consent) Set(CONSENT_KEY, *consent);
    return keys;
}

bool LocalUserData::HasRecentNews() const {
    return std::ranges::any_of(
        recentKeys, [this](const std::string& key) { return IsNews(key) && !record.byItself.contains(key); });
}

void LocalUserData::Save() {
    const CVRequestUserDataChanges& pending = record.pending;
    WriteDeferred();

    store.SetString(PENDING_CHANGES_KEY, pending.Empty() ? "" : WriteJson(pending, JsonForm::Plain));
    // The pending text just written covers the recent changes, so their list starts afresh. With
    // the flag down, WriteBooks does not write it back.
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
    WriteBooks();
    store.Flush();
}

void LocalUserData::WriteDeferred() {
    for (const auto& [key, value] : std::exchange(deferredWrites, {})) {
        if (value)
            std::visit([&, &key = key](const auto& typed) { Put(store, key, typed); }, *value);
        else
            store.DeleteKey(key);
    }
}

void LocalUserData::WriteBooks() {
    if (std::exchange(trackedChanged, false))
        store.SetString(TRACKED_KEYS_PREF, WriteJson(trackedKeys, JsonForm::Plain));
    if (std::exchange(byItselfChanged, false))
        store.SetString(
            BY_ITSELF_KEY,
            WriteJson(std::vector<std::string>(record.byItself.begin(), record.byItself.end()), JsonForm::Plain));
    if (std::exchange(recentChanged, false))
        store.SetString(RECENT_CHANGES_KEY,
                        WriteJson(std::vector<std::string>(recentKeys.begin(), recentKeys.end()), JsonForm::Plain));
}

void LocalUserData::ReadBooks() {
    std::vector<std::string> recent, byItself;
    bool readable = ReadBook(TRACKED_KEYS_PREF, trackedKeys);
    if (!readable) trackedKeys = KeysInStore();
    // The results are joined with &= and not with &&, so that each book is read, and put aside if
    // need be, even after another has failed.
    readable &= ReadBook(PENDING_CHANGES_KEY, record.pending);
    readable &= ReadBook(RECENT_CHANGES_KEY, recent);
    // A failure here does not count: without this list, News and HasRecentNews merely take the
    // house's changes for the player's.
    if (ReadBook(BY_ITSELF_KEY, byItself)) record.byItself.insert(byItself.begin(), byItself.end());
    readable &= ReadBook(SAVE_IN_PROGRESS_PREF, record.outstanding);
    // Earlier versions of the game took from the back end whatever it sent.
    std::erase_if(trackedKeys, [](const auto& tracked) { return IsDeviceOnly(tracked.first); });
    record.pending.fullReplace = false;
    if (store.HasKey(CLIENT_DATA_VERSION_KEY)) record.version = store.GetInt(CLIENT_DATA_VERSION_KEY);
    record.versionUser = store.GetString(CLIENT_DATA_VERSION_USER_KEY);

    CVRequestUserDataChanges changes;
    // Rebuilds what happened since the last Save: a recent key that is no longer tracked was
    // deleted, another goes in with the store's value. If the pending text says 100 coins and the
    // store 120, changes carries 120.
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
        // IsDeviceOnly looks past this suffix for the books' own names, so KeysInStore does not
        // take the copy for a value of the player.
        store.SetString(key + "_Unreadable", text);
        return false;
    }
}

std::map<std::string, ValueTypes> LocalUserData::KeysInStore() const {
    std::map<std::string, ValueTypes> keys;
    // The cast relies on ValueTypes numbering the types in the order in which
    // PreferenceStore::Value lists them.
    for (const auto& [key, value] : store.Values())
        if (!IsDeviceOnly(key)) keys[key] = static_cast<ValueTypes>(value.index());
    return keys;
}

}  // namespace game
