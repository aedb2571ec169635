#pragma once
// Reading what designers write: a content file, the places in it, and errors that lead to them.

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

// Where a reader is within a file, in words that a designer knows. Made on the way down and handed on by
// reference: a place looks at the one above it, and at the file, so it must not outlive them.
class Place {
public:
    // The top of a file.
    explicit Place(const ContentFile& file) : file(&file) {}
    // Data that comes from no file, such as a value set by a test.
    explicit Place(std::string_view name) : name(name) {}

    Place Field(std::string_view field) const { return Place(*this, ".", field); }  // Text.size
    Place Child(std::string_view child) const { return Place(*this, "/", child); }  // Canvas/Title
    Place Item(size_t item) const { return Place(*this, item); }                    // Text.lines[2]

    // The way from the top: "Canvas/Title/Text.lines[2]".
    std::string Path() const;

    // Throws the ContentError for a faulty value: file, line, place and the problem.
    [[noreturn]] void Fail(const Json& value, const std::string& problem) const;

    // The same for a value of the wrong kind: "expected a number, found "big"".
    [[noreturn]] void FailExpected(std::string_view wanted, const Json& found) const;

private:
    Place(const Place& above, std::string_view separator, std::string_view name)
        : file(above.file), above(&above), separator(separator), name(name) {}
    Place(const Place& above, size_t item) : file(above.file), above(&above), item(item) {}

    const ContentFile* file = nullptr;
    const Place* above = nullptr;
    std::string_view separator;  // none before an item of a list
    std::string_view name;
    size_t item = 0;
};

}  // namespace engine
