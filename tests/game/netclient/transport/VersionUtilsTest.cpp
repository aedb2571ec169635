/*
 * Checks how version texts are cut or filled up to three parts and packed into one comparable
 * integer, and what becomes of malformed ones.
 */
#include "game/netclient/transport/VersionUtils.h"

#include <gtest/gtest.h>

namespace game {

TEST(VersionUtilsTest, MakesVersionsSafeAndComparable) {
    const struct {
        const char *version, *safe;
        // The last two parts take two decimal digits each: 2.10.3 is 2 * 10000 + 10 * 100 + 3 =
        // 21003.
        int packed;
    } cases[] = {
        {"1.2", "1.2.0", 10200}, {"1.2.3", "1.2.3", 10203}, {"2.10.3.7", "2.10.3", 21003}, {"0.0.7", "0.0.7", 7}};
    for (const auto& [version, safe, packed] : cases) {
        EXPECT_EQ(VersionUtils::GetSafeVersionString(version), safe);
        EXPECT_EQ(VersionUtils::GetVersionInteger(safe), packed);
        EXPECT_EQ(VersionUtils::GetVersionString(packed), safe);
    }
    for (const char* wrong : {"", "1", "1.", "1.x", "1.2.3.4.5", "-1.2", "99999999999.1"})
        EXPECT_THROW(VersionUtils::GetSafeVersionString(wrong), std::invalid_argument) << wrong;
    // Packing answers a malformed text with 0 instead of an exception.
    for (const char* wrong : {"", "1.x", "1.2.3b", "9.9.9.9.9.9.9.9.9.9.9.9"})
        EXPECT_EQ(VersionUtils::GetVersionInteger(wrong), 0);
}

}  // namespace game
