/*
 * Waits until the player gets more cards, has them explained and then completes. PrepareMoment
 * stores the card count under a key of this step, so a gain is noticed even after a restart.
 * Without a gain, the reveal panel is set up to call Explain.
 */
#include "game/story/features/StoryMomentMysteryIslandCardRewards.h"

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/events/cards/CardRevealPanel.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

static const bool nextChestKnown = StoryMoment::Join<StoryMomentMysteryIslandCardRewards>();

void StoryMomentMysteryIslandCardRewards::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    const int cards = RuredCardManager::Instance()->GetOwnedCardCount();
    // Written once and kept over a restart: with 4 stored and 7 owned, Explain follows at once.
    if (!CVPlayerPrefs::HasKey(CardsBeforeKey())) {
        const ByItself storyDoesIt;
        CVPlayerPrefs::SetInt(CardsBeforeKey(), cards);
    }
    // Whoever brings a chest while the player is away is let in before this step goes on.
    if (cards > CVPlayerPrefs::GetInt(CardsBeforeKey())) return Explain();
    PanelOf<CardRevealPanel>()->ConfigureForFTU({this, &StoryMomentMysteryIslandCardRewards::Explain});
}

std::string StoryMomentMysteryIslandCardRewards::CardsBeforeKey() const {
    return MomentId() + "_CardsBefore";
}

void StoryMomentMysteryIslandCardRewards::Explain() {
    Say(DialogueCharacters::HaraldBrineholm, dialogueComponents, WhenDone(), true);
}

void StoryMomentMysteryIslandCardRewards::TriggerComplete() {
    // A count left behind would be compared with if this step ever ran again.
    CVPlayerPrefs::DeleteKey(CardsBeforeKey());
    PanelOf<CardRevealPanel>()->ReturnToNormal();
    FeatureStep::TriggerComplete();
}

}  // namespace game
