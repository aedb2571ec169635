#pragma once
// Knows the people of the town and the cats that speak, and lets them say what others ask for. The house has one.

#include <functional>
#include <string_view>
#include <vector>

#include "engine/content/ComponentTypes.h"
#include "engine/core/PerRun.h"
#include "game/house/dialogue/CharacterItem.h"

namespace game {

struct Saying;

class CharacterManager : public engine::Component {
public:
    // The first one of the house.
    static CharacterManager* Instance() { return instance->Get(); }

    // In the order of the catalogue.
    const std::vector<const CharacterItem*>& Characters() const { return characters; }

    // --- Finding somebody; none where nobody fits, and without a house

    static const CharacterItem* GetCharacter(std::string_view identifier);
    static const CharacterItem* GetCharacter(const std::function<bool(const CharacterItem&)>& validation);
    // Who lives at a place. At a place without anybody, Helena Winthrop helps out.
    static const CharacterItem* GetCharacterWithLocationID(std::string_view locationID);
    const CharacterItem* GetCharacterItemForDialogueCharacter(DialogueCharacters dialogueCharacter) const;

    void OnCreated() override;

private:
    // Runs the action at once where nobody can speak.
    static void Say(const Saying& saying);

    std::vector<const CharacterItem*> characters;

    static inline engine::PerRun<engine::Ref<CharacterManager>> instance;

    BOOST_DESCRIBE_CLASS(CharacterManager, (), (), (), ())
};

}  // namespace game
