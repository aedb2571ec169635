/*
 * Turns bytes into Base64 text and back, using one string of digits and a reverse table built from
 * it at compile time, so both directions share the same alphabet. Encoding packs three bytes at a
 * time into 24 bits, while decoding keeps a small running store of bits and refuses text that is
 * not exactly what encoding would give.
 */
#include "engine/data/Base64.h"

#include <array>
#include <cstdint>

namespace engine {

namespace {
constexpr std::string_view digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// The value of each character, 64 for those that are no digits.
constexpr std::array<uint8_t, 256> values = [] {
    std::array<uint8_t, 256> values;
    values.fill(64);
    // The cast keeps the index positive where char is signed.
    for (uint8_t i = 0; i < digits.size(); ++i) values[static_cast<uint8_t>(digits[i])] = i;
    return values;
}();
}  // namespace

std::string Base64::Encode(std::string_view bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (size_t at = 0; at < bytes.size(); at += 3) {
        size_t count = std::min<size_t>(bytes.size() - at, 3);
        uint32_t bits = 0;
        // Missing bytes count as zero: "M" gives 0x4D0000, whose first two digits are "TQ", and
        // "==" fills the group.
        for (size_t i = 0; i < 3; ++i) bits = bits << 8 | (i < count ? static_cast<uint8_t>(bytes[at + i]) : 0);
        for (size_t i = 0; i < 4; ++i) text += i <= count ? digits[bits >> (18 - 6 * i) & 63] : '=';
    }
    return text;
}

std::optional<std::string> Base64::Decode(std::string_view text) {
    if (text.size() % 4 != 0) return {};
    size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    text.remove_suffix(padding);

    std::string bytes;
    bytes.reserve(text.size() / 4 * 3 + 2);
    uint32_t bits = 0;
    int waiting = 0;  // how many of the bits belong to the next byte
    for (char character : text) {
        uint8_t value = values[static_cast<uint8_t>(character)];
        if (value == 64) return {};
        bits = bits << 6 | value;
        waiting += 6;
        if (waiting < 8) continue;
        waiting -= 8;
        bytes += static_cast<char>(bits >> waiting);
        bits &= (1u << waiting) - 1;
    }
    // Bits left over before the padding must be zero, so "TQ==" is read but "TR==" is refused.
    if (bits != 0) return {};
    return bytes;
}

}  // namespace engine
