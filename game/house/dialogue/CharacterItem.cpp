#include "game/house/dialogue/CharacterItem.h"

#include "game/ui/panels/Translation.h"

namespace game {

std::string CharacterItem::IntroductionTerm() const {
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
