/*
 * Keeps the text and the parsed content of files between runs. Get compares time and size with
 * those it noted and reads the file again if they differ; Content parses the text at its first
 * use. OpenContentFile goes this way only while ContentCheck::remembers is set.
 */
#include "engine/content/EarlierFile.h"

#include "engine/content/ContentCheck.h"
#include "engine/data/TextFile.h"

namespace engine {

EarlierFile& EarlierFile::Get(std::string_view path, const std::string& name) {
    static std::map<std::string, EarlierFile, std::less<>> earlier;
    auto found = earlier.find(path);
    if (found == earlier.end()) found = earlier.try_emplace(std::string(path)).first;
    EarlierFile& file = found->second;

    std::error_code problem;  // reading it will name it
    // Taken before the text is read: a write in between shows as another state at the next call.
    const State now{std::filesystem::last_write_time(name, problem), std::filesystem::file_size(name, problem)};
    const auto known = file.states.find(name);
    if (!problem && known != file.states.end() && known->second == now) return file;

    std::string text = ReadTextFile(name);
    if (file.text != text) {
        // Another text also drops the parsed content and the states of all files that had the old
        // one.
        file = {};
        file.text = std::move(text);
        file.fingerprint = std::hash<std::string>()(file.text);
    }
    // Clocks of files tick slowly: one that has just been written may change once more at the same time.
    constexpr std::chrono::seconds settled{1};
    if (std::filesystem::file_time_type::clock::now() - now.written > settled)
        file.states[name] = now;
    else
        file.states.erase(name);
    return file;
}

std::shared_ptr<const ContentFile> EarlierFile::Content(const std::string& name) {
    if (!content) content = std::make_shared<ContentFile>(ParseContent(name, text));
    // Files of the same path and text in different folders share one content, so it takes the name
    // last asked for.
    content->name = name;
    return content;
}

std::shared_ptr<const ContentFile> OpenContentFile(const std::string& name) {
    if (ContentCheck::remembers) return EarlierFile::Get(name, name).Content(name);
    return std::make_shared<ContentFile>(ReadContentFile(name));
}

}  // namespace engine
