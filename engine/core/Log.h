#pragma once
// The engine's log: lines for engineers, on the error stream or to whoever listens.

#include <functional>
#include <string>
#include <string_view>

namespace engine {

class Log {
public:
    enum class Level { Info, Warning, Error };
    using Listener = std::function<void(Level, std::string_view text)>;

    static void Info(std::string_view text) { Write(Level::Info, text); }
    static void Warning(std::string_view text) { Write(Level::Warning, text); }
    static void Error(std::string_view text) { Write(Level::Error, text); }
    static void Write(Level level, std::string_view text);

    // Hands every later line to a listener instead of the error stream; none brings the stream back.
    // Returns the listener before it.
    static Listener Redirect(Listener listener);
};

}  // namespace engine
