#pragma once
// The player's values on this device. Each write goes into the engine's preferences at once, and is remembered as
// a change that the back end does not have. Both reach the disk together.

#include <set>

#include "engine/core/Ref.h"
#include "engine/storage/PreferenceStore.h"
#include "game/netclient/userdata/SyncRecord.h"

namespace game {

class LocalUserData : public engine::Referable {
public:
    // Where writes are deferred, the preferences get them only with Save.
    LocalUserData(engine::PreferenceStore& store, bool deferred);

    int32_t Get(const std::string& key, int32_t missing) const;
    float Get(const std::string& key, float missing) const;
    std::string Get(const std::string& key, std::string missing) const;

    // T is one of the three types above. A value that the key has already changes nothing.
    template <class T>
    void Set(const std::string& key, T value);

    // Whether the device has a value for the key, be it the player's or its own.
    bool Holds(const std::string& key) const;
    // Whether the key is one of the player's, and not merely in the engine's preferences.
    bool Tracks(const std::string& key) const { return trackedKeys.contains(key); }
    int TotalTrackedKeys() const { return static_cast<int>(trackedKeys.size()); }
    CVUserDataCollection All() const;

    void Delete(const std::string& key);
    // Deletes a value on this device alone. The back end keeps it.
    void DeleteHere(const std::string& key);
    // Deletes every value, and all else in the engine's preferences if that is wanted.
    void DeleteAll(bool includeUntracked);
    // Puts other values in the place of all these, but for the consent given here. Returns their keys.
    std::vector<std::string> Replace(const CVUserDataCollection& values);

    // Whether the player did something since the last save.
    bool HasRecentNews() const;
    // Brings everything to the disk, the record included.
    void Save();

    // How these values stand with the back end. Whoever changes it calls Save afterwards.
    SyncRecord record;

private:
    template <class T>
    T Find(const std::string& key, T missing) const;
    void AddTo(CVUserDataCollection& values, const std::string& key, ValueTypes type) const;

    // Before a change: what the player did stays his, even if the house goes on with it.
    void NoteWhoChanges(const std::string& key);

    void WriteDeferred();

    // What is kept of all this as text, beside the values.
    void ReadBooks();
    void WriteBooks();
    template <class T>
    bool ReadBook(const std::string& key, T& out);
    std::map<std::string, ValueTypes> KeysInStore() const;

    engine::PreferenceStore& store;
    const bool deferred;
    // Writes that are deferred: what the preferences get with the next save. No value stands for a deletion.
    std::map<std::string, std::optional<engine::PreferenceStore::Value>> deferredWrites;
    std::map<std::string, ValueTypes> trackedKeys;
    // Keys that changed since the last save. A frame that changes a coin writes these, and not all that is pending.
    std::set<std::string> recentKeys;
    bool trackedChanged = false, recentChanged = false, byItselfChanged = false;  // since they were written
};

}  // namespace game
