#pragma once
// Fills C++ values from JSON, strictly: for content, where every slip should be heard of at once.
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

#include "engine/data/Content.h"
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

// A whole number of any size.
template <std::integral T>
void ReadValue(const Json& json, T& out, const Place& place) {
    if (json.is_number_unsigned() ? std::in_range<T>(json.get<uint64_t>())
                                  : json.is_number_integer() && std::in_range<T>(json.get<int64_t>())) {
        out = json.get<T>();
    } else {
        using Limits = std::numeric_limits<T>;
        place.FailExpected(
            "a whole number from " + std::to_string(Limits::min()) + " to " + std::to_string(Limits::max()), json);
    }
}

// One of an enumeration's values, by its name.
template <DescribedEnum T>
void ReadValue(const Json& json, T& out, const Place& place) {
    std::string names;
    bool found = false;
    ForEachEnumValue<T>([&](std::string_view name, T value) {
        if (json == name) {
            out = value;
            found = true;
        }
        names += (names.empty() ? "" : ", ") + std::string(name);
    });
    if (!found) place.FailExpected("one of " + names, json);
}

// Throws unless the value is a list, of that length if one is given.
void ExpectList(const Json& json, const Place& place, std::optional<size_t> length = {});

template <class T>
void ReadValue(const Json& json, std::vector<T>& out, const Place& place) {
    ExpectList(json, place);
    out.clear();
    for (const Json& item : json) {
        T value{};
        ReadValue(item, value, place.Item(out.size()));
        out.push_back(std::move(value));
    }
}

template <class T, size_t Size>
void ReadValue(const Json& json, std::array<T, Size>& out, const Place& place) {
    ExpectList(json, place, Size);
    for (size_t i = 0; i < Size; i++) ReadValue(json[i], out[i], place.Item(i));
}

// A vector, as the list of its numbers.
template <int Size>
void ReadValue(const Json& json, glm::vec<Size, float>& out, const Place& place) {
    ExpectList(json, place, Size);
    for (int i = 0; i < Size; i++) ReadValue(json[i], out[i], place.Item(i));
}

template <class T>
void ReadValue(const Json& json, std::map<std::string, T>& out, const Place& place) {
    if (!json.is_object()) place.FailExpected("an object", json);
    out.clear();
    for (const auto& [key, item] : json.items()) ReadValue(item, out[key], place.Field(key));
}

// What may be absent: null stands for nothing.
template <class T>
void ReadValue(const Json& json, std::optional<T>& out, const Place& place) {
    out.reset();
    if (!json.is_null()) ReadValue(json, out.emplace(), place);
}

template <class T>
void ReadValue(const Json& json, std::unique_ptr<T>& out, const Place& place) {
    out.reset();
    if (json.is_null()) return;
    out = std::make_unique<T>();
    ReadValue(json, *out, place);
}

template <class T>
void ReadValue(const Json& json, std::shared_ptr<T>& out, const Place& place) {
    std::unique_ptr<T> value;
    ReadValue(json, value, place);
    out = std::move(value);
}

// A described type: every member of the JSON object must be one of its fields.
template <Described T>
void ReadValue(const Json& json, T& out, const Place& place) {
    FieldsOf<T>().Read(json, &out, place);
}

}  // namespace engine
