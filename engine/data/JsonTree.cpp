#include "engine/data/JsonTree.h"

#include <algorithm>

namespace engine {

namespace {

// Deeper than any sensible data, and shallow enough to walk by recursion.
constexpr size_t deepestNesting = 200;

}  // namespace

JsonTree::JsonTree(const char* const& read, std::vector<int>* lines) : read(read), lines(lines), counted(read) {
    if (lines) lines->clear();
}

bool JsonTree::Add(Json value) {
    if (lines) lines->push_back(Line());
    parts.emplace_back(std::move(name), std::move(value));
    return true;
}

bool JsonTree::Open(Json empty) {
    if (open.size() == deepestNesting) Fail("lists and objects are nested too deeply");
    Add(std::move(empty));
    open.push_back(parts.size());
    return true;
}

// Both get all their parts at once, and no more room than these take.

bool JsonTree::end_object() {
    const auto first = parts.begin() + static_cast<std::ptrdiff_t>(open.back());
    Json::object_t::Container& members = std::prev(first)->second.get_ref<Json::object_t&>();
    members.reserve(static_cast<size_t>(parts.end() - first));
    for (auto part = first; part != parts.end(); ++part)
        members.emplace_back(std::move(part->first), std::move(part->second));
    parts.erase(first, parts.end());
    open.pop_back();
    return true;
}

bool JsonTree::end_array() {
    const auto first = parts.begin() + static_cast<std::ptrdiff_t>(open.back());
    Json::array_t& items = std::prev(first)->second.get_ref<Json::array_t&>();
    items.reserve(static_cast<size_t>(parts.end() - first));
    for (auto part = first; part != parts.end(); ++part) items.push_back(std::move(part->second));
    parts.erase(first, parts.end());
    open.pop_back();
    return true;
}

bool JsonTree::key(std::string& text) {
    // People write no object that is too long to look through.
    const auto isTwin = [&](const auto& member) { return member.first == text; };
    if (lines && std::any_of(parts.begin() + static_cast<std::ptrdiff_t>(open.back()), parts.end(), isTwin))
        Fail("\"" + text + "\" stands here a second time");
    name = std::move(text);
    return true;
}

bool JsonTree::parse_error(size_t, const std::string&, const Json::exception& error) {
    // Without the library's own number of the error and position.
    std::string_view reason = error.what();
    if (size_t start = reason.find("syntax error"); start != reason.npos) reason.remove_prefix(start);
    Fail("this is not JSON: " + std::string(reason));
}

int JsonTree::Line() {
    // The last character doesn't count: a number ends with the one after it, which may be the end of the line.
    const char* end = std::max(counted, read - 1);
    line += static_cast<int>(std::count(counted, end, '\n'));
    counted = end;
    return line;
}

void JsonTree::Fail(const std::string& problem) {
    throw JsonError(problem, Line());
}

}  // namespace engine
