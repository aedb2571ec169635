#include "engine/data/ReadValue.h"

namespace engine {

void ReadValue(const Json& json, bool& out, const Place& place) {
    if (!json.is_boolean()) place.FailExpected("true or false", json);
    out = json.get<bool>();
}

void ReadValue(const Json& json, std::string& out, const Place& place) {
    if (!json.is_string()) place.FailExpected("a text", json);
    out = json.get<std::string>();
}

void ReadValue(const Json& json, float& out, const Place& place) {
    double value = 0;
    ReadValue(json, value, place);
    if (std::abs(value) > std::numeric_limits<float>::max()) place.FailExpected("a smaller number", json);
    out = static_cast<float>(value);
}

void ReadValue(const Json& json, double& out, const Place& place) {
    if (!json.is_number()) place.FailExpected("a number", json);
    out = json.get<double>();
}

void ReadValue(const Json& json, Color& out, const Place& place) {
    std::optional<Color> color;
    if (json.is_string()) color = Color::FromHex(json.get_ref<const std::string&>());
    if (!color) place.FailExpected("a colour such as \"#FFD9A0\"", json);
    out = *color;
}

void ExpectList(const Json& json, const Place& place, std::optional<size_t> length) {
    if (!json.is_array()) place.FailExpected("a list", json);
    if (length && json.size() != *length)
        place.Fail(json, "expected " + std::to_string(*length) + " entries, found " + std::to_string(json.size()));
}

}  // namespace engine
