#pragma once
// The texts that players read, in their language. Code and content name each by its term, such as
// "Panels/Common/Term/Okay"; content/texts says what it is in every language.

#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class Language { English, German };

class Texts {
public:
    // The device's language, unless a test sets another.
    static void SetLanguage(Language language);
    static Language CurrentLanguage();
    // "en" or "de"
    static std::string_view LanguageCode();

    // The text of a term; the term itself when it has none, so that a screen stays readable.
    static std::string Get(std::string_view term);
    static bool Has(std::string_view term);
    // All terms below a path, in the order in which they were written; without a path simply all.
    static std::vector<std::string> TermsBelow(std::string_view path);

    // What was asked for in this run and has no text.
    static const std::set<std::string>& Missing();
};

}  // namespace engine
