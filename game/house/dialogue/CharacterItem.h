#pragma once

#include <string>
#include <vector>

#include "game/house/dialogue/DialogueCharacters.h"

namespace game {

// Somebody who speaks to the player: one of the people of the town, who live at the places of the map and ask for
// favours, or a cat.
class CharacterItem {
public:
    static constexpr auto required = {"fullName", "dialogueCharacter"};

    // All of the catalogue, in its order.
    static const std::vector<CharacterItem>& All();

    const std::string& ID() const { return fullName; }
    // As the player reads it.
    std::string Name() const;
    DialogueCharacters DialogueCharacter() const { return dialogueCharacter; }
    const std::string& Location() const { return location; }  // the id of the place; empty for cats
    const std::string& Cat() const { return cat; }            // the id of a cat; empty for people

    // What they say when the player meets them.
    std::string IntroductionTerm() const;
    std::string Introduction() const;

    std::string GetSpriteResourcePath(bool thumbnail) const;

    BOOST_DESCRIBE_CLASS(CharacterItem, (), (), (), (fullName, dialogueCharacter, location, cat))

private:
    std::string fullName;
    DialogueCharacters dialogueCharacter = DialogueCharacters::Dive;
    std::string location, cat;
};

}  // namespace game
