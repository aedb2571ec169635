#include "engine/data/Json.h"

#include <algorithm>

#include "engine/data/JsonTree.h"

namespace engine {

namespace {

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

// Fills `lines` for a text by people.
Json Parse(std::string_view text, std::vector<int>* lines) {
    const char *read = text.data(), *end = text.data() + text.size();
    JsonTree tree(read, lines);
    Json::sax_parse(WatchedText{read, &read}, WatchedText{end, &read}, &tree, Json::input_format_t::json, true, lines);
    return tree.Root();
}

}  // namespace

Json ParseJson(std::string_view text) {
    return Parse(text, nullptr);
}

Json ParseWrittenJson(std::string_view text, std::vector<int>& lines) {
    return Parse(text, &lines);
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
