#pragma once

#include <string>

namespace game {

// The country for which the device is set up.
class CVLocale {
public:
    struct LocaleData {
        std::string CountryName;  // in the language of that country; empty when the device does not say
        std::string CountryCode;  // three letters, "CHE"
    };

    // Asks the device once.
    static const LocaleData& GetLocale();
    // Asks it again.
    static void RefreshLocale();
};

}  // namespace game
