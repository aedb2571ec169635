#pragma once
// Versions of the app as texts, "1.2.3", and as numbers that grow with them, 10203.

#include <string>
#include <string_view>

namespace game {

class VersionUtils {
public:
    // Always three parts: "1.2" gives "1.2.0", "1.2.3.4" gives "1.2.3". Throws std::invalid_argument for any text
    // that is not two to four whole numbers.
    static std::string GetSafeVersionString(std::string_view version);
    // 0 for a text that is no version.
    static int GetVersionInteger(std::string_view version);
    static std::string GetVersionString(int packedVersion);
};

}  // namespace game
