/*
 * Lets Dive tell of the find, with the name of the cat from the topmost exploration panel that has
 * one.
 */
#include "game/story/features/StoryMomentFoundChallengeItem.h"

#include <ranges>

#include "engine/paint/RichText.h"
#include "game/exploration/trips/ExplorationPanel.h"

namespace game {

static const bool challengeItemKnown = StoryMoment::Join<StoryMomentFoundChallengeItem>();

void StoryMomentFoundChallengeItem::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    // Those who came home together lie below.
    for (const engine::Ref<Panel>& panel : PanelManager::Instance()->ActivePanels() | std::views::reverse) {
        const ExplorationPanel* finds = panel ? panel->Object().Get<ExplorationPanel>() : nullptr;
        // Panels are searched from the last to the first and the first match wins. If none has a
        // cat, the keywords stay as they are and the words are said all the same.
        if (!finds || !finds->Rured()) continue;
        dialogueComponent.keywords = {{"[Cat name]", finds->Rured()->Name()}};
        break;
    }
    Say(DialogueCharacters::Dive, {dialogueComponent}, WhenDone(), true);
}

}  // namespace game
