/*
 * Checks that Base64 encodes and decodes each length of rest, zero bytes included, and that
 * malformed text gives no value at all.
 */
#include "engine/data/Base64.h"

#include <gtest/gtest.h>

namespace engine {

TEST(Base64, WritesAndReadsEveryLength) {
    const std::pair<std::string, std::string> cases[] = {
        {"", ""},        {"f", "Zg=="},        {"fo", "Zm8="},
        {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}, {std::string("\0\xFF\xFB\xF0", 4), "AP/78A=="},
    };
    for (const auto& [bytes, text] : cases) {
        EXPECT_EQ(Base64::Encode(bytes), text);
        EXPECT_EQ(Base64::Decode(text), bytes);
    }
}

TEST(Base64, RefusesAnythingMalformed) {
    // "Zh==" differs from "Zg==" only in bits that belong to no byte; they must be zero.
    for (const char* text : {"Z", "Zg", "Zg=", "Zg===", "=", "====", "Z===", "Zg==Zg==", "Z=g=", "Zm9v\n", " Zm9",
                             "Zm9-", "Zh==", "Zm9=", "Zm\xC3\xA9"})
        EXPECT_EQ(Base64::Decode(text), std::nullopt) << text;
}

}  // namespace engine
