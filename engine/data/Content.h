#pragma once
// Reading the files that designers write.

#include "engine/data/Json.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// A fault in a content file. The message leads to it, for example
//   content/scenes/Home.json:41: Canvas/Title/Text.size: expected a number, found "big"
class ContentError : public DataError {
public:
    using DataError::DataError;
};

// A content file in memory.
struct ContentFile {
    std::string name;  // as messages show it
    Json json;
    std::vector<int> lines;  // of all values in the order of the text

    // The line of a value within `json`, counted from 1; 0 for a value that is not part of it.
    int LineOf(const Json& value) const;
};

// Reads a JSON file that may hold comments. Throws ContentError, also for a member named twice.
ContentFile ReadContentFile(const std::string& path);

// The same for text that is already in memory.
ContentFile ParseContent(std::string name, std::string_view text);

}  // namespace engine
