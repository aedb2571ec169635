#pragma once
// Lists of records in the preferences, as JSON text of the form {"Items":[...]}.

#include "engine/core/Log.h"
#include "game/app/persist/CVPlayerPrefs.h"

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
    // Throws DataError for a text of another kind.
    template <class T>
    static std::vector<T> FromJson(std::string_view json) {
        return engine::ReadJson<Wrapper<T>>(json, "Items").Items;
    }

    // Keeps a list packed under a key. What is missing or can't be read comes back as an empty list.
    template <class T>
    static void SaveCVNetJson(const std::string& key, const std::vector<T>& items) {
        CVPlayerPrefs::SetJsonObject(key, Wrapper<T>{items});
    }
    template <class T>
    static std::vector<T> FromCVNetJson(const std::string& key) {
        return CVPlayerPrefs::GetJsonObject<Wrapper<T>>(key).Items;
    }

    // The same for a list that must not get lost: a text that can't be read is first kept aside, under a key of its own
    // with "_Unreadable" at the end.
    template <class T>
    static std::vector<T> FromCVNetJsonOrKeepAside(const std::string& key) {
        const std::string text = CVPlayerPrefs::GetString(key);
        auto list = engine::TryReadJson<Wrapper<T>>(DecompressIfPossible(text));
        if (list) return std::move(list->Items);
        if (!text.empty()) CVPlayerPrefs::SetString(key + "_Unreadable", text);
        engine::Log::Error("The list '" + key + "' can't be read and starts anew");
        return {};
    }

    static std::string CompressString(std::string_view data) { return PackText(data); }
    // The text itself when it is not compressed.
    static std::string DecompressIfPossible(const std::string& data) { return UnpackText(data).value_or(data); }
};

}  // namespace game
