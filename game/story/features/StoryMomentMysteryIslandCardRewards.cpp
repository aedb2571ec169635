#include "game/story/features/StoryMomentMysteryIslandCardRewards.h"

#include <numeric>

#include "game/app/persist/CVPlayerPrefs.h"
#include "game/events/cards/CardRevealPanel.h"
#include "game/events/cards/RuredCardManager.h"
#include "game/netclient/userdata/ByItself.h"

namespace game {

static const bool nextChestKnown = StoryMoment::Join<StoryMomentMysteryIslandCardRewards>();

static int OwnedCards() {
    const std::vector<RuredCardCounter>& cards = RuredCardManager::Instance()->PlayerCards();
    return std::accumulate(cards.begin(), cards.end(), 0,
                           [](int sum, const RuredCardCounter& card) { return sum + card.count; });
}

void StoryMomentMysteryIslandCardRewards::PrepareMoment(bool firstMomentAfterRestart) {
    FeatureStep::PrepareMoment(firstMomentAfterRestart);
    if (!CVPlayerPrefs::HasKey(CardsBeforeKey())) {
        const ByItself storyDoesIt;
        CVPlayerPrefs::SetInt(CardsBeforeKey(), OwnedCards());
    }
    // Whoever brings a chest while the player is away is let in before this step goes on.
    if (OwnedCards() > CVPlayerPrefs::GetInt(CardsBeforeKey())) return Explain();
    PanelOf<CardRevealPanel>()->ConfigureForFTU({this, &StoryMomentMysteryIslandCardRewards::Explain});
}

std::string StoryMomentMysteryIslandCardRewards::CardsBeforeKey() const {
    return MomentId() + "_CardsBefore";
}

void StoryMomentMysteryIslandCardRewards::Explain() {
    Say(DialogueCharacters::HaraldBrineholm, dialogueComponents, WhenDone(), true);
}

void StoryMomentMysteryIslandCardRewards::TriggerComplete() {
    CVPlayerPrefs::DeleteKey(CardsBeforeKey());
    PanelOf<CardRevealPanel>()->ReturnToNormal();
    FeatureStep::TriggerComplete();
}

}  // namespace game
