#pragma once

#include <string>

#include "game/house/dialogue/DialogueCharacters.h"

namespace game {

// One of the people of the town. They live at the places of the map, ask for favours and tell stories.
class CharacterItem {
public:
    static constexpr auto required = {"fullName", "dialogueCharacter", "location"};

    const std::string& ID() const { return fullName; }
    // As the player reads it.
    const std::string& Name() const { return displayName.empty() ? fullName : displayName; }
    DialogueCharacters DialogueCharacter() const { return dialogueCharacter; }
    const std::string& Location() const { return location; }  // the id of the place

    // What they say when the player meets them.
    std::string IntroductionTerm() const;
    std::string Introduction() const;

    std::string GetSpriteResourcePath(bool thumbnail) const;

    BOOST_DESCRIBE_CLASS(CharacterItem, (), (), (), (fullName, displayName, dialogueCharacter, location))

private:
    std::string fullName, displayName;
    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    std::string location;
};

}  // namespace game
