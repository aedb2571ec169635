#pragma once
// Builds the tree of a JSON text from what a parser reports. The library's own builder looks for each member among
// those before it, which takes minutes for a hostile object of a million members.

#include "engine/data/Json.h"

namespace engine {

class JsonTree {
public:
    // `read` is where the parser stands in the text, just behind what it reports. A text by people has `lines`, which
    // receive the line of every value; in it, a member that is named twice is an error.
    JsonTree(const char* const& read, std::vector<int>* lines);

    // Takes the finished tree.
    Json Root() { return std::move(parts.front().second); }

    // What the parser calls; true lets it go on. They throw JsonError.
    bool null() { return Add({}); }
    bool boolean(bool value) { return Add(value); }
    bool number_integer(int64_t value) { return Add(value); }
    bool number_unsigned(uint64_t value) { return Add(value); }
    bool number_float(double value, const std::string&) { return Add(value); }
    bool string(std::string& value) { return Add(std::move(value)); }
    bool binary(Json::binary_t&) { return false; }
    bool start_object(size_t) { return Open(Json::object()); }
    bool start_array(size_t) { return Open(Json::array()); }
    bool end_object();
    bool end_array();
    bool key(std::string& text);
    bool parse_error(size_t position, const std::string& sign, const Json::exception& error);

private:
    bool Add(Json value);
    bool Open(Json empty);
    // The line of the last thing read.
    int Line();
    [[noreturn]] void Fail(const std::string& problem);

    const char* const& read;
    std::vector<int>* const lines;
    const char* counted;  // where the count of lines stands
    int line = 1;

    std::string name;  // of the member that comes next
    // The root, and the parts of all lists and objects that have begun and not ended, with their names.
    std::vector<std::pair<std::string, Json>> parts;
    std::vector<size_t> open;  // where the parts of each of them begin
};

}  // namespace engine
