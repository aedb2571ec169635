#pragma once
// A content file as an earlier run of this program has read it. Tests start the game many times, and hardly any file
// changes between two runs: it is then neither read nor taken apart again.

#include <filesystem>
#include <map>
#include <memory>
#include <string>

#include "engine/data/Content.h"

namespace engine {

class EarlierFile {
public:
    // The file at this path of the content, as it is now under its full name. Throws ContentError when it can't be
    // read.
    static EarlierFile& Get(std::string_view path, const std::string& name);

    // What it says. Throws ContentError.
    std::shared_ptr<const ContentFile> Content(const std::string& name);
    // A number that changes with its text.
    size_t Fingerprint() const { return fingerprint; }

private:
    // Of a file that nobody has written to since.
    struct State {
        std::filesystem::file_time_type written;
        std::uintmax_t size = 0;

        bool operator==(const State&) const = default;
    };

    std::map<std::string, State, std::less<>> states;  // of the files with this text: the content's folder changes
    std::string text;
    size_t fingerprint = 0;
    std::shared_ptr<ContentFile> content;
};

// A content file by its full name. Once tests have read it, their later runs take it over as long as it is unchanged.
std::shared_ptr<const ContentFile> OpenContentFile(const std::string& name);

}  // namespace engine
