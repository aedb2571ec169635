#pragma once
// Two texts for one thing: one for a single piece, one for several.

#include <string>
#include <string_view>
#include <vector>

#include "game/ui/panels/Translation.h"

namespace game {

class PluralString {
public:
    enum class PluralTypes { Plural, Zero, One, Two, Four, Many, Unknown };
    BOOST_DESCRIBE_NESTED_ENUM(PluralTypes, Plural, Zero, One, Two, Four, Many, Unknown)

    struct StringAvailable {
        bool available = false;
        std::string text;

        bool Available() const { return available && !text.empty(); }
        BOOST_DESCRIBE_CLASS(StringAvailable, (), (available, text), (), ())
    };

    // None when neither fits.
    const std::string* GetString(int count) const;
    PluralTypes GetReturnType(int count) const;
    bool IsReturnTypeAvailable(PluralTypes type) const;

    StringAvailable plural, one;

    BOOST_DESCRIBE_CLASS(PluralString, (), (plural, one), (), ())
};

// Two terms, which turn a count into the text that the player reads. They mostly share a path, below which the texts
// "Singular" and "Plural" stand. Content names that path alone:
//
//     "questRequirements": "Quests/Nap"
class PluralStringTerm : public PluralString {
public:
    PluralStringTerm() = default;
    explicit PluralStringTerm(const std::string& path);

    bool HasBothStrings() const { return one.Available() && plural.Available(); }

    // The term for so many. `termFormat` says where the path stands in a longer one, as {0}.
    std::string GetTerm(int count, std::string_view termFormat = "",
                        const Translation::Parameters& parameters = {}) const;
    std::string GetString(int count, std::string_view termFormat = "",
                          const Translation::Parameters& parameters = {}) const {
        return Translation::Get(GetTerm(count, termFormat, parameters));
    }

    BOOST_DESCRIBE_CLASS(PluralStringTerm, (PluralString), (), (), ())
};
void ReadValue(const engine::Json& json, PluralStringTerm& out, const engine::Place& place);

// Several ways to say the same thing.
class QuestStrings {
public:
    const std::vector<PluralStringTerm>& QuestRequirements() const { return questRequirements; }
    // -1 when there are none.
    int GetRandomQuestRequirementsIndex() const;
    // Any of them for an index that there isn't.
    PluralStringTerm GetQuestString(int index = -1) const;

    std::vector<PluralStringTerm> questRequirements;

    BOOST_DESCRIBE_CLASS(QuestStrings, (), (questRequirements), (), ())
};

}  // namespace game
