/*
 * Reads JSON by recursive descent: ReadValue picks a method by the first character, and lists and
 * objects call it again for their parts. Each finding goes to the tree at once, in the order of
 * the text. A false passes up through all callers and ends the reading; by then the tree may be
 * half built and `at` stands somewhere within the text.
 */
#include "engine/data/QuickJson.h"

#include <glib.h>

#include "engine/data/NumberText.h"

namespace engine {

namespace {

// What a sign after a backslash stands for; nothing for the rare ones.
char Escaped(char sign) {
    switch (sign) {
        case '"':
        case '\\':
        case '/':
            return sign;
        case 'n':
            return '\n';
        case 't':
            return '\t';
        case 'r':
            return '\r';
        default:
            return 0;
    }
}

}  // namespace

bool QuickJson::Read() {
    if (!ReadValue()) return false;
    SkipBlanks();
    // Anything but blanks behind the value, as in "1 2", makes it give up.
    return at == end;
}

bool QuickJson::ReadValue() {
    SkipBlanks();
    if (at == end) return false;
    switch (*at) {
        case '{':
            return ReadObject();
        case '[':
            return ReadList();
        case '"':
            return ReadText() && tree.string(text);
        case 't':
            return Skip("true") && tree.boolean(true);
        case 'f':
            return Skip("false") && tree.boolean(false);
        case 'n':
            return Skip("null") && tree.null();
        default:
            return ReadNumber();
    }
}

bool QuickJson::ReadObject() {
    ++at;
    // Throws when the nesting gets too deep, which also bounds the recursion here.
    tree.start_object(0);
    SkipBlanks();
    if (Skip("}")) return tree.end_object();
    do {
        SkipBlanks();
        // After a comma another name has to follow, so {"a":1,} ends here.
        if (!ReadText()) return false;
        // The tree keeps the name for the next value it gets, so this must come before ReadValue.
        // It moves the text away; ReadText clears it before using it again.
        tree.key(text);
        SkipBlanks();
        if (!Skip(":") || !ReadValue()) return false;
        SkipBlanks();
    } while (Skip(","));
    return Skip("}") && tree.end_object();
}

bool QuickJson::ReadList() {
    ++at;
    tree.start_array(0);
    SkipBlanks();
    if (Skip("]")) return tree.end_array();
    do {
        if (!ReadValue()) return false;
        SkipBlanks();
    } while (Skip(","));
    return Skip("]") && tree.end_array();
}

// Copies whole runs between backslashes. For ab\ncd it appends "ab" at the backslash, then the
// line break, and "cd" at the closing quote.
bool QuickJson::ReadText() {
    if (!Skip("\"")) return false;
    text.clear();
    bool isAscii = true;
    const char *sign = at, *copied = at;
    for (; sign != end && *sign != '"'; ++sign) {
        const auto byte = static_cast<unsigned char>(*sign);
        if (byte < ' ') return false;
        isAscii &= byte < 0x80;
        if (byte != '\\') continue;
        text.append(copied, sign);
        const char meant = ++sign == end ? 0 : Escaped(*sign);
        if (!meant) return false;
        text += meant;
        copied = sign + 1;
    }
    if (sign == end) return false;
    text.append(copied, sign);
    at = sign + 1;
    // Bytes from 0x80 on must form valid UTF-8; pure ASCII needs no such check.
    return isAscii || g_utf8_validate(text.data(), static_cast<gssize>(text.size()), nullptr);
}

bool QuickJson::ReadNumber() {
    const char* start = at;
    const bool isNegative = Skip("-");
    // Nothing may follow a leading zero but a point or exponent: in "01" the 1 is left over, and
    // the caller fails on it.
    if (!Skip("0") && !SkipDigits()) return false;
    const char* whole = at;
    if (Skip(".") && !SkipDigits()) return false;
    if (Skip("e") || Skip("E")) {
        if (!Skip("-")) Skip("+");
        if (!SkipDigits()) return false;
    }
    const std::string_view digits(start, at);
    // The library knows what to do with too large ones.
    if (at != whole) {
        // A point or an exponent makes it a float even if its value is whole, as in 1.0 or 1e3.
        const auto number = ParseNumber<double>(digits);
        return number && tree.number_float(*number, text);
    }
    if (isNegative) {
        const auto number = ParseNumber<int64_t>(digits);
        return number && tree.number_integer(*number);
    }
    // Numbers without a minus are read as unsigned, so they reach 18446744073709551615; one more
    // gives up.
    const auto number = ParseNumber<uint64_t>(digits);
    return number && tree.number_unsigned(*number);
}

bool QuickJson::Skip(std::string_view word) {
    if (!std::string_view(at, end).starts_with(word)) return false;
    at += word.size();
    return true;
}

bool QuickJson::SkipDigits() {
    const char* start = at;
    while (at != end && *at >= '0' && *at <= '9') ++at;
    return at != start;
}

bool QuickJson::SkipComment() {
    const std::string_view rest(at, end);
    const bool isLine = rest.starts_with("//");
    if (!isLine && !rest.starts_with("/*")) return false;
    const size_t close = isLine ? rest.find_first_of("\r\n") : rest.find("*/", 2);
    if (close == rest.npos) return false;
    // The line break itself stays for SkipBlanks.
    at += isLine ? close : close + 2;
    return true;
}

void QuickJson::SkipBlanks() {
    while (at != end) {
        if (*at == ' ' || *at == '\n' || *at == '\r' || *at == '\t')
            ++at;
        else if (*at != '/' || !tree.IsByPeople() || !SkipComment())
            return;
    }
}

}  // namespace engine
