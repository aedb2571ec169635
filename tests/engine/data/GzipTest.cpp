/*
 * Checks that packed bytes unpack to the same bytes, that damaged input gives no result, and that
 * unpacking stops at a size limit. Failure is told by an empty optional, without an exception.
 */
#include "engine/data/Gzip.h"

#include <gtest/gtest.h>

#include "engine/data/Base64.h"

namespace engine {

TEST(Gzip, GivesBackWhatItPacked) {
    std::string noise;
    // Unsigned arithmetic wraps, so the noise is the same on each run; the top byte is taken as it
    // varies most. Such bytes hardly shrink.
    for (uint32_t i = 1, bits = 1; i < 100'000; ++i) noise += static_cast<char>((bits = bits * 1664525 + i) >> 24);
    for (const std::string& bytes : {std::string(), std::string("meow\0meow", 9), std::string(1 << 20, 'z'), noise}) {
        std::string packed = Gzip::Compress(bytes);
        EXPECT_TRUE(packed.starts_with("\x1F\x8B"));
        EXPECT_EQ(Gzip::Decompress(packed), bytes);
    }
    // Two packed pieces in a row are one valid stream and unpack to the joined text.
    EXPECT_EQ(Gzip::Decompress(Gzip::Compress("one ") + Gzip::Compress("two")), "one two");
    // As another program packed it, with a file name and a time in the header.
    EXPECT_EQ(Gzip::Decompress(*Base64::Decode("H4sICHDHLWsAA2NhdC50eHQAy03NLwcA/moQigQAAAA=")), "meow");
}

TEST(Gzip, RefusesBrokenBytes) {
    const std::string packed = Gzip::Compress("a cat sat on a mat, and then on another");
    // Each shorter cut, down to nothing, must be refused.
    for (size_t size = 0; size < packed.size(); ++size)
        EXPECT_EQ(Gzip::Decompress(packed.substr(0, size)), std::nullopt) << "cut to " << size;
    std::string flipped = packed;
    flipped[15] ^= 1;
    for (const std::string& bytes : {flipped, packed + "!", std::string("{\"plain\":1}")})
        EXPECT_EQ(Gzip::Decompress(bytes), std::nullopt);
}

TEST(Gzip, StopsAtTheLimit) {
    std::string packed = Gzip::Compress(std::string(1000, 'z'));
    EXPECT_TRUE(Gzip::Decompress(packed, 1000));
    EXPECT_FALSE(Gzip::Decompress(packed, 999));
    // Without a given limit, exactly 16 MiB still pass and one byte more does not.
    EXPECT_TRUE(Gzip::Decompress(Gzip::Compress(std::string(16 << 20, '\0'))));
    EXPECT_FALSE(Gzip::Decompress(Gzip::Compress(std::string((16 << 20) + 1, '\0'))));
}

}  // namespace engine
