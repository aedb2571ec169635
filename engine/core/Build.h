#pragma once

#include <string_view>

namespace engine {

// What this program was built as.
struct Build {
    static constexpr std::string_view name = "Whiskerholm";
    static constexpr std::string_view version = WHISKERHOLM_VERSION;

    // Engineers run development builds, players all others.
#ifdef WHISKERHOLM_RELEASE
    static constexpr bool development = false;
#else
    static constexpr bool development = true;
#endif

    enum class Platform { Desktop, Android, IPhone };
#if defined(__ANDROID__)
    static constexpr Platform platform = Platform::Android;
#elif defined(__APPLE__)
    static constexpr Platform platform = Platform::IPhone;
#else
    static constexpr Platform platform = Platform::Desktop;
#endif
};

}  // namespace engine
