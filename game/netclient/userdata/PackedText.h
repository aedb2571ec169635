#pragma once
// Long texts are kept packed: as Base64 of their gzip form.

#include "engine/data/Base64.h"
#include "engine/data/Gzip.h"

namespace game {

inline std::string PackText(std::string_view text) {
    return engine::Base64::Encode(engine::Gzip::Compress(text));
}

// Nothing for a text that is not packed.
inline std::optional<std::string> UnpackText(std::string_view packed) {
    const auto bytes = engine::Base64::Decode(packed);
    return bytes ? engine::Gzip::Decompress(*bytes) : std::nullopt;
}

}  // namespace game
