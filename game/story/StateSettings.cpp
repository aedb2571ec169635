/*
 * Checks the settings of a step against a table of known lines when content is read, and carries
 * them out later. The values stay as JSON, and each line's deed interprets its own when the table
 * is applied.
 */
#include "game/story/StateSettings.h"

#include "engine/data/ReadValue.h"

namespace game {

using namespace engine;

void StateSettings::CheckSwitch(const Json& value, const Place& place) {
    bool isOn;
    ReadValue(value, isOn, place);
}

void StateSettings::CheckText(const Json& value, const Place& place) {
    std::string text;
    ReadValue(value, text, place);
}

void ReadValue(const Json& json, StateSettings& out, const Place& place) {
    if (!json.is_object()) place.FailExpected("an object", json);
    for (const auto& [name, value] : json.items()) {
        const auto line = std::ranges::find(out.lines, name, &StateSettings::Line::name);
        // A nameless line of the table would match an empty name, so that is refused first. The
        // code below relies on Fail not returning, as it uses the line found.
        if (name.empty() || line == out.lines.end()) place.Field(name).Fail(value, "there is no such setting");
        line->check(value, place.Field(name));
        out.values[name] = value;
    }
}

bool StateSettings::Has(std::string_view name) const {
    const auto found = values.find(name);
    // Whatever isn't false counts as on, also a text or an object: "lockPan": false is off,
    // "selectedRoom" with an id is on.
    return found != values.end() && *found != false;
}

std::string StateSettings::Text(std::string_view name) const {
    const auto found = values.find(name);
    return found != values.end() && found->is_string() ? found->get<std::string>() : "";
}

void StateSettings::Apply(const StoryMoment& moment) const {
    static const Json nothing;
    for (const Line& line : lines) {
        if (!line.always && !Has(line.name)) continue;
        const auto value = values.find(line.name);
        line.deed(moment, value == values.end() ? nothing : *value);
    }
}

}  // namespace game
