#pragma once
// Lists of records in the preferences, as JSON text of the form {"Items":[...]}.

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/app/persist/KeptList.h"

namespace game {

class JsonHelper {
public:
    template <class T>
    struct Wrapper {
        std::vector<T> Items;
        BOOST_DESCRIBE_CLASS(Wrapper, (), (Items), (), ())
    };

    template <class T>
    static std::string ToJson(const std::vector<T>& items, bool prettyPrint = false) {
        const engine::Json json = WriteValue(Wrapper<T>{items}, engine::JsonForm::Plain);
        return prettyPrint ? json.dump(4) : engine::JsonText(json);
    }
    // Those entries that can be read. Throws DataError for a text of another kind.
    template <class T>
    static std::vector<T> FromJson(std::string_view json) {
        return KeptList<T>(json).Entries();
    }

    // Keeps a list packed under a key.
    template <class T>
    static void SaveCVNetJson(const std::string& key, const std::vector<T>& items) {
        CVPlayerPrefs::SetJsonObject(key, Wrapper<T>{items});
    }
    // A list that was kept, packed or not; empty when there is none. What can't be read is left out, be it an entry or
    // a text of another kind, but does not get lost with the next save: the text is first kept aside, under a key with
    // "_Unreadable" at the end.
    template <class T>
    static std::vector<T> FromCVNetJson(const std::string& key) {
        return TryFromCVNetJson<T>(key).value_or(KeptList<T>()).Entries();
    }
    // The same for those who want to know what is missing: nothing for a text of another kind.
    template <class T>
    static std::optional<KeptList<T>> TryFromCVNetJson(const std::string& key) {
        const std::string text = CVPlayerPrefs::GetString(key);
        if (text.empty()) return KeptList<T>();
        std::optional<KeptList<T>> list;
        try {
            list = KeptList<T>(DecompressIfPossible(text));
        } catch (const engine::DataError& error) {
            engine::Log::Error("The list '" + key + "' can't be read and starts anew: " + error.what());
        }
        if (!list || !list->IsWhole()) CVPlayerPrefs::SetString(key + "_Unreadable", text);
        return list;
    }

    static std::string CompressString(std::string_view data) { return PackText(data); }
    // The text itself when it is not compressed.
    static std::string DecompressIfPossible(const std::string& data) { return UnpackText(data).value_or(data); }
};

}  // namespace game
