#include "game/story/features/StoryMomentFoundChallengeItem.h"

#include "engine/paint/RichText.h"
#include "game/exploration/trips/ExplorationPanel.h"

namespace game {

static const bool challengeItemKnown = StoryMoment::Join<StoryMomentFoundChallengeItem>();

void StoryMomentFoundChallengeItem::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    for (const engine::Ref<Panel>& panel : PanelManager::Instance()->ActivePanels()) {
        const ExplorationPanel* finds = panel ? panel->Object().Get<ExplorationPanel>() : nullptr;
        if (!finds || !finds->Rured()) continue;
        dialogueComponent.keywords = {{"[Cat name]", finds->Rured()->Name()}};
        break;
    }
    Say(DialogueCharacters::Dive, {dialogueComponent}, WhenDone(), true);
}

}  // namespace game
