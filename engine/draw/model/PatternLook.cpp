/*
 * Reads and writes a pattern as a JSON object with one member, whose key picks the kind, and turns
 * directions into vectors.
 */
#include "engine/draw/model/PatternLook.h"

namespace engine {

Vector3 ToVector(Direction direction) {
    switch (direction) {
        case Direction::right:
            return {1, 0, 0};
        case Direction::left:
            return {-1, 0, 0};
        case Direction::up:
            return {0, 1, 0};
        case Direction::down:
            return {0, -1, 0};
        case Direction::front:
            return {0, 0, 1};
        case Direction::back:
            return {0, 0, -1};
    }
    return {};
}

namespace {

template <class... Kind>
void ReadByName(const std::string& name, const Json& json, std::variant<Kind...>& out, const Place& place) {
    // Tries the kinds in turn and stops at the first whose name fits. That one is put into the
    // variant with its defaults before reading, so fields left out can keep them; the comma makes
    // the result true after the reading.
    const bool known = ((name == Kind::name && (ReadValue(json, out.template emplace<Kind>(), place), true)) || ...);
    if (!known) place.Fail(json, "there is no such pattern");
}

}  // namespace

void ReadValue(const Json& json, PatternLook& out, const Place& place) {
    if (!json.is_object() || json.size() != 1) place.FailExpected("one pattern by its name", json);
    const auto& [name, pattern] = json.get_ref<const Json::object_t&>().front();
    ReadByName(name, pattern, out.kind, place.Field(name));
}

Json WriteValue(const PatternLook& value, JsonForm form) {
    Json json = Json::object();
    // Uses the same names that ReadByName compares, so what is written can be found again.
    std::visit([&](const auto& pattern) { AddMember(json, pattern.name, WriteValue(pattern, form)); }, value.kind);
    return json;
}

}  // namespace engine
