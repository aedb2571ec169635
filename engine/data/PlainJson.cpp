/*
 * Appends values straight to one text, and hands the rare cases, unusual floats and texts, to the
 * slower tree so that both ways agree.
 */
#include "engine/data/PlainJson.h"

#include "engine/data/JsonText.h"

namespace engine {

void PlainJson::Add(float value) {
    if (!std::isfinite(value)) {
        text += JsonText(WriteValue(value, JsonForm::Plain));
        return;
    }
    char digits[32];
    char* end = std::to_chars(digits, std::end(digits), value).ptr;
    text.append(digits, end);
    // Keeps a whole float recognisable as a float: 3 becomes "3.0", while 1e+20 has an exponent
    // and stays.
    const bool whole = std::all_of(digits, end, [](char c) { return c == '-' || ('0' <= c && c <= '9'); });
    if (whole) text += ".0";
}

void PlainJson::Add(const std::string& value) {
    // Only printable ASCII without quotes and backslashes can be copied unchanged.
    const bool plain =
        std::all_of(value.begin(), value.end(), [](char c) { return ' ' <= c && c <= '~' && c != '"' && c != '\\'; });
    if (!plain) {
        text += JsonText(value);
        return;
    }
    text += '"';
    text += value;
    text += '"';
}

void PlainJson::Add(const Color& value) {
    text += "{\"r\":";
    Add(value.r);
    text += ",\"g\":";
    Add(value.g);
    text += ",\"b\":";
    Add(value.b);
    text += ",\"a\":";
    Add(value.a);
    text += '}';
}

}  // namespace engine
