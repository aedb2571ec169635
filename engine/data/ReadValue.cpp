/*
 * Reads the basic values, and holds the helpers behind the templates for whole numbers, lists and
 * vectors. A strict place accepts just the one proper form; a tolerant one also tries others
 * before it fails. Failing throws, so nothing after such a call runs.
 */
#include "engine/data/ReadValue.h"

#include "engine/data/NumberText.h"

namespace engine {

void ReadValue(const Json& json, bool& out, const Place& place) {
    if (json.is_boolean()) {
        out = json.get<bool>();
    } else if (place.Strict()) {
        place.FailExpected("true or false", json);
    } else if (json == "true" || json == "True") {
        out = true;
    } else if (json == "false" || json == "False") {
        out = false;
    } else {
        // Starts from the present value, because null leaves the number untouched. Any number but
        // 0 is true, also as a text such as "1".
        int64_t number = out;
        ReadValue(json, number, place);
        out = number != 0;
    }
}

void ReadValue(const Json& json, std::string& out, const Place& place) {
    if (json.is_string()) {
        out = json.get<std::string>();
    } else if (place.Strict() || json.is_structured()) {
        place.FailExpected("a text", json);
    } else {
        // Unlike for numbers, null empties the field here. Numbers and booleans become their JSON
        // text, such as "12".
        out = json.is_null() ? "" : json.dump();
    }
}

void ReadValue(const Json& json, float& out, const Place& place) {
    double value = out;
    ReadValue(json, value, place);
    // Infinities and NaN may pass, but a finite 1e39 is beyond a float, and casting it would be
    // undefined.
    if (std::isfinite(value) && std::abs(value) > std::numeric_limits<float>::max())
        place.FailExpected("a smaller number", json);
    out = static_cast<float>(value);
}

void ReadValue(const Json& json, double& out, const Place& place) {
    if (json.is_number()) {
        out = json.get<double>();
        return;
    }
    if (!place.Strict()) {
        if (json.is_null()) return;
        // Texts are also what stands for infinities and "NaN".
        if (auto number = json.is_string() ? ParseNumber<double>(json.get_ref<const std::string&>()) : std::nullopt) {
            out = *number;
            return;
        }
    }
    place.FailExpected("a number", json);
}

void ReadValue(const Json& json, Color& out, const Place& place) {
    if (!place.Strict() && !json.is_string()) {
        // Starts from the present colour, so parts that an object lacks keep their values. If a
        // part fails, `out` is still unchanged.
        float parts[] = {out.r, out.g, out.b, out.a};
        detail::ReadParts(json, "rgba", parts, place);
        out = {parts[0], parts[1], parts[2], parts[3]};
        return;
    }
    std::optional<Color> color;
    if (json.is_string()) color = Color::FromHex(json.get_ref<const std::string&>());
    if (!color) place.FailExpected("a colour such as \"#FFD9A0\"", json);
    out = *color;
}

namespace detail {

// Returns JSON rather than one integer type, so that both negative numbers and those above the
// int64_t range survive until the caller checks them against its own type.
Json WholeNumber(const Json& json, const Place& place) {
    if (json.is_number_integer()) return json;
    if (!place.Strict()) {
        if (json.is_null()) return json;
        if (json.is_boolean()) return json.get<bool>() ? 1 : 0;
        if (json.is_string()) {
            const auto& text = json.get_ref<const std::string&>();
            if (auto number = ParseNumber<int64_t>(text)) return *number;
            // Reached by texts from "9223372036854775808" on, which are too large for int64_t.
            if (auto number = ParseNumber<uint64_t>(text)) return *number;
        }
        // 3.0, as long as no digit can be missing.
        if (json.is_number_float()) {
            double number = json.get<double>();
            // Up to 2^53 a double holds every whole number exactly. 3.0 becomes 3, while 3.5 goes
            // on to the error.
            if (std::abs(number) <= 0x1p53 && std::trunc(number) == number) return static_cast<int64_t>(number);
        }
    }
    place.FailExpected("a whole number", json);
}

// The result refers into `json`, or to the shared empty list, so it must not outlive `json`. Null
// counts as empty only where no number of items is wanted.
const Json& ListItems(const Json& json, const Place& place, std::optional<size_t> wanted) {
    static const Json none = Json::array();
    const Json* items = &json;
    if (!place.Strict()) {
        if (json.is_null() && !wanted) return none;
        // Unwraps a list that is written with its type, as in {"$type":"...","$values":[1,2]}.
        if (json.is_object() && json.contains("$values")) items = &json["$values"];
    }
    if (!items->is_array()) place.FailExpected("a list", json);
    if (wanted && items->size() != *wanted)
        place.Fail(json, "expected " + std::to_string(*wanted) + " entries, found " + std::to_string(items->size()));
    return *items;
}

// `parts` needs room for one float per letter of `names`. With "xyz", {"y":2} sets only the second
// and leaves the others as they are.
void ReadParts(const Json& json, std::string_view names, float* parts, const Place& place) {
    if (!place.Strict() && json.is_null()) return;
    if (!place.Strict() && json.is_object()) {
        for (size_t i = 0; i < names.size(); i++) {
            auto part = json.find(names.substr(i, 1));
            if (part != json.end()) ReadValue(*part, parts[i], place.Field(names.substr(i, 1)));
        }
        return;
    }
    // A list must have exactly as many items as there are names, which makes the indexing below
    // valid.
    const Json& items = ListItems(json, place, names.size());
    for (size_t i = 0; i < names.size(); i++) ReadValue(items[i], parts[i], place.Item(i));
}

}  // namespace detail

}  // namespace engine
