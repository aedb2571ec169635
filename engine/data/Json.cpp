#include "engine/data/Json.h"

#include <algorithm>
#include <set>

namespace engine {

namespace {

// Deeper than any sensible data, and shallow enough to walk by recursion.
constexpr size_t deepestNesting = 200;

// Hands a text to the parser and tells how far it has read.
struct WatchedText {
    using iterator_category = std::input_iterator_tag;
    using value_type = char;
    using difference_type = std::ptrdiff_t;
    using pointer = const char*;
    using reference = const char&;

    const char* at;
    const char** read;

    const char& operator*() const { return *at; }
    WatchedText& operator++() {
        *read = ++at;
        return *this;
    }
    bool operator==(const WatchedText& other) const { return at == other.at; }
    bool operator!=(const WatchedText& other) const { return at != other.at; }
};

// Builds the tree from what the parser reports. The library's own builder looks for each member among those
// before it, which takes minutes for a hostile object of a million members.
class TreeBuilder {
public:
    TreeBuilder(std::string_view text, bool written) : written(written), counted(text.data()), read(text.data()) {
        const char* end = text.data() + text.size();
        Json::sax_parse(WatchedText{text.data(), &read}, WatchedText{end, &read}, this, Json::input_format_t::json,
                        true, written);
    }

    Json root;
    std::vector<int> lines;

    // What the parser calls; true lets it go on.
    bool null() { return Add({}); }
    bool boolean(bool value) { return Add(value); }
    bool number_integer(int64_t value) { return Add(value); }
    bool number_unsigned(uint64_t value) { return Add(value); }
    bool number_float(double value, const std::string&) { return Add(value); }
    bool string(std::string& value) { return Add(std::move(value)); }
    bool binary(Json::binary_t&) { return false; }
    bool start_object(size_t) { return Open(Json::object()); }
    bool start_array(size_t) { return Open(Json::array()); }
    bool end_object() { return Close(); }
    bool end_array() { return Close(); }
    bool key(std::string& name) {
        if (written && !open.back().names.insert(name).second) Fail("\"" + name + "\" stands here a second time");
        open.back().name = std::move(name);
        return true;
    }
    bool parse_error(size_t, const std::string&, const Json::exception& error) {
        // Without the library's own number of the error and position.
        std::string_view reason = error.what();
        if (size_t start = reason.find("syntax error"); start != reason.npos) reason.remove_prefix(start);
        Fail("this is not JSON: " + std::string(reason));
    }

private:
    // A list or object that has begun and not ended.
    struct Part {
        Json value;
        std::string name;             // of the member that comes next
        std::set<std::string> names;  // of all members so far, when twins matter
    };

    bool Add(Json value) {
        if (written) lines.push_back(Line());
        return Place(std::move(value));
    }

    bool Open(Json empty) {
        if (open.size() == deepestNesting) Fail("lists and objects are nested too deeply");
        if (written) lines.push_back(Line());
        open.push_back({std::move(empty), {}, {}});
        return true;
    }

    bool Close() {
        Json value = std::move(open.back().value);
        open.pop_back();
        return Place(std::move(value));
    }

    bool Place(Json value) {
        if (open.empty()) {
            root = std::move(value);
        } else if (Part& part = open.back(); part.value.is_array()) {
            part.value.push_back(std::move(value));
        } else {
            AddMember(part.value, part.name, std::move(value));
        }
        return true;
    }

    // The line of the last thing read. The last character does not count: a number ends with the one after it,
    // which may be the end of the line.
    int Line() {
        line += static_cast<int>(std::count(counted, std::max(counted, read - 1), '\n'));
        counted = std::max(counted, read - 1);
        return line;
    }

    [[noreturn]] void Fail(const std::string& problem) { throw JsonError(problem, Line()); }

    bool written;
    std::vector<Part> open;
    int line = 1;
    const char* counted;  // where the count of lines stands
    const char* read;     // where the parser stands
};

}  // namespace

Json ParseJson(std::string_view text) {
    return TreeBuilder(text, false).root;
}

Json ParseWrittenJson(std::string_view text, std::vector<int>& lines) {
    TreeBuilder builder(text, true);
    lines = std::move(builder.lines);
    return std::move(builder.root);
}

void AddMember(Json& object, std::string_view name, Json value) {
    Json::object_t::Container& members = object.get_ref<Json::object_t&>();
    if (members.size() == members.capacity()) {
        // Left to itself it would copy all that is below, since the names are constant.
        Json::object_t::Container grown;
        grown.reserve(std::max<size_t>(4, members.size() * 2));
        for (auto& [known, below] : members) grown.emplace_back(known, std::move(below));
        members = std::move(grown);
    }
    members.emplace_back(name, std::move(value));
}

std::string JsonText(const Json& json) {
    return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

std::string Shown(const Json& value) {
    if (value.is_array()) return "a list";
    if (value.is_object()) return "an object";
    std::string text = JsonText(value);
    constexpr size_t longest = 60;
    if (text.size() <= longest) return text;
    size_t end = longest;
    while ((text[end] & 0xC0) == 0x80) end--;  // not inside a character
    return text.substr(0, end) + "...\"";
}

}  // namespace engine
