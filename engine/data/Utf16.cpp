/*
 * Counts characters at their first UTF-8 byte, skipping continuation bytes: "é" counts 1, a
 * four-byte emoji 2.
 */
#include "engine/data/Utf16.h"

namespace engine {

size_t Utf16Length(std::string_view text) {
    size_t length = 0;
    for (const char byte : text) {
        const auto value = static_cast<unsigned char>(byte);
        if ((value & 0xc0) != 0x80) length += value >= 0xf0 ? 2 : 1;
    }
    return length;
}

}  // namespace engine
