#pragma once

#include <optional>
#include <string>

#include "engine/data/DateTime.h"
#include "engine/data/NumberText.h"

namespace game {

// What a text of the back end says: a text, a date or a number. None for a text that is none.
template <class T>
std::optional<T> ConvertText(const std::string& text) {
    if constexpr (std::is_same_v<T, std::string>) return text;
    if constexpr (std::is_same_v<T, engine::DateTime>) return engine::DateTime::Parse(text);
    if constexpr (std::is_arithmetic_v<T>) return engine::ParseNumber<T>(text);
}

}  // namespace game
