/*
 * Splits text with tags in angle brackets into bare letters and spans that say how each stretch
 * looks. Parser walks through the text once with a current look and a list of open tags; what it
 * can't follow as a tag stays in the text as letters. A picture becomes one placeholder letter
 * with a span of its own. ReadableText uses the same parser to leave out tags and pictures, and
 * AsTyped does the reverse for names, so that their letters are not taken for tags.
 */
#include "engine/paint/RichText.h"

#include <glib.h>

#include "engine/data/NumberText.h"

namespace engine {

namespace {

// What stands for a picture among the letters.
constexpr std::string_view placeholder = "\uFFFC";

std::string ValidText(std::string_view text) {
    // Bytes that are not valid UTF-8 are replaced, so all later steps can count on whole
    // characters. GLib allocates the copy, hence g_free.
    const std::unique_ptr<char, decltype(&g_free)> valid(g_utf8_make_valid(text.data(), gssize(text.size())), g_free);
    return valid.get();
}

// Invisible marks that set the direction of writing, and can so reorder the letters around them.
bool TurnsWriting(gunichar code) {
    return code == 0x61C || code == 0x200E || code == 0x200F || (code >= 0x202A && code <= 0x202E) ||
           (code >= 0x2066 && code <= 0x2069);
}

// What stands between angle brackets: `size=+8` has the name "size" and the value "+8".
struct Tag {
    std::string_view name, value;
};

// The value without its quotation marks; empty when only one is there.
std::string_view Unquoted(std::string_view value) {
    if (!value.starts_with('"')) return value;
    // A second mark must be the last character, so both `""` and `"a"b"` come out empty, which the
    // callers take for a tag that makes no sense.
    return value.size() > 2 && value.find('"', 1) == value.size() - 1 ? value.substr(1, value.size() - 2) : "";
}

std::optional<Color> ColorOf(std::string_view text) {
    static constexpr std::pair<std::string_view, std::string_view> names[] = {
        {"white", "#FFFFFF"}, {"black", "#000000"}, {"red", "#FF0000"},    {"green", "#008000"},
        {"blue", "#0000FF"},  {"grey", "#808080"},  {"yellow", "#FFFF00"}, {"orange", "#FFA500"}};
    for (const auto& [name, hex] : names)
        if (text == name) return Color::FromHex(hex);
    return Color::FromHex(text);
}

// A signed number adds to what is there, a bare one starts anew: 20, then +8, then -3 leaves size
// 20 and larger 5.
bool ChangeSize(std::string_view value, TextLook& look) {
    const bool added = value.starts_with('+') || value.starts_with('-');
    if (value.starts_with('+')) value.remove_prefix(1);
    const std::optional<float> size = ParseNumber<float>(value);
    if (!size || std::abs(*size) > 1000) return false;
    if (!added) look.size = *size;
    look.larger = added ? look.larger + *size : 0;
    return true;
}

// `font="Name" material="Pink"`: the theme has one family of letters, so only the material changes.
bool ChangeMaterial(std::string_view value, TextLook& look) {
    constexpr std::string_view key = " material=";
    const size_t found = value.find(key);
    const std::string_view font = Unquoted(value.substr(0, found));
    const std::string_view material = found == value.npos ? "" : Unquoted(value.substr(found + key.size()));
    // A font alone is fine and clears the material; a material that is named but empty makes the
    // whole tag fail.
    if (font.empty() || (found != value.npos && material.empty())) return false;
    look.material = material;
    return true;
}

// Makes the letters look as the tag says; false when it says nothing that makes sense.
bool Change(const Tag& tag, TextLook& look) {
    if (tag.name == "b" && tag.value.empty()) return look.thick = true;
    if (tag.name == "size") return ChangeSize(Unquoted(tag.value), look);
    // A colour that can't be read empties look.color before this returns false, so the caller must
    // pass a copy if it wants to keep the old look.
    if (tag.name == "color") return (look.color = ColorOf(Unquoted(tag.value))).has_value();
    if (tag.name == "font") return ChangeMaterial(tag.value, look);
    return false;
}

// Whether a picture beside it needs a gap; the texts put a blank there or not.
bool IsLetter(char letter) {
    // Every byte of a character beyond ASCII is at least 0x80 and counts as a letter. That
    // includes the placeholder's, so Follow has to check for it separately.
    return static_cast<unsigned char>(letter) >= 0x80 || std::isalnum(static_cast<unsigned char>(letter));
}

// Good for one text, as Parse moves the result out at the end.
class Parser {
public:
    RichText Parse(std::string_view rest) {
        while (!rest.empty()) {
            const size_t tagEnd = rest[0] == '<' ? rest.find('>') : rest.npos;
            if (tagEnd != rest.npos && Follow(rest.substr(1, tagEnd - 1))) {
                rest.remove_prefix(tagEnd + 1);
                continue;
            }
            // The search starts at 1, so a "<" that begins no tag is taken along as a letter and
            // each round uses up at least one character.
            const std::string_view letters = rest.substr(0, rest.find('<', 1));
            if (IsLetter(letters.front()) && result.text.ends_with(placeholder)) Add(" ", look);
            Add(letters, look);
            rest.remove_prefix(letters.size());
        }
        return std::move(result);
    }

private:
    // Does what the tag says; false when it is none.
    bool Follow(std::string_view inner) {
        // Add returns true, so a tag that puts in letters counts as followed. It is not kept in
        // the list, as it needs no end.
        if (inner == "br") return Add("\n", look);
        if (inner == "lt") return Add("<", look);
        if (inner.starts_with('/')) return End(inner.substr(1));
        const size_t equals = inner.find('=');
        const Tag tag{inner.substr(0, equals), equals == inner.npos ? "" : inner.substr(equals + 1)};
        if (tag.name == "sprite name") {
            TextLook picture = look;
            picture.picture = Unquoted(tag.value);
            if (picture.picture.empty()) return false;
            if (!result.text.empty() && IsLetter(result.text.back()) && !result.text.ends_with(placeholder))
                Add(" ", look);
            return Add(placeholder, picture);
        }
        // Tried on a copy, so a tag that fails leaves the current look as it was.
        TextLook changed = look;
        if (!Change(tag, changed)) return false;
        look = changed;
        open.push_back(tag);
        return true;
    }

    // Ends the last open tag of that name; the others go on.
    bool End(std::string_view name) {
        const auto last = std::find_if(open.rbegin(), open.rend(), [&](const Tag& tag) { return tag.name == name; });
        if (last == open.rend()) return false;
        // A reverse iterator's base lies one element further on; stepping once first makes it
        // point at the tag found.
        open.erase(std::next(last).base());
        // A look doesn't tell what it was before a tag, so it is built again from the tags still
        // open: after `<b><size=20>x</b>`, size 20 remains without the thick letters.
        look = {};
        for (const Tag& tag : open) Change(tag, look);
        return true;
    }

    bool Add(std::string_view letters, const TextLook& letterLook) {
        const size_t start = result.text.size();
        result.text += letters;
        // Letters that look the same as those before them lengthen the last span. A picture gets a
        // new one each time, or two equal pictures in a row would become one.
        if (result.spans.empty() || result.spans.back().look != letterLook || !letterLook.picture.empty())
            result.spans.push_back({start, start, letterLook});
        result.spans.back().end = result.text.size();
        return true;
    }

    // Their names and values point into the text being parsed, which must outlive the parser's
    // work.
    std::vector<Tag> open;
    TextLook look;
    RichText result;
};

}  // namespace

RichText RichText::Parse(std::string_view text) {
    // The valid copy lives until this statement ends, and so as long as the open tags point into
    // it.
    return Parser().Parse(ValidText(text));
}

RichText RichText::Plain(std::string_view text) {
    RichText plain{ValidText(text), {}};
    // An empty text has no spans, just as from Parse.
    if (!plain.text.empty()) plain.spans.push_back({0, plain.text.size(), {}});
    return plain;
}

std::string ReadableText(std::string_view text) {
    std::string readable;
    bool afterPicture = false;
    // The loop itself holds the parsed text, because the spans and letters are views of it.
    for (const RichText rich = RichText::Parse(text); const TextSpan& span : rich.spans) {
        std::string_view letters = std::string_view(rich.text).substr(span.start, span.end - span.start);
        // A picture takes the blank behind it along.
        if (afterPicture && letters.starts_with(' ')) letters.remove_prefix(1);
        afterPicture = !span.look.picture.empty();
        if (!afterPicture) readable += letters;
    }
    return readable;
}

std::string OnlyLetters(std::string_view text, bool keepsLines) {
    const auto isLetter = [&](gunichar code) {
        const GUnicodeType type = g_unichar_type(code);
        // Asked first, since a line feed is a control character too and would otherwise be dropped
        // even where lines are kept.
        if (code == '\n' || type == G_UNICODE_LINE_SEPARATOR || type == G_UNICODE_PARAGRAPH_SEPARATOR)
            return keepsLines;
        return type != G_UNICODE_CONTROL && !TurnsWriting(code);
    };
    std::string letters;
    while (!text.empty()) {
        const gunichar code = g_utf8_get_char_validated(text.data(), static_cast<gssize>(text.size()));
        const bool isBroken = code == gunichar(-1) || code == gunichar(-2);
        // After a broken byte the reading goes on at the next one, so a single bad byte doesn't
        // cost the letters behind it. Without a buffer, g_unichar_to_utf8 just counts the bytes.
        const size_t length = isBroken || code == 0 ? 1 : static_cast<size_t>(g_unichar_to_utf8(code, nullptr));
        if (!isBroken && isLetter(code)) letters.append(text, 0, length);
        text.remove_prefix(length);
    }
    return letters;
}

// Writes "<b>" as "<lt>b>", which Parse turns back into the three letters "<b>". Going byte by
// byte is enough, as "<" is no part of a longer UTF-8 character.
std::string AsTyped(std::string_view name) {
    std::string typed;
    for (const char letter : OnlyLetters(name)) {
        if (letter == '<')
            typed += "<lt>";
        else
            typed += letter;
    }
    return typed;
}

}  // namespace engine
