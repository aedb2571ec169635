#pragma once
// Where the game keeps its values: texts, numbers, dates and records by their keys. They are on the disk at the end
// of the frame, and go to the back end with the next save.

#include "game/netclient/userdata/CVUserData.h"

namespace game {

class CVPlayerPrefs : CVUserData {
public:
    // Once a run, before the first scene.
    static void Init();

    // --- Values, as CVUserData describes them

    using CVUserData::GetBool;
    using CVUserData::GetFloat;
    using CVUserData::GetInt;
    using CVUserData::GetJsonObject;
    using CVUserData::GetString;
    using CVUserData::GetStringArray;
    static engine::DateTime GetDate(const std::string& key, engine::DateTime missing = {});  // in local time

    using CVUserData::SetBool;
    using CVUserData::SetFloat;
    using CVUserData::SetInt;
    using CVUserData::SetJsonObject;
    using CVUserData::SetString;
    using CVUserData::SetStringArray;
    static void SetDate(const std::string& key, engine::DateTime value) { SetDateTime(key, value); }

    // Whether this device has a value, be it the player's or its own.
    static bool HasKey(const std::string& key);
    // Deletes a value on this device alone. The back end keeps it.
    static void DeleteKey(const std::string& key);
    // Deletes everything that the device keeps. The next save deletes the player's values at the back end, too.
    static void ClearPrefs() { DeleteAll(true); }
    // Brings all values to the disk. When they go to the back end is not decided here.
    static void Save(bool saveToCloud = false);

    // --- Listeners for values that did not come from the game itself

    using CVUserData::AddKeyChangeListener;
    using CVUserData::RemoveKeyChangeListener;
    // Tells them that such values have changed.
    static void OnKeysChanged(const std::vector<std::string>& changedKeys);

    // --- Who saved last, as older versions of the game noted it

    static engine::DateTime GetLastSavedDate();
    static std::string GetLastSavedVersion() { return GetString("CV_LastSavedVersion"); }
    static std::string GetLastCodeVersion();  // "0.0" when there is none

    // Nothing to do here: CVUserData exchanges the values with the back end.
    static void LoadFromCloud();
    static void SaveToCloud() {}
};

}  // namespace game
