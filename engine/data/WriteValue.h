#pragma once
// Turns C++ values into JSON, in any of its forms; the other direction of ReadValue. Any other type joins in by
// an overload of WriteValue beside it.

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

inline Json WriteValue(const std::string& value, JsonForm) {
    return value;
}
inline Json WriteValue(const Json& value, JsonForm) {
    return value;
}
Json WriteValue(float value, JsonForm form);  // with the fewest digits that read back as the same value
Json WriteValue(double value, JsonForm form);
Json WriteValue(const Color& value, JsonForm form);

// True and false, and whole numbers of every size.
template <std::integral T>
Json WriteValue(T value, JsonForm) {
    return value;
}

template <DescribedEnum T>
Json WriteValue(T value, JsonForm) {
    return EnumName(value);
}

// Writes the items of any list.
template <class Items>
Json WriteItems(const Items& items, JsonForm form) {
    Json list = Json::array();
    for (const auto& item : items) list.push_back(WriteValue(item, form));
    return list;
}

template <class T>
Json WriteValue(const std::vector<T>& value, JsonForm form) {
    return WriteItems(value, form);
}

template <class T, size_t Size>
Json WriteValue(const std::array<T, Size>& value, JsonForm form) {
    return WriteItems(value, form);
}

template <int Size>
Json WriteValue(const glm::vec<Size, float>& value, JsonForm form) {
    Json list = Json::array();
    for (int i = 0; i < Size; i++) list.push_back(WriteValue(value[i], form));
    return list;
}

template <class T>
Json WriteValue(const std::map<std::string, T>& value, JsonForm form) {
    Json object = Json::object();
    for (const auto& [key, item] : value) AddMember(object, key, WriteValue(item, form));
    return object;
}

// What is absent becomes null.
template <class T>
Json WriteValue(const std::optional<T>& value, JsonForm form) {
    return value ? WriteValue(*value, form) : Json();
}

template <class T>
Json WriteValue(const std::unique_ptr<T>& value, JsonForm form) {
    return value ? WriteValue(*value, form) : Json();
}

template <class T>
Json WriteValue(const std::shared_ptr<T>& value, JsonForm form) {
    return value ? WriteValue(*value, form) : Json();
}

template <Described T>
Json WriteValue(const T& value, JsonForm form) {
    return FieldsOf<T>().Write(&value, form);
}

}  // namespace engine
