/*
 * Turns the texts of parameters and conditions into numbers, so that a condition is checked by one
 * call that compares two floats. Bools and triggers count as 0 or 1, which lets them share the
 * tests of the numbers.
 */
#include "engine/animation/AnimatorParameter.h"

#include <algorithm>
#include <cmath>
#include <sstream>

#include "engine/data/NumberText.h"

namespace engine {

namespace {

constexpr std::pair<std::string_view, bool (*)(float, float)> tests[] = {
    {"=", [](float a, float b) { return a == b; }},  {"!=", [](float a, float b) { return a != b; }},
    {"<", [](float a, float b) { return a < b; }},   {">", [](float a, float b) { return a > b; }},
    {"<=", [](float a, float b) { return a <= b; }}, {">=", [](float a, float b) { return a >= b; }},
};

}  // namespace

AnimatorParameter::AnimatorParameter(std::string name, const Json& json, const Place& place) : name(std::move(name)) {
    // A trigger keeps the defaults of the struct: its type, and 0 for not set.
    if (json == "trigger") return;
    if (json.is_boolean()) {
        type = Type::Bool;
        value = json.get<bool>();
    } else if (json.is_number()) {
        // 0 makes an Int and 0.0 a Float.
        type = json.is_number_integer() ? Type::Int : Type::Float;
        value = json.get<float>();
    } else {
        place.FailExpected("\"trigger\", true, false or a number", json);
    }
}

Condition::Condition(const Json& json, const std::vector<AnimatorParameter>& parameters, const Place& place) {
    std::string text, name, test, number;
    ReadValue(json, text, place);
    // Splits at spaces: "Count >= 3" gives three parts, but "Count>=3" is taken as one long name
    // without a test.
    std::istringstream(text) >> name >> test >> number;

    // "Name" and "!Name" ask for yes and no, everything else for a number.
    const bool asksNumber = !test.empty();
    if (asksNumber) {
        // NAN stands for a text that is no number and is refused below.
        value = ParseNumber<float>(number).value_or(NAN);
    } else {
        // value stays 0 here: "!Pulsing" holds while Pulsing = 0, "Pulsing" while it != 0.
        test = name.starts_with('!') ? "=" : "!=";
        if (test == "=") name.erase(0, 1);
    }
    auto known = std::find_if(std::begin(tests), std::end(tests), [&](const auto& one) { return one.first == test; });
    if (known == std::end(tests) || std::isnan(value)) place.FailExpected("a condition such as \"Count >= 3\"", json);
    holds = known->second;

    auto found = std::find_if(parameters.begin(), parameters.end(), [&](const auto& one) { return one.name == name; });
    if (found == parameters.end()) place.Fail(json, "there is no parameter \"" + name + "\"");
    const bool isNumber = found->type == AnimatorParameter::Type::Int || found->type == AnimatorParameter::Type::Float;
    // Refuses "Count" alone for a number as well as "Pulsing = 1" for a bool.
    if (isNumber != asksNumber) place.Fail(json, "a number is compared, as in \"Count = 3\", and nothing else is");
    // An index, not a pointer, since animators hold copies of the list in the same order.
    parameter = static_cast<size_t>(found - parameters.begin());
}

}  // namespace engine
