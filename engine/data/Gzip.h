#pragma once
// Packs bytes into the gzip format and back.

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct Gzip {
    static std::string Compress(std::string_view bytes);

    // Nothing when the bytes are broken, cut off or not gzip, or would unpack to more than the limit:
    // a few bytes from outside can unpack to gigabytes.
    static std::optional<std::string> Decompress(std::string_view bytes, size_t limit = 16 << 20);
};

}  // namespace engine
