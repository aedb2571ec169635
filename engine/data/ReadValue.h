#pragma once
// Fills C++ values from JSON. Where the place is strict, as in content, every slip is an error:
//
//   struct Shelf {
//       std::string name;
//       int boards = 3;
//       static constexpr auto required = {"name"};
//   };
//   BOOST_DESCRIBE_STRUCT(Shelf, (), (name, boards))
//
//   Shelf shelf;
//   ReadValue(file.json, shelf, Place(file));
//
// A missing member leaves its field as it is, unless the type lists it in `required`. Any other type joins in
// by an overload of ReadValue beside it.

#include "engine/data/NumberText.h"
#include "engine/data/Subclasses.h"
#include "engine/data/TypeFields.h"
#include "engine/math/Color.h"
#include "engine/math/Vector.h"

#include <concepts>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

void ReadValue(const Json& json, bool& out, const Place& place);
void ReadValue(const Json& json, std::string& out, const Place& place);
void ReadValue(const Json& json, float& out, const Place& place);
void ReadValue(const Json& json, double& out, const Place& place);
void ReadValue(const Json& json, Color& out, const Place& place);  // "#RRGGBB" or "#RRGGBBAA"
inline void ReadValue(const Json& json, Json& out, const Place&) {
    out = json;
}

namespace detail {

// The value as a whole number; null where a tolerant reader should keep what it has.
Json WholeNumber(const Json& json, const Place& place);

// The items of a list, and of as many as are wanted.
const Json& ListItems(const Json& json, const Place& place, std::optional<size_t> wanted = {});

// The parts of a vector or colour, by names such as "xyz" or as a list.
void ReadParts(const Json& json, std::string_view names, float* parts, const Place& place);

// Whether a member of a map is one of its entries, and not the type name of the whole.
inline bool IsEntry(std::string_view key, const Place& place) {
    return place.Strict() || key != "$type";
}

}  // namespace detail

// A whole number of any size.
template <std::integral T>
void ReadValue(const Json& json, T& out, const Place& place) {
    const Json number = detail::WholeNumber(json, place);
    if (number.is_null()) return;
    bool fits = number.is_number_unsigned() ? std::in_range<T>(number.get<uint64_t>())
                                            : std::in_range<T>(number.get<int64_t>());
    using Limits = std::numeric_limits<T>;
    if (!fits)
        place.FailExpected("a number from " + std::to_string(Limits::min()) + " to " + std::to_string(Limits::max()),
                           json);
    out = number.get<T>();
}

// One of an enumeration's values, by its name; for a tolerant reader also by its number. A number without a
// name comes from a newer version, and the field keeps its value.
template <DescribedEnum T>
void ReadValue(const Json& json, T& out, const Place& place) {
    if (!place.Strict() && !json.is_string()) {
        auto number = static_cast<std::underlying_type_t<T>>(out);
        ReadValue(json, number, place);
        if (!EnumName(static_cast<T>(number)).empty()) out = static_cast<T>(number);
        return;
    }
    const auto* text = json.get_ptr<const std::string*>();
    std::string names;
    bool found = false;
    ForEachEnumValue<T>([&](std::string_view name, T value) {
        if (text && *text == name) {
            out = value;
            found = true;
        }
        names += (names.empty() ? "" : ", ") + std::string(name);
    });
    if (!found) place.FailExpected("one of " + names, json);
}

template <class T>
void ReadValue(const Json& json, std::vector<T>& out, const Place& place) {
    out.clear();
    for (const Json& item : detail::ListItems(json, place)) {
        T value{};
        ReadValue(item, value, place.Item(out.size()));
        out.push_back(std::move(value));
    }
}

template <class T, size_t Size>
void ReadValue(const Json& json, std::array<T, Size>& out, const Place& place) {
    const Json& items = detail::ListItems(json, place, Size);
    for (size_t i = 0; i < Size; i++) ReadValue(items[i], out[i], place.Item(i));
}

// A vector, as the list of its numbers; for a tolerant reader also as {"x":1,"y":2}.
template <int Size>
void ReadValue(const Json& json, glm::vec<Size, float>& out, const Place& place) {
    detail::ReadParts(json, std::string_view("xyzw").substr(0, Size), &out[0], place);
}

template <class T>
void ReadValue(const Json& json, std::map<std::string, T>& out, const Place& place) {
    out.clear();
    if (json.is_null() && !place.Strict()) return;
    if (!json.is_object()) place.FailExpected("an object", json);
    for (const auto& [key, item] : json.items())
        if (detail::IsEntry(key, place)) ReadValue(item, out[key], place.Field(key));
}

// Maps by number have the numbers as texts.
template <std::integral Key, class T>
void ReadValue(const Json& json, std::map<Key, T>& out, const Place& place) {
    std::map<std::string, T> entries;
    ReadValue(json, entries, place);
    out.clear();
    for (auto& [text, item] : entries) {
        const std::optional<Key> key = ParseNumber<Key>(text);
        if (!key) place.Field(text).Fail(json.at(text), "expected a whole number as its name");
        out[*key] = std::move(item);
    }
}

// What may be absent: null stands for nothing.
template <class T>
void ReadValue(const Json& json, std::optional<T>& out, const Place& place) {
    out.reset();
    if (!json.is_null()) ReadValue(json, out.emplace(), place);
}

// Where several classes may stand, the data names one of the Subclasses of T.
template <class T>
void ReadValue(const Json& json, std::unique_ptr<T>& out, const Place& place) {
    out.reset();
    if (json.is_null()) return;
    if constexpr (std::is_polymorphic_v<T>) {
        out = Subclasses<T>::Read(json, place);
    } else {
        out = std::make_unique<T>();
        ReadValue(json, *out, place);
    }
}

template <class T>
void ReadValue(const Json& json, std::shared_ptr<T>& out, const Place& place) {
    std::unique_ptr<T> value;
    ReadValue(json, value, place);
    out = std::move(value);
}

template <Described T>
void ReadValue(const Json& json, T& out, const Place& place) {
    FieldsOf<T>().Read(json, &out, place);
}

}  // namespace engine
