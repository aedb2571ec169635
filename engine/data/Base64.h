#pragma once
// Writes bytes as plain letters and digits (standard Base64 with padding) and reads them back.

#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct Base64 {
    static std::string Encode(std::string_view bytes);

    // Nothing for any text that Encode would not have written.
    static std::optional<std::string> Decode(std::string_view text);
};

}  // namespace engine
