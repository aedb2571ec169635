#pragma once
// The JSON tree that all code shares. Members keep the order in which they were written.

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json.hpp>

namespace engine {

using Json = nlohmann::ordered_json;

// Data that cannot be read. The message is one plain sentence.
class DataError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// A text that is not JSON, and the line where it goes wrong, counted from 1.
class JsonError : public DataError {
public:
    JsonError(const std::string& problem, int line) : DataError(problem), line(line) {}
    const int line;
};

// Parses JSON from outside. Throws JsonError for broken text, and for lists and objects nested absurdly deep.
Json ParseJson(std::string_view text);

// The same for text that people write: it may hold comments, and a member named twice is an error.
// `lines` receives the line of every value, in the order in which they stand in the text.
Json ParseWrittenJson(std::string_view text, std::vector<int>& lines);

// Adds a member that the object does not have yet, without looking for it first.
void AddMember(Json& object, std::string_view name, Json value);

// JSON without blanks. Bytes that are no UTF-8 become replacement characters.
std::string JsonText(const Json& json);

// A value for a message to people: short values as they stand, "a list" and "an object" in words.
std::string Shown(const Json& value);

}  // namespace engine
