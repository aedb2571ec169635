#pragma once
// One page of what somebody says. Content gives most pages by their term alone:
//
//     "rewardDialogue": "Quests/NewCushion/Thanks"

#include <string>
#include <vector>

#include "game/ui/panels/Translation.h"

namespace game {

struct DialogueComponent {
    // The speaker's face. The numbers are kept in saved games.
    enum class Expressions { Neutral, Happy, Cute, Excited, Curious, Christmas, Unknown };
    BOOST_DESCRIBE_NESTED_ENUM(Expressions, Neutral, Happy, Cute, Excited, Curious, Christmas, Unknown)
    using Keywords = std::vector<Translation::KeyWordReplacement>;

    Expressions expression = Expressions::Neutral;
    std::string text;    // stands in for the term when there is none
    std::string term;    // also tells one page from another. Words that are finished are their own term.
    bool modal = false;  // whoever shows it asks the panel to lie above all others
    Keywords keywords;   // what stands for the tags in the text

    // Words that are finished: translated, with all names in them.
    static DialogueComponent Finished(const std::string& words) { return {.text = words, .term = words}; }

    bool HasText() const { return !term.empty() || !text.empty(); }
    // Those whose keys it has already change nothing.
    void AddKeywords(const Keywords& more);

    // What the player reads. `termFormat` makes the term of a page that has none.
    std::string Text(const std::string& termFormat = "") const;
    // The same before names and numbers are filled in.
    std::string GetTranslation(const std::string& termFormat = "") const;

    BOOST_DESCRIBE_CLASS(DialogueComponent, (), (expression, text, term, modal, keywords, HasText), (), ())
};

// In content, each page needs a term that has a text.
void ReadValue(const engine::Json& json, DialogueComponent& out, const engine::Place& place);

}  // namespace game
