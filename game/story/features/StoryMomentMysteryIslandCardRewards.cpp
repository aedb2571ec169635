#include "game/story/features/StoryMomentMysteryIslandCardRewards.h"

#include "game/events/cards/CardRevealPanel.h"

namespace game {

static const bool nextChestKnown = StoryMoment::Join<StoryMomentMysteryIslandCardRewards>();

void StoryMomentMysteryIslandCardRewards::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    PanelOf<CardRevealPanel>()->ConfigureForFTU(
        {this, [this] { Say(DialogueCharacters::HaraldBrineholm, dialogueComponents, WhenDone(), true); }});
}

void StoryMomentMysteryIslandCardRewards::TriggerComplete() {
    PanelOf<CardRevealPanel>()->ReturnToNormal();
    FeatureStep::TriggerComplete();
}

}  // namespace game
