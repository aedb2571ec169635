#pragma once

#include "engine/data/Content.h"

#include <string>
#include <string_view>

namespace engine {

// Where a reader is within the data, in words that people know, and how strict it has to be. Made on the way
// down and handed on by reference: a place looks at the one above it, and at the file, so it must not outlive them.
class Place {
public:
    // The top of a content file.
    explicit Place(const ContentFile& file) : file(&file) {}
    // A value that comes from no file, such as one set by a test. As strict as content.
    explicit Place(std::string_view name) : name(name) {}
    // Saved data and messages. They may come from another version of the game, so reading tolerates members
    // that no field has, null for any field, numbers in texts, and lists and enumerations in any form.
    static Place Tolerant(std::string_view name);

    Place Field(std::string_view field) const { return Place(*this, ".", field); }  // Text.size
    Place Child(std::string_view child) const { return Place(*this, "/", child); }  // Canvas/Title
    Place Item(size_t item) const { return Place(*this, item); }                    // Text.lines[2]

    bool Strict() const { return strict; }

    // The way from the top: "Canvas/Title/Text.lines[2]".
    std::string Path() const;

    // Throws the error for a faulty value, a ContentError where reading is strict: file, line, place and problem.
    [[noreturn]] void Fail(const Json& value, const std::string& problem) const;

    // The same for a value of the wrong kind: "expected a number, found "big"".
    [[noreturn]] void FailExpected(std::string_view wanted, const Json& found) const;

private:
    Place(const Place& above, std::string_view separator, std::string_view name)
        : file(above.file), above(&above), separator(separator), name(name), strict(above.strict) {}
    Place(const Place& above, size_t item) : file(above.file), above(&above), item(item), strict(above.strict) {}

    const ContentFile* file = nullptr;
    const Place* above = nullptr;
    std::string_view separator;  // none before an item of a list
    std::string_view name;
    size_t item = 0;
    bool strict = true;
};

}  // namespace engine
