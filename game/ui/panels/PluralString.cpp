/*
 * Picks a singular or a plural text by count, and builds from it the term to look up.
 * GetReturnType makes the choice, GetTerm puts the matching ending on the path, and the quest
 * strings hand out one of several such pairs.
 */
#include "game/ui/panels/PluralString.h"

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/ReadValue.h"

namespace game {

using engine::Log;

// Counts of 1 and -1 take the single text, or the plural one when that is missing. It doesn't work
// the other way round: 5 with only a single text gives null.
const std::string* PluralString::GetString(int count) const {
    if (std::abs(count) == 1 && one.Available()) return &one.text;
    return plural.Available() ? &plural.text : nullptr;
}

PluralString::PluralTypes PluralString::GetReturnType(int count) const {
    if (std::abs(count) == 1 && one.Available()) return PluralTypes::One;
    if (plural.Available()) return PluralTypes::Plural;
    Log::Error("Invalid Plural Type. Check Data");
    return PluralTypes::Unknown;
}

bool PluralString::IsReturnTypeAvailable(PluralTypes type) const {
    return type == PluralTypes::One ? one.Available() : type == PluralTypes::Plural && plural.Available();
}

PluralStringTerm::PluralStringTerm(const std::string& path) {
    plural = one = {.available = true, .text = path};
}

std::string PluralStringTerm::GetTerm(int count, std::string_view termFormat,
                                      const Translation::Parameters& parameters) const {
    const std::string& path = count > 1 ? plural.text : one.text;
    const std::string whole = termFormat.empty() ? path : engine::Format(termFormat, path);
    const PluralTypes type = GetReturnType(count);
    const char* ending = type == PluralTypes::One ? "/Singular" : type == PluralTypes::Plural ? "/Plural" : "";
    const std::string term = Translation::MakeTerm(whole + ending, parameters);
    // "Quests/Nap" with a count of 3 becomes "Quests/Nap/Plural", but stays "Quests/Nap" when
    // there is no text for the longer term.
    return Translation::Has(term) ? term : whole;
}

void ReadValue(const engine::Json& json, PluralStringTerm& out, const engine::Place& place) {
    if (json.is_string())
        out = PluralStringTerm(json.get<std::string>());
    else
        engine::FieldsOf<PluralStringTerm>().Read(json, &out, place);
}

int QuestStrings::GetRandomQuestRequirementsIndex() const {
    return questRequirements.empty() ? -1 : engine::Random::Below(static_cast<int>(questRequirements.size()));
}

PluralStringTerm QuestStrings::GetQuestString(int index) const {
    if (questRequirements.empty()) {
        Log::Info("No valid quest string, returning empty quest string");
        return {};
    }
    // The default of -1 counts as unknown and draws at random. The list isn't empty by now, so the
    // draw can't give -1.
    const bool known = index >= 0 && static_cast<size_t>(index) < questRequirements.size();
    return questRequirements[static_cast<size_t>(known ? index : GetRandomQuestRequirementsIndex())];
}

}  // namespace game
