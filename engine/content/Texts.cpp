/*
 * Answers with the text of a term in the current language. The first lookup reads all files below
 * "texts" into one book, which later ones share. Each text is kept in both languages, so changing
 * the language needs no new reading. Terms that Get doesn't find are noted in the book.
 */
#include "engine/content/Texts.h"

#include "engine/content/ContentCheck.h"
#include "engine/content/Templates.h"
#include "engine/core/PerRun.h"
#include "engine/data/NumberSigns.h"
#include "engine/data/ReadValue.h"
#include "engine/data/WriteValue.h"

namespace engine {

namespace {

// One text in every language.
struct Translated {
    std::string en, de;

    static constexpr auto required = {"en", "de"};
};
BOOST_DESCRIBE_STRUCT(Translated, (), (en, de))

struct Book {
    bool read = false;
    // Keeps the order of reading, which the unordered map loses; TermsBelow relies on it.
    std::vector<std::string> terms;
    std::unordered_map<std::string, Translated> texts;
    std::set<std::string> missing;
};

Language language = Language::English;
PerRun<Book> book;

// One language is enough, so that a text lacking the other is reported and not taken for a group.
bool IsText(const Json& node) {
    return node.contains("en") || node.contains("de");
}

// Takes over the texts of a node and of all below it. Each lies at its path of names: its term.
void Read(const Json& node, const std::string& term, const Place& place, Book& into) {
    if (!node.is_object()) place.FailExpected("a text in every language, or texts by their names", node);
    if (IsText(node)) {
        Translated text;
        ReadValue(node, text, place);
        if (text.en.empty() || text.de.empty()) place.Fail(node, "this text is empty");
        // Terms don't contain the file's path, so two files can clash here.
        if (!into.texts.emplace(term, std::move(text)).second) place.Fail(node, "this term has a text already");
        into.terms.push_back(term);
        return;
    }
    // "Okay" within "Menu" becomes "Menu/Okay". At the top of a file the term is empty, and no
    // slash is put before the name.
    for (const auto& [name, below] : node.items())
        Read(below, term.empty() ? name : term + "/" + name, place.Child(name), into);
}

const Book& ReadBook() {
    if (book->read) return *book;
    // Filled aside, so that an error halfway leaves `book` unread and the next call starts afresh.
    Book read;
    for (const std::string& path : Templates::In("texts")) {
        const ContentFile& file = Templates::File(path);
        Read(file.json, "", Place(file), read);
    }
    read.read = true;
    return *book = std::move(read);
}
const bool textsKnown = ContentCheck::Add("texts", [] { ReadBook(); });

}  // namespace

void Texts::SetLanguage(Language to) {
    language = to;
    groupsWithPoints = to == Language::German;
}

Language Texts::CurrentLanguage() {
    return language;
}

std::string_view Texts::LanguageCode() {
    return language == Language::German ? "de" : "en";
}

std::string Texts::Get(std::string_view term) {
    const Book& texts = ReadBook();
    const auto found = texts.texts.find(std::string(term));
    if (found != texts.texts.end()) return language == Language::German ? found->second.de : found->second.en;
    book->missing.emplace(term);
    return std::string(term);
}

bool Texts::Has(std::string_view term) {
    return ReadBook().texts.contains(std::string(term));
}

std::vector<std::string> Texts::TermsBelow(std::string_view path) {
    // The slash keeps "Menu" from matching "MenuBar/Title"; it also leaves out the term "Menu"
    // itself.
    const std::string begin = path.empty() ? "" : std::string(path) + "/";
    std::vector<std::string> below;
    for (const std::string& term : ReadBook().terms)
        if (term.starts_with(begin)) below.push_back(term);
    return below;
}

const std::set<std::string>& Texts::Missing() {
    return book->missing;
}

}  // namespace engine
