/*
 * Collects pointers to the catalogue's speakers when it is created and finds them by id, place,
 * dialogue character or a test of the caller's. The static searches go through Instance() and give
 * null while there is no manager. It also lends Say to the reward features, which passes their
 * words on to the dialogue panel.
 */
#include "game/house/dialogue/CharacterManager.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "game/economy/rewards/RewardFeatures.h"
#include "game/house/dialogue/DialoguePanel.h"
#include "game/ui/debug/DebugMenu.h"

namespace game {

REGISTER_COMPONENT(CharacterManager)

void CharacterManager::OnCreated() {
    // A later manager doesn't replace the first while that one is there.
    if (!*instance) *instance = this;
    // The pointers lead into the catalogue's own vector, which therefore has to stay unchanged as
    // long as they are used.
    for (const CharacterItem& character : CharacterItem::All()) characters.push_back(&character);
    rewardFeatures->say = Say;
    // The panel itself comes to life when somebody first speaks.
    DebugMenu::SetFunction("DialoguePanel_TestMulti", "Let Dive, Lula and a quest speak", [] {
        if (DialoguePanel* dialogue = DialoguePanel::Instance()) dialogue->TestMulti();
    });
}

void CharacterManager::Say(const Saying& saying) {
    DialoguePanel* dialogue = DialoguePanel::Instance();
    const auto speaker = engine::EnumByName<DialogueCharacters>(saying.character);
    // With no panel or an unknown name nothing can be shown, so the action runs now and whoever
    // waits for it goes on.
    if (!dialogue || !speaker) return saying.onComplete();
    dialogue->ShowDialogue(*speaker, DialogueComponent::Finished(saying.text), saying.onComplete, true);
}

const CharacterItem* CharacterManager::GetCharacter(std::string_view identifier) {
    return GetCharacter([&](const CharacterItem& character) { return character.ID() == identifier; });
}

// Gives the first match in the order of the catalogue. The other static searches end up here.
const CharacterItem* CharacterManager::GetCharacter(const std::function<bool(const CharacterItem&)>& validation) {
    if (!Instance()) return nullptr;
    for (const CharacterItem* character : Instance()->characters)
        if (validation(*character)) return character;
    return nullptr;
}

const CharacterItem* CharacterManager::GetCharacterWithLocationID(std::string_view locationID) {
    // Cats have an empty location, so an empty id would otherwise find a cat.
    if (locationID.empty() || !Instance()) return nullptr;
    const CharacterItem* resident =
        GetCharacter([&](const CharacterItem& character) { return character.Location() == locationID; });
    if (resident) return resident;
    engine::Log::Error(engine::Format("Unable to locate character with location: {0}. Loading default Character",
                                      std::string(locationID)));
    // Searched by id like anyone else, so this too is null if the catalogue lacks her.
    return GetCharacter("Helena Winthrop");
}

const CharacterItem* CharacterManager::GetCharacterItemForDialogueCharacter(DialogueCharacters character) const {
    const auto found = std::find_if(characters.begin(), characters.end(),
                                    [&](auto* item) { return item->DialogueCharacter() == character; });
    return found == characters.end() ? nullptr : *found;
}

}  // namespace game
