/*
 * Finds the picture for a quest by going down a chain: the daily picture, the cat or character who
 * gave the quest, Dive among the player's cats, and last Dive as a character of the dialogues. A
 * giver who isn't found doesn't end the search, which then goes on to Dive.
 */
#include "game/quests/QuestPictures.h"

#include "game/cats/CatPictures.h"
#include "game/cats/PlayerKitties.h"
#include "game/house/dialogue/CharacterManager.h"
#include "game/house/dialogue/CharacterPictures.h"

namespace game {

SpriteWrapper GetParameterWrapper(const RuredQuest& quest, bool thumbnail) {
    using QuestClasses = RuredQuest::QuestClasses;
    const RuredQuest::QuestGiverItem& giver = quest.QuestGiver();
    if (quest.QuestClass() == QuestClasses::Daily) return SpriteWrapper("Quests/Quest_Daily");
    // Quick quests pass over both lookups, whatever giver they carry.
    if (quest.QuestClass() != QuestClasses::Quick && giver.type == RuredQuest::GiverType::Cat)
        if (const CatRecord cat = PlayerKitties::GetCustomRuredAttributes(giver.identifier))
            return GetParameterWrapper(cat, thumbnail);
    if (quest.QuestClass() != QuestClasses::Quick && giver.type == RuredQuest::GiverType::Character)
        if (const CharacterItem* person = CharacterManager::GetCharacter(giver.identifier))
            return GetParameterWrapper(person, thumbnail);
    if (const CatRecord dive = PlayerKitties::GetCustomRuredAttributes(PlayerKitties::DiveIdentifier))
        return GetParameterWrapper(dive, thumbnail);
    // The manager can be null, and then the last call gets a null character.
    const CharacterManager* people = CharacterManager::Instance();
    return GetParameterWrapper(
        people ? people->GetCharacterItemForDialogueCharacter(DialogueCharacters::Dive) : nullptr, thumbnail);
}

}  // namespace game
