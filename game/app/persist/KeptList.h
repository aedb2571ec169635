#pragma once
// What can be read of a saved list. An entry that can't be read leaves its place empty, and the others stay.

#include "engine/core/Log.h"
#include "engine/data/JsonText.h"

namespace game {

template <class T>
class KeptList {
public:
    KeptList() = default;
    // From a text of the form {"Items":[...]}; throws DataError for one of another kind.
    explicit KeptList(std::string_view json);

    size_t Size() const { return places.size(); }
    bool IsWhole() const { return std::ranges::all_of(places, &Entry::has_value); }
    // An entry by its place in the list, for lists in which that counts.
    const std::optional<T>& At(size_t place) const { return places.at(place); }
    // Those that could be read.
    std::vector<T> Entries() const;

private:
    using Entry = std::optional<T>;
    std::vector<Entry> places;
};

template <class T>
KeptList<T>::KeptList(std::string_view json) {
    const engine::Json list = engine::ParseJson(json);
    if (!list.is_object() || !list.contains("Items")) throw engine::DataError("the list has no \"Items\"");
    const engine::Place place = engine::Place::Tolerant("Items");
    std::vector<engine::Json> items;
    engine::ReadValue(list["Items"], items, place);
    for (const engine::Json& item : items) {
        Entry& entry = places.emplace_back();
        try {
            using engine::ReadValue;
            ReadValue(item, entry.emplace(), place.Item(places.size() - 1));
        } catch (const engine::DataError& error) {
            entry.reset();
            engine::Log::Error(std::string("An entry can't be read and is left out: ") + error.what());
        }
    }
}

template <class T>
std::vector<T> KeptList<T>::Entries() const {
    std::vector<T> entries;
    for (const Entry& entry : places)
        if (entry) entries.push_back(*entry);
    return entries;
}

}  // namespace game
