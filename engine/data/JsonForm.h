#pragma once

namespace engine {

// The ways in which data is written as JSON.
enum class JsonForm {
    Content,  // as designers write it: enumerations by name, colours as "#RRGGBB"
};

}  // namespace engine
