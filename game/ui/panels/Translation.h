#pragma once
// Turns a term into the text that the player reads. A term can be a pattern, which the parameters complete first:
//
//   Translation::Get("Rooms/{0}/Name", {room.Id()})

#include "engine/content/Texts.h"
#include "engine/data/Format.h"

namespace game {

class Translation {
public:
    using Parameters = std::vector<engine::FormatValue>;

    // The text; the completed term when it has none.
    static std::string Get(std::string_view term, const Parameters& parameters = {}) {
        return engine::Texts::Get(MakeTerm(term, parameters));
    }
    static bool Has(std::string_view term, const Parameters& parameters = {}) {
        return engine::Texts::Has(MakeTerm(term, parameters));
    }
    // The completed term.
    static std::string MakeTerm(std::string_view term, const Parameters& parameters) {
        return parameters.empty() ? std::string(term) : engine::Format(term, parameters);
    }

    // All terms below a path such as "Panels/Intro", in their order, and their texts.
    static std::vector<std::string> GetTermsList(std::string_view term) { return engine::Texts::TermsBelow(term); }
    static std::vector<std::string> GetTranslationList(std::string_view term);

    // A word of a text that is replaced when the text is shown, such as "{name}".
    struct KeyWordReplacement {
        std::string key, value;
    };

    // No text stands below this path: the words that panels share stand below "Panels/Common/Term".
    struct PanelCommon {
        static constexpr std::string_view term = "Panel/Common/Term/{0}";
        static std::string Get(std::string_view commonTerm) { return Translation::Get(term, {commonTerm}); }
    };
};
BOOST_DESCRIBE_STRUCT(Translation::KeyWordReplacement, (), (key, value))

}  // namespace game
