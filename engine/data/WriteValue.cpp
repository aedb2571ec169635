/*
 * Writes floating-point numbers, and the colours and vectors made of them. Parts pass through the
 * float overload one by one, so its rules for digits and for values that aren't finite hold inside
 * them too.
 */
#include "engine/data/WriteValue.h"

#include <charconv>

namespace engine {

Json WriteValue(float value, JsonForm form) {
    if (!std::isfinite(value)) return WriteValue(double(value), form);
    // 0.1f is not 0.1: the tree holds doubles, so it gets the double that prints as the float does.
    char digits[32];
    char* end = std::to_chars(digits, std::end(digits), value).ptr;
    double same = 0;
    std::from_chars(digits, end, same);
    return same;
}

Json WriteValue(double value, JsonForm) {
    // JSON has no numbers for these, so they become texts.
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    return value;
}

Json WriteValue(const Color& value, JsonForm form) {
    if (form == JsonForm::Content) return value.ToHex();
    const float parts[] = {value.r, value.g, value.b, value.a};
    return detail::WriteParts("rgba", parts, form);
}

// Each letter of names labels one float, so parts must hold at least names.size() of them. Content
// drops the letters and relies on the order alone.
Json detail::WriteParts(std::string_view names, const float* parts, JsonForm form) {
    Json json = form == JsonForm::Content ? Json::array() : Json::object();
    for (size_t i = 0; i < names.size(); i++) {
        if (form == JsonForm::Content) {
            json.push_back(WriteValue(parts[i], form));
        } else {
            AddMember(json, names.substr(i, 1), WriteValue(parts[i], form));
        }
    }
    return json;
}

}  // namespace engine
