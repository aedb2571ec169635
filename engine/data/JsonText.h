#pragma once
// Objects to JSON text and back: for saved data and messages.

#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

template <class T>
std::string WriteJson(const T& value, JsonForm form) {
    return JsonText(WriteValue(value, form));
}

// Reads JSON in any form, tolerantly; throws DataError for broken text and for values that cannot fit.
// `name` says in messages what is being read.
template <class T>
T ReadJson(std::string_view text, std::string_view name = "JSON") {
    T value{};
    ReadValue(ParseJson(text), value, Place::Tolerant(name));
    return value;
}

// The same where the text may be anything: nothing for null and for what can't be read.
template <class T>
std::optional<T> TryReadJson(std::string_view text) {
    try {
        return ReadJson<std::optional<T>>(text);
    } catch (const DataError&) {
        return std::nullopt;
    }
}

}  // namespace engine
