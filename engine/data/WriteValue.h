#pragma once
// Turns C++ values into JSON, in any of its forms; the other direction of ReadValue. Any other type joins in by
// an overload of WriteValue beside it.

#include "engine/data/Subclasses.h"
#include "engine/data/TypeFields.h"
#include "engine/data/WireType.h"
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

namespace detail {

// A list of numbers for designers, else {"x":1,"y":2}.
Json WriteParts(std::string_view names, const float* parts, JsonForm form);

template <class List>
Json WriteList(const List& list, JsonForm form) {
    Json items = Json::array();
    for (const auto& item : list) items.push_back(WriteValue(item, form));
    if (form != JsonForm::Wire) return items;
    Json named = Json::object();
    AddMember(named, "$type", WireType<List>::Name());
    AddMember(named, "$values", std::move(items));
    return named;
}

inline const std::string& KeyText(const std::string& key) {
    return key;
}
inline std::string KeyText(std::integral auto key) {
    return std::to_string(key);
}

}  // namespace detail

// True and false, and whole numbers of every size.
template <std::integral T>
Json WriteValue(T value, JsonForm) {
    return value;
}

// By name for designers, else by number.
template <DescribedEnum T>
Json WriteValue(T value, JsonForm form) {
    std::string_view name = EnumName(value);
    if (form == JsonForm::Content && !name.empty()) return name;
    return static_cast<std::underlying_type_t<T>>(value);
}

template <class T>
Json WriteValue(const std::vector<T>& value, JsonForm form) {
    return detail::WriteList(value, form);
}

template <class T>
Json WriteValue(const WireArray<T>& value, JsonForm form) {
    return detail::WriteList(value, form);
}

template <class T, size_t Size>
Json WriteValue(const std::array<T, Size>& value, JsonForm form) {
    return detail::WriteList(value, form);
}

template <int Size>
Json WriteValue(const glm::vec<Size, float>& value, JsonForm form) {
    return detail::WriteParts(std::string_view("xyzw").substr(0, Size), &value[0], form);
}

template <class Key, class T>
Json WriteValue(const std::map<Key, T>& value, JsonForm form) {
    Json object = Json::object();
    if (form == JsonForm::Wire) AddMember(object, "$type", WireType<std::map<Key, T>>::Name());
    for (const auto& [key, item] : value) AddMember(object, detail::KeyText(key), WriteValue(item, form));
    return object;
}

// What is absent becomes null.
template <class T>
Json WriteValue(const std::optional<T>& value, JsonForm form) {
    return value ? WriteValue(*value, form) : Json();
}

template <class T>
Json WriteValue(const std::unique_ptr<T>& value, JsonForm form) {
    if (!value) return Json();
    if constexpr (std::is_polymorphic_v<T>) return Subclasses<T>::Write(*value, form);
    return WriteValue(*value, form);
}

template <class T>
Json WriteValue(const std::shared_ptr<T>& value, JsonForm form) {
    if (!value) return Json();
    if constexpr (std::is_polymorphic_v<T>) return Subclasses<T>::Write(*value, form);
    return WriteValue(*value, form);
}

template <Described T>
Json WriteValue(const T& value, JsonForm form) {
    return FieldsOf<T>().Write(&value, form, form == JsonForm::Wire);
}

}  // namespace engine
