#include "engine/data/Content.h"

#include "engine/data/TextFile.h"

namespace engine {

namespace {

// Counts the values that stand before the wanted one in the text; true when it is among them.
bool CountBefore(const Json& wanted, const Json& value, size_t& before) {
    if (&value == &wanted) return true;
    before++;
    if (!value.is_structured()) return false;
    for (const Json& part : value)
        if (CountBefore(wanted, part, before)) return true;
    return false;
}

}  // namespace

int ContentFile::LineOf(const Json& value) const {
    size_t before = 0;
    return CountBefore(value, json, before) && before < lines.size() ? lines[before] : 0;
}

ContentFile ParseContent(std::string name, std::string_view text) {
    ContentFile file{std::move(name), {}, {}};
    try {
        file.json = ParseWrittenJson(text, file.lines);
    } catch (const JsonError& error) {
        throw ContentError(file.name + ":" + std::to_string(error.line) + ": " + error.what());
    }
    return file;
}

ContentFile ReadContentFile(const std::string& path) {
    return ParseContent(path, ReadTextFile(path));
}

}  // namespace engine
