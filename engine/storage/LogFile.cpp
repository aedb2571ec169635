#include "engine/storage/LogFile.h"

#include "engine/data/NumberText.h"

namespace engine {

LogFile::LogFile(const std::filesystem::path& folder) {
    std::error_code none;  // there may be no log yet
    std::filesystem::rename(folder / "log.txt", folder / "log-before.txt", none);
    file.open(folder / "log.txt");
    before = Log::Redirect([this](Log::Level level, std::string_view text) { Write(level, text); });
}

LogFile::~LogFile() {
    Log::Redirect(std::move(before));
}

// A game that breaks down leaves every line that it wrote.
void LogFile::Write(Log::Level level, std::string_view text) {
    static constexpr const char* marks[] = {"", "Warning: ", "Error: "};
    const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - start;
    file << FormatNumber(passed.count(), "F2") << ' ' << marks[static_cast<int>(level)] << text << std::endl;
    file.clear();  // a full disk may have room again
}

}  // namespace engine
