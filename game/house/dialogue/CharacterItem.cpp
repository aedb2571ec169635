/*
 * Holds the catalogue of those who speak and derives from an entry the terms and paths of its
 * name, introduction and picture. An entry with a cat id takes its texts from the terms of that
 * cat, any other from those of its dialogue character.
 */
#include "game/house/dialogue/CharacterItem.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "engine/staging/Theatre.h"
#include "game/ui/panels/Translation.h"

namespace game {

namespace {

void CheckPeople(const std::vector<CharacterItem>& people, const engine::ContentFile& file) {
    const engine::Place top(file);
    // Name and Introduction are called just to look up their texts, so that a missing one shows up
    // against its entry in the content.
    engine::NeedTexts(people, file.json, top,
                      [](const CharacterItem& person) { person.Name(), person.Introduction(); });
    for (size_t i = 0; i < people.size(); ++i) {
        if (!people[i].Cat().empty()) continue;
        // Cats are skipped above, since their pictures come from their own looks. PercyHolloway
        // needs the models "PercyHolloway" and "PercyHolloway held".
        const std::string look(engine::EnumName(people[i].DialogueCharacter()));
        // The bust, and what large pictures show besides.
        for (const std::string& model : {look, look + " held"})
            engine::Theatre::NeedModel(model, "", file.json[i], top.Item(i));
    }
}
const engine::ContentValue<std::vector<CharacterItem>> townsfolk("catalogue/townsfolk", CheckPeople);

}  // namespace

const std::vector<CharacterItem>& CharacterItem::All() {
    return *townsfolk;
}

std::string CharacterItem::Name() const {
    if (!cat.empty()) return Translation::Get("Cats/{0}/Name", {cat});
    return Translation::Get("Characters/{0}/Name", {dialogueCharacter});
}

std::string CharacterItem::IntroductionTerm() const {
    if (!cat.empty()) return Translation::MakeTerm("Cats/{0}/Introduction", {cat});
    return Translation::MakeTerm("Characters/{0}/Introduction", {dialogueCharacter});
}

std::string CharacterItem::Introduction() const {
    return Translation::Get(IntroductionTerm());
}

// Cats use their dialogue character here too: Dive gives "DialogueCharacters/Thumbs/Dive_Thumb".
// CharacterPictures takes these names apart again, so both have to change together.
std::string CharacterItem::GetSpriteResourcePath(bool thumbnail) const {
    return engine::Format(thumbnail ? "DialogueCharacters/Thumbs/{0}_Thumb" : "DialogueCharacters/{0}",
                          dialogueCharacter);
}

}  // namespace game
