/*
 * Finds the words for a page of speech and fills in its tags. The page's own term comes first,
 * then a term built from the caller's format, and its plain text where neither exists. Pages in
 * content are read here as well, and one whose term has no text is reported at its place.
 */
#include "game/house/dialogue/DialogueComponent.h"

#include "engine/data/ReadValue.h"
#include "game/netclient/transport/CVLog.h"
#include "game/ui/panels/FillTags.h"

namespace game {

void DialogueComponent::AddKeywords(const Keywords& more) {
    if (keywords.empty()) {
        keywords = more;
        return;
    }
    // The first value for a key stays, so what the page brings along wins over what is added
    // later.
    for (const Translation::KeyWordReplacement& added : more) {
        const auto isSame = [&](const auto& known) { return known.key == added.key; };
        if (std::none_of(keywords.begin(), keywords.end(), isSame)) keywords.push_back(added);
    }
}

std::string DialogueComponent::Text(const std::string& termFormat) const {
    return FillTags(GetTranslation(termFormat), keywords);
}

std::string DialogueComponent::GetTranslation(const std::string& termFormat) const {
    // Finished words have the same term and text and must not be looked up again.
    if (!term.empty()) return term == text ? text : Translation::Get(term);
    if (termFormat.empty()) {
        CVLog::Log("Unable to Generate Term from termFormat. using text as fallback.", "purple");
        return Translation::Has(text) ? Translation::Get(text) : text;
    }
    if (text.empty()) {
        CVLog::Log("Term data missing. Attempting to load from termFormat", "purple");
        return Translation::Get(termFormat);
    }
    CVLog::Log("Term data missing. Attempting to load from termFormat and text", "purple");
    // The text fills the gap in the format: "Quests/{0}/Thanks" with "NewCushion" asks for
    // "Quests/NewCushion/Thanks".
    return Translation::Get(termFormat, {text});
}

void ReadValue(const engine::Json& json, DialogueComponent& out, const engine::Place& place) {
    // A bare string counts as the term only in a strict place. Anything else is read field by
    // field.
    if (json.is_string() && place.Strict())
        out.term = json.get<std::string>();
    else
        engine::FieldsOf<DialogueComponent>().Read(json, &out, place);
    if (place.Strict() && !Translation::Has(out.term))
        place.Fail(json, "the page needs a term, and \"" + out.term + "\" has no text");
}

}  // namespace game
