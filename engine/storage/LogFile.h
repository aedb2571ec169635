#pragma once
// Takes the log's lines for as long as it lives, and writes them to "log.txt" in a folder, each with the seconds since
// the start. The log of the run before it stands beside that, as "log-before.txt".

#include <chrono>
#include <filesystem>
#include <fstream>

#include "engine/core/Log.h"

namespace engine {

class LogFile {
public:
    explicit LogFile(const std::filesystem::path& folder);
    ~LogFile();
    LogFile(const LogFile&) = delete;
    LogFile& operator=(const LogFile&) = delete;

private:
    void Write(Log::Level level, std::string_view text);

    std::ofstream file;
    std::chrono::steady_clock::time_point start = std::chrono::steady_clock::now();
    Log::Listener before;
};

}  // namespace engine
