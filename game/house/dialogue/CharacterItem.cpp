#include "game/house/dialogue/CharacterItem.h"

#include "engine/content/ContentValue.h"
#include "engine/content/NeededTexts.h"
#include "game/ui/panels/Translation.h"

namespace game {

static const engine::ContentValue<std::vector<CharacterItem>> townsfolk("catalogue/townsfolk", [](const auto& people,
                                                                                                  const auto& file) {
    engine::NeedTexts(people, file.json, engine::Place(file),
                      [](const CharacterItem& person) { person.Name(), person.Introduction(); });
});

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

std::string CharacterItem::GetSpriteResourcePath(bool thumbnail) const {
    return engine::Format(thumbnail ? "DialogueCharacters/Thumbs/{0}_Thumb" : "DialogueCharacters/{0}",
                          dialogueCharacter);
}

}  // namespace game
