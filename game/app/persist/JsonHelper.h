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
        auto list = engine::ReadJson<Stored<T>>(json, "the list");
        if (!list.Items) throw engine::DataError("the list has no \"Items\"");
        return std::move(*list.Items);
    }

    // Keeps a list packed under a key.
    template <class T>
    static void SaveCVNetJson(const std::string& key, const std::vector<T>& items) {
        CVPlayerPrefs::SetJsonObject(key, Wrapper<T>{items});
    }
    // A list that was kept, packed or not; empty when there is none. A text that can't be read counts as an empty list,
    // too, but does not get lost with the next save: it is first kept aside, under a key with "_Unreadable" at the end.
    template <class T>
    static std::vector<T> FromCVNetJson(const std::string& key) {
        return TryFromCVNetJson<T>(key).value_or(std::vector<T>());
    }
    // The same for those who want to know: nothing for a text that can't be read.
    template <class T>
    static std::optional<std::vector<T>> TryFromCVNetJson(const std::string& key) {
        const std::string text = CVPlayerPrefs::GetString(key);
        if (text.empty()) return std::vector<T>();
        try {
            return FromJson<T>(DecompressIfPossible(text));
        } catch (const engine::DataError& error) {
            CVPlayerPrefs::SetString(key + "_Unreadable", text);
            engine::Log::Error("The list '" + key + "' can't be read and starts anew: " + error.what());
            return std::nullopt;
        }
    }

    static std::string CompressString(std::string_view data) { return PackText(data); }
    // The text itself when it is not compressed.
    static std::string DecompressIfPossible(const std::string& data) { return UnpackText(data).value_or(data); }

private:
    // As it is read: a text without the list is of another kind.
    template <class T>
    struct Stored {
        std::optional<std::vector<T>> Items;
        BOOST_DESCRIBE_CLASS(Stored, (), (Items), (), ())
    };
};

}  // namespace game
